/*
 * Keeps the target of each tray in line with the first party found under its service point. A
 * change to a service point refreshes every tray, and then updates the notification locations of
 * guests at the service points that changed. A new target in turn triggers
 * OrderCollectorStationTrashSuppliesSystem, which clears what the new guest did not request.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Assigns each tray to the guest standing in front of it.</summary>
public sealed class OrderCollectorStationUpdateTargetSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.Node.AddedOrRemoved(), GameMatcher.CustomerServicePoint.AddedOrRemoved());

    /// <summary>
    /// Nodes of other entities change too and are dropped here. An entity that has just stopped
    /// being a service point does not pass either.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity is { isCustomerServicePoint: true, hasNode: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var collector in m_Collectors.GetEntities())
            TargetEntityUtils.RemoveOrReplaceTargetEntity(
                collector, FindParty(collector.orderCollectorStation.servicePoint));
        foreach (var servicePoint in entities)
        {
            if (FindParty(servicePoint) is { } customer)
                CustomerUtils.UpdateCustomerNotificationLocations(customer, servicePoint, m_Context);
        }
    }

    private GameEntity? FindParty(GameEntity? servicePoint) =>
        GameNodeUtils.FindFirst(servicePoint, m_Context, CustomerPartyUtils.HasCustomerParty);
}
