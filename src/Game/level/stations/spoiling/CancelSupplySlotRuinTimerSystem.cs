/*
 * Cancels the ruin timer of a burning station when the node of one of its processing slots is set.
 * The trigger is the slot, not the station, so FindBurning searches the slot's parents for the
 * station.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stops the burning when something is taken from the station or put on it.</summary>
public sealed class CancelSupplySlotRuinTimerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Node.Added());

    protected override bool Filter(GameEntity entity) =>
        StationUtils.IsSupplyProcessingSlot(entity) && FindBurning(entity) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var slot in entities)
        {
            // Searched again, because an earlier slot of the same batch may already have stopped
            // this station's timer.
            if (FindBurning(slot) is { } station)
                StationUtils.CancelRuinTimer(station);
        }
    }

    private GameEntity? FindBurning(GameEntity slot) =>
        GameNodeUtils.FindInParents(slot, m_Context, StationUtils.IsBurning);
}
