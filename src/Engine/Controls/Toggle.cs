namespace Marrowick.Engine;

/// <summary>Something that is checked or not.</summary>
public class Toggle : Control
{
    /// <summary>Active while it is checked.</summary>
    public SceneObject? Mark;

    /// <summary>Checking a toggle unchecks the others of its group.</summary>
    public ToggleSet? Group;

    public EventList<bool> Changed = new();

    [Authored] private bool m_IsChecked;

    /// <summary>A change is reported, also when code makes it.</summary>
    public bool IsChecked
    {
        get => m_IsChecked;
        set
        {
            var group = SceneObject.Stage == ObjectStage.Live && Group != null ? Group : null;
            if (m_IsChecked == value || !value && group is not null && group.Needs(this))
                return;
            m_IsChecked = value;
            Refresh();
            if (value)
                group?.UncheckAllBut(this);
            Changed.Raise(value);
        }
    }

    protected internal override void PointerClicked(PointerEvent pointer)
    {
        if (CanBeUsed)
            IsChecked = !IsChecked;
    }

    internal override void Refresh()
    {
        base.Refresh();
        if (Mark != null)
            Mark.IsActive = m_IsChecked;
    }
}
