/*
 * Describes loot by filters and uses them to find, count, order and increase items below an
 * entity. The same component type serves as filter and as stored item, and Matches compares the
 * two. IncreaseInventoryInChild also uses the filter as a template for what it writes, so it needs
 * a precise one, whereas searches may leave values open. A real item has a type, a pile is an item
 * that can be tapped and swiped, and spawned loot belongs to a pile or a loot place.
 */
namespace Marrowick.Game;

/// <summary>
/// Filters for loot, which consists of entities with an <see cref="InventoryItemComponent"/> below their owner. In a
/// filter, 0 matches any value and the quantity is a minimum. Shared filters must not be modified.
/// </summary>
public static class InventoryFilterUtils
{
    private const int Coins = (int)StaticConfig.CurrencyType.kCoins;
    /// <summary>
    /// Gems are the currency that the configuration calls kGold.
    /// </summary>
    private const int Gems = (int)StaticConfig.CurrencyType.kGold;

    /// <summary>
    /// Has no bonus type, so it finds base, chain and bonus points alike.
    /// </summary>
    private static readonly InventoryItemComponent s_ProjectPointsFilter = Filter(InventoryType.ProjectPoints);

    /// <summary>
    /// Finds base and bonus coins together, which suits counting and display; to add coins, use one
    /// of the two narrower filters.
    /// </summary>
    public static InventoryItemComponent CoinFilter { get; } = Filter(InventoryType.Currency, Coins);

    public static InventoryItemComponent BaseCoinFilter { get; } =
        Filter(InventoryType.Currency, Coins, InventoryBonusType.Base);

    public static InventoryItemComponent BonusCoinFilter { get; } =
        Filter(InventoryType.Currency, Coins, InventoryBonusType.Bonus);

    /// <summary>
    /// Matches hearts of every party, since their ids are party ids.
    /// </summary>
    public static InventoryItemComponent HeartFilter { get; } = Filter(InventoryType.Heart);

    public static InventoryItemComponent GemFilter { get; } = Filter(InventoryType.Currency, Gems);

    public static InventoryItemComponent QuestItemFilter { get; } = Filter(InventoryType.QuestItem);

    public static InventoryItemComponent CustomerTokenFilter { get; } = Filter(InventoryType.CustomerToken);

    /// <summary>
    /// Id 0 leaves the currency open, so bonus coins match this filter as well as CoinFilter.
    /// </summary>
    public static InventoryItemComponent BonusCurrencyFilter { get; } =
        Filter(InventoryType.Currency, 0, InventoryBonusType.Bonus);

    public static InventoryItemComponent BaseProjectPointsFilter { get; } =
        Filter(InventoryType.ProjectPoints, 0, InventoryBonusType.Base);

    public static InventoryItemComponent ChainProjectPointsFilter { get; } =
        Filter(InventoryType.ProjectPoints, 0, InventoryBonusType.Chain);

    public static InventoryItemComponent BonusProjectPointsFilter { get; } =
        Filter(InventoryType.ProjectPoints, 0, InventoryBonusType.Bonus);

    public static InventoryItemComponent Filter(
        InventoryType type, int id = 0, InventoryBonusType bonusType = InventoryBonusType.Undefined) =>
        new() { type = type, id = id, bonusType = bonusType };

    /// <summary>
    /// A filter for currency, id 0 and Bonus accepts 20 bonus coins but not 20 base coins. With a
    /// quantity of 5 it would reject an item of 4.
    /// </summary>
    public static bool Matches(InventoryItemComponent filter, InventoryItemComponent candidate) =>
        (filter.type == InventoryType.None || filter.type == candidate.type)
        && (filter.id < 1 || filter.id == candidate.id)
        && (filter.bonusType == InventoryBonusType.Undefined || filter.bonusType == candidate.bonusType)
        && candidate.quantity >= filter.quantity;

    public static bool HasLootSpawn(GameEntity entity) => entity.hasLootSpawn;

    public static bool HasHearts(GameEntity entity) =>
        entity is { hasInventoryItem: true, inventoryItem.type: InventoryType.Heart };

    /// <summary>Returns false for piles, whose item has no type.</summary>
    public static bool HasRealItem(GameEntity entity) =>
        entity is { hasInventoryItem: true, inventoryItem.type: not InventoryType.None };

    /// <summary>
    /// Tests for the components that SetLootRoot adds. The item's type does not matter, so a real
    /// item that is collected on its own is also a root.
    /// </summary>
    public static bool HasLootRoot(GameEntity entity) =>
        entity is { hasInventoryItem: true, hasTappable: true, hasSwipeable: true };

    /// <summary>Rooms have their loot location beside the pile, not above it, so the pile itself counts too.</summary>
    public static bool IsLootPlaceOrPile(GameEntity entity) => HasLootSpawn(entity) || HasLootRoot(entity);

    /// <summary>
    /// Looks only for an item component, not for a real item, so an untyped one counts too.
    /// </summary>
    public static bool IsSpawnedLoot(GameEntity entity) =>
        entity.hasInventoryItem
        && GameNodeUtils.FindInParents(entity, Contexts.sharedInstance.game, IsLootPlaceOrPile) is not null;

    /// <summary>Returns whether there is spawned loot, which keeps a table occupied.</summary>
    public static bool FoundAnySpawnedLoot(GameEntity? root, GameContext context) =>
        GameNodeUtils.FoundAny(root, context, IsSpawnedLoot);

    public static bool FoundAnyRealItem(GameEntity entity, GameContext context) =>
        GameNodeUtils.FoundAny(entity, context, HasRealItem);

    public static bool FoundAnyLootRoot(GameEntity entity, GameContext context) =>
        GameNodeUtils.FoundAny(entity, context, HasLootRoot);

    public static List<GameEntity> GetLootRoots(GameEntity root, GameContext context) =>
        GameNodeUtils.FindAlloc(root, context, HasLootRoot);

    /// <summary>
    /// HasRealItem comes first because Matches reads the component, and because an open filter
    /// would otherwise match untyped piles.
    /// </summary>
    public static List<GameEntity> GetInventoryEntitiesIf(
        InventoryItemComponent filter, GameEntity root, GameContext context) =>
        GameNodeUtils.FindAlloc(root, context, entity => HasRealItem(entity) && Matches(filter, entity.inventoryItem));

    /// <summary>
    /// The search runs at the call, but the components are read only when the result is enumerated.
    /// </summary>
    public static IEnumerable<InventoryItemComponent> GetInventoryIf(
        InventoryItemComponent filter, GameEntity root, GameContext context) =>
        GetInventoryEntitiesIf(filter, root, context).Select(entity => entity.inventoryItem);

    public static int CountInventoryIf(InventoryItemComponent filter, GameEntity root, GameContext context) =>
        GetInventoryIf(filter, root, context).Sum(item => item.quantity);

    /// <summary>Returns each matching item once, in the order of the filters.</summary>
    public static List<InventoryItemComponent> FilterInventory(
        InventoryItemComponent[] includedFilters, InventoryItemComponent[] prohibitedFilters, GameEntity root,
        GameContext context) =>
    [
        .. includedFilters
            .SelectMany(filter => GetInventoryIf(filter, root, context))
            .Distinct()
            .Where(item => !prohibitedFilters.Any(filter => Matches(filter, item))),
    ];

    /// <summary>Returns the types of loot to display, starting with the level's goal, and those to hide.</summary>
    public static (InventoryItemComponent[] Included, InventoryItemComponent[] Prohibited) SortFiltersByWinConFirst(
        Level.WinConditionType winConditionType)
    {
        // BonusCurrencyFilter overlaps CoinFilter. FilterInventory keeps an item only at its first
        // place, so bonus coins are listed with the coins; when project points are the goal, the
        // prohibited CoinFilter removes them.
        InventoryItemComponent[] others = [GemFilter, QuestItemFilter, BonusCurrencyFilter];
        return winConditionType switch
        {
            Level.WinConditionType.Hearts => ([HeartFilter, CoinFilter, .. others], []),
            Level.WinConditionType.Customers => ([CustomerTokenFilter, CoinFilter, HeartFilter, .. others], []),
            Level.WinConditionType.Coins => ([CoinFilter, HeartFilter, .. others], []),
            Level.WinConditionType.ProjectPoints => ([s_ProjectPointsFilter, .. others], [CoinFilter, HeartFilter]),
            _ => (others, []),
        };
    }

    /// <summary>
    /// Adds the amount to the first matching item, or to a new one, and copies the filter's values to it.
    /// </summary>
    /// <returns>The item; null for an amount of 0.</returns>
    public static GameEntity? IncreaseInventoryInChild(
        GameEntity inventoryRoot, GameContext context, InventoryItemComponent filter, int amountToAdd)
    {
        // Returns before the search, so that no empty item is created.
        if (amountToAdd == 0)
            return null;
        // A broad filter would spoil the item: CoinFilter could find base coins and rewrite them
        // with an undefined bonus type.
        var found = GetInventoryEntitiesIf(filter, inventoryRoot, context).FirstOrDefault();
        var (old, item) = (found?.inventoryItem, found ?? context.CreateEntity());
        // An item of 30 with 30 excluded becomes 50 with 30 excluded after adding 20;
        // TryAddProjectPoints raises the excluded part itself.
        item.ReplaceInventoryItem(
            filter.type, filter.id, (old?.quantity ?? 0) + amountToAdd, filter.bonusType,
            old?.quantityExcludedFromStats ?? 0);
        if (found is null)
            GameNodeUtils.Add(inventoryRoot, item, context);
        return item;
    }

    public static void ReparentRealItems(GameEntity previousParent, GameEntity nextParent, GameContext context)
    {
        // Untyped pile items stay behind, and the moved items are all linked directly to the new
        // parent.
        if (GameNodeUtils.FindAlloc(previousParent, context, HasRealItem) is { Count: > 0 } items)
            GameNodeUtils.Add(nextParent, items, context);
    }
}
