namespace Marrowick.Game;

/// <summary>
/// Sorts stations by the level that brings them. Upgrades do not move them, so that players find them again.
/// </summary>
public sealed class VenueStoreStationComparer : IComparer<Station>
{
    public int Compare(Station? x, Station? y) => GetKey(x!).CompareTo(GetKey(y!));

    internal static (LevelPath?, int) GetKey(Station station) => (VenueStoreUtils.GetFirstOpening(station), station.id);

    internal static (LevelPath?, int) GetKey(Supply supply) => (VenueStoreUtils.GetFirstOpening(supply), supply.id);
}
