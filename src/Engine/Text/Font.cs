namespace Marrowick.Engine;

/// <summary>
/// Letters that can be drawn sharply at any size: their sheet holds for each pixel how far it is from the edge of a
/// letter. Lengths are shares of the font size.
/// </summary>
public sealed class Font : EngineObject
{
    /// <summary>Stands for letters that the font does not have.</summary>
    public const char Box = '\0';

    /// <summary>How much further the letters reach to each side when they are bold.</summary>
    internal const float BoldGrowth = 0.012f;

    /// <summary>Typography that few fonts know, and what looks the same.</summary>
    private static readonly Dictionary<char, char> s_Alike = new()
    {
        ['\u2009'] = ' ', ['\u202F'] = '\u00A0', ['\u2010'] = '-', ['\u2011'] = '-',
    };

    private readonly Glyph[] m_Glyphs;
    private readonly short[] m_Kerning;
    private readonly Dictionary<char, int> m_Places = [];

    /// <param name="glyphs">The first one is the <see cref="Box"/>.</param>
    /// <param name="kerning">A row for each left letter with an entry for each right one, in thousandths.</param>
    /// <param name="sheet">
    /// The alpha of its pixels tells how far they are from the nearest edge of a letter: a half on it, 1 deep inside.
    /// </param>
    public Font(FontMeasures measures, Glyph[] glyphs, short[] kerning, Texture sheet)
    {
        if (glyphs is not [{ Letter: Box }, ..] || kerning.Length != glyphs.Length * glyphs.Length)
            throw new ArgumentException("A font needs a box and kerning for each pair.", nameof(glyphs));
        Measures = measures;
        m_Glyphs = glyphs;
        m_Kerning = kerning;
        Sheet = sheet;
        for (var i = 0; i < glyphs.Length; i++)
            m_Places[glyphs[i].Letter] = i;
    }

    public string Name { get; internal set; } = "";

    public FontMeasures Measures { get; }

    public Texture Sheet { get; }

    internal ReadOnlySpan<Glyph> Glyphs => m_Glyphs;

    internal ReadOnlySpan<short> Kerning => m_Kerning;

    public override string ToString() => Name;

    /// <summary>The place of a letter among the glyphs; that of the box when it is missing.</summary>
    internal int Find(char letter)
    {
        if (m_Places.TryGetValue(letter, out var place))
            return place;
        if (s_Alike.TryGetValue(letter, out var alike) && m_Places.TryGetValue(alike, out place))
            return place;
        Log.ErrorOnce($"The font {this} has no letter \"{letter}\" (U+{(int)letter:X4}).");
        return 0;
    }

    /// <summary>What the pen moves more, or less, between two letters.</summary>
    internal float KerningBetween(int left, int right) => m_Kerning[left * m_Glyphs.Length + right] / 1000f;
}
