using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Breaks a text into lines: at its line ends, else at blanks and behind hyphens, else anywhere. Makes no garbage.
/// </summary>
internal sealed class LineBreaker
{
    /// <summary>Rounding must not break a line that just fits.</summary>
    private const float Tolerance = 0.01f;

    private readonly List<TextLine> m_Lines = [];
    private TextScript m_Script = null!;
    private Font m_Font = null!;
    private float m_Size;

    public Span<TextLine> Lines => CollectionsMarshal.AsSpan(m_Lines);

    /// <summary>Of the widest line.</summary>
    public float Width { get; private set; }

    /// <summary>From the highest letters of the first line to the lowest ones of the last.</summary>
    public float Height { get; private set; }

    /// <summary>A word was longer than a line.</summary>
    public bool HasBrokenWord { get; private set; }

    /// <param name="room">The longest line; infinite: only line ends break lines.</param>
    /// <param name="spacing">A factor on the way from line to line.</param>
    public void Break(TextScript script, Font font, float size, float room, float spacing)
    {
        m_Script = script;
        m_Font = font;
        m_Size = size;
        m_Lines.Clear();
        HasBrokenWord = false;
        var letters = script.Letters;
        for (var first = 0; first < letters.Length;)
            first = AddLine(first, room + Tolerance);
        if (letters is [.., { EndsLine: true }])
            Add(letters.Length, letters.Length, 0);
        Measure(spacing);
    }

    public bool Fits(float width, float height) =>
        !HasBrokenWord && Width <= width + Tolerance && Height <= height + Tolerance;

    /// <summary>How far the pen goes over a letter, kerning to the one before it in the line included.</summary>
    public float AdvanceOver(int letter, int lineStart)
    {
        var letters = m_Script.Letters;
        var draft = letters[letter];
        if (draft.EndsLine)
            return 0;
        var style = m_Script.Styles[draft.Style];
        var size = style.SizeIn(m_Size);
        if (draft.IsSprite)
            return m_Script.Sprites[draft.Glyph].Width * size;
        var advance = m_Font.Glyphs[draft.Glyph].Advance;
        if (style.IsBold)
            advance += Font.BoldGrowth * 2;
        if (letter > lineStart && !letters[letter - 1].IsSprite)
            advance += m_Font.KerningBetween(letters[letter - 1].Glyph, draft.Glyph);
        return advance * size;
    }

    /// <returns>Where the next line begins.</returns>
    private int AddLine(int first, float room)
    {
        var letters = m_Script.Letters;
        var (width, inked) = (0f, 0f);
        // The last place where the line could end.
        var (end, widthThere) = (first, 0f);
        for (var i = first; i < letters.Length; i++)
        {
            if (letters[i].EndsLine)
            {
                Add(first, i, inked);
                return i + 1;
            }
            width += AdvanceOver(i, first);
            if (letters[i].IsBlank)
            {
                (end, widthThere) = (i + 1, inked);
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
            if (letters[i].Letter is '-' or '–' or '—' && i > first && !letters[i - 1].IsBlank)
                (end, widthThere) = (i + 1, inked);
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

    /// <summary>Puts the lines below each other, from 0 down.</summary>
    private void Measure(float spacing)
    {
        Width = Height = 0;
        var measures = m_Font.Measures;
        var baseline = 0f;
        for (var i = 0; i < m_Lines.Count; i++)
        {
            var line = m_Lines[i];
            baseline -= line.Size * (i == 0 ? measures.Ascent : measures.LineHeight * spacing);
            m_Lines[i] = line with { Baseline = baseline };
            Width = Math.Max(Width, line.Width);
            Height = line.Size * measures.Descent - baseline;
        }
    }
}
