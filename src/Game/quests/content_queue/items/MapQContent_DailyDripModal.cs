/*
 * Decides only at its turn whether the gift window opens. CanConsume holds the item back until the
 * rewards are loaded, and Consume then tests the due date for the player's own basket, or the
 * offer count for a package.
 */
namespace Marrowick.Game;

/// <summary>Shows the next gift of the player's basket, or the offer for one.</summary>
/// <param name="storePackage">Null for the player's own basket.</param>
public sealed class MapQContent_DailyDripModal(AssetRequirementSet? m_DailyDripAssets, StorePackage? storePackage)
    : AMapQContentScreen(ContentType.DailyDripModal, ScenePaths.kDailyDripModal)
{
    public StorePackage? StorePackageToShow { get; } = storePackage;

    public override bool IsOffer => StorePackageToShow is not null;

    public override bool CanConsume() => base.CanConsume() && DailyDripManager.Instance.DailyDripRewardsLoaded;

    public override bool Consume()
    {
        // Without an active drip the pattern fails and nothing is due. A date equal to the server
        // time already counts as due.
        var isDue = DailyDripManager.Instance.ActiveDailyDrip is { } drip
            && drip.nextCollectionAvailableDate <= ServerTimeController.Instance.GetServerTimeMS();
        // TryCountOffer is reached only with a package, so the player's own basket is never
        // counted as an offer.
        if (StorePackageToShow is null ? !isDue : !PlacementUtils.TryCountOffer(Now))
            return false;
        DailyDripModal.Open(StorePackageToShow, hasPopped: true);
        return true;
    }

    private protected override bool AreAssetsLoaded() => IsLoaded(m_DailyDripAssets);
}
