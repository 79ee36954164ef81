/*
 * Sets a station from CustomerRepairing to Vacant when the countdown started by
 * TapRepairsStationSystem ends; the state check keeps out other countdowns, such as that of the
 * breaking itself, which ends in CustomerBreaking.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes a repaired table available again.</summary>
public sealed class StationVacantOnCountdownSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CountdownEnded.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isCountdownEnded && StationUtils.IsInState(entity, StationState.CustomerRepairing);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
            station.ReplaceStationState(StationState.Vacant);
    }
}
