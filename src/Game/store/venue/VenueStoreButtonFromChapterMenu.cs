/*
 * Opens the venue store from the level selection when the player taps the button. The tap handler
 * is attached only while the component is enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VenueStoreButtonFromChapterMenu : Component
{
    /// <summary>Assets that must be loaded before the store opens; null for none.</summary>
    [Authored] internal AssetRequirementSet? m_VenueStoreRequirements;

    [Authored] internal Button m_OpenButton;

    public void TryOpenVenueStore()
    {
        // If the required assets are not loaded, the tap ends here without window or sound, and
        // the player has to tap again.
        if (m_VenueStoreRequirements != null && !AssetRequirementSet.VerifyLoaded(m_VenueStoreRequirements))
            return;
        VenueStoreManager.Instance.OpenVenueStoreModal(VenueStoreUtils.FromScene.kLevelSelect, newStarEarned: false);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
    }

    protected override void Enabled() => m_OpenButton.Clicked.Add(TryOpenVenueStore);

    protected override void Disabled() => m_OpenButton.Clicked.Remove(TryOpenVenueStore);
}
