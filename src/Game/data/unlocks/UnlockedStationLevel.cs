namespace Marrowick.Game;

/// <summary>A station's level in one play; 0 locks it.</summary>
public sealed class UnlockedStationLevel(int id, int level)
{
    public static readonly Func<DictParser, UnlockedStationLevel> Parse =
        parser => new UnlockedStationLevel(parser.GetInt("id"), parser.GetInt("level"));

    public readonly int id = id;
    public readonly int level = level;

    public override string ToString() => $"UnlockedStationLevel({id}:{level})";

    /// <summary>Whether the list, when it says anything at all, keeps the station locked.</summary>
    public static bool AreNotEmptyAndExcludesId(UnlockedStationLevel[]? unlockedStationLevels, int targetStationId) =>
        unlockedStationLevels is { Length: > 0 }
        && Array.Find(unlockedStationLevels, station => station.id == targetStationId) is null or { level: 0 };
}
