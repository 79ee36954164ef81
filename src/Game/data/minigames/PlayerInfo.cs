namespace Marrowick.Game;

/// <summary>A player on a mini-game's leaderboard.</summary>
public sealed class PlayerInfo(DictParser parser)
{
    public static readonly Func<DictParser, PlayerInfo> Parse = parser => new(parser);

    public readonly string[] smpTags = parser.GetStringArray("smpTag");
    public readonly int mementoId = parser.GetInt("mementoId");
    public readonly string displayName = parser.GetString("displayName");
    public readonly string id = parser.GetString("id");

    /// <summary>−1 when the server told none.</summary>
    public readonly int streak = parser.GetOptInt("streak", -1);
}
