namespace Marrowick.Game;

/// <summary>
/// Sorts stations by the level that unlocks them or their next upgrade. Fully upgraded ones come last.
/// </summary>
public sealed class VenueStoreStationComparer : IComparer<Station>
{
    public int Compare(Station? x, Station? y) => GetKey(x!) - GetKey(y!);

    internal static int GetKey(Station station) => GetKey(
        StationUtils.IsStationLocked(station)
            ? station.GetFirstLevel()
            : PlayerDataController.Instance.GetNextStationLevelByStationId(station.id));

    internal static int GetKey(Supply supply) => GetKey(
        SupplyUtils.IsSupplyLocked(supply)
            ? supply.GetFirstLevel()
            : supply.GetLevel(PlayerDataController.Instance.GetSupplyLevel(supply.id) + 1));

    private static int GetKey(AUpgradeLevel? next)
    {
        const int done = 10101;
        return next is null ? done : next.unlockChapterId * 100 + next.unlockLevelId;
    }
}
