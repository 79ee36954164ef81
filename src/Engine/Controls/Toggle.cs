namespace Marrowick.Engine;

/// <summary>A check box or switch.</summary>
public class Toggle : Control
{
    /// <summary>Active while the toggle is checked.</summary>
    public SceneObject? Mark;

    /// <summary>In a group, checking one toggle unchecks the others.</summary>
    public ToggleSet? Group;

    public EventList<bool> Changed = new();

    [Authored] private bool m_IsChecked;

    /// <summary><see cref="Changed"/> is raised also when code sets it.</summary>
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
