using System.Numerics;

namespace Marrowick.Engine;

public sealed partial class TextBlock
{
    private readonly Dictionary<int, Matrix3x2> m_Moves = [];

    /// <summary>Number of letters, spaces and sprites, without tags.</summary>
    public int LetterCount => Refresh() ? m_Script.Letters.Length : 0;

    public TextLetter LetterAt(int index)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)LetterCount, nameof(index));
        var letter = m_Placed[index];
        return new TextLetter(letter.IsShown, BoxOf(index), letter.Pen.Y, letter.Line);
    }

    /// <summary>Transforms a letter, until the text is laid out again.</summary>
    public void MoveLetter(int index, Matrix3x2 move)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)LetterCount, nameof(index));
        m_Moves[index] = move;
        Mark(TextChange.Look);
    }

    /// <summary>Targets of the links in the text, in order.</summary>
    public IReadOnlyList<string> Links => Refresh() ? m_Script.Links : [];

    /// <summary>Returns the target of the link at a point, or null.</summary>
    public string? LinkAt(Vector2 point) => LinkIndexAt(point) is >= 0 and var link ? m_Script.Links[link] : null;

    /// <summary>Returns −1 when there is no link at this point.</summary>
    public int LinkIndexAt(Vector2 point)
    {
        for (var i = 0; i < LetterCount; i++)
        {
            var link = m_Script.Styles[m_Script.Letters[i].Style].Link;
            var letter = m_Placed[i];
            var (x, y) = (point.X - letter.Pen.X, (point.Y - letter.Pen.Y) / letter.Size);
            if (link >= 0 && x >= 0 && x < letter.Advance
                && y >= -m_Font!.Measures.Descent && y <= m_Font.Measures.Ascent)
                return link;
        }
        return -1;
    }

    private Rect BoxOf(int index)
    {
        var letter = m_Placed[index];
        if (letter.IsSprite)
        {
            // Centres sprites vertically on the capital letters.
            var sprite = m_Script.Sprites[letter.Glyph];
            var height = sprite.Height * letter.Size;
            var bottom = (m_Font!.Measures.CapitalHeight * letter.Size - height) / 2 - sprite.Drop * letter.Size;
            return new Rect(letter.Pen.X, letter.Pen.Y + bottom, sprite.Width * letter.Size, height);
        }
        var shape = m_Font!.Glyphs[letter.Glyph].Shape;
        var low = letter.Pen + shape.Min * letter.Size;
        return new Rect(low.X, low.Y, shape.Width * letter.Size, shape.Height * letter.Size);
    }
}
