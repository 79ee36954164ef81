using System.Globalization;

namespace Marrowick.Engine;

/// <summary>
/// A text in editing, with caret and selection. Positions count letters as players see them: several characters that
/// form one, such as a flag, are never split.
/// </summary>
internal sealed class TextEdit
{
    /// <summary>Character index at which each letter begins.</summary>
    private int[] m_Starts = [];

    public string Text { get; private set; } = "";

    public int Count => m_Starts.Length;

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; equals the caret when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int First => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public bool HasSelection => Caret != Anchor;

    public string Selected => Text[IndexOf(First)..IndexOf(End)];

    /// <summary>Returns the character index at which a letter begins.</summary>
    public int IndexOf(int letter) => letter < m_Starts.Length ? m_Starts[letter] : Text.Length;

    public ReadOnlySpan<char> LetterAt(int letter) => Text.AsSpan(IndexOf(letter)..IndexOf(letter + 1));

    /// <summary>Moves the caret behind the new text.</summary>
    public void SetText(string text) => SetText(text, text.Length);

    public void MoveTo(int letter, bool selects = false)
    {
        Caret = Math.Clamp(letter, 0, Count);
        if (!selects)
            Anchor = Caret;
    }

    public void Select(int first, int end)
    {
        MoveTo(first);
        MoveTo(end, selects: true);
    }

    /// <summary>Replaces the selection.</summary>
    public void Replace(string text)
    {
        var before = Text[..IndexOf(First)] + text;
        SetText(before + Text[IndexOf(End)..], before.Length);
    }

    /// <summary>Returns the next start of a word to the left or right.</summary>
    public int FindWord(int from, int way)
    {
        var place = from + way;
        while (place > 0 && place < Count && !(IsInWord(place) && !IsInWord(place - 1)))
            place += way;
        return Math.Clamp(place, 0, Count);
    }

    /// <summary>Selects the word around a letter, or just the letter where there is none.</summary>
    public void SelectWord(int letter)
    {
        var (first, end) = (letter, Math.Min(letter + 1, Count));
        while (first > 0 && IsInWord(letter) && IsInWord(first - 1))
            first--;
        while (end < Count && IsInWord(letter) && IsInWord(end))
            end++;
        Select(first, end);
    }

    private void SetText(string text, int caret)
    {
        Text = text;
        m_Starts = StringInfo.ParseCombiningCharacters(text);
        // The inserted text may have merged with a neighbour into one letter.
        var place = Array.BinarySearch(m_Starts, caret);
        MoveTo(place >= 0 ? place : ~place);
    }

    private bool IsInWord(int letter) =>
        letter < Count && LetterAt(letter)[0] is var first && (char.IsLetterOrDigit(first) || char.IsSurrogate(first));
}
