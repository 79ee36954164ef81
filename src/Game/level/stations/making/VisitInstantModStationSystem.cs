/*
 * Handles a visit without a timer: the visitor's ingredients are used in place, and the station
 * then counts the use and gives up one unit of its stock.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Processes the visitor's supplies immediately, as at the cheese board.</summary>
public sealed class VisitInstantModStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly CarriedIngredients m_Ingredients = new(contexts.game);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) => entity is
    {
        hasVisited: true, isInstantModStation: true, hasStationConfig: true, stationConfig.config: not null,
    };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            // Stock and visitor are checked before TryUse, so that a refused visit leaves the
            // carried ingredients alone.
            if (StationUtils.IsOutOfStock(station) || StationUtils.GetVisitor(station, m_Context) is not { } visitor)
            {
                StationUtils.Deny(station);
                continue;
            }
            // TryUse comes before the counting, so a visit without a usable ingredient costs the
            // station nothing.
            if (!m_Ingredients.TryUse(station, visitor, inPlace: true, mustUseAny: false, out _))
            {
                StationUtils.DenyWithoutIngredient(station);
                continue;
            }
            StationUtils.CountUse(station);
            // Quantity is optional here, and a station without it has no stock to count down.
            if (station.hasQuantity)
                station.ReplaceQuantity(station.quantity.amount - 1);
        }
    }
}
