using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Releases the loot of all rooms at the end of a level.</summary>
public sealed class SpawnInterceptedLootOnLevelEndSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Rooms = contexts.game.GetGroup(GameMatcher.LootSpawnInterceptor);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        CustomerLootUtils.GetLevelEndTrigger(context);

    protected override bool Filter(GameEntity entity) => m_Rooms.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var room in m_Rooms.GetEntities())
        {
            if (!CustomerLootUtils.FoundAnyInterceptedLoot(room, contexts.game))
                continue;
            room.ReplaceLootable(newIsSpawning: true);
            // The room is free with its loot, so if the player goes on, it must not ask for cleaning any more.
            CustomerRequestLayoutUtils.ResetLayoutRequestSprites(
                CustomerRequestLayoutUtils.FindList(room, contexts.game), contexts.game);
        }
    }
}
