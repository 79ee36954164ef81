/*
 * Copies a new connector's origin grid to the waypoints found at it, which lets DestinationUtils
 * tell whether a stop there lies on another floor.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Assigns the nearest grid to each lift as the floor from which it is entered.</summary>
public sealed class AssignNavGridsToConnectorsSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.NavGridConnector.Added());

    /// <summary>
    /// A connector without a waypoint is passed over, and since the trigger watches only
    /// NavGridConnector, a waypoint that turns up later does not bring it back.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasNavGridConnector && GameNodeUtils.FoundAny(entity, m_Context, IsWaypoint);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var connector in entities)
        {
            foreach (var waypoint in GameNodeUtils.FindAlloc(connector, m_Context, IsWaypoint))
                waypoint.ReplaceAssignedNavGrid(connector.navGridConnector.origin);
        }
    }

    private static bool IsWaypoint(GameEntity entity) => entity.hasWaypoint2D;
}
