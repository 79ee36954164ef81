/*
 * Counts the delay down by replacing its own component, which triggers the system again, until the
 * delay is 0 and the target state is applied. A delay of 2 is replaced by 1 and then by 0, and the
 * state changes on the third pass.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Changes a station's state after a number of frames.</summary>
public sealed class ImmediateStationStateTransitionSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ImmediateStationStateTransition.Added());

    /// <summary>
    /// The starting state is tested on each pass, so a change of state in between stops the count.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasImmediateStationStateTransition
        && StationUtils.IsInState(entity, entity.immediateStationStateTransition.fromState);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var transition = station.immediateStationStateTransition;
            if (transition.frameDelay > 0)
            {
                station.ReplaceImmediateStationStateTransition(
                    transition.fromState, transition.toState, transition.frameDelay - 1);
                continue;
            }
            station.ReplaceStationState(transition.toState);
            station.RemoveImmediateStationStateTransition();
        }
    }
}
