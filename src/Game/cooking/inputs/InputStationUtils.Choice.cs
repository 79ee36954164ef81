/*
 * Ranks stations by what the ingredient would make of the dish on each of them, measured against
 * the open orders. GetEvalResult gives one station its score and IsBetter compares two scores.
 * GetAvailableStationForSupplyId picks the best station that can take the ingredient now, while
 * ShouldFollowFlight asks whether a station that is still awaiting a flight would be better still.
 */
namespace Marrowick.Game;

/// <summary>
/// Chooses among several stations that accept an ingredient: the one where it helps a guest most wins.
/// </summary>
public static partial class InputStationUtils
{
    /// <summary>
    /// Lower is better, and IsBetter relies on this order.
    /// </summary>
    private const int ServesAtOnce = 0, IsAStep = 1, Neutral = 2, Worst = 3;

    public static ValidCompositionEvalResult GetEvalResult(
        GameContext context, List<GameEntity> orderCollectorStations, GameEntity inputStation, int supplyId)
    {
        var result = new ValidCompositionEvalResult { m_InputStation = inputStation, m_EvalResult = Worst };
        var current = GetSupplyIdForInputStation(context, inputStation);
        // With nothing to combine with, or when the result is just the ingredient itself, the
        // station keeps the worst score. It can still be chosen if no other station does better.
        if (current == 0
            || SupplyModUtils.Mod(current, supplyId, SupplyModUtils.ModOperationType.Composite) is not { } combined
            || combined.id == supplyId)
            return result;
        foreach (var collector in orderCollectorStations)
        {
            if (Takes(collector, combined.id))
            {
                result.m_EvalResult = ServesAtOnce;
                return result;
            }
            // The loop goes on after a partial match, because a later collector may take the
            // combined dish at once.
            if (!IsAskedForAsPart(context, collector, combined))
                continue;
            result.m_EvalResult = IsAStep;
            result.m_PartialMatchCount = combined.composition.Length;
        }
        // No guest asks for the combination. That is neutral if no collector would take the
        // present dish either, but stays worst if one would, since the ingredient would spoil a
        // dish that is ready to serve.
        if (result.m_EvalResult == Worst && !orderCollectorStations.Exists(collector => Takes(collector, current)))
            result.m_EvalResult = Neutral;
        return result;

        bool Takes(GameEntity collector, int id) =>
            OrderCollectorStationUtils.CanOrderCollectorStationAcceptSupplyId(context, collector, id)
                == OrderCollectorSendSupplyResult.Acceptable;
    }

    /// <param name="availableResults">Receives one result for each station, in the same order.</param>
    public static GameEntity? GetAvailableStationForSupplyId(
        GameContext context, int supplyId, List<GameEntity> inputStationsToSearch,
        List<AcceptSupplyResult>? availableResults)
    {
        var collectors = context.GetGroup(GameMatcher.OrderCollectorStation).GetEntities().ToList();
        ValidCompositionEvalResult? best = null;
        foreach (var station in inputStationsToSearch)
        {
            var answer = GetCanAcceptSupply(context, station, supplyId);
            // Added before any station is skipped, which keeps the results in step with the
            // stations searched.
            availableResults?.Add(answer);
            // A station that something is flying to is passed over, even if it accepts the supply.
            if (!answer.Succeeded || !FlyToUtils.AreNoEntitiesFlyingTo(context, station, ignoreFlyFinished: false))
                continue;
            var rank = GetEvalResult(context, collectors, station, supplyId);
            // Only a strictly better score replaces the best, so the earlier station wins a tie.
            if (best is null || IsBetter(rank, best))
                best = rank;
        }
        return best?.m_InputStation;
    }

    /// <summary>
    /// Returns whether the ingredient should wait for another one that is still flying, to follow it onto the same dish.
    /// </summary>
    /// <param name="available">Best station that accepts it now.</param>
    public static bool ShouldFollowFlight(
        GameContext context, int supplyId, List<GameEntity> inputStations, GameEntity? available)
    {
        var collectors = context.GetGroup(GameMatcher.OrderCollectorStation).GetEntities().ToList();
        var rank = available is null ? null : GetEvalResult(context, collectors, available, supplyId);
        // Looks only at stations with a flight under way where the ingredient would join a dish.
        // If no station is available now, one such station is enough; otherwise it must beat the
        // available one.
        return inputStations.Exists(station =>
            !FlyToUtils.AreNoEntitiesFlyingTo(context, station, ignoreFlyFinished: false)
            && GetCanAcceptSupply(context, station, supplyId).m_SuccessType == AcceptSupplySuccessType.ValidComposition
            && (rank is null || IsBetter(GetEvalResult(context, collectors, station, supplyId), rank)));
    }

    /// <summary>
    /// Part counts matter only between two partial matches: a step towards a dish with 3 parts
    /// gathered beats one with 2, while two stations that serve at once are equal.
    /// </summary>
    private static bool IsBetter(ValidCompositionEvalResult rank, ValidCompositionEvalResult other) =>
        rank.m_EvalResult < other.m_EvalResult
        || rank.m_EvalResult == IsAStep && other.m_EvalResult == IsAStep
        && rank.m_PartialMatchCount > other.m_PartialMatchCount;

    private static bool IsAskedForAsPart(GameContext context, GameEntity collector, Supply combined)
    {
        var requests = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(
            collector.orderCollectorStation.servicePoint, context, requests);
        // All parts must occur in one and the same request; being spread over two requests is not
        // enough.
        return requests.Exists(request => combined.composition.All(request.supply.config!.composition.Contains));
    }

    /// <summary>Score for adding the ingredient to a station: 0 is best.</summary>
    public sealed class ValidCompositionEvalResult
    {
        public required GameEntity m_InputStation;
        public int m_EvalResult;
        public int m_PartialMatchCount;
    }
}
