using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VenueStoreButtonFromChapterMenu : Component
{
    /// <summary>Null when there is nothing to wait for.</summary>
    [Authored] internal AssetRequirementSet? m_VenueStoreRequirements;

    [Authored] internal Button? m_OpenButton;

    public void TryOpenVenueStore()
    {
        if (m_VenueStoreRequirements != null && !AssetRequirementSet.VerifyLoaded(m_VenueStoreRequirements))
            return;
        VenueStoreManager.Instance.OpenVenueStoreModal(VenueStoreUtils.FromScene.kLevelSelect, newStarEarned: false);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
    }

    protected override void Enabled()
    {
        if (m_OpenButton != null)
            m_OpenButton.Clicked.Add(TryOpenVenueStore);
    }

    protected override void Disabled()
    {
        if (m_OpenButton != null)
            m_OpenButton.Clicked.Remove(TryOpenVenueStore);
    }
}
