namespace Marrowick.Engine;

/// <summary>A letter or an inline sprite, before layout.</summary>
/// <param name="Glyph">Index of the glyph in the font, or of the sprite in the text.</param>
/// <param name="Style">Index of the style in the text.</param>
internal readonly record struct LetterDraft(char Letter, int Glyph, int Style)
{
    /// <summary>Placeholder character for inline sprites.</summary>
    public const char Sprite = '\uFFFC';

    public bool IsSprite => Letter == Sprite;

    /// <summary>True for spaces, which may end a line.</summary>
    public bool IsBlank => Letter is ' ' or '\t' or '\u2009';

    public bool EndsLine => Letter == '\n';
}
