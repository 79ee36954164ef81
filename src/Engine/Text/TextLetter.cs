namespace Marrowick.Engine;

/// <summary>Position of a letter or inline sprite after layout.</summary>
/// <param name="IsVisible">False for spaces and for letters that were cut off.</param>
/// <param name="Box">Bounds of its ink.</param>
/// <param name="Line">Index of its line.</param>
public readonly record struct TextLetter(bool IsVisible, Rect Box, float Baseline, int Line);
