/*
 * Opens the global store when a cost cannot be paid, and supplies a package's icon from the
 * package's own data.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class StoreUIUtils
{
    public enum OpenICFlowResult
    {
        None = 0,
        OpenedGlobalStore = 1,
    }

    public static OpenICFlowResult OpenInsufficientCurrencyIfNeeded(
        ItemQuantity[]? costComponents, string itemBeingPurchased, Sprite? itemIcon,
        Action<bool, ItemQuantity[]?>? purchaseSuccess, Sprite? miniIcon = null, int itemQuantity = 1)
    {
        // For an affordable cost purchaseSuccess is not called; the caller learns it from None
        // alone.
        if (PlayerDataUtils.CanAffordCost(costComponents))
            return OpenICFlowResult.None;
        GlobalStoreManager.Instance.OpenInsufficientCurrency(
            costComponents!, itemBeingPurchased, itemIcon, purchaseSuccess, miniIcon, itemQuantity);
        return OpenICFlowResult.OpenedGlobalStore;
    }

    public static Sprite? GetPackageICIcon(StorePackage package) =>
        package.GetIcon() is { } icon ? IconUtils.LoadSprite(icon) : null;

    /// <summary>
    /// The image is left as it is, and false tells the caller to try another source.
    /// </summary>
    public static bool LoadImageFromAtlas(Image image, string bundleName, string atlasName, string assetName) => false;
}
