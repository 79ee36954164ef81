using System.Numerics;

namespace Marrowick.Engine;

/// <remarks>Places between letters, for what edits the text. Each is that before a letter, or behind the last.</remarks>
public sealed partial class TextBlock
{
    /// <summary>From one line to the next.</summary>
    internal float LineStep => m_Font == null ? 0 : m_Font.Measures.LineHeight * m_LineSpacing * Size;

    /// <summary>As high as its line, and without a width.</summary>
    internal Rect CaretAt(int place)
    {
        var lines = Lines;
        return lines.IsEmpty ? new Rect(m_Area.X, m_Area.Y, 0, 0) : BoxIn(lines[LineOf(place)], place, place);
    }

    /// <summary>One box for each line.</summary>
    internal IEnumerable<Rect> BoxesOf(int first, int end)
    {
        for (var i = 0; i < Lines.Length; i++)
        {
            var line = Lines[i];
            if (first < line.End && end > line.First)
                yield return BoxIn(line, Math.Max(first, line.First), Math.Min(end, line.End));
        }
    }

    internal int LetterNear(Vector2 point)
    {
        var lines = Lines;
        if (lines.IsEmpty)
            return 0;
        var number = 0;
        while (number < lines.Length - 1 && BoxIn(lines[number], 0, 0).Y > point.Y)
            number++;
        var line = lines[number];
        for (var i = line.First; i < line.End; i++)
        {
            if (point.X < m_Placed[i].Pen.X + m_Placed[i].Advance / 2)
                return i;
        }
        // Where a line was broken between two letters, the place behind it is the start of the next.
        var goesOn = number < lines.Length - 1 && lines[number + 1].First == line.End;
        return goesOn ? line.End - 1 : line.End;
    }

    private int LineOf(int place)
    {
        var lines = Lines;
        var number = lines.Length - 1;
        while (number > 0 && lines[number].First > place)
            number--;
        return number;
    }

    private Rect BoxIn(TextLine line, int first, int end)
    {
        var (left, right) = (PenAt(line, first), PenAt(line, end));
        var measures = m_Font!.Measures;
        return new Rect(left, line.Baseline - line.Size * measures.Descent, right - left,
            line.Size * (measures.Ascent + measures.Descent));
    }

    private float PenAt(TextLine line, int place)
    {
        if (line.Count == 0 || place <= line.First)
            return line.Left;
        return place < line.End ? m_Placed[place].Pen.X : m_Placed[line.End - 1].Pen.X + m_Placed[line.End - 1].Advance;
    }
}
