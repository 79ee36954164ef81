using System.Numerics;

namespace Marrowick.Engine;

public partial class InputField
{
    /// <summary>Seconds between two presses that count as a double click, which selects a word.</summary>
    private const double DoublePress = 0.4;

    private int m_BackspaceFrame = -1;
    private bool m_IsBackspaceHeld;
    private (double Time, int Letter) m_LastPress = (double.NegativeInfinity, 0);

    /// <summary>Text that an input method is composing, shown at the caret.</summary>
    private readonly TextEdit m_Composed = new();

    bool ITextTaker.WantsKey(Key key) =>
        key != Key.Escape || m_Composed.Count > 0 || m_Text.Length > 0 && m_Text != m_TextBeforeEdit;

    void ITextTaker.TakeTyping(PlatformEvent typed)
    {
        switch (typed.Kind)
        {
            case PlatformEventKind.Text:
                m_Composed.SetText("");
                Insert(typed.Text);
                Touch();
                break;
            case PlatformEventKind.TextComposed when !IsReadOnly:
                m_Composed.SetText(InputRules.Clean(typed.Text, hasLines: false, Limit));
                Touch();
                break;
            case PlatformEventKind.KeyDown:
                if (typed.Key == Key.Backspace && !m_IsBackspaceHeld)
                    (m_IsBackspaceHeld, m_BackspaceFrame) = (true, SceneObject.Host.Clock.FrameNumber);
                // While composing, all keys belong to the input method.
                if (m_Composed.Count == 0)
                    Press(typed);
                break;
            case PlatformEventKind.KeyUp when typed.Key == Key.Backspace:
                m_IsBackspaceHeld = false;
                break;
        }
    }

    /// <summary>Drags along the line select text; others scroll a surrounding list.</summary>
    internal override bool WantsWay(Vector2 way) => HasLines || Math.Abs(way.X) >= Math.Abs(way.Y);

    protected internal override void PointerDown(PointerEvent pointer)
    {
        base.PointerDown(pointer);
        if (!CanBeUsed || IsHeldByOther(pointer))
            return;
        // The field may still be selected after an edit that Enter or Escape has ended.
        Begin();
        var (now, letter) = (SceneObject.Host.Clock.RealTime, LetterUnder(pointer));
        if (now - m_LastPress.Time < DoublePress && m_LastPress.Letter == letter && !IsSecret)
            Edit.SelectWord(letter);
        else
            Edit.MoveTo(letter, selects: IsDown(Key.Shift));
        m_LastPress = (now, letter);
        Touch();
    }

    protected internal override void Dragged(PointerEvent pointer)
    {
        if (!IsEditing || IsHeldByOther(pointer))
            return;
        Edit.MoveTo(LetterUnder(pointer), selects: true);
        Touch();
    }

    private bool IsDown(Key key) => SceneObject.Host.Input.IsDown(key);

    private void Press(PlatformEvent pressed)
    {
        // On some keyboards Control and Alt together type further characters.
        var isCommand = IsDown(Key.Control) && !IsDown(Key.Alt);
        switch (pressed.Key)
        {
            case Key.Escape:
                EndEdit();
                break;
            case Key.Enter when LineType == InputLineType.MultiLineNewline:
                Insert("\n");
                break;
            case Key.Enter:
                Submitted.Raise(m_Text);
                EndEdit();
                break;
            case Key.Backspace:
                Delete(isCommand ? Edit.FindWord(Edit.Caret, -1) : Edit.Caret - 1);
                break;
            case Key.Delete:
                Delete(isCommand ? Edit.FindWord(Edit.Caret, 1) : Edit.Caret + 1);
                break;
            default:
                if (isCommand && CommandOf(pressed) is { } command)
                    command(this);
                else if (PlaceFor(pressed.Key, isCommand) is { } place)
                    Edit.MoveTo(place, selects: IsDown(Key.Shift));
                Touch();
                break;
        }
    }

    private static Action<InputField>? CommandOf(PlatformEvent pressed) =>
        // Uses the letter on the key where it is known, since keyboard layouts differ.
        (pressed.Text.Length > 0 ? pressed.Text.ToUpperInvariant() : pressed.Key.ToString()) switch
        {
            "A" => static field => field.SelectAll(),
            "C" => static field => field.Copy(),
            "X" => static field => field.Cut(),
            "V" => static field => field.Insert(field.SceneObject.Host.Clipboard.Text),
            _ => null,
        };

    /// <summary>Returns the new caret position for a navigation key; null for other keys.</summary>
    private int? PlaceFor(Key key, bool isCommand)
    {
        var keepsSelection = IsDown(Key.Shift) || !Edit.HasSelection;
        return key switch
        {
            Key.Left when isCommand => IsSecret ? 0 : Edit.FindWord(Edit.Caret, -1),
            Key.Right when isCommand => IsSecret ? Edit.Count : Edit.FindWord(Edit.Caret, 1),
            Key.Left => keepsSelection ? Edit.Caret - 1 : Edit.First,
            Key.Right => keepsSelection ? Edit.Caret + 1 : Edit.End,
            Key.Home => isCommand ? 0 : EndOfLine(-1),
            Key.End => isCommand ? Edit.Count : EndOfLine(1),
            Key.Up => LetterInLine(1),
            Key.Down => LetterInLine(-1),
            _ => null,
        };
    }

    /// <summary>Deletes the selection, or else the text between the caret and this position.</summary>
    private void Delete(int to)
    {
        if (IsReadOnly)
            return;
        if (!Edit.HasSelection)
            Edit.MoveTo(to, selects: true);
        Replace("");
    }

    private void Copy()
    {
        if (Edit.HasSelection && !IsSecret)
            SceneObject.Host.Clipboard.Text = Edit.Selected;
    }

    private void Cut()
    {
        if (IsSecret || !Edit.HasSelection)
            return;
        Copy();
        Replace("");
    }
}
