namespace Marrowick.Game;

public sealed class MapQGenerator_PackAndSaveStartModal(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.PackAndSaveStartModal)
{
    private protected override bool IsDue(DateTime now) => FindVaultEvent(now) >= 1;

    private protected override IContent Make() =>
        new MapQContent_PackAndSaveStartModal(FindVaultEvent(ServerTimeController.Instance.GetServerDateTime()));

    /// <summary>Returns a vault that the player has not started, or −1.</summary>
    private static int FindVaultEvent(DateTime now) =>
        VaultEventManager.Instance is { IsInitialized: true } vaults
        && vaults.GetFirstActiveVaultEvent() is { } vault
        && MapQContent_PackAndSaveStartModal.CanShowStartModalForVaultEvent(vault.id, now)
            ? vault.id
            : -1;
}
