/*
 * Starts the timer of a recipient station that has reached TransferReceived, so that
 * ProcessReceivedSupplyCountdownSystem can exchange its supply when that countdown is removed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts processing supplies received from another station, as in the freezer.</summary>
public sealed class ProcessReceivedSupplySystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationState.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isSupplyTransferRecipientStation && StationUtils.IsInState(entity, StationState.TransferReceived);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            // A station without a level gets no timer and stays in TransferReceived.
            if (StationUtils.GetStationLevel(station) is null)
                continue;
            // The timer comes before the state change, the same order as in
            // VisitRecipeSelectorSystem.Begin.
            StationUtils.ProcessStationTimer(station, contexts.game);
            StationUtils.PassThrough(station, StationState.Processing, StationState.Occupied);
        }
    }
}
