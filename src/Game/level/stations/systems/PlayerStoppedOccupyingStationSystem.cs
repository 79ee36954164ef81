/*
 * Ends the heroine's stay at a station once she gets a new destination. An avatar passes the
 * filter while it occupies a station, its pathing isn't paused and that station has no pending
 * visit. The station is then flagged, and the avatar loses its occupying component and any
 * animation override.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Notifies a station that the heroine has stopped working there and left.</summary>
public sealed class PlayerStoppedOccupyingStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Destination2D.Added());

    /// <summary>
    /// The component is tested first because FindStation reads it. The pattern also rejects a
    /// station that no longer exists.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasPlayerOccupyingStation && !LevelPauseUtils.IsPathingPaused(entity)
        && FindStation(entity) is { hasVisited: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var avatar in entities)
        {
            // The station is looked up before the next line removes the component that holds its
            // id.
            FindStation(avatar)!.isPlayerStoppedOccupying = true;
            avatar.RemovePlayerOccupyingStation();
            if (avatar.hasPlayerAnimationOverride)
                avatar.RemovePlayerAnimationOverride();
        }
    }

    private GameEntity? FindStation(GameEntity avatar) =>
        m_Context.GetEntityWithId(avatar.playerOccupyingStation.stationEntityId);
}
