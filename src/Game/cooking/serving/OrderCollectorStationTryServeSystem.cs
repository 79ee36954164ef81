/*
 * Goes over the trays on every run: it delivers an order that can be served to the tray's service
 * point, then ends the countdown of a target guest in the Consuming state. The second step does
 * not depend on the first, so it also applies to a guest who was served in another way.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Serves an order as soon as it is complete on the tray. The guest eats it while leaving.</summary>
public sealed class OrderCollectorStationTryServeSystem(Contexts contexts) : IExecuteSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);

    public void Execute()
    {
        foreach (var collector in m_Collectors.GetEntities())
        {
            if (OrderCollectorStationUtils.CanOrderCollectorStationServeTarget(
                    m_Context, collector, null, canServeFrozenCustomer: true)
                && DeliveryUtils.TryDeliverSupplies(
                    collector, collector.orderCollectorStation.servicePoint!, m_Context, canServeFrozenCustomer: true))
                CollectLootSystem.TryAddFrenzyCookingServeNotification(m_Context, collector);
            if (TargetEntityUtils.GetFirstTargetEntity(collector) is not { } customer
                || !CustomerUtils.HasCustomerState(customer, CustomerState.Consuming))
                continue;
            // A countdown has to exist to be removed, so a missing one is added with 0 first.
            // Whatever watches for its removal can then react in both cases.
            if (!customer.hasCountdown)
                customer.AddCountdown(0);
            customer.RemoveCountdown();
        }
    }
}
