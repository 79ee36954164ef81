using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// One of the few objects of a <see cref="WrappedScrollRect"/>. It stands for ever new entries, so what it shows must
/// follow from the last binding alone.
/// </summary>
public class WrappedScrollRectListItem : Component
{
    /// <summary>None: the one on its object.</summary>
    [Authored] internal CanvasGroup? m_CanvasGroup;

    public bool IsVisible => Group is var group && group != null && group.Alpha > 0;

    private CanvasGroup? Group
    {
        get
        {
            if (m_CanvasGroup == null)
                m_CanvasGroup = GetComponent<CanvasGroup>();
            return m_CanvasGroup;
        }
    }

    public void SetVisible(bool visible)
    {
        if (Group is var group && group == null)
            return;
        group.Alpha = visible ? 1 : 0;
        group.IsInteractable = group.TakesRays = visible;
    }

    /// <summary>The list gives the item up.</summary>
    public virtual void Shutdown() { }

    /// <summary>Once a frame while it shows an entry, if the screen passes that on.</summary>
    public virtual void TickUpdate() { }
}
