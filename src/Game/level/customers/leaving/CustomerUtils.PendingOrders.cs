/*
 * Takes back what the kitchen still prepares for a leaving party.
 * RemoveAllPendingRequestsAndOrders collects the ids of the pending supplies bound to that party,
 * clears its request lists, and passes the ids to RemoveRequestInProgressWithId. That method tries
 * the stages of preparation in turn until one gives up a unit. Components tell the two sides
 * apart: a guest's request has both request and supply, a unit in the kitchen has a supply without
 * a request.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Removes a leaving party's pending orders from the kitchen.</summary>
public static partial class CustomerUtils
{
    /// <summary>
    /// Leaving out entities with a request keeps the search by id from taking a guest's own request
    /// for a unit in the kitchen.
    /// </summary>
    public static bool IsSupplyOnly(GameEntity entity) => entity is { hasSupply: true, hasRequest: false };

    public static bool IsRequestListWithTicketsEnabled(GameEntity entity) =>
        entity is { hasRequestList: true, requestList.ticketsEnabled: true };

    public static bool IsActionableRequestList(GameEntity entity) =>
        entity.hasCustomerRequestListType
        && entity.customerRequestListType.listType == CustomerRequestListType.ActionableRequest;

    /// <summary>Returns whether the request is for something that cannot be served to another party.</summary>
    public static bool IsBindToCustomerRequest(GameEntity entity) =>
        entity is { hasRequest: true, hasSupply: true }
        && entity.supply.config is { isHelperOrder: true } or { isBindToCustomerStation: true };

    /// <summary>
    /// Ids are gathered from all lists before any unit is removed, because a composite supply is
    /// handled together with the ids that follow it. Two pending requests for the same bound supply
    /// give its id twice, so up to two units are taken away.
    /// </summary>
    public static void RemoveAllPendingRequestsAndOrders(GameEntity customer, GameContext context)
    {
        var root = CustomerStationUtils.GetStationElseThis(customer, context);
        var supplyIds = new List<int>();
        var isWaiting = false;
        // Before an order is taken, only items bound to the party's room are in preparation.
        var lists = GameNodeUtils.FindAlloc(
            root, context, static list => IsRequestListWithTicketsEnabled(list) || list.isNeedsRequestList);
        foreach (var list in lists)
        {
            var actionable = GameNodeUtils.FindFirst(list, context, IsActionableRequestList);
            var pending = GameNodeUtils.FindAlloc(
                actionable, context,
                static entity => entity is { hasRequest: true, hasSupply: true, request.requestState: RequestState.Pending });
            // Counts pending requests whether bound or not, since the planned visit lapses even
            // when nothing has to be taken from the kitchen.
            isWaiting |= pending.Count > 0;
            // AddRange runs the query at once, while the filter can still see whether the list has
            // a request list. Without one, station-bound supplies alone pass. The config is not
            // null here, as IsBindToCustomerRequest has already matched it.
            supplyIds.AddRange(pending.Where(IsBindToCustomerRequest)
                .Where(request => list.hasRequestList || request.supply.config!.isBindToCustomerStation)
                .Select(EntitySupplyUtils.GetSupplyId));
            // The bubble stays at the table, where its closing animation plays.
            list.isNeedsRequestList = false;
            if (list.hasRequestList)
                list.RemoveRequestList();
        }
        // The check mark would seem to be for what the place wants next, such as cleaning.
        if (isWaiting)
            DestinationUtils.Forget(root, context);
        HelperSuppliesTracker? tracker = null;
        foreach (var (i, supplyId) in supplyIds.Index())
        {
            var candidates = new List<int> { supplyId };
            // One tracker, created at the first composite supply, serves all later rounds. If 4 is
            // composite and the ids are 4, 9, 4, it gets 9, 4 as the remaining ids in the first
            // round and an empty list in the last.
            if (SupplyUtils.IsCompositeSupply(supplyId))
                (tracker ??= new HelperSuppliesTracker(context)).AddConstituentSupplyIdsForPossibleRemoval(
                    candidates, supplyIds[(i + 1)..]);
            // Exists stops at the first candidate that could be removed, the supply itself being
            // tried first, so one id takes away at most one unit. An id that no stage knows is
            // passed over.
            candidates.Exists(candidate => RemoveRequestInProgressWithId(candidate, context));
        }
        if (supplyIds.Count > 0)
            ForgetUnusedCounter(context);
    }

    /// <summary>Removes one unit, checking the stages of preparation in order.</summary>
    public static bool RemoveRequestInProgressWithId(int supplyId, GameContext context) =>
        TryRemoveRequestFromTicketQueue(supplyId, context)
        || TryRemoveRequestFromStationContainers(supplyId, context.GetGroup(GameMatcher.SupplyStation), context)
        || TryRemoveRequestFromStationContainers(supplyId, Tagged(GameEntityTag.StationStorageSlot, context), context)
        || TryRemoveRequestFromAttendant(supplyId, context.GetGroup(GameMatcher.Attendant), context)
        || TryRemoveRequestFromStationProcessingSlots(supplyId, context);

    /// <summary>
    /// Tries the tickets on the conveyors first, then the helper processes, and stops at the first
    /// that gives up a unit. Without a spawn station it returns false before either, and the caller
    /// goes on to the next stage.
    /// </summary>
    public static bool TryRemoveRequestFromTicketQueue(int supplyId, GameContext context)
    {
        if (context.GetGroup(GameMatcher.TicketQueueSpawnStation).First is not { } station)
        {
            DebugUtils.LogError("CustomerUtils.TryRemoveRequestFromTicketQueue: Ticket spawn station is null!");
            return false;
        }
        return TryDestroyRequestedTickets(station.hasNode ? station.node.childrenIds ?? [] : [], supplyId, context)
            || Array.Exists(
                context.GetGroup(GameMatcher.VenueHelperProcess).GetEntities(),
                process => ClearVenueHelperProcessSystem.TryDecrementSupply(
                    process, supplyId, isRemovingEarly: true, context));
    }

    /// <summary>Removes one unit from a ticket. Tickets for several units stay.</summary>
    public static bool TryDestroyRequestedTickets(int[] conveyorIds, int supplyId, GameContext context) =>
        conveyorIds.Select(context.GetEntityWithId).OfType<GameEntity>()
            .Any(conveyor => TryDestroyRequestedTicket(conveyor, supplyId, context));

    private static bool TryDestroyRequestedTicket(GameEntity conveyor, int supplyId, GameContext context)
    {
        var ticket = GameNodeUtils.FindFirst(
            conveyor, context, entity => IsSupplyWithId(entity, supplyId) && !entity.isVenueHelperProcess);
        // No match gives false, so the search moves on to the next conveyor. A match without a
        // ticket request or quantity stays untouched but gives true, which ends the search.
        if (ticket is not { isTicketRequest: true, hasQuantity: true })
            return ticket is not null;
        // A ticket for 3 units becomes one for 2 and keeps its conveyor. At 1 the ticket is
        // removed and the conveyor released.
        if (ticket.quantity.amount > 1)
        {
            ticket.ReplaceQuantity(ticket.quantity.amount - 1);
            return true;
        }
        TutorialManager.Instance.UnregisterObject(ticket);
        EntityAssetPoolerUtils.Remove(ticket);
        EntityGameObjectUtils.Release(conveyor);
        return true;
    }

    public static bool TryRemoveRequestFromStationContainers(
        int supplyId, Group<GameEntity> owners, GameContext context)
    {
        // The query is lazy and ends at the first match, so further units with this id stay where
        // they are.
        var supply = owners.GetEntities()
            .SelectMany(owner => GameNodeUtils.FindAlloc(owner, context, ContainerUtils.HasContainer))
            .Select(container => FindSupplyWithId(ContainerUtils.GetOccupant(container, context), supplyId, context))
            .FirstOrDefault(found => found is not null);
        if (supply is null)
            return false;
        // A machine may still be wanted for something else.
        if (GameNodeUtils.FindInParents(supply, context, DestinationUtils.HasCheckedCount) is { } place
            && (SupplyUtils.IsBindToCustomerStation(supplyId) || SupplyDequeueSystem.IsOnCooksCounter(place, context)))
            DestinationUtils.Forget(place, context);
        // Comes after the search for the place, which needs the supply's parents.
        RemoveInSmoke(supply, context);
        return true;
    }

    public static bool TryRemoveRequestFromAttendant(int supplyId, Group<GameEntity> attendants, GameContext context)
    {
        // Compares the held occupants themselves, not what is nested below them as the search in
        // containers does.
        var held = attendants.GetEntities()
            .SelectMany(attendant => ContainerUtils.GetOccupants(attendant, context))
            .FirstOrDefault(occupant => occupant is not null && IsSupplyWithId(occupant, supplyId));
        if (held is not null)
            RemoveInSmoke(held, context);
        return held is not null;
    }

    public static bool TryRemoveRequestFromStationProcessingSlots(int supplyId, GameContext context)
    {
        foreach (var slot in Tagged(GameEntityTag.StationSupplyProcessingSlot, context).GetEntities())
        {
            if (FindSupplyWithId(slot, supplyId, context) is not { } supply)
                continue;
            RemoveInSmoke(supply, context);
            // Searches upwards from the slot, since the supply has just been removed. The
            // station's timers belong to that preparation and would otherwise run on without it.
            var station = GameNodeUtils.FindInParents(slot, context, entity => entity.hasStationConfig);
            if (station is { hasCountdown: true })
                station.RemoveCountdown();
            if (station is { hasTimeRemaining: true })
                station.RemoveTimeRemaining();
            return true;
        }
        return false;
    }

    /// <summary>
    /// Cancels visits to the cook's counter if he prepares nothing more for it. A table that is still to be visited may order
    /// something.
    /// </summary>
    private static void ForgetUnusedCounter(GameContext context)
    {
        var marked = context.GetGroup(GameMatcher.CheckedCountInQueue).GetEntities();
        if (Array.Exists(marked, static place => place.hasCustomerStation) || SupplyDequeueSystem.HasCooksDishes(context))
            return;
        foreach (var place in marked.Where(place => SupplyDequeueSystem.IsOnCooksCounter(place, context)))
            DestinationUtils.Forget(place, context);
    }

    private static void RemoveInSmoke(GameEntity supply, GameContext context)
    {
        // After closing time nothing is lost.
        if (context.GetGroup(GameMatcher.LevelClosed).Count == 0)
            PlaceParticle(supply, AssetInBundle.kParticleOrderLostPath);
        DeliveryUtils.Remove(supply, context);
    }

    private static GameEntity? FindSupplyWithId(GameEntity? root, int supplyId, GameContext context) =>
        GameNodeUtils.FindFirst(root, context, entity => IsSupplyWithId(entity, supplyId));

    /// <summary>
    /// A supply without a config matches no id, because null compared with a number is false.
    /// </summary>
    private static bool IsSupplyWithId(GameEntity entity, int supplyId) =>
        IsSupplyOnly(entity) && entity.supply.config?.id == supplyId;

    private static Group<GameEntity> Tagged(GameEntityTag tag, GameContext context) =>
        context.GetGroup(GameEntityTagMatcher.AllOf(tag));
}
