/*
 * Sets a room-style station to Vacant when its countdown is removed while it is processing.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes a room available again when it has been cleaned.</summary>
public sealed class RoomCountdownSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// The countdown is checked again because a new one may have been added since the removal that
    /// triggered this. Such a room is still being cleaned and must not become vacant.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasCountdown: false, isRoomStyleStation: true } && StationUtils.IsProcessing(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var room in entities)
            StationUtils.ReplaceStationState(room, StationState.Vacant);
    }
}
