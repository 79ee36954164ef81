using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends the cleaning of all rooms at the end of a level.</summary>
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
            // Reset first, since systems are triggered only when the flag is added.
            room.isCountdownEnded = false;
            room.isCountdownEnded = true;
            if (room.hasTimeRemaining)
                room.RemoveTimeRemaining();
        }
    }
}
