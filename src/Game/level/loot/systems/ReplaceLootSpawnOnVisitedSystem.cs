/*
 * Copies a loot location's id to a guest when a visit is recorded on an entity. The visitor comes
 * from the visit's id, the location from the first loot spawn found from the visited entity. The
 * filter admits an entity only if both lookups succeed, and Execute repeats them, so it relies on
 * their results not being null.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates the loot location of guests who visit a place that has one.</summary>
public sealed class ReplaceLootSpawnOnVisitedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasVisited && VisitorOf(entity) is not null && LocationAt(entity) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            VisitorOf(entity)!.ReplaceLootSpawn(LocationAt(entity)!.id.value);
    }

    private GameEntity? VisitorOf(GameEntity visited) => contexts.game.GetEntityWithId(visited.visited.visitorId);

    /// <summary>
    /// Null both when no loot spawn is found and when looking up its location id yields no entity.
    /// </summary>
    private GameEntity? LocationAt(GameEntity visited) =>
        GameNodeUtils.FindFirst(visited, contexts.game, InventoryFilterUtils.HasLootSpawn) is { } spawn
            ? contexts.game.GetEntityWithId(spawn.lootSpawn.locationId)
            : null;
}
