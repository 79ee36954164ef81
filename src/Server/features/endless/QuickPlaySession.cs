namespace Marrowick.Server;

/// <summary>Current level of quick play.</summary>
/// <param name="Expires">Unix milliseconds at which the daily count restarts.</param>
/// <param name="WinConditionsMet">Always empty: won levels are replaced.</param>
internal sealed record QuickPlaySession(
    int CurrentLevelCount, long Expires, LevelPath CurrentLevelId, bool CurrentLevelHard, WinCondition[] WinConditions,
    int[] WinConditionsMet, string EndConditionType, int EndConditionTarget);
