/*
 * Turns a visit to a helper request station into requests for the helper. Each recipe of the
 * station is tried in order: one with a single ingredient consumes matching supplies that the
 * visitor carries, and one without ingredients empties the station's own stock. Each amount above
 * zero becomes one entry in HelperRequests and counts as a use of the station.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Lets the heroine request something from the helper, using what she carries or what the station holds.
/// </summary>
public sealed class VisitHelperRequestStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) => entity is { isHelperRequestStation: true, hasStationConfig: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            // Visited is tested again because the component may have gone between the trigger and
            // this run.
            if (station.hasVisited && StationUtils.GetStation(station) is { } config)
                Visit(station, config);
        }
    }

    private void Visit(GameEntity station, Station config)
    {
        var held = ContainerUtils.GetOccupants(StationUtils.GetVisitor(station, m_Context), m_Context);
        foreach (var recipe in config.recipes)
        {
            var amount = 0;
            switch (recipe.ingredients)
            {
                case [var ingredient]:
                    amount = TakeAll(held, ingredient);
                    break;
                // When the station has several recipes, one without ingredients counts if its
                // supply belongs to the current chapter. Otherwise, and for two or more
                // ingredients, amount stays 0 and nothing is requested.
                case [] when config.recipes.Length == 1 || SupplyUtils.IsSupplyInCurrentChapter(recipe.supplyId):
                    // An empty stock ends the whole visit, so later recipes are not tried. The
                    // refusal is shown while the station has time remaining.
                    if (StationUtils.IsOutOfStock(station))
                    {
                        if (station.hasTimeRemaining)
                            StationUtils.Deny(station);
                        return;
                    }
                    amount = TakeStock(station);
                    break;
            }
            // Supply id 0 is accepted; a negative id makes no request.
            if (amount > 0 && recipe.supplyId >= 0)
                Request(station, recipe.supplyId, amount);
        }
    }

    private static int TakeStock(GameEntity station)
    {
        // The units are read before the quantity is set to 0, since the old amount is what gets
        // requested.
        var amount = SupplyUtils.GetUnits(station);
        if (station.hasQuantity)
            station.ReplaceQuantity(0);
        return amount;
    }

    private int TakeAll(GameEntity?[] held, int supplyId)
    {
        // Empty slots and disabled supplies do not match. Three matching supplies are all removed
        // and give an amount of 3.
        var taken = Array.FindAll(held, supply =>
            supply is { isEnabled: true } && EntitySupplyUtils.GetSupplyId(supply) == supplyId);
        foreach (var supply in taken)
            DeliveryUtils.Remove(supply!, m_Context);
        return taken.Length;
    }

    private void Request(GameEntity station, int supplyId, int amount)
    {
        HelperRequests.Add(m_Context, station, supplyId, amount);
        StationUtils.CountUse(station);
    }
}
