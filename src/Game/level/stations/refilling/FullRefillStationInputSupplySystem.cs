/*
 * Uses up a matching ingredient from the visitor's hands and starts the dispenser's refill. Hot
 * swapping is allowed here, unlike in the automatic systems, so Execute must expect a dispenser
 * that still has stock. Whether it was empty decides what becomes of the visit.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Refills an empty dispenser with an ingredient brought by the heroine.</summary>
public sealed class FullRefillStationInputSupplySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added(), GameMatcher.FlyFinished.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasVisited: true, hasFullRefillStation: true }
        && StationUtils.RefillStationRequiresInputSupply(entity)
        && StationUtils.CanStartFullRefill(entity, canHotSwap: true, m_Context);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var inputId = StationUtils.FindIngredientId(station);
            // Read before the refill starts, because a dispenser without a filling time is full
            // right after the start.
            var isEmpty = StationUtils.GetStationQuantity(station, m_Context) == 0;
            var input = ContainerUtils.GetOccupants(StationUtils.GetVisitor(station, m_Context), m_Context)
                .FirstOrDefault(held => held is not null && EntitySupplyUtils.GetSupplyId(held) == inputId);
            if (input is not null)
            {
                ContainerUtils.Remove(input, m_Context);
                EntityAssetPoolerUtils.Remove(input);
                StationUtils.StartFullRefillStationCountdownTimer(station, m_Context);
                // An empty dispenser has nothing to serve, so the visit ends with the refill. With
                // stock left, Visited stays on the station.
                if (isEmpty)
                    station.RemoveVisited();
            }
            else if (isEmpty)
            {
                // A missing ingredient is refused at an empty dispenser, while one with stock lets
                // the visit pass without complaint.
                StationUtils.DenyWithoutIngredient(station);
            }
        }
    }
}
