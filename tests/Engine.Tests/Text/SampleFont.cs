namespace Marrowick.Engine.Tests;

/// <summary>
/// Font in which every letter is half as wide as the font size, and a line 1.2 times as high. The pair "AV" is kerned
/// by a tenth.
/// </summary>
internal static class SampleFont
{
    public static Font Make()
    {
        var letters = string.Concat(Enumerable.Range(' ', 95).Select(code => (char)code).Prepend(Font.Box)) + "\u00A0…";
        var glyphs = letters.Select(letter => new Glyph
        {
            Letter = letter,
            Advance = 0.5f,
            Shape = letter is ' ' or '\u00A0' ? default : new Rect(0.1f, 0, 0.3f, 0.7f),
        }).ToArray();
        var kerning = new short[glyphs.Length * glyphs.Length];
        kerning[letters.IndexOf('A') * glyphs.Length + letters.IndexOf('V')] = -100;
        var measures = new FontMeasures
        {
            Ascent = 0.9f, Descent = 0.3f, LineHeight = 1.2f, CapitalHeight = 0.7f, Density = 10, Reach = 4,
        };
        return new Font(measures, glyphs, kerning, new Texture(1, 1, new PackedColour[1]));
    }

    /// <summary>Uses font size 10, so each letter is 5 wide.</summary>
    public static TextBlock Write(string text, float width = 1000, float height = 1000) =>
        new() { Font = Make(), Size = 10, Text = text, Area = new Rect(0, 0, width, height) };
}
