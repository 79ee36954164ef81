using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Collects a party's loot in one pile, which keeps the table occupied until it is collected.</summary>
public sealed class SpawnLootSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Places loot at the nearest loot location, or at the dropper's position if there is none.</summary>
    /// <returns>Whether there was a loot location.</returns>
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

    /// <summary>Ignores loot after the player has quit.</summary>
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

        // Loot that cannot be seen or tapped must not block a table.
        if (!hasPlace || view == null || CookingUtils.IsInCookingLevel())
            CustomerLootUtils.AutoTapLootRoot(pile);
        StationUtils.FindParentStation(dropper, game)?.ReplaceStationState(StationState.SpawnedLoot);
    }
}
