/*
 * Shows sample texts near objects in three ways: a pooled bubble, a tooltip and an info popup.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GalleryBubbles : Component
{
    [Authored] internal MessageBubblePool m_Pool;
    [Authored] internal SceneObject m_Tooltip;
    [Authored] internal InfoPopup m_Info;

    private Tooltip? m_Shown;

    public void Explain(SceneObject thing)
    {
        // The pool may return null, in which case no message is shown.
        var bubble = m_Pool.GetBubbleFromPool();
        if (bubble == null)
            return;
        bubble.Transform.Position = thing.Transform.Position;
        bubble.DisplayMessage($"{thing.Name} opens after five happy guests.");
    }

    /// <summary>
    /// Creates the tooltip on the first call and keeps it for later ones.
    /// </summary>
    public void ShowTooltip(SceneObject thing)
    {
        if (m_Shown == null)
            m_Shown = Tooltip.Create(m_Tooltip, thing);
        if (m_Shown != null)
            m_Shown.Display("Still locked.");
    }

    public void ShowInfo()
    {
        // When Show returns false, the popup is dismissed instead.
        if (!m_Info.Show("It goes by itself."))
            m_Info.Dismiss();
    }
}
