using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Spares the heroine the way to stops at the head of her route where she could do nothing.</summary>
public sealed class CancelDestinationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>That of the developer's panel; null before it was first opened.</summary>
    public CheatGameSystemDeactivator? Deactivator { get; set; }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Route.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isAttendant && entity.hasRoute && MarkUndeliverable(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // In place: this is no new route to anybody.
            var stops = entity.route.destinationInfos;
            while (stops.First?.Value is { undeliverableRoom: true } head)
            {
                stops.RemoveFirst();
                DestinationUtils.TryHidePin(head.entityId, contexts.game);
            }
        }
    }

    /// <returns>Whether there is such a stop.</returns>
    private bool MarkUndeliverable(GameEntity deliverer)
    {
        var first = deliverer.route.destinationInfos.First;
        var stop = first;
        for (; stop is not null && !IsDeliverable(deliverer, stop.Value.entityId); stop = stop.Next)
            stop.Value.undeliverableRoom = true;
        return stop != first;
    }

    private bool IsDeliverable(GameEntity deliverer, int id) => contexts.game.GetEntityWithId(id) switch
    {
        null => false,
        { hasActivityStation: true, activityStation: var activity }
            when !CustomerActivityUtils.HasCustomer(activity, contexts.game) => false,
        { hasCustomerStation: true, isRoomStyleStation: true } room =>
            DeliveryUtils.WouldDeliverAnySupplyMomentarily(deliverer, room, contexts.game),
        _ => true,
    };
}
