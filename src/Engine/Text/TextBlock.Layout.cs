/*
 * Lays out the text, but only when a result is asked for. Changes are noted in m_Due; Refresh then
 * reads the tags if needed, finds a size, breaks the lines, evens and cuts them, and places what
 * is left. m_Breaker holds the lines and m_Placed the letters, at the same indices as
 * m_Script.Letters, so both are current only after Refresh. Measure reads and breaks with scratch
 * objects instead and leaves this state alone.
 */
using System.Numerics;

namespace Marrowick.Engine;

public sealed partial class TextBlock
{
    /// <summary>
    /// Starts out null on each thread, as an initialiser would run for just one of them; Measure
    /// fills it in.
    /// </summary>
    [ThreadStatic]
    private static (TextScript Script, LineBreaker Lines) s_Ruler;

    private readonly TextScript m_Script = new();
    private readonly LineBreaker m_Breaker = new();
    private PlacedLetter[] m_Placed = [];

    /// <summary>Visible lines only.</summary>
    public ReadOnlySpan<TextLine> Lines => Refresh() ? m_Breaker.Lines : [];

    /// <summary>Bounds of the lines, from the top of the highest letter to the bottom of the lowest.</summary>
    public Rect Bounds
    {
        get
        {
            var lines = Lines;
            if (lines.IsEmpty)
                return new Rect(m_Area.X, m_Area.Y, 0, 0);
            var left = lines[0].Left;
            foreach (var line in lines)
                left = Math.Min(left, line.Left);
            var bottom = lines[^1].Baseline - lines[^1].Size * m_Font!.Measures.Descent;
            return new Rect(left, bottom, m_Breaker.Width, m_Breaker.Height);
        }
    }

    /// <summary>Returns the size that any text would need here, without changing anything.</summary>
    /// <param name="longestLine">Width at which lines wrap; 0 for no wrapping.</param>
    public Vector2 Measure(string text, float longestLine = float.PositiveInfinity)
    {
        if (m_Font == null)
            return default;
        s_Ruler.Script ??= new TextScript();
        s_Ruler.Lines ??= new LineBreaker();
        var (script, lines) = s_Ruler;
        script.Read(text, m_HasTags, m_Font, Sprites);
        var size = m_FitsArea ? m_LargestSize : m_Size;
        lines.Break(script, m_Font, size, longestLine, m_LineSpacing, m_BlankWidth);
        // The text will shrink rather than break a word.
        for (var step = m_Host is null ? 1 : m_Host.SizeStep; m_FitsArea && lines.HasBrokenWord && size > m_SmallestSize;)
        {
            size = Math.Max(size - step, m_SmallestSize);
            lines.Break(script, m_Font, size, longestLine, m_LineSpacing, m_BlankWidth);
        }
        return new Vector2(lines.Width, lines.Height);
    }

    /// <summary>Returns false without a font.</summary>
    private bool Refresh()
    {
        if (m_Font == null)
            return false;
        // A host's area can change without a call to Set, so it is compared here. Pending Words
        // must survive, as lowering it to Lines would skip reading the new text.
        if (m_Area != Area)
            (m_Area, m_Due) = (Area, m_Due < TextChange.Lines ? TextChange.Lines : m_Due);
        if (m_Due == TextChange.Words)
            m_Script.Read(m_Text, m_HasTags, m_Font, Sprites);
        if (m_Due >= TextChange.Lines)
        {
            if (m_FitsArea)
                m_Size = FindSize();
            // The search leaves the lines as its last try broke them, so they are broken again at
            // the chosen size.
            Break(m_Size);
            // Evening breaks the whole text anew, so it has to come before the cut, which it would
            // undo.
            if (m_HasEvenLines && m_Wraps && m_Breaker.Lines.Length > 1)
                EvenOut();
            if (m_Overflow != TextOverflow.Show)
                m_Breaker.Cut(m_Area.Size, m_Overflow == TextOverflow.Ellipsis);
            PlaceLines();
        }
        m_Due = TextChange.None;
        return true;
    }

    /// <summary>Returns the largest size that fits, or the smallest when none does.</summary>
    private float FindSize()
    {
        // Counts down from the largest size, which need not be a multiple of the step.
        var step = m_Host is null ? 1 : m_Host.SizeStep;
        // Halves a range of step counts, not of sizes. The bound -1 is never tried, and the
        // smallest size is taken without a test. From 60 down to 10 in steps of 1, the range is -1
        // to 50 and the first try is 24 steps down, at size 36.
        var (tooLarge, fitting) = (-1, (int)MathF.Ceiling((m_LargestSize - m_SmallestSize) / step));
        while (fitting - tooLarge > 1)
        {
            var middle = (tooLarge + fitting) / 2;
            Break(SizeAt(middle));
            if (m_Breaker.Fits(m_Area.Size))
                fitting = middle;
            else
                tooLarge = middle;
        }
        return SizeAt(fitting);

        float SizeAt(int steps) => Math.Max(m_LargestSize - steps * step, m_SmallestSize);
    }

    private void Break(float size) => Break(size, m_Wraps ? m_Area.Width : float.PositiveInfinity);

    private void Break(float size, float room) =>
        m_Breaker.Break(m_Script, m_Font!, size, room, m_LineSpacing, m_BlankWidth);

    /// <summary>Reduces the width as long as the number of lines stays the same.</summary>
    private void EvenOut()
    {
        const int steps = 7;
        var (count, hasBrokenWord) = (m_Breaker.Lines.Length, m_Breaker.HasBrokenWord);
        // The width in enough is one that kept the line count; seven halvings narrow a range of
        // 256 to 2.
        var (tooShort, enough) = (0f, m_Breaker.Width);
        for (var i = 0; i < steps; i++)
        {
            var middle = (tooShort + enough) / 2;
            Break(m_Size, middle);
            if (m_Breaker.Lines.Length > count || m_Breaker.HasBrokenWord != hasBrokenWord)
                tooShort = middle;
            else
                enough = middle;
        }
        // The last width tried may have been too short.
        Break(m_Size, enough);
    }

    private void PlaceLines()
    {
        var count = m_Script.Letters.Length;
        if (m_Placed.Length < count)
            m_Placed = new PlacedLetter[count * 2];
        // Letters that end up in no line keep IsShown false and are not drawn.
        m_Placed.AsSpan(0, count).Clear();
        m_Moves.Clear();

        var lines = m_Breaker.Lines;
        var top = TopOf(lines);
        for (var i = 0; i < lines.Length; i++)
        {
            // Writes into the breaker's own lines, so Lines and Bounds see the result. Baselines
            // come in relative to the top of the text, so placing twice without a new Break would
            // add top twice. With an alignment value of 1, a line of 120 in an area of 200 starts
            // 40 from the left.
            lines[i] = lines[i] with
            {
                Left = m_Area.X + (m_Area.Width - lines[i].Width) * (int)m_Horizontal / 2,
                Baseline = top + lines[i].Baseline,
            };
            PlaceLetters(lines[i], i);
        }
    }

    /// <summary>Returns the position of the first line for the vertical alignment.</summary>
    private float TopOf(ReadOnlySpan<TextLine> lines)
    {
        if (lines.IsEmpty || m_Vertical == VerticalAlignment.Top)
            return m_Area.Max.Y;
        if (m_Vertical == VerticalAlignment.Bottom)
            return m_Area.Y + m_Breaker.Height;
        // Centres the span from the top of the first line's capitals to the last baseline. One
        // line of size 20 with its baseline at -15 and a capital height of 0.7 spans -1 to -15, so
        // its middle, -8, lands on the centre of the area.
        var capitals = lines[0].Baseline + lines[0].Size * m_Font!.Measures.CapitalHeight;
        return m_Area.Y + m_Area.Height / 2 - (capitals + lines[^1].Baseline) / 2;
    }

    private void PlaceLetters(TextLine line, int number)
    {
        var pen = new Vector2(line.Left, line.Baseline);
        for (var i = line.First; i < line.End; i++)
        {
            var draft = m_Script.Letters[i];
            var style = m_Script.Styles[draft.Style];
            var size = style.SizeIn(m_Size);
            var (before, over) = m_Breaker.AdvanceAt(i, line.First);
            pen.X += before;
            m_Placed[i] = new PlacedLetter
            {
                Glyph = draft.Glyph,
                Size = size,
                Advance = over,
                Pen = pen + new Vector2(0, style.Rise * size),
                Line = number,
                IsShown = !draft.IsBlank,
                IsSprite = draft.IsSprite,
            };
            // The rise went only into the letter's own Pen, so the next letter starts from the
            // baseline again.
            pen.X += over;
        }
        if (!line.HasDots)
            return;
        // The dots take the slot of the letter behind the line and are drawn in its style. Their
        // Advance stays 0, so LinkIndexAt never hits them.
        m_Placed[line.End] = new PlacedLetter
        {
            Glyph = m_Font!.Find(LineBreaker.Dots),
            Size = line.Size,
            Pen = pen,
            Line = number,
            IsShown = true,
        };
    }
}
