/*
 * Decides whether carried supplies fit the open requests at a station, hands them over and starts
 * what follows. TryDeliverSupplies collects guests, requests and supplies into a Delivery, which
 * matches them and calls FinishCustomersRequests or FinishStationRequests once nothing is left
 * open. The query methods run the same supply match without changing any entity, so callers can
 * ask beforehand. Temporary entity lists come from a shared pool and have to go back to it after
 * use.
 */
namespace Marrowick.Game;

/// <summary>Delivery of carried supplies to guests and stations that requested them.</summary>
public static partial class DeliveryUtils
{
    /// <summary>Instead of an eating time: guests eat for as long as their order says.</summary>
    public const int kNoOverride = -1;

    /// <summary>
    /// Each Take needs a matching Return, after which the list must not be touched, because the
    /// pool may hand it to another caller.
    /// </summary>
    private static ListPool<GameEntity> Lists => ListPool<GameEntity>.SharedInstance;

    /// <summary>
    /// Ordered and carried dishes both have a supply config; only the request component tells them
    /// apart, so this and HasSupply never hold for the same entity.
    /// </summary>
    public static bool IsSupplyRequest(GameEntity entity) => entity.hasRequest && SupplyUtils.HasConfig(entity);

    public static bool IsPendingSupplyRequest(GameEntity entity) =>
        IsSupplyRequest(entity) && entity.request.requestState == RequestState.Pending;

    /// <summary>Returns whether the entity is an actual supply and not a request in a bubble.</summary>
    public static bool HasSupply(GameEntity entity) => SupplyUtils.HasConfig(entity) && !entity.hasRequest;

    /// <summary>
    /// Wider than HasSupply: a refillable supply is enough, and the config is not checked.
    /// </summary>
    public static bool HasSupplyOrRefill(GameEntity entity) =>
        (entity.hasSupply || entity.hasRefillableSupply) && !entity.hasRequest;

    /// <summary>
    /// Includes guests who are still thinking, so a visit can be judged worthwhile before the order
    /// is open. TryDeliverSupplies itself serves nobody in that state.
    /// </summary>
    public static bool CustomerMightRequest(GameEntity customer) =>
        CustomerUtils.GetCustomerState(customer)
            is CustomerState.ThinkingAboutRequest or CustomerState.WaitingForRequest;

    /// <summary>
    /// Delivers supplies to the station. Approximate matches are used only if there is no exact match.
    /// </summary>
    /// <returns>Whether anything was delivered.</returns>
    public static bool TryDeliverSupplies(
        GameEntity deliverer, GameEntity customerStation, GameContext context,
        int overrideProcessingTimeInSeconds = kNoOverride, bool canServeFrozenCustomer = false)
    {
        // Disposal gives the three pooled lists back on every way out, including the early return.
        using var delivery = new Delivery(customerStation, context, overrideProcessingTimeInSeconds);
        // A false result has two meanings, told apart by the list it filled. With guests present,
        // they are not ready and nothing is delivered; with an empty list, the station itself may
        // have made the request, so delivery goes on.
        if (!CustomersWaitingForRequest(customerStation, context, delivery.Customers, canServeFrozenCustomer)
            && delivery.Customers.Count > 0)
            return false;
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(customerStation, context, delivery.Requests);
        GameNodeUtils.Find(deliverer, context, HasSupply, delivery.Supplies);
        // The second pass runs only if the first handed over nothing. Carrying one exact dish and
        // one near match for another request delivers just the exact one in this call.
        return delivery.DeliverMatchingSupplies(exactMatches: true)
            || delivery.DeliverMatchingSupplies(exactMatches: false);
    }

    /// <summary>
    /// Returns whether guests at the station are waiting for their order. Only the first party is checked.
    /// </summary>
    public static bool CustomersWaitingForRequest(
        GameEntity customerStation, GameContext context, List<GameEntity> outActiveCustomers,
        bool canServeFrozenCustomer)
    {
        // The list is filled even when the result is false; TryDeliverSupplies relies on that.
        GameNodeUtils.Find(customerStation, context, CustomerUtils.IsInActiveState, outActiveCustomers);
        return outActiveCustomers is [var first, ..] && IsWaiting(first, canServeFrozenCustomer);
    }

    public static bool AnyCustomersWaitingForRequest(GameEntity customerStation, GameContext context) =>
        IsWaiting(
            GameNodeUtils.FindFirst(customerStation, context, CustomerUtils.IsInActiveState),
            canServeFrozenCustomer: false);

    /// <summary>
    /// Returns whether the deliverer carries something that guests at the station have ordered or are about to order.
    /// </summary>
    public static bool WouldDeliverAnySupplyMomentarily(
        GameEntity deliverer, GameEntity customerStation, GameContext context) =>
        GameNodeUtils.FoundAny(customerStation, context, CustomerMightRequest)
        && CarriesAnyMatch(deliverer, customerStation, context, mustBeExact: false);

    public static bool WouldDeliverMatchingSupplies(
        List<GameEntity> supplyRequests, List<GameEntity> supplies, bool mustBeExact = false)
    {
        // Nothing is used up here, so one supply may match several requests. That is enough for a
        // yes or no, but not for counting what can be served. An empty list on either side gives
        // false.
        foreach (var request in supplyRequests)
        {
            foreach (var supply in supplies)
            {
                var match = Match(supply, request);
                // An exact match counts in both modes, a sufficient one only without mustBeExact.
                // Colours are not compared here, unlike in Delivery.
                if (match.isExactMatch || match.isSufficientMatch && !mustBeExact)
                    return true;
            }
        }
        return false;
    }

    /// <summary>Returns the percentage by which serving the rest of its order would please a party.</summary>
    public static int PredictPleasure(GameEntity customer, GameContext context)
    {
        var constants = StaticConfigController.Instance.GetConstants()!;
        var open = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(
            CustomerStationUtils.GetStation(customer, context), context, open);
        // Before the requests are open, the size of the party's current order stands in for them,
        // or 0 without an order.
        var dishes = open.Count > 0 ? open.Count : CustomerStationUtils.GetPartyOrder(customer)?.supplies.Length ?? 0;
        // Mirrors a delivery: one bonus for completion plus one per dish. If these were 10 and 5,
        // three open dishes would give 10 + 3 * 5 = 25. Effects of colour or inexact matches are
        // left out.
        return constants.happinessChangeDeliveryComplete + dishes * constants.happinessChangeDeliveryPartial;
    }

    /// <summary>
    /// Needs at least one guest, since the chain bonus goes to the first. Happiness is added once
    /// for the station, while state and countdown are set for each guest.
    /// </summary>
    public static void FinishCustomersRequests(
        List<GameEntity> customers, GameEntity customerStation, GameContext context,
        int overrideProcessingTimeInSeconds)
    {
        ChainBonusUtils.Add(context, ChainBonusState.Deliver, customers[0]);
        var pleasure = StaticConfigController.Instance.GetConstants()!.happinessChangeDeliveryComplete;
        EntityHappinessUtils.Add(customerStation, pleasure, context, playAnim: true);
        foreach (var customer in customers)
        {
            // Zero is a valid override; only negative values such as kNoOverride fall back to the
            // time of the guest's order.
            var time = overrideProcessingTimeInSeconds >= 0
                ? overrideProcessingTimeInSeconds
                : CustomerUtils.GetProcessingTime(customer, context);
            customer.ReplaceCustomerState(CustomerUtils.GetProcessingState(customer));
            customer.ReplaceCountdown(BriskoModeUtils.ApplyMultiplier(time, isSpeedMultiply: false));
            CharacterAudio.PlayGameplayVO(customer, CharacterAudio.State.Consuming);
        }

        var list = CustomerRequestLayoutUtils.FindList(customerStation, context);
        CustomerRequestLayoutUtils.ResetLayoutRequestSprites(list, context);
        // The pattern also covers a null list, so removal is skipped when there is nothing to
        // remove.
        if (list is { hasRequestList: true })
            list.RemoveRequestList();
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.SuccessfullyDeliveredOrder);
    }

    /// <summary>
    /// Counterpart of FinishCustomersRequests for a station without guests: there is no happiness
    /// or countdown to set, and the station's own processing starts instead.
    /// </summary>
    public static void FinishStationRequests(GameEntity customerStation, GameContext context)
    {
        CustomerStationUtils.Process(customerStation, context);
        CustomerRequestLayoutUtils.ResetLayoutRequestSprites(
            CustomerRequestLayoutUtils.FindList(customerStation, context), context);
    }

    /// <summary>Removes a supply from the game and from its container.</summary>
    public static void Remove(GameEntity entity, GameContext context)
    {
        ContainerUtils.Remove(entity, context);
        EntityAssetPoolerUtils.Remove(entity);
    }

    /// <summary>
    /// The "is var" pattern always matches and merely names the state, so that it is looked up once
    /// for both comparisons. Frozen guests count only if the caller allows it.
    /// </summary>
    internal static bool IsWaiting(GameEntity? customer, bool canServeFrozenCustomer) =>
        CustomerUtils.GetCustomerState(customer) is var state
        && (state == CustomerState.WaitingForRequest
            || state == CustomerState.FrozenWhileWaitingForRequest && canServeFrozenCustomer);

    internal static bool CarriesAnyMatch(
        GameEntity? deliverer, GameEntity customerStation, GameContext context, bool mustBeExact)
    {
        var (requests, supplies) = (Lists.Take(), Lists.Take());
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(customerStation, context, requests);
        GameNodeUtils.Find(deliverer, context, HasSupply, supplies);
        // The answer is computed before the lists go back to the pool.
        var isMatch = WouldDeliverMatchingSupplies(requests, supplies, mustBeExact);
        Lists.Return(requests);
        Lists.Return(supplies);
        return isMatch;
    }

    /// <summary>
    /// Both entities need a supply with a config, which is not checked here; the callers' filters
    /// have to ensure it. The supply's id goes first, the request's second.
    /// </summary>
    private static SupplyUtils.SupplyMatchResult Match(GameEntity supply, GameEntity request) =>
        SupplyUtils.CheckSupplyMatchesRequest(supply.supply.config!.id, request.supply.config!.id);
}
