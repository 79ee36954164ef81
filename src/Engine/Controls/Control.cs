namespace Marrowick.Engine;

/// <summary>
/// Base class of what the player operates on a canvas. It receives pointer events through the elements on its object
/// and below. Each <see cref="ControlLook"/> on the same object shows its state.
/// </summary>
public abstract class Control : CanvasComponent
{
    [Authored] private bool m_IsInteractable = true;
    private int? m_Finger;
    private bool m_IsUnderFinger;
    private ControlState? m_Shown;

    /// <summary>Its own switch. <see cref="CanBeUsed"/> also considers the groups above.</summary>
    public bool IsInteractable
    {
        get => m_IsInteractable;
        set
        {
            m_IsInteractable = value;
            Refresh();
        }
    }

    public bool CanBeUsed
    {
        get
        {
            if (!IsOn || !m_IsInteractable)
                return false;
            for (var o = SceneObject; o is not null; o = o.Parent)
            {
                if (new CanvasPart(o).Group is { IsInteractable: false })
                    return false;
            }
            return true;
        }
    }

    public ControlState State => !CanBeUsed ? ControlState.Disabled
        : m_Finger is not null && m_IsUnderFinger ? ControlState.Pressed
        : ControlState.Normal;

    /// <summary>Only the first finger moves a control; two would pull it to and fro.</summary>
    private protected bool IsHeldByOther(PointerEvent pointer) => m_Finger is { } finger && finger != pointer.Finger;

    protected internal override void PointerDown(PointerEvent pointer)
    {
        if (m_Finger is not null || !CanBeUsed)
            return;
        m_Finger = pointer.Finger;
        m_IsUnderFinger = true;
        Refresh();
    }

    protected internal override void PointerUp(PointerEvent pointer)
    {
        if (m_Finger != pointer.Finger)
            return;
        m_Finger = null;
        Refresh();
    }

    protected internal override void PointerEntered(PointerEvent pointer) => SetUnderFinger(pointer, true);

    protected internal override void PointerLeft(PointerEvent pointer) => SetUnderFinger(pointer, false);

    /// <summary>
    /// Updates the looks to the current state. Also called before each picture, as groups above and fields may have
    /// changed.
    /// </summary>
    internal virtual void Refresh()
    {
        if (!IsOn || State is var state && state == m_Shown)
            return;
        var atOnce = m_Shown is null;
        m_Shown = state;
        foreach (var component in SceneObject.ComponentList.ToArray())
        {
            if (component is ControlLook { IsEnabled: true } look)
                Guard.Run((Look: look, state, atOnce), static news => news.Look.Show(news.state, news.atOnce));
        }
    }

    private protected override void Switched()
    {
        m_Finger = null;
        m_Shown = null;
        if (IsOn)
            SceneObject.Host.Canvases.Add(this);
        else
            SceneObject.Host.Canvases.Remove(this);
    }

    private void SetUnderFinger(PointerEvent pointer, bool isUnder)
    {
        if (m_Finger != pointer.Finger)
            return;
        m_IsUnderFinger = isUnder;
        Refresh();
    }
}
