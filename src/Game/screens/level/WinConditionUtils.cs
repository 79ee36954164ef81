namespace Marrowick.Game;

/// <summary>Goals (win conditions) of levels. Each met condition earns a star.</summary>
public static class WinConditionUtils
{
    private const string CollectKey = "WinCondition:Collect:";

    public static Level.WinCondition[] GetWinConditionsForLevel(Level? level) => level?.winConditions ?? [];

    public static bool HasWinConditionsForLevel(Level? level) => GetNumWinConditionsForLevel(level) > 0;

    public static int GetNumWinConditionsForLevel(Level? level) => GetWinConditionsForLevel(level).Length;

    /// <summary>Returns the type of the first condition, since all conditions of a level have the same type.</summary>
    public static Level.WinConditionType GetWinConditionTypeForLevel(
        Level? level, Level.WinConditionType typeIfNoWinConditions) =>
        GetWinConditionsForLevel(level) is [var first, ..] ? first.type : typeIfNoWinConditions;

    /// <summary>Only story levels earn stars; others earn something else.</summary>
    public static bool DoesSelectedLevelEarnStars() =>
        LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.story;

    /// <summary>
    /// Whether the shift can be finished as soon as all goals are met. In the regatta, the points of all shifts are added
    /// up, and the van has no goals.
    /// </summary>
    public static bool CanFinishSelectedLevel() =>
        LevelSelectionController.Instance.SelectedLevelType is not (Level.LevelType.nip or Level.LevelType.cooking);

    /// <summary>
    /// Whether a shift that can be finished early is one of an event, in which every further point can lift the player's
    /// place.
    /// </summary>
    public static bool IsSelectedLevelRanked() =>
        LevelSelectionController.Instance.SelectedLevelType is Level.LevelType.cooking or Level.LevelType.vve;

    public static int GetNumMet(Level.WinCondition[]? winConditions, Level? level) =>
        Math.Min(PlayerDataController.Instance.GetNumWinConditionsMet(level), winConditions?.Length ?? 0);

    /// <summary>
    /// Returns the next condition to meet, or the last one when all are met. Null when there are none.
    /// </summary>
    public static Level.WinCondition? GetUnmetOrMax(int numMet, Level.WinCondition[]? winConditions) =>
        winConditions is { Length: > 0 } ? winConditions[Math.Clamp(numMet, 0, winConditions.Length - 1)] : null;

    public static Level.WinCondition? GetUnmetOrMax(Level? level) =>
        GetUnmetOrMax(GetNumMet(level?.winConditions, level), level?.winConditions);

    public static (int met, int total) GetProgressForStoryLevel(Level? level, LevelProgress? levelProgress)
    {
        var total = GetNumWinConditionsForLevel(level);
        return (Math.Min(levelProgress?.winConditionsMet.Length ?? 0, total), total);
    }

    /// <summary>Returns the target. For event points it is the player's own high score, if that is higher.</summary>
    public static int GetPreviousHighScoreOrTarget(Level.WinCondition condition) =>
        condition.type == Level.WinConditionType.ProjectPoints
            ? Math.Max(condition.target, NIPProjectPointUtils.GetTargetProjectPointsForCurrentLevel())
            : condition.target;

    /// <summary>Returns the instruction for the player, such as "Earn coins:".</summary>
    public static string LocalizeCollect(StringManager strings, Level.WinConditionType conditionType) =>
        conditionType switch
        {
            Level.WinConditionType.Hearts or Level.WinConditionType.Customers or Level.WinConditionType.Coins =>
                strings.GetString(CollectKey + conditionType),
            Level.WinConditionType.ProjectPoints =>
                strings.GetString(CollectKey + $"Event{LTEventUtils.GetCurrentEventId()}"),
            _ => conditionType.ToString(),
        };
}
