namespace Marrowick.Game;

/// <summary>Queries about Nell's clothes.</summary>
public static class AvatarDataUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    public static List<AvatarItem> GetTorsoItems() =>
        Config.GetAllAvatarItems().FindAll(static item => item.categoryType == AvatarItem.CategoryType.Torso);

    public static List<AvatarItem> GetAccessoryItems() =>
        Config.GetAllAvatarItems().FindAll(static item => item.categoryType == AvatarItem.CategoryType.Accessory);

    /// <summary>Returns null while the bundle is not open.</summary>
    public static AvatarItemAsset? GetAvatarItemAsset(AvatarItem item) =>
        item.GetPrefab() is { } asset && DLCController.Instance.BundleQueue.IsOpened(asset.bundle)
            ? DLCController.Instance.AssetLoader.LoadImmediately<AvatarItemAsset>(
                asset.Path, false, failSilently: false)
            : null;

    public static bool IsAvatarItemOwned(int itemId) =>
        PlayerDataController.Instance.Player?.ClosetState?.itemIds.Contains(itemId) ?? false;

    /// <summary>Returns the outfit that every player has from the beginning. It is the first one in the closet.</summary>
    public static AvatarItem? GetFirstOutfit() => PlayerDataController.Instance.Player?.ClosetState?.itemIds
        .Select(Config.GetAvatarItemById)
        .FirstOrDefault(static item => item?.categoryType == AvatarItem.CategoryType.Torso);

    public static bool IsAvatarItemAvailable(AvatarItem item) => item.locIdDescription != "avatar_item:not_available";

    public static bool IsAvatarItemEarnedStoreBundle(AvatarItem item) =>
        item.locIdDescription == "avatar_item: earn_store_bundle";

    /// <summary>Returns true when the item is not available now. Players keep items that they own.</summary>
    public static bool IsAvatarItemExpired(AvatarItem? item, DateTime now) =>
        item is null
        || !IsAvatarItemOwned(item.id) && TagUtils.DetermineTimeTenseForTags(item.tags, now) != TimeTense.Present;

    public static int GetNumberOfItemsInAvatarSetOwned(AvatarSet set) =>
        set.avatarItems.Count(static item => IsAvatarItemOwned(item.id));

    /// <summary>Returns true when the player owns every item of the set.</summary>
    public static bool IsAvatarSetOwned(AvatarSet? set) =>
        set != null && GetNumberOfItemsInAvatarSetOwned(set) == set.avatarItems.Count;

    /// <summary>Returns true when Nell wears every item of the set.</summary>
    public static bool IsAvatarSetEquipped(AvatarSet set) =>
        set.avatarItems.TrueForAll(static item => AvatarEquipManager.Instance.IsAvatarItemEquipped(item.id));

    public static bool WasAvatarSetRewardCollected(AvatarSet set) =>
        PlayerDataController.Instance.Player?.ClosetState?.WasSetRewardCollected(set.id) ?? false;

    /// <summary>Returns true while the reward for a complete set waits in the closet.</summary>
    public static bool HasSetReward() => Array.Exists(
        Config.GetAllAvatarSets(), static set => IsAvatarSetOwned(set) && !WasAvatarSetRewardCollected(set));

    public static void AddOwnedAvatarItem(int itemId)
    {
        if (PlayerDataController.Instance.Player is not { ClosetState: { } closet } player
            || closet.ContainsItemId(itemId))
            return;
        player.ClosetState = new Closet(closet.id, [.. closet.itemIds, itemId], closet.itemSetRewardsCollected);
        PurchaseAvatarItemCompleteEvent.Post();
    }
}
