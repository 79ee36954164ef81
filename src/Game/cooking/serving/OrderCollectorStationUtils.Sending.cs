/*
 * Picks a tray for a supply and starts the flight. TrySendSupplyToOrderCollectorStations collects
 * the trays that could take it, Choose settles on one, and TryAcceptSupplyAtOrderCollectorStation
 * checks that tray again and sends. TrySpawnSupplyAndSendToOrderCollectorStations uses the same
 * choice for a supply that does not exist yet, and FindNextDishes plays the choice through without
 * sending anything.
 */
namespace Marrowick.Game;

/// <summary>
/// Chooses the tray for a dish. It goes to whoever ordered first, unless somebody's face already looks less happy.
/// </summary>
public static partial class OrderCollectorStationUtils
{
    /// <summary>
    /// Only Acceptable starts a flight; the other results are just handed back and leave the supply
    /// where it is.
    /// </summary>
    public static OrderCollectorSendSupplyResult TryAcceptSupplyAtOrderCollectorStation(
        GameContext context, GameEntity collector, GameEntity supply)
    {
        var result = CanOrderCollectorStationAcceptSupply(context, collector, supply);
        if (result == OrderCollectorSendSupplyResult.Acceptable)
            SendSupplyToOrderCollectorStation(context, collector, supply);
        return result;
    }

    /// <summary>Assigns the supply to the tray at once, while it is still flying.</summary>
    public static void SendSupplyToOrderCollectorStation(GameContext context, GameEntity? collector, GameEntity supply)
    {
        if (collector is null)
            return;
        // Looked up before the supply moves to the tray's node below, as the search depends on its
        // present place.
        var origin = GetOriginatingStationForSupplyFly(context, supply);
        // Applies to a station that has no count or is down to its last piece. FeederStations
        // lowers the count only after the supply is sent, so 1 here means none will be left; at 3
        // the station is not vacated.
        if (origin is { hasQuantity: false } or { quantity.amount: 1 })
            ModStationUtils.VacateStation(origin);
        if (!FlyToUtils.StartFly(context, origin, supply, station => station == collector))
        {
            DebugUtils.LogError(
                "Failed to start flying a supply to an order collector station! The query to send this supply should "
                + "have been filtered out or rejected. KQZ-36002",
                maxRepetitions: 1, unrepeatedDetails: $"{supply} {GameEntityLink.GetLinkedGameObject(supply)}");
            return;
        }
        var (view, tray) = (GameEntityLink.GetLinkedGameObject(supply), GameEntityLink.GetLinkedGameObject(collector));
        // The view keeps its place in the world, so it does not jump when the parent changes.
        view!.SetParent(tray, keepWorld: true);
        ContainerUtils.Remove(supply, context);
        GameNodeUtils.Add(collector, supply, context);
    }

    /// <summary>
    /// Null when the supply is in no node or its station has no flight link; the flight then starts
    /// without an origin, and no station is vacated.
    /// </summary>
    public static GameEntity? GetOriginatingStationForSupplyFly(GameContext context, GameEntity supply) =>
        supply.hasNode && StationUtils.FindParentStation(supply, context) is { hasFlyToLink: true } station
            ? station
            : null;

    /// <summary>Finds trays that accept the supply, or if there are none, trays whose guest has to wait.</summary>
    public static void GetPossibleDestinationOrderCollectorStationsForSupply(
        GameContext context, GameEntity supply, IReadOnlyCollection<GameEntity> collectors, List<GameEntity> candidates)
    {
        // The order is the priority: trays with a busy guest are looked for only if none accepts.
        // They become candidates so that the caller can report CustomerBusy instead of
        // Unacceptable.
        foreach (var wanted in new[]
        {
            OrderCollectorSendSupplyResult.Acceptable, OrderCollectorSendSupplyResult.CustomerBusy,
        })
        {
            var found = collectors.Where(
                collector => CanOrderCollectorStationAcceptSupply(context, collector, supply) == wanted).ToArray();
            candidates.AddRange(found);
            if (found.Length > 0)
                return;
        }
    }

    public static GameEntity? GetOrderCollectorStationWithLeastHappyTargetCustomer(
        GameContext context, IEnumerable<GameEntity> collectors, out float lowestHappiness)
    {
        lowestHappiness = float.PositiveInfinity;
        GameEntity? chosen = null;
        foreach (var collector in collectors)
        {
            if (GetOrderCollectorStationTargetCustomer(collector) is not { } customer)
                continue;
            var happiness = GetHappiness(context, customer);
            // The null check lets a guest without a meter, whose happiness is infinite, be chosen
            // too. On a tie the first tray stays.
            if (chosen is null || happiness < lowestHappiness)
                (chosen, lowestHappiness) = (collector, happiness);
        }
        return chosen;
    }

    /// <summary>Returns the tray of whoever ordered first, or before any order, of whoever came first.</summary>
    public static GameEntity? GetOrderCollectorStationWithEarliestCustomer(IEnumerable<GameEntity> collectors) =>
        SortByOrderTime(collectors).FirstOrDefault();

    /// <summary>Leaves out trays without a guest.</summary>
    internal static IEnumerable<GameEntity> SortByOrderTime(IEnumerable<GameEntity> collectors) =>
        collectors
            .Where(collector => GetOrderCollectorStationTargetCustomer(collector) is not null)
            .OrderBy(collector =>
            {
                var customer = GetOrderCollectorStationTargetCustomer(collector)!;
                // Compared by time, then by party index: (12, 4) comes before (14, 2), and guests
                // without an order follow at infinity, lowest index first.
                return (customer.hasOrderTime ? customer.orderTime.gameTime : double.PositiveInfinity,
                    customer.customerParty.partyIndex);
            });

    public static OrderCollectorSendSupplyResult TrySendSupplyToOrderCollectorStations(
        GameContext context, IReadOnlyCollection<GameEntity> collectors, GameEntity supply)
    {
        var candidates = new List<GameEntity>();
        GetPossibleDestinationOrderCollectorStationsForSupply(context, supply, collectors, candidates);
        // Having no candidate means Unacceptable, even when the supply is an Ingredient for some
        // tray.
        return Choose(context, candidates) is { } chosen
            ? TryAcceptSupplyAtOrderCollectorStation(context, chosen, supply)
            : OrderCollectorSendSupplyResult.Unacceptable;
    }

    /// <returns>Acceptable if at least one was sent, otherwise whether a guest has to wait for one.</returns>
    public static OrderCollectorSendSupplyResult TrySendSuppliesToOrderCollectorStations(
        GameContext context, IReadOnlyCollection<GameEntity> collectors, List<GameEntity> supplies)
    {
        var combined = OrderCollectorSendSupplyResult.Unacceptable;
        foreach (var supply in supplies)
        {
            var result = TrySendSupplyToOrderCollectorStations(context, collectors, supply);
            // Ranks Acceptable over CustomerBusy over Unacceptable, whatever the order of the
            // supplies: busy, acceptable, busy gives Acceptable.
            if (result == OrderCollectorSendSupplyResult.Acceptable
                || result == OrderCollectorSendSupplyResult.CustomerBusy
                && combined == OrderCollectorSendSupplyResult.Unacceptable)
                combined = result;
        }
        return combined;
    }

    /// <summary>Serves from stations that only count their stock.</summary>
    public static bool TrySpawnSupplyAndSendToOrderCollectorStations(
        GameContext context, int supplyId, IEnumerable<GameEntity> collectors, GameEntity feederStation)
    {
        var candidates = collectors.Where(collector =>
            CanOrderCollectorStationAcceptSupplyId(context, collector, supplyId)
                == OrderCollectorSendSupplyResult.Acceptable);
        // The tray is chosen before spawning, so that no supply is created without a place to go.
        if (Choose(context, [.. candidates]) is not { } chosen)
            return false;
        var supply = InputStationUtils.SpawnSupply(
            context, InputStationUtils.GetSlotOrStation(context, feederStation), supplyId);
        if (supply is not null)
            SendSupplyToOrderCollectorStation(context, chosen, supply);
        return supply is not null;
    }

    /// <summary>Returns who would get which of these pieces if they were served now, one after another.</summary>
    public static Dictionary<GameEntity, List<int>> FindNextDishes(
        GameContext context, IEnumerable<GameEntity> collectors, List<int> supplyIds)
    {
        var dishes = new Dictionary<GameEntity, List<int>>();
        if (supplyIds.Count == 0)
            return dishes;
        var missing = new Dictionary<GameEntity, List<int>>();
        foreach (var collector in collectors)
        {
            // A tray whose guest cannot be served now gets no entry and so is not chosen below.
            if (DoesOrderCollectorStationHaveAServableCustomer(context, collector))
                missing[collector] = GetMissingIds(context, collector);
        }
        foreach (var id in supplyIds)
        {
            // The missing lists stand in for the trays. If A lacks 4 and 7, B lacks 4, and A is
            // preferred, the pieces 4 and 4 go to A and then to B, since A's 4 is struck off after
            // the first.
            if (Choose(context, [.. missing.Keys.Where(collector => missing[collector].Contains(id))]) is not { } next)
                continue;
            missing[next].Remove(id);
            if (GetOrderCollectorStationTargetCustomer(next) is not { } customer)
                continue;
            if (!dishes.TryGetValue(customer, out var got))
                dishes[customer] = got = [];
            got.Add(id);
        }
        return dishes;
    }

    private static GameEntity? Choose(GameContext context, List<GameEntity> candidates)
    {
        GetOrderCollectorStationWithLeastHappyTargetCustomer(context, candidates, out var lowest);
        // Reduces the lowest happiness to its mood, so that guests in the same mood compete by
        // order time. With moods 2, 1 and 1 and orders at 10, 20 and 15, the guest who ordered at
        // 15 is chosen. Without candidates the result is null.
        var worst = GetMood(lowest);
        return GetOrderCollectorStationWithEarliestCustomer(candidates.Where(collector =>
            GetOrderCollectorStationTargetCustomer(collector) is { } customer
            && GetMood(GetHappiness(context, customer)) == worst));
    }

    /// <summary>
    /// A guest without a meter counts as perfectly happy, and so comes after anyone in a worse
    /// mood.
    /// </summary>
    private static float GetHappiness(GameContext context, GameEntity customer) =>
        CustomerUtils.GetHappinessEntity(customer, context) is { hasHappiness: true } meter
            ? meter.happiness.currentPercent
            : float.PositiveInfinity;

    /// <summary>
    /// Returns the colour that the meter shows, 0 for the angriest. Guests lose patience at different speeds, so smaller
    /// differences would often favour somebody who has just come.
    /// </summary>
    private static int GetMood(float happiness) =>
        happiness > StaticConfigController.Instance.GetConstants()?.cookingHappinessThresholdOverrideFIFO ? 3
        : happiness > 100 * EntityHappinessUtils.kPulseFill ? 2
        : happiness > 100 * EntityHappinessUtils.kAngryFill ? 1
        : 0;
}
