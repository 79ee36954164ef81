/*
 * Carries the identity and display data of the player in a MiniGameLeaderboardRow.
 */
namespace Marrowick.Game;

/// <summary>Player on the leaderboard of a mini-game.</summary>
public sealed class PlayerInfo(DictParser parser)
{
    public static readonly Func<DictParser, PlayerInfo> Parse = parser => new(parser);

    public readonly string[] smpTags = parser.GetStringArray("smpTag");
    public readonly int mementoId = parser.GetInt("mementoId");
    public readonly string displayName = parser.GetString("displayName");
    /// <summary>
    /// Compared as text with the locally saved player id to find the player's own row.
    /// </summary>
    public readonly string id = parser.GetString("id");

    /// <summary>-1 when missing.</summary>
    public readonly int streak = parser.GetOptInt("streak", -1);
}
