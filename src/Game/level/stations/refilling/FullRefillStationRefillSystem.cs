using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Completes the refill of a dispenser when its countdown is over.</summary>
public sealed class FullRefillStationRefillSystem(Contexts contexts, TimedDispenserRefiller refiller)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>Excludes dispensers whose timer was running backwards, since these are not full.</summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasFullRefillStation: true, hasStationConfig: true, hasCountdown: false }
            and not { hasTimeRemaining: true, timeRemaining.time: > 0 }
        && StationUtils.IsRefillStationRefilling(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var dispenser in entities)
            refiller.FinishRefill(dispenser);
    }
}
