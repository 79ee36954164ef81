using System.Numerics;

namespace Marrowick.Engine;

/// <remarks>Caret positions for editing: each is that before a letter, and the last one is behind the text.</remarks>
public sealed partial class TextBlock
{
    /// <summary>Distance between baselines.</summary>
    internal float LineStep => m_Font == null ? 0 : m_Font.Measures.LineHeight * m_LineSpacing * Size;

    /// <summary>Returns a rectangle of the line's height and no width.</summary>
    internal Rect CaretAt(int place)
    {
        var lines = Lines;
        return lines.IsEmpty ? new Rect(m_Area.X, m_Area.Y, 0, 0) : BoxIn(lines[LineOf(place)], place, place);
    }

    /// <summary>Returns one box per line.</summary>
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
        // When a line was broken between two letters, the position behind it counts as the start of the next line.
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
