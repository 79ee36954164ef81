namespace Marrowick.Game;

/// <summary>A station's level in one play; 0 locks it.</summary>
public sealed class UnlockedStationLevel(int id, int level)
{
    public static readonly Func<DictParser, UnlockedStationLevel> Parse =
        parser => new UnlockedStationLevel(parser.GetInt("id"), parser.GetInt("level"));

    public readonly int id = id;
    public readonly int level = level;

    public override string ToString() => $"UnlockedStationLevel({id}:{level})";
}
