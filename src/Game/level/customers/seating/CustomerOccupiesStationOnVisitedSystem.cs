using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Seats a party that has walked to a station by itself. In a line, only the first place can be occupied.
/// </summary>
public sealed class CustomerOccupiesStationOnVisitedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasVisited && VisitorOf(entity) is { hasCustomerParty: true }
        && (!entity.isCustomerWaitStation || entity.isCustomerServicePoint);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
            CustomerStationUtils.Occupy(VisitorOf(station)!, station, m_Context, multipleSlotMayOccupySingle: true);
    }

    private GameEntity? VisitorOf(GameEntity station) => m_Context.GetEntityWithId(station.visited.visitorId);
}
