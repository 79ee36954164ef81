namespace Marrowick.Game;

/// <summary>Category or subcategory of the town's catalogue.</summary>
public sealed class MapCategory(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, MapCategory> Parse = parser => new(parser);

    /// <summary>0 for a top-level category.</summary>
    public readonly int parentCategoryId = parser.GetOptInt("parentId", 0);

    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly int order = parser.GetOptInt("order", 0);

    /// <summary>Id of its event, or 0 for none.</summary>
    public readonly int eventId = parser.GetOptInt("eventTemplateId", 0);

    public readonly bool showInMapCatalog = parser.GetOptBool("showInMapCatalog", true);
    public readonly string[] tagIds = parser.GetTagIds();

    public MapCategory? parentCategory { get; private set; }

    public List<MapCategory> childCategories { get; } = [];

    public List<MapItem> mapItems { get; } = [];

    public LTEvent? ltEvent { get; private set; }

    public Tag[] tags { get; private set; } = [];

    public bool IsRootCategory() => parentCategoryId == 0;

    public bool IsSubCategory() => !IsRootCategory();

    public AssetInfo? GetMapCatalogBanner(string type) => GetAsset("MapCatalogBanner", type);

    public AssetInfo? GetMapCatalogTabIcon(string type) => GetAsset("MapCatalogTabIcon", type);

    public AssetInfo? GetHudNotificationIcon(string type) => GetAsset("HudNotificationIcon", type);

    public bool IsNIPEventUnlockRequirementMet() => ltEvent is null || ltEvent.IsUnlocked();

    /// <summary>Does not search subcategories.</summary>
    public bool ContainsMapItemWithId(int mapItemId) => mapItems.Exists(item => item.id == mapItemId);

    /// <summary>Includes subcategories.</summary>
    public bool AreAnyMapItemsOwned() =>
        mapItems.Exists(item => item.IsOwned(true)) || childCategories.Exists(child => child.AreAnyMapItemsOwned());

    /// <summary>Returns whether the player owns something in it or can buy it. Includes subcategories.</summary>
    public bool IsAnyMapItemOpen() =>
        mapItems.Exists(static item =>
            item.IsOwned(true) || item.IsUnlocked() && item.mapItemGroup?.CanSelectionBePlayerTriggered() == true)
        || childCategories.Exists(static child => child.IsAnyMapItemOpen());

    /// <summary>Returns whether the player can buy or choose something else now. Includes subcategories.</summary>
    public bool IsAnyMapItemAffordable() =>
        mapItems.Exists(static item =>
            item.name != MapItem.DefaultName
            && item.mapItemGroup is { } group && group.CanSelectionBePlayerTriggered() && item.IsUnlocked()
            && PlayerDataUtils.CanAffordCost(MapManager.GetCurrentCostOfMapItem(group.id, item.id)))
        || childCategories.Exists(static child => child.IsAnyMapItemAffordable());

    /// <summary>Returns whether the player can buy something new now. Does not search subcategories.</summary>
    /// <param name="currency">Only counts what costs some of it.</param>
    public bool IsAnyMapItemForSale(StaticConfig.CurrencyType? currency = null) =>
        mapItems.Exists(item =>
            item.mapItemGroup is { } group && group.CanSelectionBePlayerTriggered() && item.IsUnlocked() && !item.IsOwned(true)
            && MapManager.GetCurrentCostOfMapItem(group.id, item.id) is { Count: > 0 } cost
            && (currency is null || cost.Any(line => line.GetCurrency()?.id == (int)currency))
            && PlayerDataUtils.CanAffordCost(cost));

    public void AddReferenceToChildCategory(MapCategory category) => childCategories.Add(category);

    public void AddReferenceToContainedMapItem(MapItem mapItem) => mapItems.Add(mapItem);

    /// <summary>Called before records are linked again, when items add themselves to their category.</summary>
    public void ClearReferences()
    {
        childCategories.Clear();
        mapItems.Clear();
    }

    public void DoPostProcessing(StaticConfig staticConfig)
    {
        parentCategory = IsRootCategory() ? null : staticConfig.mapCategories.GetValueOrDefault(parentCategoryId);
        parentCategory?.AddReferenceToChildCategory(this);
        if (IsSubCategory() && parentCategory is null)
        {
            DebugUtils.LogError(
                $"Map category with id '{id}' references an invalid parent category id '{parentCategoryId}'!");
        }
        ltEvent = staticConfig.ltEvents.GetValueOrDefault(eventId);
        tags = staticConfig.GetTags(tagIds);
    }
}
