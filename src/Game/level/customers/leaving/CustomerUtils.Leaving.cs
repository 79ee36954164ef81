namespace Marrowick.Game;

/// <summary>How a visit ends.</summary>
public static partial class CustomerUtils
{
    /// <summary>Seconds that the last guests of a level take at most to finish.</summary>
    public const float kAcceleratedProcessingTime = 2;

    /// <summary>A party that was served pays and leaves.</summary>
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

    /// <returns>False when it was leaving already.</returns>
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
    /// At the end of a level: who has all that he ordered pays in full, the others for what they had.
    /// </summary>
    /// <returns>Whether anybody was still there.</returns>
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

    /// <summary>Now, whatever it was doing. One that has not come in yet stays away.</summary>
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
        // The meter goes, but tip and farewell still depend on what it showed.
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
        if (CustomerStationUtils.ReplaceCustomerState(customer, CustomerState.None))
            PlaceParticleBurstEnterExit(customer);
        customer.ReplaceDelayedDestroy(0);
    }

    /// <summary>No order follows that somebody would have to serve.</summary>
    public static bool IsOnLastRequest(GameEntity customer) =>
        !customer.hasRequestSequenceData
        || customer.requestSequenceData.partyOrders
            .Skip(customer.requestSequenceStep.currentStep + 1)
            .All(order => order.isSelfServe);

    /// <summary>
    /// Whether the player has nothing left to do in the level once this party has its order. The others then hurry up.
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

    /// <summary>A party that is leaving is gone with the next step of time.</summary>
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

    /// <summary>It has all that it wanted, and will pay when it is done.</summary>
    public static bool IsFinishingLastRequest(GameEntity customer) =>
        IsInProcessingState(customer) && IsOnLastRequest(customer);
}
