using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>At the end of a level all rooms are done.</summary>
public sealed class LevelEndDismissesRoomCountdownSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Rooms =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.RoomStyleStation, GameMatcher.Countdown));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        CustomerLootUtils.GetLevelEndTrigger(context);

    protected override bool Filter(GameEntity entity) =>
        entity.HasComponent(GameComponentsLookup.LevelEndDelay) || entity.hasPayToContinue;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var room in m_Rooms.GetEntities())
        {
            room.RemoveCountdown();
            // Only a flag that comes anew wakes those who wait for it.
            room.isCountdownEnded = false;
            room.isCountdownEnded = true;
            if (room.hasTimeRemaining)
                room.RemoveTimeRemaining();
        }
    }
}
