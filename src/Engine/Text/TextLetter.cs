namespace Marrowick.Engine;

/// <summary>A letter of a text that was laid out, or a sprite that stands there.</summary>
/// <param name="IsVisible">False for blanks and for what was cut away.</param>
/// <param name="Box">Around its ink.</param>
/// <param name="Line">Counted from 0.</param>
public readonly record struct TextLetter(bool IsVisible, Rect Box, float Baseline, int Line);
