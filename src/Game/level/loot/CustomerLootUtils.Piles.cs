/*
 * Marks entities as loot piles and answers whether loot is selected or still held back in a room.
 * SetLootRoot gives an entity the three components by which InventoryFilterUtils.HasLootRoot
 * recognises a pile; a tap, a swipe or AutoTapLootRoot then selects it. Trigger and test are
 * separate, so a new way of selecting belongs in both GetSelectedLootTrigger and IsSelected.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

// Loot roots are piles collected with one tap. Interceptors are rooms that keep their guests' loot until cleaned.
public static partial class CustomerLootUtils
{
    public static void SetLootRoot(GameEntity entity)
    {
        // The untyped item marks a pile without counting as loot, and an entity that already holds
        // a real item keeps it.
        if (!entity.hasInventoryItem)
            entity.AddInventoryItem(InventoryType.None, 0, 0, InventoryBonusType.Undefined, 0);
        if (!entity.hasTappable)
            entity.AddTappable(null);
        if (!entity.hasSwipeable)
            entity.AddSwipeable(null);
    }

    public static void AutoTapLootRoot(GameEntity entity)
    {
        SetLootRoot(entity);
        entity.isAutoTapped = true;
    }

    public static Collector<GameEntity> GetSelectedLootTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Swiped.Added(), GameMatcher.Tapped.Added(), GameMatcher.AutoTapped.Added());

    public static Collector<GameEntity> GetLevelEndTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelEndDelay.Added(), GameMatcher.PayToContinue.Added());

    public static bool IsSelected(GameEntity entity) => entity.hasSwiped || entity.isTapped || entity.isAutoTapped;

    public static bool SelectedLoot(GameEntity entity, GameContext context) =>
        entity.hasInventoryItem && IsSelected(entity) && InventoryFilterUtils.FoundAnyRealItem(entity, context);

    public static bool IsLootSpawnInterceptor(GameEntity entity) => entity.isLootSpawnInterceptor;

    public static bool FoundAnyLootSpawnInterceptor(GameEntity entity, GameContext context) =>
        GameNodeUtils.FoundAny(entity, context, IsLootSpawnInterceptor);

    public static bool FoundAnyInterceptedLoot(GameEntity interceptor, GameContext context) =>
        interceptor is { isLootSpawnInterceptor: true, hasLootable: false }
        && GameNodeUtils.FoundAny(interceptor, context, IsItemOutsideOfSpawnable);

    /// <summary>
    /// Coins below a guest with Lootable do not count, nor do those in a pile; coins directly below
    /// a room without either do.
    /// </summary>
    public static bool IsItemOutsideOfSpawnable(GameEntity entity) =>
        InventoryFilterUtils.HasRealItem(entity)
        && GameNodeUtils.FindInParents(
            entity, Contexts.sharedInstance.game,
            above => above.hasLootable || InventoryFilterUtils.IsLootPlaceOrPile(above)) is null;
}
