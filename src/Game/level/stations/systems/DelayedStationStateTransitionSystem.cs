using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Applies a station's delayed state when its countdown ends, unless the state has changed in the meantime.
/// </summary>
public sealed class DelayedStationStateTransitionSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity.hasDelayedStationStateTransition && !entity.hasCountdown;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var transition = station.delayedStationStateTransition;
            if (StationUtils.IsInState(station, transition.fromState))
                station.ReplaceStationState(transition.toState);
            station.RemoveDelayedStationStateTransition();
        }
    }
}
