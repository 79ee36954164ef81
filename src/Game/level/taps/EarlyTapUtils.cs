namespace Marrowick.Game;

/// <summary>Taps that come a moment too early. They wait instead of being lost.</summary>
public static class EarlyTapUtils
{
    /// <summary>Seconds that a player needs to see that somebody has left or that coins are gone.</summary>
    public const float Reaction = 0.4f;

    /// <summary>Maximum seconds by which a tap is early. Guests think about an order no longer.</summary>
    private const float Moment = 2.5f;

    /// <summary>Stands for the time until something that has not been begun is ready.</summary>
    private const float LongerThanMoment = 2 * Moment;

    /// <summary>A countdown that has just ended takes effect later in the frame.</summary>
    private const float NextFrame = 0.001f;

    /// <summary>Returns how long the heroine has to wait beside a stop until her visit has an effect.</summary>
    /// <returns>0 if it has one now, or if waiting does not help.</returns>
    public static float GetSecondsUntilReady(GameEntity visitor, GameEntity stop, GameContext context)
    {
        if (StationUtils.IsBusy(stop))
            return GetRest(stop);
        if (GameNodeUtils.FindFirst(stop, context, IsRefillingTray) is { } tray)
            return GetRest(tray);
        if ((FindNextDish(stop, context) ?? StationUtils.FindSupplier(stop, context)) is { } maker)
            return !ContainerUtils.GetContainers(visitor, context).Exists(ContainerUtils.IsEmpty) ? 0
                : maker is { isTicketRequest: true, isVenueHelperProcess: false } ? LongerThanMoment
                : GetRest(maker);
        // The second of two things that one machine makes.
        if (stop.hasRecipeSelector && !CustomerStationUtils.IsDoubleClick(stop)
            && StationUtils.FindParentStation(stop, context) is { } machine
            && (StationUtils.IsProcessing(machine) || SupplyTransferStationSystem.IsHandingOver(machine, context)))
            return GetRest(machine);
        if (FindWhoWillOrder(visitor, stop, context) is { } guest)
            return GetRest(guest);
        return GameNodeUtils.FindFirst(stop, context, IsThinking) is { } customer
            && (CustomerPartyUtils.PartyOrderContainsHelperRequests(customer)
                || DeliveryUtils.WouldDeliverAnySupplyMomentarily(visitor, stop, context))
            ? GetShortRest(customer)
            : 0;
    }

    /// <summary>
    /// Returns whether guests are about to order something that the visitor carries, as after the first of two visits in a
    /// row.
    /// </summary>
    public static bool WillOrderCarried(GameEntity visitor, GameEntity stop, GameContext context) =>
        FindWhoWillOrder(visitor, stop, context) is not null;

    /// <summary>Returns whether the heroine has time for something else meanwhile.</summary>
    public static bool IsLong(float seconds) => seconds > Moment;

    /// <summary>Returns whether a visit has an effect now, with what the visitor carries.</summary>
    public static bool IsUseful(GameEntity visitor, GameEntity stop, GameContext context) => stop.hasCustomerStation
        ? DeliveryUtils.WouldDeliverAnySupplyMomentarily(visitor, stop, context)
            || GameNodeUtils.FoundAny(
                stop, context, static entity => CustomerUtils.HasCustomerState(entity, CustomerState.Requesting))
        : GetSecondsUntilReady(visitor, stop, context) == 0;

    /// <summary>
    /// Returns whether the guests of a table have ordered what the visitor is waiting for at a stop, and does not carry yet.
    /// </summary>
    public static bool IsAwaitedAt(GameEntity table, GameEntity visitor, GameEntity stop, GameContext context)
    {
        var requests = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(table, context, requests);
        int[] missing =
        [
            .. EntitySupplyUtils.GetSupplyIds(requests)
                .Except(EntitySupplyUtils.GetSupplyIds(ContainerUtils.GetOccupants(visitor, context))),
        ];
        return FindNextDish(stop, context) is { } dish
            ? missing.Contains(EntitySupplyUtils.GetSupplyId(dish))
            : GameNodeUtils.FoundAny(
                stop, context, entity => StationUtils.GetStation(entity) is { } station
                    && Array.Exists(station.recipes, recipe => missing.Contains(recipe.supplyId)));
    }

    /// <summary>
    /// Returns whether a tap that needs no walk comes too early: one for an order that is taken from afar, for the pay of
    /// guests who are about to leave, for a room in which they sleep, that they are leaving or that is being cleaned, for
    /// a free table while guests are walking up or about to enter, or for a table that is still being broken or mended.
    /// </summary>
    public static bool IsTooEarly(GameEntity tapped, GameContext context) =>
        tapped.hasCustomerStation
        && (StationUtils.IsInState(tapped, StationState.RoomDirty)
            || StationUtils.IsInState(tapped, StationState.ProcessingVacant)
            || StationUtils.IsInState(tapped, StationState.CustomerBreaking)
            || StationUtils.IsInState(tapped, StationState.CustomerRepairing) && GetShortRest(tapped) > 0
            || IsForWhoeverIsWalkingUp(tapped, context)
            || IsAboutToPay(tapped, context)
            || GameNodeUtils.FoundAny(
                tapped, context,
                static entity => IsThinking(entity) && CustomerStationUtils.HasRemoteOrder(entity)));

    /// <summary>
    /// Returns whether the guests of a table lost patience so recently that a tap was still meant for them. One for a table
    /// that is being broken is meant to mend it.
    /// </summary>
    public static bool IsForWhoHasJustLeft(GameEntity table, GameContext context) =>
        table.hasCustomerStation && !CustomerStationBreakerUtils.IsStationOutOfService(table) && GameNodeUtils.FoundAny(
            table, context, static entity =>
                CustomerUtils.IsAboutToLeave(entity) && entity is { hasHappiness: true, hasCountdown: true }
                && entity.happiness.currentPercent <= 0
                && entity.countdown.totalTime - CountdownSystem.GetTimeRemaining(entity) < Reaction);

    /// <summary>
    /// Returns whether the guests of a table want nothing more than to finish their last dish or to sleep before they pay.
    /// </summary>
    public static bool IsAboutToPay(GameEntity table, GameContext context) => GameNodeUtils.FoundAny(
        table, context, static entity => CustomerUtils.IsFinishingLastRequest(entity) || OnlyWantsToSleep(entity));

    /// <summary>Returns whether a kept tap has the room cleaned as soon as its guests have left.</summary>
    public static bool IsForCleaning(GameEntity room, GameContext context) =>
        room is { isRoomStyleStation: true, isEarlyTap: true }
        && (StationUtils.IsInState(room, StationState.RoomDirty) || IsAboutToPay(room, context));

    /// <summary>Keeps a tap under a check mark until it has an effect. Further taps only let the mark hop.</summary>
    public static void Keep(GameEntity tapped)
    {
        if (tapped.isEarlyTap)
            DestinationUtils.ConfirmCheckMarks(tapped);
        else
            tapped.isEarlyTap = DestinationUtils.TryIncrementCheckedCount(tapped);
    }

    private static GameEntity? FindWhoWillOrder(GameEntity visitor, GameEntity stop, GameContext context)
    {
        var guest = GameNodeUtils.FindFirst(
            stop, context, static entity => IsThinking(entity) || CustomerUtils.IsInProcessingState(entity));
        // Without a bubble in the frame between the two states, only the party knows what comes next.
        if (guest is null || GetShortRest(guest) == 0
            || (IsThinking(guest) ? CustomerStationUtils.GetPartyOrder(guest) : CustomerStationUtils.GetNextPartyOrder(guest))
                is not { } order)
            return null;
        var carried = EntitySupplyUtils.GetSupplyIds(ContainerUtils.GetOccupants(visitor, context));
        return order.supplies.Any(carried.Contains) ? guest : null;
    }

    /// <summary>
    /// Returns what the cook is preparing, or will prepare next, if the heroine is at an empty place of his counter. On
    /// which place he puts it does not matter.
    /// </summary>
    private static GameEntity? FindNextDish(GameEntity place, GameContext context)
    {
        if (!SupplyDequeueSystem.IsOnCooksCounter(place, context) || context.venueHelperEntity is { isFrozen: true }
            || !ContainerUtils.AllEmpty(place, context) || SupplyDequeueSystem.FindFilledPlace(place, context) is not null)
            return null;
        // The last of several equal dishes are finished, but not put down yet.
        if (context.venueHelperSupplyStationsEntity is { supplyQueue.pendingIds.Count: > 0 } counter)
            return counter;
        var tickets = context.GetGroup(GameMatcher.TicketRequest).GetEntities();
        return Array.Find(tickets, static ticket => ticket.isVenueHelperProcess && IsForCounter(ticket))
            ?? Array.Find(tickets, IsForCounter);
    }

    private static bool IsForCounter(GameEntity ticket) =>
        ticket is { isFrozen: false } && SupplyUtils.GetConfig(ticket) is { isAutoServe: false };

    private static bool IsForWhoeverIsWalkingUp(GameEntity table, GameContext context)
    {
        if (!CustomerStationUtils.IsOccupiable(table, context) || InventoryFilterUtils.FoundAnySpawnedLoot(table, context)
            || GameEntityTagUtils.HasTag(table, GameEntityTag.AutoOccupyCustomerStation))
            return false;
        var parties = context.GetGroup(GameMatcher.CustomerParty).GetEntities();
        return (CustomerUtils.GetMovableCustomer(parties) is null || SwapCustomersSystem.IsSwapDue)
            && (Array.Exists(parties, CustomerUtils.IsInLineState)
                || Array.Exists(context.GetGroup(GameMatcher.SpawnCustomerPartyIndex).GetEntities(), IsAboutToEnter));

        // While nobody is there, as at the beginning, a table can only be meant for the next guests.
        bool IsAboutToEnter(GameEntity announced) =>
            GetRest(announced) <= (parties.Length == 0 ? LongerThanMoment : Moment);
    }

    /// <summary>Returns whether everything that lies on a tray is being made anew.</summary>
    private static bool IsRefillingTray(GameEntity entity) =>
        entity is { hasFullRefillStation: true, hasQuantity: false } && StationUtils.IsRefillStationRefilling(entity);

    private static bool IsThinking(GameEntity entity) =>
        entity.hasCustomerParty && CustomerUtils.HasCustomerState(entity, CustomerState.ThinkingAboutRequest);

    /// <summary>Returns whether the party is asleep, or will be without being served again.</summary>
    private static bool OnlyWantsToSleep(GameEntity entity) =>
        entity.hasCustomerParty && CustomerUtils.IsOnLastRequest(entity)
        && (CustomerPartyUtils.PartyOrderIsSelfService(entity)
            ? IsThinking(entity) || CustomerUtils.IsInProcessingState(entity)
            : CustomerUtils.IsInProcessingState(entity) && CustomerStationUtils.GetNextPartyOrder(entity) is not null);

    private static float GetShortRest(GameEntity entity) => GetRest(entity) is <= Moment and var rest ? rest : 0;

    private static float GetRest(GameEntity entity) =>
        entity.hasCountdown ? Math.Max(CountdownSystem.GetTimeRemaining(entity), NextFrame) : NextFrame;
}
