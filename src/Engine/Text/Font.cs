using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// A font that is sharp at any size: its texture is a signed distance field. Lengths are fractions of the font size.
/// </summary>
public sealed class Font : EngineObject
{
    /// <summary>Replaces letters that the font does not have.</summary>
    public const char Box = '\0';

    public const int Channels = 4;

    /// <summary>Added to each side of bold letters.</summary>
    internal const float BoldGrowth = 0.012f;

    /// <summary>Typographic characters that few fonts have, with replacements that look the same.</summary>
    private static readonly Dictionary<char, char> s_Alike = new()
    {
        ['\u2009'] = ' ', ['\u202F'] = '\u00A0', ['\u2010'] = '-', ['\u2011'] = '-',
    };

    private readonly Glyph[] m_Glyphs;
    private readonly short[] m_Kerning;
    private readonly Dictionary<char, int> m_Places = [];

    /// <param name="glyphs">The first one is the <see cref="Box"/>.</param>
    /// <param name="kerning">
    /// A row for each left glyph with an entry for each right one, in thousandths of the font size.
    /// </param>
    /// <param name="sheet">
    /// Each colour channel is a signed distance field with glyphs of its own: 0.5 on the edge of a letter, 1 deep
    /// inside. In coordinates the channels lie on top of each other.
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

    /// <summary>Combines the distance fields of all channels into one texture.</summary>
    /// <param name="depths">Distances of all pixels, row by row, from the lowest channel up.</param>
    public static Texture MakeSheet(int width, int height, ReadOnlyMemory<byte> depths)
    {
        if (width <= 0 || height <= 0 || depths.Length != (long)width * height * Channels)
            throw new ArgumentException($"{depths.Length} depths do not fill {width} by {height}.", nameof(depths));
        return new Texture(width, height, JoinChannels(depths.Span));
    }

    public override string ToString() => Name;

    /// <summary>Returns false when the letter would be shown as a box.</summary>
    internal bool Has(char letter) => m_Places.ContainsKey(s_Alike.GetValueOrDefault(letter, letter));

    /// <summary>Returns the index of the glyph for a letter, or that of the box when it is missing.</summary>
    internal int Find(char letter)
    {
        if (m_Places.TryGetValue(letter, out var place))
            return place;
        if (s_Alike.TryGetValue(letter, out var alike) && m_Places.TryGetValue(alike, out place))
            return place;
        Log.ErrorOnce($"The font {this} has no letter \"{letter}\" (U+{(int)letter:X4}).");
        return 0;
    }

    /// <summary>Returns the change of the distance between two letters.</summary>
    internal float KerningBetween(int left, int right) => m_Kerning[left * m_Glyphs.Length + right] / 1000f;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static PackedColour[] JoinChannels(ReadOnlySpan<byte> depths)
    {
        var pixels = new PackedColour[depths.Length / Channels];
        var length = pixels.Length;
        for (var i = 0; i < length; i++)
            pixels[i] = new PackedColour(depths[i], depths[i + length], depths[i + length * 2], depths[i + length * 3]);
        return pixels;
    }
}
