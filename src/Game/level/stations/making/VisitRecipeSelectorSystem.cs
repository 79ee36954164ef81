/*
 * Starts the recipe that a visited button selects by its index, on the station that is the
 * button's parent.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts a station's recipe when its button is used.</summary>
public sealed class VisitRecipeSelectorSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) => entity is { hasRecipeSelector: true, hasVisited: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var selector in entities)
        {
            if (StationUtils.FindParentStation(selector, m_Context) is not { } station)
                continue;
            // A station without a StationState counts as free. Otherwise a processing station
            // answers that it is not ready, and one in another busy state, such as Occupied, that
            // it is full. ElementAtOrDefault keeps an index beyond the recipe list from throwing.
            if (station is { hasStationState: true, stationState.value: not StationState.WaitingForRequest })
                StationUtils.Deny(
                    station, StationUtils.IsProcessing(station) ? "HelperNotReady" : SupplyTransferStationSystem.Full);
            else if (StationUtils.GetStation(station) is { } config
                && config.recipes.ElementAtOrDefault(selector.recipeSelector.recipeIndex) is { } recipe)
                Begin(station, recipe.supplyId);
        }
    }

    private void Begin(GameEntity station, int supplyId)
    {
        // The supply is created at the start, so the station already holds it when it reaches
        // Occupied, the state in which SupplyTransferStationSystem looks for something to pass on.
        EntitySupplyUtils.CreateSupplyChildren(station, [supplyId], m_Context);
        StationUtils.ProcessStationTimer(station, m_Context);
        StationUtils.PassThrough(station, StationState.Processing, StationState.Occupied);
    }
}
