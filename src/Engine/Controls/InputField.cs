using System.Globalization;
using System.Text;

namespace Marrowick.Engine;

/// <summary>
/// A text field. Editing begins with the press that selects it and ends when something else is pressed, with Enter, or
/// when the window loses the focus. Escape ends it only after a change; otherwise the game gets the key. Only
/// <see cref="Submitted"/> says that the text is finished.
/// </summary>
public partial class InputField : Control, ITextTaker
{
    /// <summary>Character limit of fields without one of their own.</summary>
    private const int LongestText = 5000;

    /// <summary>Shows the text. Scrolls when the text is longer than its rectangle, so it must lie in a clip.</summary>
    public Label? Label;

    /// <summary>Shown while the text is empty.</summary>
    public CanvasElement? Placeholder;

    public InputContent Content;
    public InputLineType LineType;

    /// <summary>Counted like <see cref="string.Length"/>; 0 for the default limit.</summary>
    public int CharacterLimit;

    /// <summary>Allows selecting and copying only.</summary>
    public bool IsReadOnly;

    public Colour SelectionColour = new(0.35f, 0.65f, 0.95f, 0.45f);

    /// <summary>Raised also when code changes the text.</summary>
    public EventList<string> Changed = new();

    /// <summary>Raised by Enter.</summary>
    public EventList<string> Submitted = new();

    public EventList<string> EditStarted = new();

    /// <summary>Raised however the edit ended, so nothing should be sent because of it.</summary>
    public EventList<string> EditEnded = new();

    /// <summary>
    /// Called for each typed or pasted character, with the text so far and the position of insertion. Returns the
    /// character to insert, or '\0' for none.
    /// </summary>
    public Func<string, int, char, char>? Validator;

    [Authored] private string m_Text = "";
    private TextEdit? m_Edit;
    private string m_TextBeforeEdit = "";

    /// <summary>Text set by code is cut at the limit, but not validated.</summary>
    public string Text
    {
        get => m_Text;
        set
        {
            var before = m_Text;
            SetTextWithoutNotify(value);
            if (m_Text != before)
                Changed.Raise(m_Text);
        }
    }

    /// <summary>True while the field receives the player's typing.</summary>
    public bool IsEditing { get; private set; }

    /// <summary>
    /// True in the frame in which Backspace was pressed. Other keys are not reported while a text is edited.
    /// </summary>
    public bool BackspaceWentDown => m_BackspaceFrame == SceneObject.Host.Clock.FrameNumber;

    private TextEdit Edit
    {
        get
        {
            if (m_Edit is null)
            {
                m_Edit = new TextEdit();
                m_Edit.SetText(m_Text);
            }
            return m_Edit;
        }
    }

    private bool HasLines => LineType != InputLineType.SingleLine;

    private bool IsSecret => Content is InputContent.Password or InputContent.Pin;

    private int Limit => CharacterLimit > 0 ? CharacterLimit : LongestText;

    public void SetTextWithoutNotify(string text)
    {
        if (text == m_Text)
            return;
        Edit.SetText("");
        Edit.SetText(TakeLetters(text, isChecked: false));
        m_Composed.SetText("");
        Touch();
    }

    /// <summary>Selects the field as if the player had pressed it.</summary>
    public void StartEdit()
    {
        SceneObject.Host.Pointers.Select(SceneObject);
        Begin();
    }

    public void EndEdit()
    {
        if (IsEditing && SceneObject.Host.Pointers.Selected == SceneObject)
            SceneObject.Host.Pointers.Select(null);
        End();
    }

    public void SelectAll()
    {
        Edit.Select(0, Edit.Count);
        Touch();
    }

    protected internal override void Selected() => Begin();

    protected internal override void Deselected() => End();

    protected internal override void FocusLost() => EndEdit();

    protected internal override void Paused() => EndEdit();

    private protected override void Switched()
    {
        base.Switched();
        if (!IsOn)
            End();
    }

    private void Begin()
    {
        if (IsEditing || !CanBeUsed)
            return;
        (IsEditing, m_TextBeforeEdit) = (true, m_Text);
        SceneObject.Host.Input.TextTaker = this;
        Edit.MoveTo(Edit.Count);
        Touch();
        EditStarted.Raise(m_Text);
    }

    private void End()
    {
        if (!IsEditing)
            return;
        IsEditing = false;
        if (ReferenceEquals(SceneObject.Host.Input.TextTaker, this))
            SceneObject.Host.Input.TextTaker = null;
        m_Composed.SetText("");
        m_IsBackspaceHeld = false;
        Edit.MoveTo(Edit.Caret);
        Touch();
        EditEnded.Raise(m_Text);
    }

    /// <summary>Inserts the allowed characters of a text, up to the limit.</summary>
    private void Insert(string text)
    {
        var letters = TakeLetters(text, isChecked: true);
        if (letters.Length > 0)
            Replace(letters);
    }

    private void Replace(string letters)
    {
        if (IsReadOnly)
            return;
        var before = m_Text;
        Edit.Replace(letters);
        Touch();
        if (m_Text != before)
            Changed.Raise(m_Text);
    }

    /// <summary>Keeps letters of several characters whole.</summary>
    private string TakeLetters(string text, bool isChecked)
    {
        var (before, after) = (Edit.Text[..Edit.IndexOf(Edit.First)], Edit.Text[Edit.IndexOf(Edit.End)..]);
        var room = Limit - before.Length - after.Length;
        // Reads more than fits, because some of it may be refused.
        var clean = InputRules.Clean(text, HasLines, LongestText * 2);
        var taken = new StringBuilder();
        for (var i = 0; i < clean.Length && taken.Length < room;)
        {
            var length = StringInfo.GetNextTextElementLength(clean, i);
            var letter = clean.Substring(i, length);
            i += length;
            if (isChecked && !Check(ref letter, before + taken, after))
                continue;
            if (taken.Length + letter.Length > room)
                break;
            taken.Append(letter);
        }
        return taken.ToString();
    }

    private bool Check(ref string letter, string before, string after)
    {
        if (Content is InputContent.Standard or InputContent.Password && Validator is null)
            return true;
        var checkedLetter = letter.ToCharArray();
        for (var i = 0; i < checkedLetter.Length; i++)
        {
            var (text, position) = (before + after, before.Length);
            checkedLetter[i] = InputRules.Check(Content, text, position, checkedLetter[i]);
            if (checkedLetter[i] != '\0' && Validator is not null)
                checkedLetter[i] = Validator(text, position, checkedLetter[i]);
            if (checkedLetter[i] == '\0')
                return false;
        }
        letter = new string(checkedLetter);
        return true;
    }
}
