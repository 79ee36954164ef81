using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Gathers what a party leaves into one pile, which keeps its table taken until it is collected.</summary>
public sealed class SpawnLootSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>The nearest spot for loot; without one, where the dropper is.</summary>
    /// <returns>Whether there was such a spot.</returns>
    public static bool PlaceLootAtSpawnLocation(GameEntity dropper, GameEntity loot, GameContext context)
    {
        var spawn = GameNodeUtils.FindFirstCousin(dropper, context, InventoryFilterUtils.HasLootSpawn);
        var location = spawn is null ? null : context.GetEntityWithId(spawn.lootSpawn.locationId);
        var place = location ?? GameNodeUtils.GetParent(dropper, context) ?? dropper;
        EntityGameObjectUtils.AddChild(place, loot, context, isResetPosition: false);
        EntityGameObjectUtils.ReplaceObjectName(place, loot, "Loot_");
        EntityGameObjectUtils.ApplyTransformToLootSpawnTransform(place, loot);
        return location is not null;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Lootable.Added());

    /// <summary>After quitting nobody pays any more.</summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasLootable: true, lootable.isSpawning: true }
        && contexts.game.levelEndDelayEntity is not { levelEndDelay.levelWasQuit: true }
        && InventoryFilterUtils.FoundAnyRealItem(entity, contexts.game);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var dropper in entities)
            Spawn(dropper, contexts.game);
    }

    private static void Spawn(GameEntity dropper, GameContext game)
    {
        dropper.RemoveLootable();
        var pile = game.CreateEntity();
        InventoryFilterUtils.ReparentRealItems(dropper, pile, game);
        CustomerLootUtils.SetLootRoot(pile);

        var view = EntityAssetPoolerUtils.View(pile, "Loot");
        var hasPlace = PlaceLootAtSpawnLocation(dropper, pile, game);
        if (view != null)
            new LootPile(pile, view, game).Show();
        CustomerUtils.PlayCustomerLootEffectAnim(dropper, game);

        // What nobody can see or reach must not block a table.
        if (!hasPlace || view == null || CookingUtils.IsInCookingLevel())
            CustomerLootUtils.AutoTapLootRoot(pile);
        StationUtils.FindParentStation(dropper, game)?.ReplaceStationState(StationState.SpawnedLoot);
    }
}
