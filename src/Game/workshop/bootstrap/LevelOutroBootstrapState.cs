/*
 * Requests the outro of a level in one of two ways. HandleDirectOutroFlow needs no running level:
 * it fills the level statistics with the points for the chosen stars, links them to the player's
 * report and posts the event with their entity. The other way waits for VenueLevelStarted, loads
 * the pause menu on top and posts the event without an entity once a scene has loaded. The stars
 * must be set before either way begins, as the event reads them when it is posted.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts the game at the end of a level, as if it had been played with this number of stars.</summary>
public sealed class LevelOutroBootstrapState : BootstrapState
{
    private const string PauseMenu = "LevelPauseMenu";
    private const int None = -1;

    [Authored] internal int m_StarsEarned;
    [Authored] internal bool m_SkipVenue;
    [Authored] internal bool m_ForceLevelRetry;

    private static GameContext Game => Contexts.sharedInstance.game;

    private static GameEntity? WinConditionEntity => Game.GetGroup(GameMatcher.WinCondition).GetSingleEntity();

    /// <summary>
    /// Reuses the entity that already carries the statistics, so that there is never a second one
    /// from here.
    /// </summary>
    public static GameEntity GetOrCreateStatsEntity()
    {
        if (LevelStatsUtils.LevelStatsEntity is { } known)
            return known;
        var made = Game.CreateEntity();
        made.AddComponent(GameComponentsLookup.LevelStats, new LevelStatsComponent());
        return made;
    }

    /// <summary>Points required for a star of the selected level, or −1.</summary>
    public static int GetTargetForStar(int numStars, LevelStatsComponent? stats)
    {
        if (stats is null)
            return None;
        // Without win conditions in the context, they are built from the selected level and stored
        // beside the statistics, so the next call finds them. For 2 stars, the result is the
        // target of the condition whose winId is 2, or −1 if none has it.
        if (WinConditionEntity is not { } entity)
        {
            // Only one entity may have the statistics component.
            entity = GetOrCreateStatsEntity();
            entity.ReplaceComponent(GameComponentsLookup.LevelStats, stats);
            if (LevelSelectionController.Instance.SelectedLevel is not { } level)
                return None;
            var conditions = WinConditionUtils.GetWinConditionsForLevel(level);
            entity.AddComponent(GameComponentsLookup.WinCondition, new WinConditionComponent
            {
                conditionType = conditions is [var first, ..] ? first.type : default,
                winConditionsForStar = conditions,
            });
        }
        return Array.Find(entity.winCondition.winConditionsForStar, condition => condition.winId == numStars)?.target
            ?? None;
    }

    public static int GetMaxStarsForWinCondition() =>
        WinConditionEntity?.winCondition.winConditionsForStar?.Length ?? None;

    public void HandleDirectOutroFlow()
    {
        var report = PlayerDataController.Instance.StatsController.Stats;
        var entity = GetOrCreateStatsEntity();
        var stats = entity.levelStats;
        // The points must be in place before the statistics are linked and serialized below.
        LevelStatsUtils.SetToWinConditionTarget(stats, GetTargetForStar(m_StarsEarned, stats));
        LevelStatsUtils.ReplaceLevelStats(entity, stats);
        report.LinkLevelStats(stats);
        report.TrySerializeLinkedLevelStats(isQuittingLevel: false);
        LevelOutroBootstrapperEvent.Post(m_StarsEarned, true, entity, m_ForceLevelRetry);
    }

    /// <summary>Requests the outro as soon as the level has started.</summary>
    public void OnVenueLevelStarted(GameEvent gameEvent)
    {
        // Each handler removes itself first, so one registration leads to one outro.
        GameEventManager.RemoveObserver<VenueLevelStarted>(OnVenueLevelStarted);
        // Subscribed before the load is requested, so that its completion cannot be missed.
        Runtime.Scenes.SceneLoaded += OnLevelPauseMenuLoaded;
        Runtime.Scenes.Load(PauseMenu, SceneLoadMode.Additive);
    }

    public void OnLevelPauseMenuLoaded(Scene scene, SceneLoadMode mode)
    {
        Runtime.Scenes.SceneLoaded -= OnLevelPauseMenuLoaded;
        LevelOutroBootstrapperEvent.Post(m_StarsEarned, false, null, m_ForceLevelRetry);
    }

    protected override void Destroyed()
    {
        // Either wait may still be pending when the object is destroyed, and a handler left behind
        // would keep it referenced.
        GameEventManager.RemoveObserver<VenueLevelStarted>(OnVenueLevelStarted);
        Runtime.Scenes.SceneLoaded -= OnLevelPauseMenuLoaded;
    }
}
