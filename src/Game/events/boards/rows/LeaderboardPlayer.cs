namespace Marrowick.Game;

/// <summary>Player shown in a row of a leaderboard.</summary>
/// <param name="SmpTags">The row has a badge while one of these tags is active.</param>
/// <param name="IsPlayer">Whether this is the local player.</param>
public readonly record struct LeaderboardPlayer(string Name, int MementoId, int Streak, string[] SmpTags, bool IsPlayer);
