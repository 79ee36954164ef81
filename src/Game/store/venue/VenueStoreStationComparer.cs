namespace Marrowick.Game;

/// <summary>
/// Sorts stations by the level that unlocks them or their next upgrade. Fully upgraded ones come last.
/// </summary>
public sealed class VenueStoreStationComparer : IComparer<Station>
{
    public int Compare(Station? x, Station? y) => GetKey(x!) - GetKey(y!);

    internal static int GetKey(Station station) => GetKey(VenueStoreUtils.GetOpening(station, out _));

    internal static int GetKey(Supply supply) => GetKey(VenueStoreUtils.GetOpening(supply, out _));

    private static int GetKey(LevelPath? opening)
    {
        const int done = 10101;
        return opening is { } path ? path.chapterId * 100 + path.levelId : done;
    }
}
