namespace Marrowick.Game;

/// <summary>Whom a row of a leaderboard is about.</summary>
/// <param name="SmpTags">While one of them is active, the row has a badge.</param>
/// <param name="IsPlayer">The player himself.</param>
public readonly record struct LeaderboardPlayer(string Name, int MementoId, int Streak, string[] SmpTags, bool IsPlayer);
