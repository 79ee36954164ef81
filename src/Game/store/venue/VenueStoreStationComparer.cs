namespace Marrowick.Game;

/// <summary>
/// Sorts stations by the level that brings them. Unlike their upgrades, it stays the same, so that each card keeps its place.
/// </summary>
public sealed class VenueStoreStationComparer : IComparer<Station>
{
    public int Compare(Station? x, Station? y) => GetKey(x!) - GetKey(y!);

    internal static int GetKey(Station station) => GetKey(VenueStoreUtils.GetArrival(station));

    internal static int GetKey(Supply supply) => GetKey(VenueStoreUtils.GetArrival(supply));

    private static int GetKey(LevelPath? arrival) => arrival is { } path ? path.chapterId * 100 + path.levelId : 0;
}
