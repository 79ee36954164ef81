namespace Marrowick.Game;

/// <summary>
/// Sorts stations by the level that unlocks them or their next upgrade. Fully upgraded ones come last.
/// </summary>
public sealed class VenueStoreStationComparer : IComparer<Station>
{
    public int Compare(Station? x, Station? y) => GetKey(x!) - GetKey(y!);

    internal static int GetKey(Station station)
    {
        var next = VenueStoreUtils.GetNextLevel(station);
        return GetKey(VenueStoreUtils.IsStillToCome(station, next) ? station.GetFirstLevel() : next);
    }

    internal static int GetKey(Supply supply)
    {
        var next = VenueStoreUtils.GetNextLevel(supply);
        return GetKey(VenueStoreUtils.IsStillToCome(supply, next) ? supply.GetFirstLevel() : next);
    }

    private static int GetKey(AUpgradeLevel? next)
    {
        const int done = 10101;
        return next is null ? done : next.unlockChapterId * 100 + next.unlockLevelId;
    }
}
