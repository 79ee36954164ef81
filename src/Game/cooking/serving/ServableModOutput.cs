/*
 * Decides whether the dish that a station is ready to put out matches the order of a waiting
 * guest. WouldStationServe records the output id, the level timer and the pending orders in the
 * public fields, and WouldServeAnyCustomer judges only that record. The second can thus be asked
 * again without a context, but it sees the orders as they were when last recorded. The groups and
 * the list are reused between calls, so the struct should live in a field or variable that is
 * called directly.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Whether a guest is waiting for the station's current output.</summary>
public struct ServableModOutput
{
    public bool hasLevelTimerEnded;

    /// <summary>Supply id; 0 for none.</summary>
    public int supplyId;

    public List<RequestCustomerLink>? requestCustomerLinks;

    private GameContext? m_Context;
    private Group<GameEntity>? m_RequestGroup;
    private Group<GameEntity>? m_LevelTimerEndedGroup;

    public bool WouldStationServe(GameContext context, ModStationComponent modStation)
    {
        // The record of the previous call is kept in this case, so the fields do not describe this
        // station.
        if (!modStation.readyToFinish)
            return false;
        var output = ModStationUtils.GetModActionForSupplyId(modStation.outputModActions, modStation.currentSupplyId);
        // Negative ids become 0, which WouldServeAnyCustomer rejects.
        supplyId = Math.Max(output.modId, 0);
        // Groups belong to one context, so they are fetched on first use and again only if the
        // context changes.
        if (m_Context != context)
        {
            m_Context = context;
            m_RequestGroup =
                context.GetGroup(GameMatcher.AllOf(GameMatcher.Request, GameMatcher.Supply, GameMatcher.Node));
            m_LevelTimerEndedGroup = context.GetGroup(GameMatcher.LevelTimerEnded);
            requestCustomerLinks = [];
        }
        hasLevelTimerEnded = m_LevelTimerEndedGroup!.Count > 0;
        requestCustomerLinks!.Clear();
        foreach (var request in m_RequestGroup!.GetEntities())
        {
            if (request.request.requestState == RequestState.Pending && FindCustomer(context, request) is { } customer)
                requestCustomerLinks.Add(new(SupplyUtils.GetConfig(request)?.id ?? 0, customer.customerState.state));
        }
        return WouldServeAnyCustomer();
    }

    public readonly bool WouldServeAnyCustomer()
    {
        if (hasLevelTimerEnded || supplyId < 1)
            return false;
        foreach (var link in requestCustomerLinks ?? [])
        {
            if (link.requestId == supplyId && link.customerState == CustomerState.WaitingForRequest)
                return true;
        }
        return false;
    }

    public override readonly string ToString() =>
        $"Supply ID: {supplyId}\nRequest Customer Links: {string.Join(", ", requestCustomerLinks ?? [])}";

    /// <summary>
    /// Returns the guest of an order. The bubble belongs to the guest or to the guest's place at the counter.
    /// </summary>
    private static GameEntity? FindCustomer(GameContext context, GameEntity request) =>
        CustomerUtils.GetParentCustomer(request, context)
        ?? CustomerUtils.FindFirstCustomer(CustomerStationUtils.GetStation(request, context), context);
}
