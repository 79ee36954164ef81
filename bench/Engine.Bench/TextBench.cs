/*
 * Changes the text of a single block and measures its layout, its layout with drawing, or the
 * search for a fitting size. Two texts that differ only in a final exclamation mark take turns
 * through m_Turn, so each assignment brings a new text of nearly equal cost. MakeFont builds the
 * font in memory, with equal measures for all letters. Results are returned so that the work
 * counts as used.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace Marrowick.Engine.Bench;

/// <summary>Measures changing a text of 200 letters with three tags, seven lines and an outline.</summary>
[MemoryDiagnoser]
public class TextBench
{
    private const string Sentence = "Guests like a <color=#FF7261>quick coffee</color>, and a table at the window. ";

    private readonly string[] m_Texts = [Sentence + Sentence + Sentence, Sentence + Sentence + Sentence + "!"];
    private readonly Shape m_Shape = new();
    private readonly TextBlock m_Block = new() { Font = MakeFont(), Size = 16, Area = new Rect(0, 0, 260, 200) };
    private int m_Turn;

    [Benchmark]
    public int LayOut()
    {
        // The exclusive or flips m_Turn between 0 and 1, so the text assigned is never the one set
        // by the previous call.
        m_Block.Text = m_Texts[m_Turn ^= 1];
        return m_Block.Lines.Length;
    }

    [Benchmark]
    public int LayOutAndDraw()
    {
        LayOut();
        // The shape is reused, so it is emptied before the block fills it again.
        m_Shape.Clear();
        m_Block.Trim = new TextTrim(Colour.Black, 2);
        m_Block.Fill(m_Shape, null, Colour.White);
        return m_Shape.Vertices.Length;
    }

    /// <summary>Finds the largest font size between 10 and 60 that fits.</summary>
    [Benchmark]
    public float FindSize()
    {
        m_Block.Text = m_Texts[m_Turn ^= 1];
        m_Block.FitsArea = true;
        // The size must be read while FitsArea is still on. Afterwards both settings go back, so
        // that each call starts from the same state as the first.
        var size = m_Block.Size;
        m_Block.FitsArea = false;
        m_Block.Size = 16;
        return size;
    }

    private static Font MakeFont()
    {
        // The 95 codes from the space to the tilde are the printable ASCII characters. With
        // Font.Box in front there are 96 glyphs, so the pair table below has 96 * 96 = 9,216
        // entries.
        var glyphs = Enumerable.Range(' ', 95).Prepend(Font.Box).Select(code => new Glyph
        {
            Letter = (char)code,
            Advance = 0.5f,
            Shape = code == ' ' ? default : new Rect(0, 0, 0.4f, 0.7f),
            SheetPlace = new Vector2(1, 1),
        }).ToArray();
        var measures = new FontMeasures { Ascent = 0.9f, Descent = 0.3f, LineHeight = 1.2f, Density = 64, Reach = 10 };
        return new Font(measures, glyphs, new short[glyphs.Length * glyphs.Length], new Texture(1, 1, [Colour.White]));
    }
}
