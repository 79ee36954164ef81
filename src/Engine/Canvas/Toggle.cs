namespace Marrowick.Engine;

/// <summary>Something that is checked or not.</summary>
public class Toggle : Control
{
    /// <summary>Active while it is checked.</summary>
    public SceneObject? Mark;

    /// <summary>Those of one group: checking one unchecks the others.</summary>
    public ToggleSet? Group;

    public EventList<bool> Changed = new();

    [Authored] private bool m_IsChecked;

    /// <summary>A change is reported, also when code makes it.</summary>
    public bool IsChecked
    {
        get => m_IsChecked;
        set
        {
            if (m_IsChecked == value || !value && Group != null && Group.Needs(this))
                return;
            m_IsChecked = value;
            ShowMark();
            if (value && Group != null)
                Group.UncheckAllBut(this);
            Changed.Raise(value);
        }
    }

    protected internal override void PointerClicked(PointerEvent pointer)
    {
        if (CanBeUsed)
            IsChecked = !IsChecked;
    }

    private protected override void Switched()
    {
        base.Switched();
        if (IsOn)
            ShowMark();
        if (Group == null)
            return;
        if (IsOn)
            Group.Toggles.Add(this);
        else
            Group.Toggles.Remove(this);
    }

    private void ShowMark()
    {
        if (Mark != null)
            Mark.IsActive = m_IsChecked;
    }
}
