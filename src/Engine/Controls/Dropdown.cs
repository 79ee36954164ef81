using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Shows the selected option, and opens a list of all options when pressed. The list closes when one is chosen or
/// something else is pressed. While open it has the keyboard: Up, Down, Enter and Escape.
/// </summary>
public class Dropdown : Control, ITextTaker
{
    /// <summary>Name of the open list among the children.</summary>
    public const string ListName = "Dropdown List";

    /// <summary>Shows the selected option.</summary>
    public Label? Caption;

    /// <summary>
    /// Hidden template of the list; opening shows a copy in the same position. It can contain a scroll view, and
    /// shrinks to the height of its rows.
    /// </summary>
    public SceneObject? List;

    /// <summary>
    /// Template of a row, anywhere within the list; copied for each option. A label in it shows the text.
    /// </summary>
    public Toggle? Row;

    /// <summary>Raised also when code changes the selection.</summary>
    public EventList<int> Changed = new();

    [Authored] private List<string> m_Options = [];
    [Authored] private int m_Index;
    private readonly List<Toggle> m_Rows = [];
    private SceneObject? m_OpenList;
    private int m_Marked;

    public IReadOnlyList<string> Options => m_Options;

    /// <summary>−1 for none. Limited to the existing options.</summary>
    public int Index
    {
        get => Math.Min(m_Index, m_Options.Count - 1);
        set
        {
            var before = Index;
            SetIndexWithoutNotify(value);
            if (Index != before)
                Changed.Raise(Index);
        }
    }

    public bool IsOpen => m_OpenList != null && !m_OpenList.IsDoomed;

    bool ITextTaker.WantsText => false;

    public void SetIndexWithoutNotify(int index)
    {
        m_Index = Math.Clamp(index, -1, Math.Max(-1, m_Options.Count - 1));
        ShowChoice();
    }

    /// <summary>Removes all options and selects the first of those added next.</summary>
    public void ClearOptions()
    {
        Close();
        m_Options.Clear();
        m_Index = 0;
        ShowChoice();
    }

    public void AddOptions(IEnumerable<string> options)
    {
        Close();
        m_Options.AddRange(options);
        ShowChoice();
    }

    public void Open()
    {
        if (IsOpen || !CanBeUsed || List == null || Row == null || m_Options.Count == 0)
            return;
        SceneObject.Host.Pointers.Select(SceneObject);
        // Path from the list to the row.
        var path = Row.SceneObject.Path[(List.Path.Length + 1)..];
        m_OpenList = List.CopyUnder(SceneObject);
        m_OpenList.Name = ListName;
        Fill(m_OpenList, m_OpenList.FindChild(path)!);
        m_OpenList.IsActive = true;
        LiftOver(m_OpenList.AddComponent<Canvas>());
        SceneObject.Host.Input.TextTaker = this;
        Mark(Index);
    }

    public void Close()
    {
        if (m_OpenList is null)
            return;
        if (ReferenceEquals(SceneObject.Host.Input.TextTaker, this))
            SceneObject.Host.Input.TextTaker = null;
        m_Rows.Clear();
        if (m_OpenList != null)
            m_OpenList.Destroy();
        m_OpenList = null;
    }

    void ITextTaker.TakeTyping(PlatformEvent typed)
    {
        if (typed.Kind != PlatformEventKind.KeyDown || !IsOpen)
            return;
        switch (typed.Key)
        {
            case Key.Up or Key.Down:
                Mark(Math.Clamp(m_Marked + (typed.Key == Key.Up ? -1 : 1), 0, m_Options.Count - 1));
                break;
            case Key.Enter:
                Choose(m_Marked);
                break;
            case Key.Escape:
                Close();
                break;
        }
    }

    protected internal override void PointerClicked(PointerEvent pointer)
    {
        if (IsOpen)
            Close();
        else
            Open();
    }

    /// <summary>Left empty: pressing something in the list selects this object again.</summary>
    protected internal override void Selected() { }

    protected internal override void Deselected() => Close();

    internal override void Refresh()
    {
        base.Refresh();
        // The game may have destroyed the list, or disabled the control meanwhile.
        if (m_OpenList is not null && (!IsOpen || !CanBeUsed))
            Close();
    }

    private protected override void Switched()
    {
        base.Switched();
        if (IsOn)
            ShowChoice();
        else
            Close();
    }

    private void ShowChoice()
    {
        if (Caption != null)
            Caption.Text = Index >= 0 ? m_Options[Index] : "";
    }

    private void Choose(int index)
    {
        Close();
        Index = index;
    }

    private void Fill(SceneObject list, SceneObject row)
    {
        var content = (CanvasTransform)row.Parent!.Transform;
        var place = (CanvasTransform)row.Transform;
        var (first, height) = (place.AnchoredPosition, place.Size.Y);
        for (var i = 0; i < m_Options.Count; i++)
        {
            var index = i;
            var made = row.CopyUnder(content.SceneObject);
            ((CanvasTransform)made.Transform).AnchoredPosition = first - new Vector2(0, height * i);
            if (made.FindBelow<Label>(withInactive: true) is { } label)
                label.Text = m_Options[i];
            made.AddComponent<ClickEntry>().Clicked.Add(_ => Choose(index));
            made.IsActive = true;
            m_Rows.Add(made.GetComponent<Toggle>()!);
        }
        row.Destroy();
        row.IsActive = false;
        var (needed, frame) = (height * m_Options.Count, (CanvasTransform)list.Transform);
        if (content == frame || frame.Size.Y > needed)
            frame.SetSize(Axis.Vertical, needed);
        if (content != frame)
            content.SetSize(Axis.Vertical, needed);
    }

    /// <summary>
    /// Draws the list over everything else on the canvas, and moves it up until it is completely visible.
    /// </summary>
    private void LiftOver(Canvas canvas)
    {
        var root = canvas.Root;
        (canvas.HasOwnOrder, canvas.SortingLayer, canvas.SortingOrder) = (true, root.SortingLayer, int.MaxValue);
        Span<Vector3> corners = stackalloc Vector3[4];
        canvas.Transform.GetCorners(corners, root.Transform);
        if (root.Transform.Rect.Y - corners[0].Y is > 0 and var missing)
            canvas.Transform.AnchoredPosition += new Vector2(0, missing);
    }

    private void Mark(int index)
    {
        m_Marked = index;
        for (var i = 0; i < m_Rows.Count; i++)
            m_Rows[i].IsChecked = i == index;
        if (m_OpenList!.FindBelow<ScrollView>() is { } view && m_Options.Count > 1)
            view.SetPosition(Axis.Vertical, 1 - Math.Max(index, 0) / (m_Options.Count - 1f));
    }
}
