using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

/// <summary>
/// Letters that can be drawn sharply at any size: their sheet holds for each pixel how far it is from the edge of a
/// letter. Lengths are shares of the font size.
/// </summary>
public sealed class Font : EngineObject
{
    /// <summary>Stands for letters that the font does not have.</summary>
    public const char Box = '\0';

    public const int Storeys = 4;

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
    /// Its pixels tell how far they are from the nearest edge of a letter: a half on it, 1 deep inside. Each channel is
    /// a storey with letters of its own, on top of the one before.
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

    /// <summary>Puts the storeys of a sheet into the channels of a texture.</summary>
    /// <param name="depths">Of all pixels, row by row, from the lowest storey up.</param>
    public static Texture MakeSheet(int width, int height, ReadOnlyMemory<byte> depths)
    {
        if (width <= 0 || height <= 0 || depths.Length != (long)width * height * Storeys)
            throw new ArgumentException($"{depths.Length} depths do not fill {width} by {height}.", nameof(depths));
        return new Texture(width, height, JoinStoreys(depths.Span));
    }

    public override string ToString() => Name;

    /// <summary>It can be shown; another one would be a box.</summary>
    internal bool Has(char letter) => m_Places.ContainsKey(s_Alike.GetValueOrDefault(letter, letter));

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

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static PackedColour[] JoinStoreys(ReadOnlySpan<byte> depths)
    {
        var pixels = new PackedColour[depths.Length / Storeys];
        var storey = pixels.Length;
        for (var i = 0; i < storey; i++)
            pixels[i] = new PackedColour(depths[i], depths[i + storey], depths[i + storey * 2], depths[i + storey * 3]);
        return pixels;
    }
}
