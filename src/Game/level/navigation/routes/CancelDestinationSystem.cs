using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Removes stops from the start of the heroine's route at which she could do nothing.</summary>
public sealed class CancelDestinationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Set by the developer panel; null before it is first opened.</summary>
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
            // Changed in place, so that systems do not see a new route.
            var stops = entity.route.destinationInfos;
            while (stops.First?.Value is { undeliverableRoom: true } head)
            {
                stops.RemoveFirst();
                DestinationUtils.TryHidePin(head, contexts.game);
                if (contexts.game.GetEntityWithId(head.entityId) is not { isRoomStyleStation: true } room)
                    continue;
                // Clicked ahead, to be cleaned after the guests have slept.
                if (EarlyTapUtils.IsAboutToPay(room, contexts.game))
                    EarlyTapUtils.Keep(room);
                CustomerStationUtils.ExplainUselessVisit(entity, room, contexts.game);
            }
        }
    }

    /// <returns>Whether any stop was marked.</returns>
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
            DeliveryUtils.WouldDeliverAnySupplyMomentarily(deliverer, room, contexts.game)
                || EarlyTapUtils.WillOrderCarried(deliverer, room, contexts.game),
        _ => true,
    };
}
