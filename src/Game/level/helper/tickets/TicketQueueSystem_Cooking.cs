/*
 * Passes the supply id of a station request to TicketRail once per unit, without looking up the
 * supply's configuration, and then releases the request entity. Filter rejects requests while the
 * rail has no spawn station or the level is ending, so those are not released here.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Cooking venues: creates tickets for requests from stations.</summary>
public sealed class TicketQueueSystem_Cooking : ObservableReactiveSystem<GameEntity>
{
    private readonly GameContext m_Context;
    private readonly TicketRail m_Rail;

    public TicketQueueSystem_Cooking(Contexts contexts) : base(contexts.game)
    {
        m_Context = contexts.game;
        m_Rail = new TicketRail(m_Context);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.StationHelperRequest.Added());

    protected override bool Filter(GameEntity entity) =>
        !m_Context.hasLevelEndDelay && entity.hasStationHelperRequest && !m_Rail.IsMissing;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var request in entities)
        {
            // The supply id and units must be read before Release. AddTickets empties the list, so
            // it gets a new one.
            m_Rail.AddTickets(
                [.. Enumerable.Repeat(request.stationHelperRequest.supplyId, Math.Max(SupplyUtils.GetUnits(request), 0))],
                cutsInLine: false);
            EntityGameObjectUtils.Release(request);
        }
    }
}
