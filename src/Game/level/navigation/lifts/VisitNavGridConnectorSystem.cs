/*
 * Begins a lift ride when a visit to a station with a connector is recorded. Enter has
 * DestinationUtils.TryConnect plan the ride, then starts the entering countdown on the visitor and
 * sets the station to Requesting. ExitNavGridConnectorSystem takes over when that countdown is
 * removed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves characters into a lift that they have reached on the way to another floor.</summary>
public sealed class VisitNavGridConnectorSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Connectors = contexts.game.GetGroup(GameMatcher.NavGridConnector);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasVisited && GameNodeUtils.FoundAny(entity, m_Context, DestinationUtils.HasNavGridConnector);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            if (m_Context.GetEntityWithId(station.visited.visitorId) is { } visitor)
                Enter(visitor, station);
        }
    }

    private void Enter(GameEntity visitor, GameEntity station)
    {
        // A visitor who still has a planned ride only loses it here: no new ride is planned on
        // this visit, and countdown and station state stay untouched.
        if (visitor.hasWillExitNavGridConnector)
        {
            visitor.RemoveWillExitNavGridConnector();
            return;
        }
        if (!DestinationUtils.TryConnect(visitor, station, m_Connectors.GetEntities(), m_Context))
            return;
        // Not null, because TryConnect returns true only after it has found a connector at this
        // station.
        var entrance = GameNodeUtils.FindFirst(station, m_Context, DestinationUtils.HasNavGridConnector)!;
        visitor.ReplaceCountdown(entrance.navGridConnector.enterAnimationDuration);
        visitor.isResumePathingAfterCountdown = true;
        StationUtils.ReplaceStationState(station, StationState.Requesting, addIfMissing: true);
    }
}
