using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Removes the display of a finished countdown.</summary>
public sealed class ResetCooldownTimerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    // A countdown that was replaced goes on, and nothing would show it again during a pause.
    protected override bool Filter(GameEntity entity) => !entity.hasCountdown;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            CountDownTimerUtils.DismissCountDownView(entity);
    }
}
