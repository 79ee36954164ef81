using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Mini-games in the order in which they open.</summary>
/// <param name="MiniGameTiers">Rewards by rank on the weekly leaderboard.</param>
internal sealed record MiniGameTable(MiniGameTable.Game[] MiniGames, BoardTable.Tier[] MiniGameTiers)
{
    /// <param name="Targets">Targets before the first win, after it, and so on.</param>
    /// <param name="Parameters">Parameters of the game's scene, by its own names.</param>
    internal sealed record Game(
        int Id, string LocIdName, string LocIdDescription, int[] Targets, JsonObject Parameters)
    {
        /// <summary>Parameters that depend on the number of wins, such as "4,3,2".</summary>
        public Dictionary<string, string> ByWins { get; init; } = [];

        /// <summary>Further parameters that raise the difficulty.</summary>
        public JsonObject[] Difficulty { get; init; } = [];

        /// <summary>Whether the player races an opponent.</summary>
        public bool IsRace { get; init; }

        /// <summary>Duration in seconds.</summary>
        public int Length => (int)Parameters["gameplaytime"]!;

        public int TargetAfter(int wins) => Targets[Math.Min(wins, Targets.Length - 1)];
    }
}
