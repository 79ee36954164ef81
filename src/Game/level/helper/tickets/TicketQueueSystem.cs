/*
 * Turns new request lists and station requests into supply ids, one per unit, and hands them to
 * TicketRail, which merges or creates the tickets. A station request is released once its tickets
 * are added, whereas a request list stays and receives a running auto-serve index. GetSupplyIds
 * filters both kinds, and ExplainOrder adds a speech bubble when a guest who cuts in line passes
 * waiting tickets.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates tickets for the supplies that the helper has to make.</summary>
public sealed class TicketQueueSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly TicketRail m_Rail = new(contexts.game);
    private int m_NextTicketNumber;

    public void Initialize() => m_NextTicketNumber = 0;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.RequestList.Added(), GameMatcher.StationHelperRequest.Added());

    protected override bool Filter(GameEntity entity) =>
        !m_Context.hasLevelEndDelay && (entity.hasRequestList || entity.hasStationHelperRequest);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Without a spawn station, requests are neither released nor numbered. The check also
        // protects HasUsualTickets below, which needs a station.
        if (m_Rail.IsMissing)
            return;
        foreach (var entity in entities)
        {
            if (entity.hasStationHelperRequest)
            {
                m_Rail.AddTickets(GetSupplyIds([entity]), cutsInLine: false);
                EntityGameObjectUtils.Release(entity);
                continue;
            }
            if (entity.requestList.ticketsEnabled)
            {
                var requests = CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(entity, m_Context);
                var ids = GetSupplyIds(requests);
                // Has to come before AddTickets, which empties ids.
                if (entity.isCutsInLine && ids.Count > 0 && m_Rail.HasUsualTickets)
                    ExplainOrder(entity);
                m_Rail.AddTickets(ids, entity.isCutsInLine);
            }
            // Lists with tickets disabled use up a number too, so the index follows the order of
            // processing, starting at 0 after Initialize.
            entity.ReplaceAutoServeIndex(m_NextTicketNumber++);
        }
    }

    /// <summary>The guest says why earlier orders have to wait.</summary>
    private void ExplainOrder(GameEntity requestList)
    {
        var table = GameNodeUtils.FindInParents(requestList, m_Context, CustomerStationUtils.IsCustomerStation);
        // With no active customer at the table, no bubble appears.
        if (GameNodeUtils.FindFirst(table, m_Context, CustomerUtils.IsInActiveState) is { } party)
            SpeechBubbleUtils.Add(m_Context, ReactionType.Customer, "CustomerOrderComesFirst", party.id.value);
    }

    /// <summary>Returns one id per unit, the last request first.</summary>
    private static List<int> GetSupplyIds(List<GameEntity> requests)
    {
        var ids = new List<int>();
        for (var i = requests.Count - 1; i >= 0; i--)
        {
            var request = requests[i];
            var id = request.hasStationHelperRequest
                ? request.stationHelperRequest.supplyId
                : EntitySupplyUtils.GetSupplyId(request);
            // Unknown supplies are skipped. A supply that is not a helper order passes just when a
            // station asked for it.
            if (StaticConfigController.Instance.GetSupplyById(id) is not { } supply
                || !supply.isHelperOrder && !request.hasStationHelperRequest)
                continue;
            // Composed supplies are ticketed under their base supply, or dropped if they have
            // none.
            if (supply.composition.Length > 0)
            {
                id = SupplyUtils.GetBaseHelperOrderSupplyId(id);
                if (id == SupplyUtils.kNone)
                    continue;
            }
            // Enumerable.Repeat throws on a negative count, hence the lower bound. Two units of A
            // followed by one of B come out as B, A, A.
            ids.AddRange(Enumerable.Repeat(id, Math.Max(SupplyUtils.GetUnits(request), 0)));
        }
        return ids;
    }
}
