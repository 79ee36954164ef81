using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Removes the display of a finished countdown.</summary>
public sealed class ResetCooldownTimerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            CountDownTimerUtils.DismissCountDownView(entity);
    }
}
