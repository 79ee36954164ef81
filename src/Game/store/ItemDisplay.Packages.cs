using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Selects an item from the contents of a package.</summary>
public partial class ItemDisplay
{
    private const string PackagePrefix = "x";

    /// <summary>Item type that this display takes before others choose.</summary>
    [Authored] internal AwardableItemType m_PreferredType;

    /// <summary>0 for any id.</summary>
    [Authored] internal int m_PreferredRefId;

    /// <param name="contents">Loses the selected item.</param>
    /// <param name="includedLootTable">
    /// Set when the item is drawn at random. The picture is that of its loot box then.
    /// </param>
    /// <returns>Whether the preferred item was found.</returns>
    public virtual bool AddPreferredContentIfPossible(
        StorePackage package, string iconTag, List<RewardItemForClient> contents, Action<Image?, bool>? onComplete,
        out bool includedLootTable)
    {
        includedLootTable = false;
        if (FindPreferred(contents) is not { } item
            || GetPackageIcon(package, iconTag, item, out includedLootTable) is not { } icon)
            return false;
        Show(item, icon, onComplete);
        contents.Remove(item);
        return true;
    }

    public bool AddContent(
        StorePackage package, string iconTag, RewardItemForClient content, Action<Image?, bool>? onComplete,
        out bool includedLootTable)
    {
        var icon = GetPackageIcon(package, iconTag, content, out includedLootTable)
            ?? content.GetItemQuantity().GetAssetInfo("nonstore");
        Show(content, icon, onComplete);
        return true;
    }

    private protected RewardItemForClient? FindPreferred(List<RewardItemForClient> contents) =>
        m_PreferredType == AwardableItemType.Nothing
            ? null
            : contents.Find(item =>
                item.type == m_PreferredType && (m_PreferredRefId == 0 || m_PreferredRefId == item.refId));

    private void Show(RewardItemForClient item, AssetInfo? icon, Action<Image?, bool>? onComplete)
    {
        SceneObject.IsActive = true;
        Populate(item.GetItemQuantity(), icon, item.quantity, "", onComplete, PackagePrefix);
    }

    private static AssetInfo? GetPackageIcon(
        StorePackage package, string iconTag, RewardItemForClient item, out bool isDrawn)
    {
        isDrawn = item.type == AwardableItemType.LootTable || item.percentChance < 1;
        var line = item.GetItemQuantity();
        return isDrawn
            ? AssetInfo.GetAssetInfoForLootTableInPackage(package)
            : line.GetAssetInfo(iconTag) ?? line.GetAssetInfo();
    }
}
