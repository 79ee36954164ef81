/*
 * Takes a party from thinking about its order to having it placed. ThinkAboutRequest changes the
 * state and starts a countdown; CustomerRequestListSystem reacts to that state and calls
 * CreateRequestList, which fills the bubble and flags it with isNeedsRequestList. When an
 * attendant takes the order, TryAcknowledgeCustomerRequest moves the party from Requesting to
 * WaitingForRequest, and AddCustomerRequestList exchanges the flag for a request list. The bubble
 * must therefore exist before the order is acknowledged, or there is nothing to place.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ordering, from sitting down to placing the order.</summary>
public static partial class CustomerStationUtils
{
    internal const string OrderTakenSound = "event:/sfx/general_gameplay/customer_order_taken";

    public static bool HasCustomerRequestLocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.CustomerRequestLocation);

    /// <summary>
    /// Looks only at the current order, so a party can be remote for one order and not for the
    /// next.
    /// </summary>
    public static bool HasRemoteOrder(GameEntity entity) =>
        entity.hasCustomerParty && GetPartyOrder(entity) is { isRemote: true };

    /// <summary>Returns the party's current order, or the first one if it has not started yet.</summary>
    public static PartyOrder? GetPartyOrder(GameEntity customer)
    {
        if (!customer.hasRequestSequenceData || customer.requestSequenceData.partyOrders is not [_, ..] orders)
            return null;
        var step = customer.hasRequestSequenceStep ? customer.requestSequenceStep.currentStep : 0;
        // Clamping covers the step of -1 before the first order and steps past the end: with two
        // orders, -1 gives the first and 5 gives the second. A party without orders has already
        // returned null.
        return orders[Math.Clamp(step, 0, orders.Length - 1)];
    }

    /// <summary>Returns what the party will order after the current order.</summary>
    public static PartyOrder? GetNextPartyOrder(GameEntity customer) =>
        customer is { hasRequestSequenceData: true, hasRequestSequenceStep: true }
            ? customer.requestSequenceData.partyOrders.ElementAtOrDefault(customer.requestSequenceStep.currentStep + 1)
            : null;

    /// <summary>
    /// Not a pure query: the replaced supplies are written into the order.
    /// </summary>
    public static PartyOrder? GetSpecificOrder(GameEntity customer, GameContext context) =>
        GetPartyOrder(customer) is { } order ? GetStationSpecificPartyOrder(context, customer, order) : null;

    /// <summary>Replaces generic supplies in the order with the versions made for the party's own station.</summary>
    public static PartyOrder GetStationSpecificPartyOrder(GameContext context, GameEntity customer, PartyOrder order)
    {
        if (CustomerUtils.GetLocation(customer, context) is not { hasStationConfig: true } station)
            return order;
        var recipes = station.stationConfig.config?.recipes ?? [];
        // A supply bound to the station is exchanged for the product of the last recipe that has
        // it as sole ingredient and makes something else. If 7 is bound and a recipe turns 7 into
        // 12, the party orders 12; a recipe from 7 to 7 is ignored, and without a match 7 stays.
        order.SetSupplies(Array.ConvertAll(order.supplies, id => SupplyUtils.IsBindToCustomerStation(id)
            ? recipes.LastOrDefault(recipe => recipe.ingredients is [var only] && only == id && recipe.supplyId != id)
                ?.supplyId ?? id
            : id));
        return order;
    }

    /// <summary>
    /// Does nothing further if the state change is refused, so the countdown is not restarted.
    /// </summary>
    public static void ThinkAboutRequest(GameEntity customer)
    {
        if (!ReplaceCustomerState(customer, CustomerState.ThinkingAboutRequest))
            return;
        if (!customer.hasRequestSequenceData)
        {
            // A party without a sequence gets an empty one, which later yields a bubble without
            // dishes. The step of -1 means not started; CreateRequestList raises it to 0.
            customer.AddRequestSequenceData([]);
            customer.ReplaceRequestSequenceStep(-1);
        }
        customer.ReplaceCountdown(BriskoModeUtils.ApplyMultiplier(GetThinkingTime(customer), isSpeedMultiply: false));
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CustomerThinkingAboutOrder);
    }

    /// <summary>Creates the bubble's contents from the party's current order.</summary>
    public static GameEntity CreateRequestList(GameEntity customer, GameContext context)
    {
        var supplyIds = GetSpecificOrder(customer, context)?.supplies ?? [];
        // Counts the supplies after the station's versions were substituted, and a supply ordered
        // twice counts twice.
        foreach (var id in supplyIds)
            LevelStatsUtils.AddToSuppliesOrdered(id, 1);
        return CreateRequestList(customer, context, supplyIds);
    }

    /// <param name="requester">A party, or a station that requests something for itself.</param>
    public static GameEntity CreateRequestList(GameEntity requester, GameContext context, int[] supplyIds)
    {
        // Creating the list starts the sequence: a step of -1 becomes 0, while a party already at
        // a later step keeps it.
        if (requester is { hasRequestSequenceStep: true, requestSequenceStep.currentStep: < 0 })
            requester.ReplaceRequestSequenceStep(0);

        var station = GetStation(requester, context);
        // Reuses the list at the station, or below the requester if it has no station, and creates
        // an entity only if none is found.
        var list = CustomerRequestLayoutUtils.FindList(station ?? requester, context) ?? context.CreateEntity();
        // The view comes before SetupList, which searches for the layouts and slots below the
        // list.
        EntityAssetPoolerUtils.View(list, AssetInBundle.CustomerRequestList);

        // The nested list is borrowed and goes back right after SetupList, which reads the ids at
        // once and does not keep them.
        var ids = SupplyUtils.TakeList2D();
        SupplyUtils.PartitionByHelper(supplyIds, ids, StaticConfigController.Instance);
        CustomerRequestLayoutUtils.SetupList(context, ids, list, requester);
        SupplyUtils.ReturnList2D(ids);

        ViewRequestList(station, requester, list, context);
        return list;
    }

    /// <returns>Parent of the list.</returns>
    public static GameEntity ViewRequestList(
        GameEntity? parentStation, GameEntity customer, GameEntity requestList, GameContext context)
    {
        // Without a marked location at the station, the bubble hangs on the customer itself, and
        // so does the meter.
        var location = GetRequestLocation(parentStation, context) ?? customer;
        EntityGameObjectUtils.AddChild(location, requestList, context, isResetPosition: false);
        AddCoinOrHappinessMeter(customer, location, context);
        return location;
    }

    public static GameEntity? GetRequestLocation(GameEntity? station, GameContext context) =>
        GameNodeUtils.FindFirst(station, context, HasCustomerRequestLocation);

    /// <summary>Returns the position of the order bubble at the entity's table.</summary>
    public static Transform? GetRequestLocationTransformInCousin(GameEntity child, GameContext context) =>
        GetTransformInCousin(child, context, HasCustomerRequestLocation);

    /// <summary>Places the order, which makes it visible to the kitchen.</summary>
    public static void AddCustomerRequestList(GameEntity customer, GameContext context)
    {
        var lists = ListPool<GameEntity>.SharedInstance.Take();
        FindInCustomersStation(customer, context, static entity => entity.isNeedsRequestList, lists);
        foreach (var list in lists)
        {
            // Clearing the flag makes this a one-time step: a second call no longer finds the
            // list.
            list.isNeedsRequestList = false;
            list.ReplaceRequestList(newTicketsEnabled: true);
            // The list takes over the party's priority, so that it can be read from the order
            // itself.
            list.isCutsInLine = customer.isCutsInLine;
        }
        ListPool<GameEntity>.SharedInstance.Return(lists);
    }

    /// <summary>Consumes taps that take an order from a distance, so that nobody walks there.</summary>
    public static void ConsumeTappedIfAcknowledgeRequests(
        List<GameEntity> entities, GameEntity[] playerEntities, GameContext context)
    {
        foreach (var tapped in entities)
        {
            foreach (var player in playerEntities)
            {
                // The tap is tested again for each player, so once one of them has taken the order
                // the others skip it. Taps that take no remote order stay set.
                if (tapped is { isTapped: true, hasNavigable: true }
                    && TryAcknowledgeRequest(player, tapped, onlyAcknowledgeRemoteOrders: true, context))
                    tapped.isTapped = false;
            }
        }
    }

    /// <summary>
    /// The station's own request is tried only if no customer's order was taken, so one call does
    /// not acknowledge both.
    /// </summary>
    public static bool TryAcknowledgeRequest(
        GameEntity visitorEntity, GameEntity tappedEntity, bool onlyAcknowledgeRemoteOrders, GameContext context) =>
        TryAcknowledgeCustomerRequest(visitorEntity, tappedEntity, onlyAcknowledgeRemoteOrders, context)
        || IsCustomerStation(tappedEntity) && TryAcknowledgeStationRequest(visitorEntity, tappedEntity);

    /// <summary>
    /// Takes the orders of all matching parties at the station, not just the first. Returns false
    /// for a visitor who is not an attendant or an entity that is not a customer station.
    /// </summary>
    public static bool TryAcknowledgeCustomerRequest(
        GameEntity visitorEntity, GameEntity tappedEntity, bool onlyAcknowledgeRemoteOrders, GameContext context)
    {
        if (!visitorEntity.isAttendant || !IsCustomerStation(tappedEntity))
            return false;
        var candidates = GameNodeUtils.FindAlloc(
            tappedEntity, context, onlyAcknowledgeRemoteOrders ? HasRemoteOrder : CustomerUtils.IsInActiveState);
        var isTaken = false;
        foreach (var customer in candidates)
        {
            // Succeeds only from Requesting, so happiness, chain bonus and sound are given once
            // per order; another visit finds the party waiting already.
            if (!ReplaceCustomerState(customer, CustomerState.WaitingForRequest, CustomerState.Requesting))
                continue;
            AddCustomerRequestList(customer, context);
            var pleasure = StaticConfigController.Instance.GetConstants()!.happinessChangeAcknowledgeRequest;
            EntityHappinessUtils.Add(customer, pleasure, context, playAnim: true);
            ChainBonusUtils.Add(context, ChainBonusState.Request, customer);
            AudioManager.Instance.PlaySound(OrderTakenSound, obj: GameEntityLink.GetLinkedGameObject(tappedEntity));
            isTaken = true;
        }
        return isTaken;
    }

    /// <summary>
    /// Counterpart for a station that requests something for itself. It changes only the state and
    /// gives no happiness or bonus.
    /// </summary>
    public static bool TryAcknowledgeStationRequest(GameEntity visitorEntity, GameEntity tappedEntity) =>
        visitorEntity.isAttendant
        && StationUtils.ReplaceStationState(tappedEntity, StationState.WaitingForRequest, StationState.Requesting);

    /// <summary>Returns whether the deliverer carries exactly what somebody at the station has ordered.</summary>
    public static bool HasAnyExactRequestMatchForDeliverer(
        GameEntity? deliverer, GameEntity customerStation, GameContext context) =>
        DeliveryUtils.CarriesAnyMatch(deliverer, customerStation, context, mustBeExact: true);

    /// <summary>
    /// Appends the supplies of open requests only; delivered ones are left out.
    /// </summary>
    public static void AppendSupplyRequests(GameEntity? customerStation, GameContext context, List<Supply> supplies) =>
        CustomerRequestLayoutUtils.GetPendingComposableSupplyRequests(context, customerStation, supplies);

    /// <summary>
    /// A tutorial override comes first, even for a party in a hurry. Otherwise an instant order, or
    /// having no order at all, gives 0, and other orders bring their own delay.
    /// </summary>
    private static float GetThinkingTime(GameEntity customer)
    {
        if (TutorialVariables.TryGetOverride(TutorialState.CustomerOrderTime, out float seconds))
            return seconds;
        var isInHurry = SupplyUtils.FirstContainsInstantOrder(CustomerPartyUtils.GetPartyConfig(customer)?.orders);
        return !isInHurry && GetPartyOrder(customer) is { } order ? SupplyUtils.GetOrderDelayTimeInSeconds(order) : 0;
    }
}
