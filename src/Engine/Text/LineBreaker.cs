using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Breaks a text into lines: at line breaks, then at spaces and after dashes, then after hyphens, else anywhere. Allocates
/// no memory.
/// </summary>
internal sealed class LineBreaker
{
    public const char Dots = '…';

    private readonly List<TextLine> m_Lines = [];
    private TextScript m_Script = null!;
    private Font m_Font = null!;
    private float m_Size;
    private float m_BlankWidth;

    /// <summary>Keeps rounding errors from breaking a line that just fits.</summary>
    private float m_Tolerance;

    public Span<TextLine> Lines => CollectionsMarshal.AsSpan(m_Lines);

    public float Width { get; private set; }

    /// <summary>Height from the top of the first line to the bottom of the last.</summary>
    public float Height { get; private set; }

    /// <summary>True when a word was longer than a line.</summary>
    public bool HasBrokenWord { get; private set; }

    /// <param name="room">Longest line; 0 for no wrapping.</param>
    /// <param name="spacing">Factor on the line height.</param>
    /// <param name="blankWidth">Factor on the width of a space.</param>
    public void Break(TextScript script, Font font, float size, float room, float spacing, float blankWidth)
    {
        m_Script = script;
        m_Font = font;
        m_Size = size;
        m_BlankWidth = blankWidth;
        m_Tolerance = size / 2000;
        m_Lines.Clear();
        HasBrokenWord = false;
        var letters = script.Letters;
        for (var first = 0; first < letters.Length;)
            first = AddLine(first, room > 0 ? room + m_Tolerance : float.PositiveInfinity);
        if (letters is [.., { EndsLine: true }])
            Add(letters.Length, letters.Length, 0);
        Place(spacing);
        Measure();
    }

    public bool Fits(Vector2 room) =>
        !HasBrokenWord && Width <= room.X + m_Tolerance && Height <= room.Y + m_Tolerance;

    /// <summary>Removes lines and letters that do not fit, but always keeps the first line.</summary>
    /// <param name="withDots">Adds an ellipsis where text was removed.</param>
    public void Cut(Vector2 room, bool withDots)
    {
        var shown = 0;
        while (shown < m_Lines.Count
            && (shown == 0 || BottomOf(m_Lines[shown]) >= -room.Y - m_Tolerance))
            shown++;
        var goesOn = shown < m_Lines.Count;
        m_Lines.RemoveRange(shown, m_Lines.Count - shown);
        for (var i = 0; i < shown; i++)
        {
            if (m_Lines[i].Width > room.X + m_Tolerance || withDots && goesOn && i == shown - 1)
                m_Lines[i] = Shorten(m_Lines[i], room.X + m_Tolerance, withDots);
        }
        Measure();
    }

    /// <summary>Returns the spacing before a letter, and its own width.</summary>
    public (float Before, float Over) AdvanceAt(int letter, int lineStart)
    {
        var letters = m_Script.Letters;
        var draft = letters[letter];
        var style = m_Script.Styles[draft.Style];
        var size = style.SizeIn(m_Size);
        if (draft.IsSprite)
            return (0, (m_Script.Sprites[draft.Glyph].Width + m_Script.Sprites[draft.Glyph].Air) * size);
        var kerning = letter > lineStart && !letters[letter - 1].IsSprite
            ? m_Font.KerningBetween(letters[letter - 1].Glyph, draft.Glyph)
            : 0;
        var growth = style.IsBold ? Font.BoldGrowth : 0;
        var advance = m_Font.Glyphs[draft.Glyph].Advance * (draft.IsBlank ? m_BlankWidth : 1);
        return ((kerning + growth) * size, (advance + growth) * size);
    }

    /// <returns>Index of the first letter of the next line.</returns>
    private int AddLine(int first, float room)
    {
        var letters = m_Script.Letters;
        var (width, inked) = (0f, 0f);
        // Last position where the line can be broken, and whether it is between words.
        var (end, widthThere) = (first, 0f);
        var hasWord = false;
        for (var i = first; i < letters.Length; i++)
        {
            if (letters[i].EndsLine)
            {
                Add(first, i, inked);
                return i + 1;
            }
            var (before, over) = AdvanceAt(i, first);
            width += before + over;
            if (letters[i].IsBlank)
            {
                (end, widthThere, hasWord) = (i + 1, inked, true);
                continue;
            }
            if (width > room && i > first)
            {
                HasBrokenWord |= end == first;
                if (end == first)
                    (end, widthThere) = (i, inked);
                Add(first, end, widthThere);
                return end;
            }
            inked = width;
            var isDash = letters[i].Letter is '–' or '—';
            if ((isDash || letters[i].Letter == '-' && !hasWord) && i > first && !letters[i - 1].IsBlank)
                (end, widthThere, hasWord) = (i + 1, inked, isDash);
        }
        Add(first, letters.Length, inked);
        return letters.Length;
    }

    private void Add(int first, int end, float width)
    {
        var letters = m_Script.Letters;
        var size = 0f;
        foreach (var draft in letters[first..end])
            size = Math.Max(size, m_Script.Styles[draft.Style].SizeIn(m_Size));
        if (first == end)
            size = m_Size;
        m_Lines.Add(new TextLine(first, end - first, width, size));
    }

    /// <summary>Sets the vertical positions of the lines, from 0 downwards.</summary>
    private void Place(float spacing)
    {
        var measures = m_Font.Measures;
        var baseline = 0f;
        foreach (ref var line in Lines)
        {
            baseline -= line.Size * (baseline == 0 ? measures.Ascent : measures.LineHeight * spacing);
            line = line with { Baseline = baseline };
        }
    }

    private void Measure()
    {
        Width = 0;
        foreach (var line in m_Lines)
            Width = Math.Max(Width, line.Width);
        Height = m_Lines.Count == 0 ? 0 : -BottomOf(m_Lines[^1]);
    }

    private float BottomOf(TextLine line) => line.Baseline - line.Size * m_Font.Measures.Descent;

    private TextLine Shorten(TextLine line, float room, bool withDots)
    {
        var dots = withDots ? m_Font.Glyphs[m_Font.Find(Dots)].Advance * line.Size : 0;
        var (end, width, pen) = (line.First, 0f, 0f);
        for (var i = line.First; i < line.End; i++)
        {
            var (before, over) = AdvanceAt(i, line.First);
            pen += before + over;
            if (pen + dots > room)
                break;
            // Puts the ellipsis behind a word, not behind a space.
            if (!m_Script.Letters[i].IsBlank)
                (end, width) = (i + 1, pen);
        }
        return line with { Count = end - line.First, Width = width + dots, HasDots = withDots };
    }
}
