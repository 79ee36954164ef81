using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Item of a <see cref="WrappedScrollRect"/>, which is reused for many entries. Its state must depend only on the last
/// binding.
/// </summary>
public class WrappedScrollRectListItem : Component
{
    /// <summary>Null for the one on its own object.</summary>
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

    /// <summary>Called when the list no longer needs the item.</summary>
    public virtual void Shutdown() { }

    /// <summary>Called once a frame while the item shows an entry, if the screen updates its list.</summary>
    public virtual void TickUpdate() { }
}
