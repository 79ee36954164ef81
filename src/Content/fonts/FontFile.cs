/*
 * Reads a font embedded in the assembly through two libraries: Skia supplies outlines, metrics and
 * the test for a glyph, HarfBuzz the advances with kerning. Both work at a size of 1000 units, and
 * each result is divided by that to become relative to the font size. The native objects live
 * until Dispose, so all measuring has to be finished before it.
 */
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using Marrowick.Engine;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Marrowick.Content;

/// <summary>Opened font file. Lengths are relative to the font size.</summary>
internal sealed class FontFile : IDisposable
{
    private const int Units = 1000;

    /// <summary>
    /// Ligatures and contextual forms are off so that each letter stays one glyph, which
    /// AdvancesBefore counts on.
    /// </summary>
    private static readonly Feature[] s_Features = [Feature.Parse("-liga"), Feature.Parse("-calt")];

    private readonly SKTypeface m_Typeface;
    private readonly SKFont m_Shapes;
    private readonly byte[] m_Content;
    private readonly Blob m_Blob;
    private readonly Face m_Face;
    private readonly HarfBuzzSharp.Font m_Shaper;

    /// <param name="name">Name of a file in this folder.</param>
    public FontFile(string name)
    {
        m_Typeface = SKTypeface.FromStream(Open(name));
        m_Shapes = new SKFont(m_Typeface, Units) { Hinting = SKFontHinting.None, LinearMetrics = true };
        using var content = Open(name);
        // The shaper keeps a pointer to these bytes, so they are pinned.
        m_Content = GC.AllocateArray<byte>((int)content.Length, pinned: true);
        content.ReadExactly(m_Content);
        // Pinning only keeps the array from moving; the field m_Content keeps it from being
        // collected while the shaper reads it.
        m_Blob = new Blob(Marshal.UnsafeAddrOfPinnedArrayElement(m_Content, 0), m_Content.Length, MemoryMode.ReadOnly);
        m_Face = new Face(m_Blob, 0);
        m_Shaper = new HarfBuzzSharp.Font(m_Face);
        m_Shaper.SetScale(Units, Units);
        m_Shaper.SetFunctionsOpenType();
    }

    public FontMeasures Measures
    {
        get
        {
            // Skia counts downwards, so the ascent is negative: -950 becomes 0.95.
            var metrics = m_Shapes.Metrics;
            return new FontMeasures
            {
                Ascent = -metrics.Ascent / Units,
                Descent = metrics.Descent / Units,
                LineHeight = (metrics.Descent - metrics.Ascent + metrics.Leading) / Units,
                CapitalHeight = metrics.CapHeight / Units,
            };
        }
    }

    public bool Has(char letter) => m_Shapes.ContainsGlyph(letter);

    /// <summary>
    /// The glyph number comes from Skia and is used in HarfBuzz, which works because both opened
    /// the same file.
    /// </summary>
    public float AdvanceOf(char letter) => (float)m_Shaper.GetHorizontalGlyphAdvance(m_Shapes.GetGlyph(letter)) / Units;

    /// <summary>Returns the outline of a box for a missing glyph.</summary>
    public LetterOutline OutlineOf(char letter)
    {
        using var path = m_Shapes.GetGlyphPath(m_Shapes.GetGlyph(letter));
        return new LetterOutline(path, 1f / Units);
    }

    /// <summary>Returns the advance width of a letter before each of the followers, kerning included.</summary>
    public float[] AdvancesBefore(char letter, IReadOnlyList<char> followers)
    {
        using var buffer = new Buffer();
        // Followers V and T of A make "AVAT"; the even glyphs are the two A's, each with its
        // advance before its follower, in the order given.
        buffer.AddUtf16(string.Concat(followers.Select(follower => $"{letter}{follower}")));
        buffer.GuessSegmentProperties();
        m_Shaper.Shape(buffer, s_Features);
        return [.. buffer.GlyphPositions.Where((_, i) => i % 2 == 0).Select(place => (float)place.XAdvance / Units)];
    }

    public static Stream Open(string name) => typeof(FontFile).Assembly.GetManifestResourceStream(name)!;

    public void Dispose()
    {
        // Dependents go first: the shaper uses the face, and the face uses the blob.
        m_Shaper.Dispose();
        m_Face.Dispose();
        m_Blob.Dispose();
        m_Shapes.Dispose();
        m_Typeface.Dispose();
    }
}
