using System.Numerics;
using System.Text;

namespace Marrowick.Engine;

public partial class InputField
{
    /// <summary>Seconds for which the caret is visible, and then invisible.</summary>
    private const double Blink = 0.5;
    private const float CaretWidth = 2;

    private TextCaret? m_Caret;
    private double m_TouchTime;
    private bool m_IsDue = true;
    private Rect m_ShownRoom;

    /// <summary>Offset of the text that keeps the caret visible.</summary>
    private Vector2 m_Shift;

    /// <summary>Position of the caret on the screen.</summary>
    Rect ITextTaker.TypingArea
    {
        get
        {
            if (Label == null)
                return default;
            var caret = Label.Block.CaretAt(ShownCaret);
            var (low, high) = (Label.Transform.ToScreen(caret.Min), Label.Transform.ToScreen(caret.Max));
            return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    /// <summary>Comes after the text that an input method is composing.</summary>
    private int ShownCaret => m_Composed.Count > 0 ? Edit.First + m_Composed.Count : Edit.Caret;

    internal override void Refresh()
    {
        base.Refresh();
        if (!IsOn)
            return;
        if (IsEditing && !CanBeUsed)
            EndEdit();
        if (m_IsDue || Label != null && m_ShownRoom != Label.Transform.Rect)
            Show();
        if (m_Caret != null)
            m_Caret.IsSeen = IsEditing && (SceneObject.Host.Clock.RealTime - m_TouchTime) % (2 * Blink) < Blink;
    }

    /// <summary>Updates the display after a change of text, caret or selection.</summary>
    private void Touch()
    {
        m_Text = Edit.Text;
        m_IsDue = true;
        if (SceneObject.Stage == ObjectStage.Live)
            m_TouchTime = SceneObject.Host.Clock.RealTime;
    }

    private void Show()
    {
        m_IsDue = false;
        if (Placeholder != null)
            Placeholder.IsEnabled = m_Text.Length == 0 && m_Composed.Count == 0;
        if (Label == null)
            return;
        m_ShownRoom = Label.Transform.Rect;
        var block = Label.Block;
        (block.HasTags, block.Wraps, block.HasEvenLines, block.Overflow) = (false, HasLines, false, TextOverflow.Show);
        block.Text = FindShownText(block.Font);
        if (IsEditing && m_Caret == null)
            m_Caret = TextCaret.Over(Label);
        FollowCaret(block);
        if (m_Caret != null)
            MarkPlaces(m_Caret, block);
    }

    /// <summary>Replaces letters that the font lacks by its placeholder box.</summary>
    private string FindShownText(Font? font)
    {
        var shown = new StringBuilder();
        var dot = font != null && font.Has('•') ? '•' : '*';
        Add(Edit, 0, Edit.First);
        // Text in composition replaces the selection.
        if (m_Composed.Count > 0)
            Add(m_Composed, 0, m_Composed.Count);
        else
            Add(Edit, Edit.First, Edit.End);
        Add(Edit, Edit.End, Edit.Count);
        // An empty line would leave no position for the caret.
        return shown.Length == 0 && IsEditing ? " " : shown.ToString();

        void Add(TextEdit text, int first, int end)
        {
            for (var i = first; i < end; i++)
            {
                var letter = text.LetterAt(i);
                var isKnown = letter.Length == 1 && (letter[0] == '\n' || font == null || font.Has(letter[0]));
                shown.Append(IsSecret ? dot : isKnown ? letter[0] : Font.Box);
            }
        }
    }

    private void MarkPlaces(TextCaret caret, TextBlock block)
    {
        caret.Clear();
        if (!IsEditing)
            return;
        caret.Colour = Label!.Colour;
        var (first, end) = m_Composed.Count > 0 ? (Edit.First, ShownCaret) : (Edit.First, Edit.End);
        foreach (var box in block.BoxesOf(first, end))
            caret.Mark(m_Composed.Count > 0 ? box with { Height = CaretWidth } : box, SelectionColour);
        caret.Place = block.CaretAt(ShownCaret) with { Width = CaretWidth };
    }

    private void FollowCaret(TextBlock block)
    {
        var (room, text, caret) = (Label!.Transform.Rect, block.Bounds, block.CaretAt(ShownCaret));
        var low = Vector2.Min(text.Min, caret.Min);
        var high = Vector2.Max(text.Max, caret.Max + new Vector2(CaretWidth, 0));
        var shift = new Vector2(
            FindShift(m_Shift.X, room.X, room.Max.X, low.X, high.X, caret.X, caret.X + CaretWidth, atEnd: false),
            HasLines ? FindShift(m_Shift.Y, room.Y, room.Max.Y, low.Y, high.Y, caret.Y, caret.Max.Y, atEnd: true) : 0);
        Label.Transform.AnchoredPosition += shift - m_Shift;
        m_Shift = shift;
    }

    /// <summary>Returns the offset along one axis that keeps the caret visible and leaves no space unused.</summary>
    /// <param name="atEnd">True to show the upper end of the axis when the text is not being edited.</param>
    private float FindShift(float shift, float low, float high, float textLow, float textHigh, float caretLow,
        float caretHigh, bool atEnd)
    {
        var (toLow, toHigh) = (low - textLow, high - textHigh);
        if (textHigh - textLow <= high - low)
            return Math.Clamp(0, toLow, Math.Max(toLow, toHigh));
        if (!IsEditing)
            return atEnd ? toHigh : toLow;
        shift = Math.Clamp(shift, toHigh, toLow);
        return Math.Max(Math.Min(shift, high - caretHigh), low - caretLow);
    }

    private int LetterUnder(PointerEvent pointer)
    {
        if (Label == null)
            return Edit.Count;
        Show();
        return Label.Block.LetterNear(Label.Transform.FromScreen(pointer.Position));
    }

    /// <param name="way">−1 for the start, 1 for the end.</param>
    private int EndOfLine(int way)
    {
        if (Label == null || !HasLines)
            return way < 0 ? 0 : Edit.Count;
        Show();
        var caret = Label.Block.CaretAt(Edit.Caret);
        return Label.Block.LetterNear(new Vector2(way * float.MaxValue, caret.Y + caret.Height / 2));
    }

    /// <summary>Returns the position in the line above or below the caret.</summary>
    private int LetterInLine(int way)
    {
        if (Label == null || !HasLines)
            return way > 0 ? 0 : Edit.Count;
        Show();
        var caret = Label.Block.CaretAt(Edit.Caret);
        var height = caret.Y + caret.Height / 2 + way * Label.Block.LineStep;
        var bounds = Label.Block.Bounds;
        return height > bounds.Max.Y ? 0
            : height < bounds.Y ? Edit.Count
            : Label.Block.LetterNear(new Vector2(caret.X, height));
    }
}
