/*
 * When an entity loses its Fling while automatic delivery is on, this hands the supply to the
 * customer station above its connector's target. A supply whose target has no such station is
 * skipped. Afterwards the station's incoming flag is worked out afresh from the flings still found
 * under it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Serves dishes that have flown to a table.</summary>
public sealed class AutoDeliverSuppliesServeSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Fling.Removed());

    /// <summary>
    /// Checked again because the entity may have been given a new Fling since it was collected.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        m_Context.isAutoDeliverSupplies && entity is { hasFling: false, hasSupply: true, hasConnector: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var supply in entities)
        {
            var target = m_Context.GetEntityWithId(supply.connector.targetId);
            if (GameNodeUtils.FindInParents(target, m_Context, CustomerStationUtils.IsCustomerStation)
                is not { } station)
                continue;
            // Taken before the attempt, so that the error shows the supply as it was before
            // delivery touched it.
            var text = supply.ToString();
            if (!DeliveryUtils.TryDeliverSupplies(supply, station, m_Context))
                DebugUtils.LogError($"AutoDeliverSuppliesServeSystem: Delivery failed for entity: {text}");
            // Without this flag the rest of the order would be sent twice.
            station.isIncomingSupplyFling = GameNodeUtils.FoundAny(station, m_Context, FlingUtils.HasFling);
        }
    }
}
