namespace Marrowick.Server;

/// <summary>The level that waits for the player after the story.</summary>
/// <param name="Expires">In Unix milliseconds. Then the count starts again.</param>
/// <param name="WinConditionsMet">Never any: a level that was won is done with.</param>
internal sealed record QuickPlaySession(
    int CurrentLevelCount, long Expires, LevelPath CurrentLevelId, bool CurrentLevelHard, WinCondition[] WinConditions,
    int[] WinConditionsMet, string EndConditionType, int EndConditionTarget);
