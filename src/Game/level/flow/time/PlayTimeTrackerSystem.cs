/*
 * Adds each frame's duration to the first level statistics while the level is started, not paused
 * and neither ended nor ending, then hands these statistics to the player's stats controller.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Measures the playing time, and links the level report to the current statistics.</summary>
public sealed class PlayTimeTrackerSystem(Contexts contexts) : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    private readonly Group<GameEntity> m_Stats = contexts.game.GetGroup(GameMatcher.LevelStats);
    private readonly Group<GameEntity> m_Ended = contexts.game.GetGroup(LevelStateUtils.EndedOrEnding);

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added());

    protected override bool Filter(InputEntity entity) =>
        entity is { hasDeltaTime: true, isPaused: false }
        && !contexts.input.isPaused && contexts.game.isLevelStarted && m_Ended.Count == 0 && m_Stats.Count > 0;

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        // Filter lets nothing through while the group is empty, so First is expected to exist.
        var stats = m_Stats.First!.levelStats;
        // Adds to the component in place, without replacing it on its entity.
        foreach (var entity in entities)
            stats.playTime += entity.deltaTime.value;
        PlayerDataController.Instance.StatsController.Stats.LinkLevelStats(stats);
    }
}
