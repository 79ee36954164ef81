namespace Marrowick.Game;

/// <summary>End of a party's visit.</summary>
public static partial class CustomerUtils
{
    /// <summary>Maximum seconds that the last guests of a level take to finish.</summary>
    public const float kAcceleratedProcessingTime = 2;

    /// <summary>Makes a party pay and leave.</summary>
    public static void Checkout(GameEntity customer, GameContext context)
    {
        if (IsInLeavingState(customer) || customer.isCheckedOut)
            return;
        customer.isCheckedOut = true;
        AddCustomerTokenLoot(customer, context);
        AddCustomerPendingHeartsLoot(customer, context);
        MultiplyBaseEarnings(customer, context);
        PlayCustomerCheckoutAudio(customer, context, playVO: true);
        DropLootAndLeave(customer, context);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CustomerPartyCheckedOut);
    }

    /// <returns>False when the party was already leaving.</returns>
    public static bool DropLootAndLeave(GameEntity customer, GameContext context)
    {
        if (IsInLeavingState(customer))
            return false;
        if (customer.hasCustomerParty)
        {
            var wasServed = IsFinishingLastRequest(customer);
            customer.ReplaceLootable(newIsSpawning: true);
            CustomerLootUtils.AddCustomerEarningsLootToLootable(customer, context);
            if (wasServed && !customer.isTutorialCustomerParty)
                CustomerLootUtils.AddCustomerLootDropsFromLevelQueueToLootable(customer, context);
        }
        Leave(customer, context);
        return true;
    }

    /// <summary>
    /// Ends all visits at the end of a level. Guests with a complete order pay in full, others for what they received.
    /// </summary>
    /// <returns>Whether any party was still there.</returns>
    public static bool DropLootAndLeave(GameEntity[] customers, GameContext context)
    {
        var anyLeft = false;
        foreach (var customer in customers)
        {
            if (IsInLeavingState(customer))
                continue;
            anyLeft = true;
            if (IsFinishingLastRequest(customer))
                Checkout(customer, context);
            else if (DropLootAndLeave(customer, context))
                PlayCustomerCheckoutAudio(customer, context, playVO: false);
        }
        return anyLeft;
    }

    /// <summary>Makes a party leave at once, whatever its state. A party that has not entered yet stays away.</summary>
    public static void Leave(GameEntity customer, GameContext context)
    {
        if (!customer.hasCustomerState || IsInLeavingState(customer))
            return;
        if (HasCustomerState(customer, CustomerState.None))
        {
            customer.RemoveCustomerState();
            return;
        }
        if (!CustomerStationBreakerUtils.IsCustomerBreaking(customer))
            MakeCustomerStartToLeave(customer, context);
        RemoveAllPendingRequestsAndOrders(customer, context);
        CustomerRequestLayoutUtils.RemoveCurrentRequestsFromCustomer(customer, context);
    }

    public static void MakeCustomerStartToLeave(GameEntity customer, GameContext context)
    {
        if (IsInLeavingState(customer))
            return;
        LeaveCustomerStation(GetLocation(customer, context));
        // The meter is removed, but the tip and the farewell still depend on its value.
        customer.ReplaceHappiness(
            EntityHappinessUtils.GetHappinessPercentForCustomer(customer, context, 0), newIsVisible: true);
        TryRemoveCustomerHappiness(customer, context);
        CoinMeterUtils.TryRemoveCustomerCoinMeter(customer, context, delay: 0);
        ReplaceCountdownBySkeletonAnim(customer, context, CustomerState.Leaving);
    }

    public static void LeaveCustomerStation(GameEntity? station)
    {
        if (station is null)
            return;
        station.ReplaceCustomerVisited(newArriving: false);
        if (!CustomerStationBreakerUtils.IsStationOutOfService(station))
            station.ReplaceStationState(StationState.Vacant);
    }

    public static void RemoveCustomerFromScene(GameEntity customer, GameContext context)
    {
        if (CustomerStationUtils.ReplaceCustomerState(customer, CustomerState.None)
            && !CustomerFigureMotion.AreAllGoingHome)
            PlaceParticleBurstEnterExit(customer);
        customer.ReplaceDelayedDestroy(0);
    }

    /// <summary>Returns whether no further order has to be served.</summary>
    public static bool IsOnLastRequest(GameEntity customer) =>
        !customer.hasRequestSequenceData
        || customer.requestSequenceData.partyOrders
            .Skip(customer.requestSequenceStep.currentStep + 1)
            .All(order => order.isSelfServe);

    /// <summary>
    /// Returns whether this is the last order of the level, in which case the remaining guests finish faster.
    /// </summary>
    public static bool CheckLastOrderAcceleration(GameContext context, GameEntity customer)
    {
        if (!context.isLastCustomerSeated || !IsOnLastRequest(customer))
            return false;
        var others =
            Array.FindAll(context.GetGroup(GameMatcher.CustomerState).GetEntities(), other => other != customer);
        if (!others.All(other => (IsInLeavingState(other) || IsInProcessingState(other)) && IsOnLastRequest(other)))
            return false;
        foreach (var other in others.Where(other => IsInProcessingState(other) && other.hasTimeRemaining))
            other.ReplaceTimeRemaining(Math.Min(other.timeRemaining.time, kAcceleratedProcessingTime));
        return true;
    }

    public static bool ExpediteLeavingEnabled() => !TutorialManager.Instance.InTutorialMode;

    public static bool CanExpediteLeavingFromStation(GameEntity? station, GameContext context) =>
        ExpediteLeavingEnabled() && station is { hasCustomerStation: true }
        && GameNodeUtils.FoundAny(station, context, IsAboutToLeave);

    public static void ExpediteLeavingFromStation(GameEntity station, GameContext context)
    {
        if (station.hasCustomerStation)
            GameNodeUtils.Visit(station, context, ExpediteLeaving);
    }

    /// <summary>Ends the farewell of a leaving party in the next frame.</summary>
    public static void ExpediteLeaving(GameEntity entity)
    {
        if (!IsInLeavingState(entity))
            return;
        entity.ReplaceCustomerState(CustomerState.Left);
        if (!entity.hasCountdown)
            return;
        entity.ReplaceCountdown(0);
        entity.ReplaceTimeRemaining(0);
    }

    public static void ConsumeTappedIfNotExpediteLeaving(GameEntity tappedRoot, GameContext context)
    {
        if (!ExpediteLeavingEnabled() || !FoundCustomerRegardlessOfState(tappedRoot, context))
            tappedRoot.isTapped = false;
    }

    /// <summary>Returns whether the party has everything it ordered and will pay when it has finished.</summary>
    public static bool IsFinishingLastRequest(GameEntity customer) =>
        IsInProcessingState(customer) && IsOnLastRequest(customer);
}
