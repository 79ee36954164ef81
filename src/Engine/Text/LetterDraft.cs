namespace Marrowick.Engine;

/// <summary>Something that a text shows: a letter, or a sprite that stands among them.</summary>
/// <param name="Glyph">Its place in the font; for a sprite its place among the sprites of the text.</param>
/// <param name="Style">Its place among the styles of the text.</param>
internal readonly record struct LetterDraft(char Letter, int Glyph, int Style)
{
    /// <summary>The letter that stands for every sprite.</summary>
    public const char Sprite = '\uFFFC';

    public bool IsSprite => Letter == Sprite;

    /// <summary>A blank that a line may end with.</summary>
    public bool IsBlank => Letter is ' ' or '\t' or '\u2009';

    public bool EndsLine => Letter == '\n';
}
