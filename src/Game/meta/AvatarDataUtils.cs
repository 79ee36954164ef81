namespace Marrowick.Game;

/// <summary>Questions about what the heroine can wear.</summary>
public static class AvatarDataUtils
{
    /// <summary>None while its bundle is not open.</summary>
    public static AvatarItemAsset? GetAvatarItemAsset(AvatarItem item) =>
        item.GetPrefab() is { } asset && DLCController.Instance.BundleQueue.IsOpened(asset.bundle)
            ? DLCController.Instance.AssetLoader.LoadImmediately<AvatarItemAsset>(
                asset.Path, false, failSilently: false)
            : null;

    public static bool IsAvatarItemOwned(int itemId) =>
        PlayerDataController.Instance.Player?.ClosetState?.itemIds.Contains(itemId) ?? false;

    /// <summary>The player has every item of the set.</summary>
    public static bool IsAvatarSetOwned(AvatarSet? set) =>
        set != null && set.avatarItems.All(item => IsAvatarItemOwned(item.id));

    public static void AddOwnedAvatarItem(int itemId)
    {
        if (PlayerDataController.Instance.Player is { ClosetState: { } closet } player
            && !closet.ContainsItemId(itemId))
            player.ClosetState = new Closet(closet.id, [.. closet.itemIds, itemId], closet.itemSetRewardsCollected);
    }
}
