/*
 * Stops loot from spawning when its entity has an interceptor among its parents. Execute moves the
 * items to that room and changes the room's state, so the items stay in the entity tree under the
 * room.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Keeps the loot of a room's guests and marks the room as dirty.</summary>
public sealed class InterceptLootSpawnSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_EndDelays = contexts.game.GetGroup(GameMatcher.LevelEndDelay);
    private readonly Group<GameEntity> m_StateTriggers =
        contexts.game.GetGroup(GameMatcher.StationStateCustomerTrigger);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Lootable.Added());

    /// <summary>
    /// Loot is left alone once the level is ending, or if no entity has a
    /// StationStateCustomerTrigger.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasLootable: true, lootable.isSpawning: true, isLootSpawnInterceptor: false }
        && m_EndDelays.Count == 0 && m_StateTriggers.Count > 0
        && RoomOf(entity) is not null && StationUtils.FindParentStation(entity, contexts.game) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var room = RoomOf(entity)!;
            // The items move first, so the room holds them before the entity stops being lootable.
            InventoryFilterUtils.ReparentRealItems(entity, room, contexts.game);
            entity.RemoveLootable();
            room.ReplaceStationState(StationState.RoomDirty);
        }
    }

    /// <summary>
    /// Filter has ruled out null before Execute calls this again.
    /// </summary>
    private GameEntity? RoomOf(GameEntity entity) =>
        GameNodeUtils.FindInParents(entity, contexts.game, CustomerLootUtils.IsLootSpawnInterceptor);
}
