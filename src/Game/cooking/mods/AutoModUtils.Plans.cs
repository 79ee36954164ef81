/*
 * Works out which ingredients should go onto which dish for one guest, without sending anything.
 * TryToAutoMod calls FindBestForGuest for one collector after another and sends the first plan it
 * gets. FindBestForGuest sets aside the dishes wanted as they are, lets GetAllApplicableMods list
 * the pieces still needed, tries them on the other stations with GetValidInputStationResults and
 * picks one outcome with GetBestResult. The list of unclaimed stations is shared by all guests of
 * a run and only shrinks, so the order of the guests matters.
 */
namespace Marrowick.Game;

/// <summary>Finds the dish to complete and the ingredients it needs.</summary>
public static partial class AutoModUtils
{
    /// <param name="applicableModsOut">Receives one entry per piece: an ingredient needed twice is listed
    /// twice.</param>
    public static void GetAllApplicableMods(
        GameContext context, List<Supply>? autoServedSupplies, List<GameEntity> orderCollectorStations,
        List<GameEntity> inputStations, Dictionary<int, GameEntity> modIngredientStations, List<int> applicableModsOut)
    {
        // Cleared here, whereas GetValidInputStationResults only adds to its output list, so its
        // caller has to pass an empty one.
        applicableModsOut.Clear();
        var required = new List<int>();
        foreach (var collector in orderCollectorStations)
        {
            // A collector without a servable guest adds no requests, and a frozen guest counts as
            // not servable here.
            if (collector.orderCollectorStation.servicePoint is not { isCustomerServicePoint: true } servicePoint
                || OrderCollectorStationUtils.GetOrderCollectorStationTargetCustomer(collector) is not { } customer
                || !CustomerServicePointUtils.IsCustomerServable(customer, canServeFrozenCustomer: false))
                continue;
            var requests = new List<GameEntity>();
            CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(servicePoint, context, requests);
            required.AddRange(requests.SelectMany(static request => request.supply.config!.composition));
        }
        // FindBestForGuest passes no stations and names the finished dishes itself, so a half-made
        // dish is not counted. For an order of parts 1 and 2 with a dish of 1 waiting, both parts
        // stay listed, and AddResults skips part 1 if it does not change that dish.
        var present = inputStations
            .Where(static station => station.isOrderCollectorFeederStation)
            .Select(station => StaticConfigController.Instance.GetSupplyById(
                InputStationUtils.GetSupplyIdForInputStation(context, station)))
            .Concat(autoServedSupplies ?? [])
            .SelectMany(static supply => supply?.composition ?? [])
            .ToList();
        // The loop below relies on required holding only the uncovered parts after this call.
        OrderCollectorStationUtils.EliminateSatisfiedSupplyIdRequests(present, required);
        foreach (var part in required)
        {
            // A part without a station of its own is replaced by those of its ingredients that
            // have one, and is dropped if there are none. Each entry is therefore a key of
            // modIngredientStations, which the lookup in AddResults needs.
            if (modIngredientStations.ContainsKey(part))
                applicableModsOut.Add(part);
            else
                applicableModsOut.AddRange(modIngredientStations.Keys.Where(
                    ingredient => SupplyUtils.IsIngredientOfComposite(ingredient, part)));
        }
    }

    public static void GetValidInputStationResults(
        GameContext context, List<GameEntity> inputStations, List<GameEntity> orderCollectorStations,
        Dictionary<int, GameEntity> modIngredientStations, List<int> applicableMods,
        List<AutoModInputStationResult> validInputStationResultsOut)
    {
        // A station that something is flying to is left out, because its dish is about to change.
        var idle = new List<GameEntity>();
        FlyToUtils.AddEachIfNotADestination(context, inputStations, idle, ignoreFlyFinished: true);
        foreach (var station in idle)
        {
            // A station with two or more stationary supplies, or with supply id 0, gives no
            // results.
            if (station.isOrderCollectorFeederStation
                && GameNodeUtils.NumChildrenFound(station, context, InputStationUtils.IsStationarySupply) <= 1
                && InputStationUtils.GetSupplyIdForInputStation(context, station) is not 0 and var supplyId)
                AddResults(station, supplyId);
        }

        void AddResults(GameEntity station, int startId)
        {
            var (current, senders) = (startId, new List<GameEntity>());
            // Each ingredient is tried on top of the ones before it. With ingredients a and b,
            // dish S gives S+a and then S+a+b. If b does not go onto S+a, the chain starts again
            // and b is tried on S alone.
            foreach (var id in applicableMods)
            {
                var result = Add(current, id);
                if (result is null && current != startId)
                {
                    (current, senders) = (startId, []);
                    result = Add(current, id);
                }
                if (result is null)
                    continue;
                // The chain grows even when nobody accepts the dish so far, since a later
                // ingredient may make it acceptable. Each stored result gets its own copy of the
                // list, or later additions would show up in earlier results.
                senders.Add(modIngredientStations[id]);
                current = result.id;
                var answer = IsIngredientOfServableSupply(current, context, orderCollectorStations);
                if (answer is OrderCollectorSendSupplyResult.Acceptable or OrderCollectorSendSupplyResult.Ingredient)
                    validInputStationResultsOut.Add(new AutoModInputStationResult
                    {
                        m_InputStation = station,
                        m_AutoModSupplyResult = result,
                        m_ActionableBaseIngredientStations = [.. senders],
                        m_CustomerSendResult = answer,
                    });
            }
        }

        // A result with the same id counts as none, so an ingredient that changes nothing is never
        // sent.
        static Supply? Add(int supplyId, int modId) =>
            SupplyModUtils.Mod(supplyId, modId, SupplyModUtils.ModOperationType.Composite) is { } result
            && result.id != supplyId
                ? result
                : null;
    }

    /// <summary>Prefers a result that can be served at once, then one that is a step towards a dish.</summary>
    public static AutoModInputStationResult? GetBestResult(
        GameContext context, List<GameEntity> orderCollectorStations,
        List<AutoModInputStationResult>? validInputStationResults)
    {
        // Later matches overwrite earlier ones. If S+a and S+a+b are both steps towards a dish,
        // S+a+b is kept and both ingredients go out together.
        AutoModInputStationResult? busy = null, step = null;
        foreach (var result in validInputStationResults ?? [])
        {
            foreach (var collector in orderCollectorStations)
            {
                switch (OrderCollectorStationUtils.CanOrderCollectorStationAcceptSupplyId(
                    context, collector, result.m_AutoModSupplyResult.id))
                {
                    case OrderCollectorSendSupplyResult.Acceptable:
                        // The first result that can be served ends the search, whatever was found
                        // before it.
                        return Mark(result, OrderCollectorSendSupplyResult.Acceptable);
                    case OrderCollectorSendSupplyResult.CustomerBusy:
                        busy = result;
                        break;
                    case OrderCollectorSendSupplyResult.Ingredient:
                        step = result;
                        break;
                }
            }
        }
        // Null comes back only for a null or empty list. Otherwise even a useless result is
        // returned, marked Unacceptable, so callers have to check the mark as FindBestForGuest
        // does.
        return Mark(step, OrderCollectorSendSupplyResult.Ingredient)
            ?? Mark(busy, OrderCollectorSendSupplyResult.CustomerBusy)
            ?? Mark(validInputStationResults?.FirstOrDefault(), OrderCollectorSendSupplyResult.Unacceptable);

        static AutoModInputStationResult? Mark(
            AutoModInputStationResult? result, OrderCollectorSendSupplyResult answer)
        {
            // A null result passes through unchanged, which lets the chain of fallbacks go on. The
            // mark replaces the answer that GetValidInputStationResults stored.
            result?.m_CustomerSendResult = answer;
            return result;
        }
    }

    public static OrderCollectorSendSupplyResult IsIngredientOfServableSupply(
        int supplyId, GameContext context, List<GameEntity> orderCollectorStations)
    {
        // Stays the answer when there are no collectors. Without a match, the last collector
        // decides: CustomerBusy followed by Unacceptable gives Unacceptable.
        var answer = OrderCollectorSendSupplyResult.Unacceptable;
        foreach (var collector in orderCollectorStations)
        {
            answer = OrderCollectorStationUtils.CanOrderCollectorStationAcceptSupplyId(context, collector, supplyId);
            if (answer is OrderCollectorSendSupplyResult.Acceptable or OrderCollectorSendSupplyResult.Ingredient)
                return answer;
        }
        return answer;
    }

    /// <param name="unclaimed">Stations whose dishes nobody before this guest needs. Loses those that he needs.</param>
    private static AutoModInputStationResult? FindBestForGuest(
        GameContext context, List<Supply> autoServedSupplies, GameEntity collector, List<GameEntity> unclaimed,
        Dictionary<int, GameEntity> modIngredientStations)
    {
        var (done, mods, results) = (new List<int>(), new List<int>(), new List<AutoModInputStationResult>());
        OrderCollectorStationUtils.GetStationSupplyIds(context, collector, done);
        var missing = OrderCollectorStationUtils.GetMissingIds(context, collector);
        // Loops over a copy, because missing shrinks on the way.
        foreach (var id in missing.ToArray())
        {
            if (unclaimed.Find(station => InputStationUtils.GetSupplyIdForInputStation(context, station) == id)
                is not { } ready)
                continue;
            // One station covers one missing dish, so an id that is listed twice needs two
            // stations. A claimed station is gone for later guests too, and no ingredient is added
            // to its dish.
            unclaimed.Remove(ready);
            missing.Remove(id);
            done.Add(id);
        }

        // Dishes on their way, on the collector or just claimed count as present, so only the rest
        // of the order asks for ingredients.
        GetAllApplicableMods(
            context, [.. autoServedSupplies, .. done.Select(GetSupply)], [collector], [], modIngredientStations, mods);
        GetValidInputStationResults(context, unclaimed, [collector], modIngredientStations, mods, results);
        if (GetBestResult(context, [collector], results) is
            {
                m_CustomerSendResult: OrderCollectorSendSupplyResult.Acceptable
                    or OrderCollectorSendSupplyResult.Ingredient,
            } best)
            return best;
        // The ingredient may still be flying to another dish.
        unclaimed.RemoveAll(station =>
            GetSupply(InputStationUtils.GetSupplyIdForInputStation(context, station)) is { composition: [_, ..] parts }
            && missing.Exists(id => parts.All(GetSupply(id).composition.Contains)));
        // The caller goes on to the next guest, who can no longer use the stations removed above.
        // If a dish of parts 1 and 2 is missing, a station with part 1 is held back, but one with
        // parts 1 and 3 is not.
        return null;

        static Supply GetSupply(int id) => StaticConfigController.Instance.GetSupplyById(id)!;
    }

    /// <summary>Result of sending these ingredients to a station.</summary>
    public sealed class AutoModInputStationResult
    {
        public required GameEntity m_InputStation;
        public required Supply m_AutoModSupplyResult;
        /// <summary>
        /// In the order in which the ingredients were added. A station is listed twice if its
        /// ingredient is needed twice, and each entry sends one piece.
        /// </summary>
        public required List<GameEntity> m_ActionableBaseIngredientStations;

        /// <summary>Whether a guest would accept the result.</summary>
        public OrderCollectorSendSupplyResult m_CustomerSendResult;

        public override string ToString() =>
            $"AutoModInputStationResult({m_AutoModSupplyResult}, result={m_CustomerSendResult}, "
            + $"input={StationUtils.GetStation(m_InputStation)}, ingredients="
            + $"{string.Join(", ", m_ActionableBaseIngredientStations.Select(StationUtils.GetStation))})";
    }
}
