/*
 * Orders a mixed list of dishes and stations by the key that VenueStoreStationComparer gives to
 * whichever of the two an entry holds; null sorts before an entry.
 */
namespace Marrowick.Game;

/// <summary>Sorts dishes and stations in one list.</summary>
public sealed class VenueStoreCoinUpgradeCompares : IComparer<VenueStoreCoinUpgrade>
{
    public int Compare(VenueStoreCoinUpgrade? x, VenueStoreCoinUpgrade? y) =>
        x is null ? -1 : y is null ? 1 : GetKey(x).CompareTo(GetKey(y));

    private static (LevelPath?, int) GetKey(VenueStoreCoinUpgrade upgrade) => upgrade.IsSupply
        ? VenueStoreStationComparer.GetKey(upgrade.Supply)
        : VenueStoreStationComparer.GetKey(upgrade.Station!);
}
