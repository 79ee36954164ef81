using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Takes the order when the heroine visits a table, or else serves what she carries. If neither is possible, the player
/// learns why.
/// </summary>
public sealed class VisitCustomerStationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) => CustomerStationUtils.AttendantVisited(entity, m_Context);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var visitor = m_Context.GetEntityWithId(station.visited.visitorId)!;
            if (CustomerStationUtils.TryAcknowledgeRequest(visitor, station, false, m_Context)
                || DeliveryUtils.TryDeliverSupplies(visitor, station, m_Context))
                CustomerStationUtils.RememberService(station);
            else
                CustomerStationUtils.ExplainUselessVisit(visitor, station, m_Context);
        }
    }
}
