/*
 * Store slot that shows a package either as one picture of its contents or as item displays in a
 * layout chosen by their number. Created records the layouts and their resting positions, which
 * Populate relies on. Populate chooses the presentation, lets the base class fill the rest and
 * then sets the sale labels. A purchase or an expired timer acts on the GlobalStoreSlot above,
 * which removes or replaces the offer.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hamper. Its items move closer together the more there are.</summary>
public sealed class BundleOffer : StoreOfferSlot
{
    private const string CustomContents = "custom_contents";

    /// <summary>One layout per number of items.</summary>
    [Authored] internal SceneObject m_1Count_ItemNode;
    [Authored] internal SceneObject m_2Count_ItemNode;
    [Authored] internal SceneObject m_3Count_ItemNode;
    [Authored] internal SceneObject m_4Count_ItemNode;
    [Authored] internal SceneObject m_5Count_ItemNode;
    [Authored] internal SceneObject m_6Count_ItemNode;
    [Authored] internal SceneObject m_7Count_ItemNode;
    [Authored] internal SceneObject m_8Count_ItemNode;
    [Authored] internal SceneObject m_9Count_ItemNode;

    /// <summary>Replaces the items for a package with a picture of its whole contents.</summary>
    [Authored] internal Image? m_CustomContentsImage;

    [Authored] internal Image? m_ContentBackgroundImage;
    [Authored] internal SceneObject m_SaleBadge;
    [Authored] internal Label m_SaleBannerText;
    [Authored] internal Label m_originalPriceText;
    [Authored] internal Button? m_CloseButton;
    [Authored] internal SceneObject? m_DEBUGSingleUseContainer;

    /// <summary>
    /// Authored positions of the layouts. Offsets are added to these and not to the current
    /// position, so that populating again does not move a layout further each time.
    /// </summary>
    private readonly Dictionary<SceneObject, Vector3> m_ItemNodePlaces = [];
    /// <summary>
    /// The index is the number of items minus one. Empty until Created has run.
    /// </summary>
    private SceneObject?[] m_ItemNodes = [];

    public override void Populate(
        StorePackage? package, string tileName, int venueId, string iconTag, Action<bool>? onComplete)
    {
        // The base class alone handles a missing package; layouts, picture and sale labels keep
        // their state.
        if (package is null)
        {
            base.Populate(package, tileName, venueId, iconTag, onComplete);
            return;
        }
        // Hidden first so that the picture of an earlier package does not show while the next one
        // loads, or when the next one has none.
        SceneNodeView.SetActive(m_CustomContentsImage, false);
        if (FindCustomContents(package) is { } picture && m_CustomContentsImage != null)
            ShowCustomContents(picture, m_CustomContentsImage);
        else
            ChooseLayout(package);
        SceneNodeView.SetActive(m_CloseButton, !StorePackageUtils.IsFreePackage(package));
        base.Populate(package, tileName, venueId, iconTag, onComplete);
        // Follows the base call so that its choice between the two name labels is the one that
        // stays.
        ShowSale(package);
        SceneNodeView.SetActive(m_DEBUGSingleUseContainer, false);
    }

    public override void OnInfoButtonPressed()
    {
        var store = GlobalStore;
        if (store == null || Package is not { } package)
            return;
        store.DisplayBundleInfoModal(package, TileName, 0, "default", PurchaseComplete);
        store.LogGlobalStoreItemEvent("STORE_VIEW", package, TileName);
    }

    public void OnCloseButtonPressed()
    {
        var (store, manager) = (GlobalStore, GlobalStoreManager.Instance);
        // Read once before the scene is popped, so that the start and the end of closing are
        // reported as a pair or not at all.
        var isPriority = store != null && store.IsPOStore();
        if (isPriority)
            manager.POStoreStartClosing();
        SceneManager.Instance.PopScene(SceneObject.Scene, onPopSceneSucceeded: _ =>
        {
            if (isPriority)
                manager.POStoreDoneClosing();
        });
    }

    public override void PurchaseComplete(IReadOnlyList<ItemQuantity> rewards)
    {
        base.PurchaseComplete(rewards);
        // Checked after the base call, in case this component no longer exists by then.
        if (this == null || Package is not { } package)
            return;
        var (store, slot) = (GlobalStore, SceneObject.FindAbove<GlobalStoreSlot>());
        // Removal is forced only for dynamic slots; for others, the store is left to decide by the
        // package.
        if (store != null && slot != null)
            store.RemoveSlotIfPackageNotInStore(slot, package, forceRemove: slot.m_IsDynamicSlot);
    }

    public override void OnTimerExpired()
    {
        base.OnTimerExpired();
        var slot = SceneObject.FindAbove<GlobalStoreSlot>();
        // Outside a GlobalStoreSlot there is nothing to slide out, and only the base handling
        // applies.
        if (slot != null)
            slot.SlideOutAndReplace();
    }

    protected override void Created()
    {
        m_ItemNodes =
        [
            m_1Count_ItemNode, m_2Count_ItemNode, m_3Count_ItemNode, m_4Count_ItemNode, m_5Count_ItemNode,
            m_6Count_ItemNode, m_7Count_ItemNode, m_8Count_ItemNode, m_9Count_ItemNode,
        ];
        // Skips nodes that are not assigned, since null cannot be a dictionary key.
        foreach (var node in m_ItemNodes.OfType<SceneObject>())
            m_ItemNodePlaces[node] = node.Transform.LocalPosition;
        SceneNodeView.SetActive(m_DEBUGSingleUseContainer, false);
    }

    /// <summary>Counts all random draws as one.</summary>
    internal static int CountItems(StorePackage package)
    {
        // Items that are no loot table and have a chance of at least 1 count singly; all others
        // together add one. Two certain items, a loot table and an item with chance 0.5 give 2 + 1
        // = 3. No reward gives 0.
        var contents = package.reward?.contents ?? [];
        var certain = contents.Count(static item =>
            item.type != AwardableItemType.LootTable && item.percentChance >= 1);
        return certain + (contents.Length > certain ? 1 : 0);
    }

    private AssetInfo? FindCustomContents(StorePackage package)
    {
        // A priority store looks for the picture among its own assets, other stores among the
        // icons. Null, also when there is no store, makes Populate fall back to a layout.
        var store = GlobalStore;
        return store == null ? null
            : store.IsPOStore() ? package.GetAsset("priority", CustomContents)
            : package.GetIcon(CustomContents);
    }

    private void ShowCustomContents(AssetInfo picture, Image image)
    {
        foreach (var node in m_ItemNodes)
            SceneNodeView.SetActive(node, false);
        IconUtils.LoadImageAsync(image, picture, static (loaded, isLoaded) =>
        {
            // The image stays inactive until its picture has loaded.
            SceneNodeView.SetActive(loaded, isLoaded);
            if (isLoaded && loaded.GetComponent<ImageNativeSize>() != null)
                loaded.TakeNativeSize();
        });
    }

    private void ChooseLayout(StorePackage package)
    {
        // Three items take index 2. Counts of 0 or above 9 fall outside the array and give null,
        // so no layout is shown.
        var layout = m_ItemNodes.ElementAtOrDefault(CountItems(package) - 1);
        foreach (var node in m_ItemNodes)
            SceneNodeView.SetActive(node, node == layout);
        if (m_ContentBackgroundImage != null && package.GetAsset("contentBG") is { } background)
            IconUtils.LoadImageAsync(m_ContentBackgroundImage, background, null);
        if (layout == null)
        {
            // Clears the items of an earlier package, whose layout has just been hidden.
            Items = [];
            return;
        }
        // The last tag that parses as a whole number wins: "a", "12", "-30" gives -30. No asset or
        // no number gives 0.
        var offset = package.GetAsset("items_offset")?.assetTypeTagsList
            .Select(static tag => int.TryParse(tag, out var number) ? number : (int?)null)
            .LastOrDefault(static number => number is not null) ?? 0;
        layout.Transform.LocalPosition = m_ItemNodePlaces[layout] + new Vector3(0, offset, 0);
        // Displays that are still inactive count too, so they can be filled later.
        Items = [.. layout.FindAllBelow<ItemDisplay>(withInactive: true).Select(static display => display.SceneObject)];
    }

    private void ShowSale(StorePackage package)
    {
        var texts = StringManager.Instance;
        var isSale = package.locIdDiscount.Length > 0;
        SceneNodeView.SetActive(m_SaleBadge, isSale);
        if (isSale)
            m_SaleBannerText.Text = texts.GetString(package.locIdDiscount);
        // Without a separate sale label, the usual name label stays visible during a sale as well.
        SceneNodeView.SetActive(m_NameLabel, !isSale || m_NameLabelSale == null);
        SceneNodeView.SetActive(m_NameLabelSale, isSale);
        SceneNodeView.SetActive(m_originalPriceText, package.locIdOriginalPrice.Length > 0);
        m_originalPriceText.Text = texts.GetStringOrEmpty(package.locIdOriginalPrice);
    }
}
