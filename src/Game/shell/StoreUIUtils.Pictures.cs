/*
 * Finds pictures for store items and packages. Supply and station icons pass through
 * LoadStoreIcon, which tries the sprite atlas for the icon's bundle and falls back to the bundle
 * itself. A bundle that is not open is queued, so that picture may appear after the call has
 * returned. Package icons are returned as sprites instead, taken from the package's assets, its
 * reward or a general sale icon.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class StoreUIUtils
{
    public static void PopulateSupplyItem(SupplyLevel? supplyLevel, float iconScale, Image imageItem)
    {
        // The scale is set even without an icon, whereas PopulateStationItem then leaves the image
        // untouched.
        imageItem.Transform.LocalScale = new Vector3(iconScale);
        LoadStoreIcon(supplyLevel?.storeIcon, imageItem);
    }

    public static void PopulateStationItem(StationLevel? stationLevel, float iconScale, Image imageItem)
    {
        if (stationLevel?.storeIcon is not { } icon)
            return;
        imageItem.Transform.LocalScale = new Vector3(iconScale);
        LoadStoreIcon(icon, imageItem);
    }

    public static bool LoadImageFromAtlas(Image image, string bundleName, string atlasName, string assetName)
    {
        var sprite = LoadSpriteFromAtlas(bundleName, atlasName, assetName);
        if (sprite == null)
            return false;
        image.Sprite = sprite;
        return true;
    }

    public static Sprite? LoadSpriteFromAtlas(string bundleName, string atlasName, string assetName)
    {
        var atlas = DLCController.Instance.AssetLoader.LoadImmediately<SpriteAtlas>(
            new AssetPath(bundleName, atlasName), instantiateIfPrefab: false, failSilently: false);
        return atlas == null ? null : atlas.Find(assetName);
    }

    /// <summary>Loads the image at once when the bundle is open, and otherwise once it has opened.</summary>
    public static void LoadImageFromBundle(Image image, string bundle, string assetName)
    {
        var queue = DLCController.Instance.BundleQueue;
        if (queue.IsOpened(bundle))
            LoadTexture(image, new AssetPath(bundle, assetName));
        else
            queue.QueueForOpen(bundle, 0, (_, _, _) => LoadTexture(image, new AssetPath(bundle, assetName)));
    }

    public static Sprite? CreateIconFromAssetInfo(AssetInfo? infoBundle) =>
        infoBundle is null ? null : IconUtils.LoadSprite(infoBundle);

    /// <summary>Icon of a package in the store for missing currency.</summary>
    public static Sprite? GetPackageICIcon(StorePackage package)
    {
        const string chest = "GachaChest";
        // An asset tagged as a chest wins over the package's ordinary icon.
        var asset = Array.Find(package.assets, static info => info.assetTypeTagsList.Contains(chest))
            ?? package.GetAsset("icon", "custom_contents");
        var icon = CreateIconFromAssetInfo(asset);
        if (icon != null)
            return icon;
        var items = (package.reward?.contents ?? []).Select(static item => item.GetItemQuantity())
            .Order(RewardComparer.Instance)
            .ToArray();
        // The loop does not stop at a hit, so the last item whose icon loads wins. A failed load
        // keeps the icon found before it.
        foreach (var item in items.Where(static item => item.type != AwardableItemType.LootTable))
            icon = CreateIconFromAssetInfo(item.GetAssetInfo("large")) is var found && found != null ? found : icon;
        // One item's icon would misrepresent a mixed package, so two or more items give the sale
        // icon. Loot tables count here although they were skipped above.
        return icon != null && items.Length <= 1
            ? icon
            : IconUtils.LoadSprite(new AssetPath("bundle_icons", "IC_icon_sale"));
    }

    private static void LoadStoreIcon(AssetInfo? icon, Image image)
    {
        if (icon is null)
            return;
        // An empty atlas name goes straight to the bundle. For the atlas only the part after the
        // last colon is used: "food:cup" looks up "cup", and a name without a colon is used whole.
        var atlas = VenueStoreUtils.GetStoreItemsAtlasName(icon.bundle);
        // The name of a sprite asset in a bundle is "atlas:sprite".
        if (atlas.Length == 0 || !LoadImageFromAtlas(image, icon.bundle, atlas, icon.name.Split(':')[^1]))
            LoadImageFromBundle(image, icon.bundle, icon.name);
    }

    private static void LoadTexture(Image image, AssetPath path)
    {
        // When the bundle had to be opened first, the image may be gone by now.
        if (image == null)
            return;
        var sprite = IconUtils.LoadSprite(path);
        if (sprite != null)
            image.Sprite = sprite;
        else
            DebugUtils.LogError($"Failed to load texture for asset name '{path.name}' in bundle '{path.bundle}'");
    }

    /// <summary>Sorts currencies first, then by descending id.</summary>
    public sealed class RewardComparer : IComparer<ItemQuantity>
    {
        public static readonly RewardComparer Instance = new();

        /// <summary>
        /// A currency with id 5 against an item with id 200 gives 200 − 5 − 99999 = −99804, so the
        /// currency comes first. This holds while ids differ by less than 99999. Neither argument
        /// may be null.
        /// </summary>
        public int Compare(ItemQuantity? lhs, ItemQuantity? rhs) =>
            rhs!.refId - lhs!.refId + (IsCurrency(rhs) ? 99999 : 0) - (IsCurrency(lhs) ? 99999 : 0);

        private static bool IsCurrency(ItemQuantity item) => item.type == AwardableItemType.Currency;
    }
}
