namespace Marrowick.Game;

/// <summary>Station level for one play; 0 means locked.</summary>
public sealed class UnlockedStationLevel(int id, int level)
{
    public static readonly Func<DictParser, UnlockedStationLevel> Parse =
        parser => new UnlockedStationLevel(parser.GetInt("id"), parser.GetInt("level"));

    public readonly int id = id;
    public readonly int level = level;

    public override string ToString() => $"UnlockedStationLevel({id}:{level})";

    /// <summary>Returns whether the list is not empty and lacks the station, which is then locked.</summary>
    public static bool AreNotEmptyAndExcludesId(UnlockedStationLevel[]? unlockedStationLevels, int targetStationId) =>
        unlockedStationLevels is { Length: > 0 }
        && Array.Find(unlockedStationLevels, station => station.id == targetStationId) is null or { level: 0 };
}
