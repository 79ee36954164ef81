/*
 * Converts the level's statistics into points for the type of goal in force, and compares these
 * with the target of each star. The static methods work on given components or on the shared
 * statistics entity, while the instance methods read the context passed to the constructor. GetMet
 * is the common step behind counting goals and finding the highest star.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Compares the level's statistics with its goals.</summary>
public sealed class WinConditionTracker(GameContext context)
{
    private readonly Group<GameEntity> m_Stats = context.GetGroup(GameMatcher.LevelStats);

    public static int GetPointsForWinCondition(LevelStatsComponent stats, WinConditionComponent winCondition) =>
        GetPointsForWinCondition(stats, winCondition.conditionType);

    public static int GetPointsForWinCondition(LevelStatsComponent stats, Level.WinConditionType type)
    {
        // A type without a case gives null, which is logged and then counted as 0 points. Project
        // points leave out the streak bonus.
        int? points = type switch
        {
            Level.WinConditionType.Hearts => stats.heartsCollected,
            Level.WinConditionType.Customers => stats.customersServed,
            Level.WinConditionType.Coins => stats.coinsCollected,
            Level.WinConditionType.ProjectPoints => 
                NIPProjectPointUtils.CalculateProjectPoints(stats, withStreakBonus: false),
            _ => null,
        };
        if (points is null)
            DebugUtils.LogError($"WinConditionTracker.GetPointsForWinCondition: Did not recognize condition <{type}>");
        return points ?? 0;
    }

    /// <summary>
    /// Counts the goals met, whereas GetNumStarsEarnedDuringLevel takes the highest winId. If only
    /// goals 1 and 3 are met, this returns 2 and the other 3.
    /// </summary>
    public static int GetCurrentWinConditionsMet(LevelStatsComponent stats, WinConditionComponent winCondition) =>
        GetMet(stats, winCondition).Count();

    /// <summary>Returns the number of stars, which is always 0 for types of levels that do not award any.</summary>
    public static int GetCurrentStarsEarned(LevelStatsComponent stats, WinConditionComponent winCondition) =>
        VIPUtils.IsInVIPLevel() || LTEventUtils.IsInEventLevel(Level.LevelType.vve)
        || EpisodeLevelUtils.IsEpisodeLevel(LevelSelectionController.Instance.SelectedLevel)
            ? 0
            : GetCurrentWinConditionsMet(stats, winCondition);

    /// <summary>
    /// Returns 0 if there is no statistics entity or if it carries no goal.
    /// </summary>
    public static int GetCollectedPoints() =>
        LevelStatsUtils.LevelStatsEntity is { hasWinCondition: true } entity
            ? GetPointsForWinCondition(entity.levelStats, entity.winCondition)
            : 0;

    /// <summary>
    /// PerformEndLevelSystem sets Finished to false for a level that was quit, so such a level
    /// yields 0.
    /// </summary>
    public static int GetPointsIfFinished(PlayerDataController player) =>
        player.StatsController.Stats.Finished ? GetCollectedPoints() : 0;

    /// <summary>Returns the number of the highest star reached.</summary>
    public int GetNumStarsEarnedDuringLevel() =>
        m_Stats.First is { } entity && context.hasWinCondition
            ? GetMet(entity.levelStats, context.winCondition).Select(static met => met.winId).Append(0).Max()
            : 0;

    /// <summary>Returns −1 while the level's goals are unknown.</summary>
    public int GetMaxStarsForWinCondition() =>
        context.hasWinCondition ? context.winCondition.winConditionsForStar.Length : -1;

    /// <summary>
    /// Reaching a target exactly is enough: with targets of 100, 200 and 300, a score of 200 meets
    /// the first two.
    /// </summary>
    private static IEnumerable<Level.WinCondition> GetMet(LevelStatsComponent stats, WinConditionComponent winCondition)
    {
        var points = GetPointsForWinCondition(stats, winCondition);
        return winCondition.winConditionsForStar.Where(goal => goal.target <= points);
    }
}
