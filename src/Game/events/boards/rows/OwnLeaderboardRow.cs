/*
 * Makes sure that the local player appears in a list of leaderboard rows. Both overloads return
 * the given array itself if it has the player's row, and otherwise a longer copy whose last row is
 * parsed from the dictionary built by Describe.
 */
namespace Marrowick.Game;

/// <summary>Row of the player, last and without points, until they have a score.</summary>
internal static class OwnLeaderboardRow
{
    /// <summary>
    /// The new rank is the row count plus one: 21 after 20 rows, and 1 for an empty list.
    /// </summary>
    public static MarrowickLeaderboardRow[] AddTo(MarrowickLeaderboardRow[] rows) =>
        Array.Exists(rows, static row => row.IsPlayerRow())
            ? rows
            : [.. rows, new(Describe(rows.Length + 1, typeof(MarrowickLeaderboardRow)))];

    public static MiniGameLeaderboardRow[] AddTo(MiniGameLeaderboardRow[] rows) =>
        Array.Exists(rows, static row => row.IsPlayerRow())
            ? rows
            : [.. rows, new(Describe(rows.Length + 1, typeof(MiniGameLeaderboardRow)))];

    private static DictParser Describe(int rank, Type type) => new(
        new Dictionary<string, object?>
        {
            ["rank"] = rank,
            ["score"] = 0,
            ["player"] = new Dictionary<string, object?>
            {
                ["id"] = LocalSaveManager.Instance.GetPlayerId(),
                ["displayName"] = PlayerDataController.Instance.Player?.DisplayName ?? "",
                ["mementoId"] = PlayerDataController.Instance.Player?.MementoId ?? 0,
                ["smpTag"] = new List<object?>(),
            },
        },
        type);
}
