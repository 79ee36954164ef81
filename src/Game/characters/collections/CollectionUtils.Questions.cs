namespace Marrowick.Game;

/// <remarks>Queries about one collection.</remarks>
public static partial class CollectionUtils
{
    /// <summary>Returns true for a collection with clothes for Nell.</summary>
    public static bool IsAvatarCollection(Collection collection) => Has(collection, AwardableItemType.AvatarItem);

    /// <summary>Returns true for a collection with skins for guests.</summary>
    public static bool IsCharacterCollection(Collection collection) => Has(collection, AwardableItemType.CharacterSkin);

    /// <summary>Returns true when the player owns all clothes and skins. Other items are only fillers.</summary>
    public static bool AreAllSpecialItemsOwned(Collection collection) => collection.items
        .Where(static entry => entry.item?.type is AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem)
        .All(entry => collection.ownedItemIds.Contains(entry.id));

    /// <summary>Returns the text of the button that leads to the collection, with the price of the next try.</summary>
    public static string DescribePlay(Collection collection)
    {
        var play = StringManager.Instance.GetString("Collections:Play");
        return GetCollectionById(collection.id).nextRollCost is [var price, ..]
            ? $"{play} {IconUtils.FormatItemQuantityWithInlineIconTag(price)}"
            : play;
    }

    public static int GetTotalWeightOfUnownedItems(Collection collection) =>
        collection.items.Where(entry => !collection.ownedItemIds.Contains(entry.id)).Sum(static entry => entry.weight);

    public static List<AvatarItem> GetAvatarItemsFromCollection(Collection collection) =>
        GetAvatarItemsFromAvatarCollection(collection.config);

    public static List<AvatarItem> GetAvatarItemsFromAvatarCollection(CollectionConfig? config) =>
    [
        .. (config?.items ?? [])
            .Where(static entry => entry.item?.type == AwardableItemType.AvatarItem)
            .Select(static entry => StaticConfigController.Instance.GetAvatarItemById(entry.item!.refId))
            .OfType<AvatarItem>(),
    ];

    public static AvatarItem? GetFirstAvatarItemForCollection(CollectionConfig? config) =>
        GetAvatarItemsFromAvatarCollection(config).FirstOrDefault();

    public static bool HasActiveTimeLimitedTag(Collection collection) =>
        FindTag(collection) is { } tag && TagUtils.HasActiveTimeLimitedTag([tag], Now);

    /// <summary>In seconds; 0 outside its period, and <see cref="long.MinValue"/> when it has no end.</summary>
    public static long GetTimeLeftForCollectionTag(Collection collection)
    {
        if (FindTag(collection) is not { } tag || TagUtils.DetermineTimeTenseForTags([tag], Now) != TimeTense.Present)
            return 0;
        return TagUtils.DetermineNextEndDateForTags([tag], Now, out var end)
            ? (long)(end - Now).TotalSeconds
            : long.MinValue;
    }

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private static bool Has(Collection collection, AwardableItemType type) =>
        Array.Exists(collection.items, entry => entry.item?.type == type);

    private static Tag? FindTag(Collection collection) =>
        collection.HasActiveTag() && StaticConfigController.Instance.Config is { } config
            ? config.GetTag(collection.activeTag)
            : null;
}
