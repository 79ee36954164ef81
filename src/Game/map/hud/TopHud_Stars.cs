using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Star counter. A tap shows the stars of all districts.</summary>
public sealed class TopHud_Stars : MapHudItemView
{
    [Authored] internal SceneObject? m_StarsBarNormal;
    [Authored] internal SceneObject? m_StarsBarExpanded;

    public void OnTapped()
    {
        if (!ShouldAllowGeneralMapButtonTaps())
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        if (m_StarsBarNormal == null || m_StarsBarExpanded == null)
            return;
        var counter = m_StarsBarNormal.FindAbove<StarsAutoUpdate>();
        if (counter != null && counter.IsDisplayingEventCurrency)
            return;
        var isExpanded = m_StarsBarExpanded.IsActive;
        (m_StarsBarNormal.IsActive, m_StarsBarExpanded.IsActive) = (isExpanded, !isExpanded);
    }

    protected override void Created()
    {
        SceneNodeView.SetActive(m_StarsBarNormal, true);
        SceneNodeView.SetActive(m_StarsBarExpanded, false);
    }
}
