using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>The mini-games. They open in the order of their numbers.</summary>
/// <param name="MiniGameTiers">What places win on the leaderboard of a week.</param>
internal sealed record MiniGameTable(MiniGameTable.Game[] MiniGames, BoardTable.Tier[] MiniGameTiers)
{
    /// <param name="Targets">Before the first win, after it, and later.</param>
    /// <param name="Parameters">What the game's scene reads, under the names that it knows.</param>
    internal sealed record Game(
        int Id, string LocIdName, string LocIdDescription, int[] Targets, JsonObject Parameters)
    {
        /// <summary>Parameters that change with the wins, such as "4,3,2".</summary>
        public Dictionary<string, string> ByWins { get; init; } = [];

        /// <summary>What makes it harder in other ways.</summary>
        public JsonObject[] Difficulty { get; init; } = [];

        /// <summary>There is an opponent to beat.</summary>
        public bool IsRace { get; init; }

        /// <summary>Seconds.</summary>
        public int Length => (int)Parameters["gameplaytime"]!;

        public int TargetAfter(int wins) => Targets[Math.Min(wins, Targets.Length - 1)];
    }
}
