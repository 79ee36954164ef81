/*
 * Works out what lies on a tray, what its guest still needs, and from that whether a dish may be
 * sent there or the order handed over. Contents are collected by a node search from the station
 * into lists that the caller passes in. The requested ids are then paired off against the
 * contents, and the decisions rest on what remains unpaired. Accepting a dish counts those still
 * in flight as present, whereas serving counts only those that have landed.
 */
namespace Marrowick.Game;

/// <summary>
/// Trays (order collectors) on which dishes are gathered for one guest. Id lists repeat an id for each piece. This file
/// tells what a tray holds and still accepts.
/// </summary>
public static partial class OrderCollectorStationUtils
{
    public static readonly Func<GameEntity, bool> s_HasSupplyButNotFlyTo =
        static entity => DeliveryUtils.HasSupply(entity) && !entity.hasFlyTo;

    public static readonly Func<GameEntity, bool> HasSupplyAndFlyTo =
        static entity => DeliveryUtils.HasSupply(entity) && entity.hasFlyTo;

    public static readonly Func<GameEntity, bool> s_HasFlyTo = static entity => entity.hasFlyTo;

    public static readonly Func<GameEntity, int> s_GetSupplyIdFromEntity = EntitySupplyUtils.GetSupplyId;

    public static readonly Func<GameEntity, Supply?> s_GetSupplyFromEntity = SupplyUtils.GetConfig;

    public static OrderCollectorStationComponent? GetOrderCollectorStation(GameEntity? entity) =>
        entity is { hasOrderCollectorStation: true } ? entity.orderCollectorStation : null;

    /// <summary>
    /// Only the first target is looked at. If it has no customer party the result is null, even if
    /// a later target has one.
    /// </summary>
    public static GameEntity? GetOrderCollectorStationTargetCustomer(GameEntity collector) =>
        TargetEntityUtils.GetFirstTargetEntity(collector) is { hasCustomerParty: true } target ? target : null;

    public static void GetStationSupplyIds(GameContext context, GameEntity station, List<int> supplyIds) =>
        GameNodeUtils.FindAndMap(station, context, DeliveryUtils.HasSupply, s_GetSupplyIdFromEntity, supplyIds);

    public static void GetStationSupplyIdsExcludingFlyTo(GameContext context, GameEntity station, List<int> supplyIds) =>
        GameNodeUtils.FindAndMap(station, context, s_HasSupplyButNotFlyTo, s_GetSupplyIdFromEntity, supplyIds);

    /// <summary>Returns no supplies while anything is flying to the tray.</summary>
    public static void GetStationSupplyEntitiesExcludingFlyTo(
        GameContext context, GameEntity station, List<GameEntity> supplies)
    {
        // The test looks at hasFlyTo alone, so an entity in flight that carries no supply also
        // empties the list. The list is cleared here because Find, which fills it otherwise, is
        // skipped.
        if (GameNodeUtils.FoundAny(station, context, s_HasFlyTo))
            supplies.Clear();
        else
            GameNodeUtils.Find(station, context, s_HasSupplyButNotFlyTo, supplies);
    }

    /// <summary>
    /// Appends without clearing. Collectors that have no station component or no service point give
    /// null, which OfType drops. Two collectors that share a service point add it twice.
    /// </summary>
    public static void GetServicePointEntities(IEnumerable<GameEntity> collectors, List<GameEntity> servicePoints) =>
        servicePoints.AddRange(
            collectors.Select(collector => GetOrderCollectorStation(collector)?.servicePoint).OfType<GameEntity>());

    /// <summary>Removes matching pairs. The rest was not ordered (input) or is still missing (required).</summary>
    public static void EliminateSatisfiedSupplyIdRequests(List<int> inputIds, List<int> requiredIds) =>
        inputIds.RemoveAll(requiredIds.Remove);

    /// <summary>
    /// The guest is found through the service point, not through the collector's target as in
    /// CanOrderCollectorStationServeTarget.
    /// </summary>
    public static bool DoesOrderCollectorStationHaveAServableCustomer(GameContext context, GameEntity collector) =>
        CustomerUtils.FindFirstCustomer(GetOrderCollectorStation(collector)?.servicePoint, context) is { } customer
        && CustomerServicePointUtils.IsCustomerServable(customer, canServeFrozenCustomer: false);

    public static OrderCollectorSendSupplyResult CanOrderCollectorStationAcceptSupplyId(
        GameContext context, GameEntity collector, int supplyId)
    {
        if (!collector.hasOrderCollectorStation)
            return OrderCollectorSendSupplyResult.Unacceptable;
        var missing = GetMissingIds(context, collector);
        var isServable = DoesOrderCollectorStationHaveAServableCustomer(context, collector);
        // A dish the order still lacks stays wanted while its guest cannot be served, and
        // CustomerBusy lets callers tell this from a dish nobody ordered. Dishes in flight are
        // already subtracted: for an order of 4 and 4 with one 4 on its way, another 4 is
        // accepted, but with two on their way a third is not.
        if (missing.Contains(supplyId))
            return isServable ? OrderCollectorSendSupplyResult.Acceptable : OrderCollectorSendSupplyResult.CustomerBusy;
        // An ingredient has no busy answer. If the guest cannot be served, it is refused like a
        // dish that nobody ordered.
        return isServable && SupplyUtils.IsNonRecursiveIngredientOfAnyComposite(supplyId, missing)
            ? OrderCollectorSendSupplyResult.Ingredient
            : OrderCollectorSendSupplyResult.Unacceptable;
    }

    public static OrderCollectorSendSupplyResult CanOrderCollectorStationAcceptSupply(
        GameContext context, GameEntity collector, GameEntity? supply) =>
        supply is not null && DeliveryUtils.HasSupply(supply)
            ? CanOrderCollectorStationAcceptSupplyId(context, collector, supply.supply.config!.id)
            : OrderCollectorSendSupplyResult.Unacceptable;

    /// <param name="missingIds">Receives the ids that are still missing.</param>
    public static bool CanOrderCollectorStationServeTarget(
        GameContext context, GameEntity collector, List<int>? missingIds, bool canServeFrozenCustomer)
    {
        // An early return leaves missingIds untouched, so an empty list together with false does
        // not mean that the order is complete.
        if (!collector.hasOrderCollectorStation
            || GetOrderCollectorStationTargetCustomer(collector) is not { } customer
            || !CustomerServicePointUtils.IsCustomerServable(customer, canServeFrozenCustomer)
            || !FlyToUtils.AreNoEntitiesFlyingTo(context, collector, ignoreFlyFinished: false))
            return false;
        var (gathered, missing) = (new List<int>(), GetRequestedIds(context, collector));
        GetStationSupplyIdsExcludingFlyTo(context, collector, gathered);
        // Has to be computed before the pairing below shrinks the list. With partial orders
        // allowed, a request for three dishes gives 2, so one matching dish is enough. A request
        // for one gives 0, so that dish must be there. An empty request would give -1 and is
        // raised to 0.
        var shortfall = collector.orderCollectorStation.canServePartialOrders ? Math.Max(missing.Count - 1, 0) : 0;
        EliminateSatisfiedSupplyIdRequests(gathered, missing);
        // Added to what the caller's list already holds. Dishes left over in gathered were not
        // ordered, and they do not prevent serving.
        missingIds?.AddRange(missing);
        return missing.Count <= shortfall;
    }

    /// <summary>Returns what the guest still needs besides what is on the tray or flying there.</summary>
    internal static List<int> GetMissingIds(GameContext context, GameEntity collector)
    {
        var (gathered, missing) = (new List<int>(), GetRequestedIds(context, collector));
        GetStationSupplyIds(context, collector, gathered);
        // With 3, 3 and 5 gathered and 3, 5 and 7 requested, one 3 and the 5 cancel out, which
        // leaves 7 as missing.
        EliminateSatisfiedSupplyIdRequests(gathered, missing);
        return missing;
    }

    /// <summary>
    /// Builds a new list on each call, because the callers shrink it by pairing. It is empty
    /// without a service point. The station component is read unchecked, so the collector must have
    /// one.
    /// </summary>
    private static List<int> GetRequestedIds(GameContext context, GameEntity collector)
    {
        var ids = new List<int>();
        if (collector.orderCollectorStation.servicePoint is { } servicePoint)
            CustomerServicePointUtils.GetRequestedSupplyIdsForServicePoint(context, servicePoint, ids);
        return ids;
    }
}
