using System.Runtime.InteropServices;
using HarfBuzzSharp;
using Marrowick.Engine;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Marrowick.Content;

/// <summary>An opened font file. Lengths are shares of the font size.</summary>
internal sealed class FontFile : IDisposable
{
    private const int Units = 1000;

    private static readonly Feature[] s_Features = [Feature.Parse("-liga"), Feature.Parse("-calt")];

    private readonly SKTypeface m_Typeface;
    private readonly SKFont m_Shapes;
    private readonly Blob m_Blob;
    private readonly Face m_Face;
    private readonly HarfBuzzSharp.Font m_Shaper;
    private readonly Buffer m_Buffer = new();

    public FontFile(string path)
    {
        m_Typeface = SKTypeface.FromFile(path);
        m_Shapes = new SKFont(m_Typeface, Units) { Hinting = SKFontHinting.None, LinearMetrics = true };
        m_Blob = Blob.FromFile(path);
        m_Face = new Face(m_Blob, 0);
        m_Shaper = new HarfBuzzSharp.Font(m_Face);
        m_Shaper.SetScale(Units, Units);
        m_Shaper.SetFunctionsOpenType();
    }

    public FontMeasures Measures
    {
        get
        {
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

    /// <summary>A letter that is not there has the outline of a box.</summary>
    public LetterOutline OutlineOf(char letter)
    {
        using var path = m_Shapes.GetGlyphPath(m_Shapes.GetGlyph(letter));
        return new LetterOutline(path, 1f / Units);
    }

    /// <summary>How far the pen goes on over these letters, kerning included.</summary>
    public float AdvanceOver(params ReadOnlySpan<char> letters)
    {
        m_Buffer.ClearContents();
        m_Buffer.AddUtf16(letters);
        m_Buffer.GuessSegmentProperties();
        m_Shaper.Shape(m_Buffer, s_Features);
        var advance = 0;
        foreach (var position in m_Buffer.GetGlyphPositionSpan())
            advance += position.XAdvance;
        return (float)advance / Units;
    }

    public void Dispose()
    {
        m_Buffer.Dispose();
        m_Shaper.Dispose();
        m_Face.Dispose();
        m_Blob.Dispose();
        m_Shapes.Dispose();
        m_Typeface.Dispose();
    }
}
