using System.Numerics;

namespace Marrowick.Engine;

public sealed partial class TextBlock
{
    private readonly Dictionary<int, Matrix3x2> m_Moves = [];

    /// <summary>How many letters, blanks and sprites the text has; its tags do not count.</summary>
    public int LetterCount => Refresh() ? m_Script.Letters.Length : 0;

    /// <summary>Where a letter was laid out.</summary>
    public TextLetter LetterAt(int index)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)LetterCount, nameof(index));
        var letter = m_Placed[index];
        return new TextLetter(letter.IsShown, BoxOf(index), letter.Pen.Y, letter.Line);
    }

    /// <summary>Draws a letter elsewhere, until the text is laid out again.</summary>
    public void MoveLetter(int index, Matrix3x2 move)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)LetterCount, nameof(index));
        m_Moves[index] = move;
        Mark(TextChange.Look);
    }

    /// <summary>What the links of the text lead to, in their order.</summary>
    public IReadOnlyList<string> Links => Refresh() ? m_Script.Links : [];

    /// <summary>What the link under a point leads to; null beside all links.</summary>
    public string? LinkAt(Vector2 point) => LinkIndexAt(point) is >= 0 and var link ? m_Script.Links[link] : null;

    /// <summary>−1 beside all links.</summary>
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
            // Sprites stand as high above the capitals as they hang below the baseline.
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
