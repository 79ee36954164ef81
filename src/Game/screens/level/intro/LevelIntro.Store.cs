/*
 * Leads from the level intro to a store and blocks the window's input meanwhile. A click freezes
 * the window, then opens the cooking store or the venue store, whose callbacks unfreeze it. Quest
 * buttons freeze and unfreeze through an event, using the same blocker.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Access to the venue's store.</remarks>
public sealed partial class LevelIntro
{
    /// <summary>Shown once the store is unlocked.</summary>
    [Authored] internal SceneObject? m_StoreButton;

    /// <summary>Null when nothing needs to be downloaded.</summary>
    [Authored] internal AssetRequirementSet? m_VenueStoreRequirements;

    [Authored] internal VenueStoreUtils.FromScene m_VenueStoreFromScene = VenueStoreUtils.FromScene.kLevelIntro;

    public void OnStoreButtonClicked()
    {
        // Delays comes last because it can queue this click to be repeated. During a transition,
        // or while required assets are not loaded, the click is dropped instead.
        if (SceneManager.Instance.IsTransitioning
            || m_VenueStoreRequirements != null && !AssetRequirementSet.VerifyLoaded(m_VenueStoreRequirements)
            || Delays(OnStoreButtonClicked))
            return;
        // From here Delays turns down further clicks without queuing them, until a callback
        // unfreezes the window.
        FreezeScreen();
        // Closes the bubbles of the boosts.
        BoostPackageInfoButtonPressed.Post(0);
        if (m_OpenedForCookingVenue)
            CookingStore.Show(Selection.GetLevelSelection().path, UnfreezeIfThere);
        else
            VenueStoreManager.Instance.OpenVenueStoreModal(
                m_VenueStoreFromScene, newStarEarned: false, _ => UnfreezeIfThere(), UnfreezeIfThere);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
    }

    /// <summary>Freezes the window while a quest's button opens the store.</summary>
    private void OnStoreOpening(GameEvent gameEvent)
    {
        // An event with StoreOpening false ends the freeze.
        if (gameEvent is VenueStoreOpenFromQuestGoButtonEvent { StoreOpening: true })
            FreezeScreen();
        else
            UnfreezeScreen();
    }

    private void UnfreezeIfThere()
    {
        // The store may call back after this window is gone.
        if (this != null)
            UnfreezeScreen();
    }

    private void ShowStoreButton() => SceneNodeView.SetActive(
        m_StoreButton, !IsFirstInVan && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore));
}
