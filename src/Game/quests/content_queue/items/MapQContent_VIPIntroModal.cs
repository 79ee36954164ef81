/*
 * Opens the VIP intro from the map queue if the feature is available and has a session, its levels
 * are unlocked or its event is active, and the intro is not marked as viewed for that session's
 * event.
 */
namespace Marrowick.Game;

/// <summary>Announces the VIP levels.</summary>
public sealed class MapQContent_VIPIntroModal(AssetRequirementSet? assetRequirements)
    : AMapQContentScreen(ContentType.VIPEventIntroModal, ScenePaths.kVIPIntroModal)
{
    private protected override bool NeedsBareMap => true;

    /// <summary>Limited to once per session.</summary>
    public static bool CanShowVIPIntroModal() =>
        VIPManager.IsFeatureAvailable()
        && VIPManager.Instance is { CurrentSession: { } session } manager
        && (manager.VIPLevelsUnlocked || manager.IsEventActive(Now))
        && !ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.VIPEvent_Intro, session.eventId);

    public override bool Consume()
    {
        // Checked again, since the event may have ended while the entry waited.
        if (!CanShowVIPIntroModal())
            return false;
        VIPIntroModal.Show(null);
        return true;
    }

    private protected override bool AreAssetsLoaded() => IsLoaded(assetRequirements);
}
