/*
 * Keeps fidgets going in a cycle: the removal of a countdown triggers a round, which ends by
 * setting the countdown for the next.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Plays an object's fidget animation when its timer has run out, and restarts the timer.</summary>
public sealed class StationFidgetSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// The tag tells fidget countdowns from others, and an entity that has a new countdown by now
    /// is skipped.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasStationFidgetAnimation: true, hasCountdown: false }
        && GameEntityTagUtils.HasTag(entity, GameEntityTag.FidgetTimer);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            StationFidgetUtils.TryPlay(entity, m_Context);
            // Restarted even if TryPlay played nothing; otherwise the cycle would stop for this
            // object.
            StationFidgetUtils.StartTimer(entity);
        }
    }
}
