/*
 * Marks an entity's level timer as ended when its countdown has been removed, which other systems
 * take as the signal that time is up.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class EndLevelTimerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// A countdown that was added again in the meantime, or a timer already marked, is ignored.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasCountdown: false, isLevelTimerStarted: true, isLevelTimerEnded: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            entity.isLevelTimerEnded = true;
    }
}
