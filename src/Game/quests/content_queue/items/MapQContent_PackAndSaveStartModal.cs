/*
 * Opens the start window for one vault event if CanShowStartModalForVaultEvent still agrees at its
 * turn. The static check can also be called without an item, with the event id and the time.
 */
namespace Marrowick.Game;

/// <summary>Introduces and starts a new oyster jar.</summary>
public sealed class MapQContent_PackAndSaveStartModal(int vaultEventId)
    : AMapQContentScreen(ContentType.PackAndSaveStartModal, ScenePaths.kPackAndSaveModal)
{
    public int VaultEventId { get; } = vaultEventId;

    public override bool IsOffer => true;

    private protected override bool NeedsBareMap => true;

    private protected override IReadOnlyList<string> RequiredBundles { get; } =
        ["bundle_pack_and_save_scene", "bundle_pack_and_save"];

    /// <summary>Returns false for a jar without an initial bonus if the introduction has been shown before.</summary>
    public static bool CanShowStartModalForVaultEvent(int vaultEventId, DateTime now)
    {
        var vaults = VaultEventManager.Instance;
        // Time left must be above 0, so an event at its very end is refused. Once the shown value
        // is 1, the test for less than 1 fails and only a vault with a starter bonus passes.
        return vaults.IsFeatureAvailable()
            && !vaults.HasEventStarted(vaultEventId)
            && !ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.VaultEvent_Intro, vaultEventId)
            && vaults.GetVaultEventWithId(vaultEventId) is { isActive: true } vault
            && vaults.GetEventTimeLeft(vault, now) > 0
            && (vaults.GetHasShownIntroModal() < 1 || vaults.HasStarterBonus(vaultEventId));
    }

    public override bool Consume()
    {
        // The event may have started, ended or been viewed while the item was waiting.
        if (!CanShowStartModalForVaultEvent(VaultEventId, Now))
            return false;
        VaultEventManager.Instance.SetComingSoonVaultFromPlayerPrefs(-1);
        // The shown value is set in the callback, not here, so until that runs a vault without a
        // bonus can still pass the check.
        PackAndSaveModalController.Open(
            PackAndSaveModalController.PackAndSaveModalType.kStart, VaultEventId,
            static () => VaultEventManager.Instance.SetHasShownIntroModal(1));
        return true;
    }
}
