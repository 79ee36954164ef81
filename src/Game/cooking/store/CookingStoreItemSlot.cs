/*
 * Fills a store card from a CookingStoreItem. PopulateForItem takes title, name and icon from
 * Describe, lets ShowMachines add the machines that a recipe brings, and then switches the state
 * objects by price and ownership. ShowMachines has to come after the name is written, because it
 * extends the text it finds in the label. For the two random upgrades, FindIconBundle picks the
 * bundle of the icon from the configuration of the venue and chapter.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays an item of the cooking store.</summary>
public class CookingStoreItemSlot : Component
{
    /// <summary>
    /// Last resort of FindIconBundle when the configuration has no value.
    /// </summary>
    public const string Bundle = "bundle_cooking";

    /// <summary>
    /// Takes the venue id and the chapter id, so venue 2 and chapter 3 give
    /// Cooking:Store:IconPath:V2:C3.
    /// </summary>
    private const string IconBundleKey = "Cooking:Store:IconPath:V{0}:C{1}";

    /// <summary>Scale of the picture beside machines, and its way to the left as a share of its width.</summary>
    private const float ScaleBesideMachines = 0.76f, WayBesideMachines = 0.27f;

    [Authored] internal Label? m_SlotTitle;
    [Authored] internal AsyncImageLAF? m_ItemImage;
    [Authored] internal Label? m_ItemName;
    [Authored] internal Label? m_ItemDesc;

    /// <summary>Places for the machines that come with a recipe.</summary>
    [Authored] internal AsyncImageLAF[] m_Machines = [];

    [Authored] internal SceneObject? m_UpgradesAvailableRoot;
    [Authored] internal SceneObject? m_NoUpgradesAvailableRoot;
    [Authored] internal SceneObject? m_UpgradePurchasableRoot;
    [Authored] internal SceneObject? m_UpgradeNotPurchasableRoot;
    [Authored] internal CookingStoreCostDisplay? m_CostDisplay;

    /// <summary>Place of the picture without machines.</summary>
    private Vector2? m_ImagePlace;

    public Label? SlotTitle => m_SlotTitle;

    public AsyncImageLAF? ItemImage => m_ItemImage;

    public Label? ItemName => m_ItemName;

    public Label? ItemDesc => m_ItemDesc;

    public CookingStoreItem Item { get; private set; }

    public virtual void PopulateForItem(CookingStoreItem item)
    {
        // Stored first, as the subclass decides from it what a tap may do.
        Item = item;
        var (title, name, icon) = Describe(item);
        m_SlotTitle.Write(title);
        m_ItemName.Write(name);
        m_ItemDesc.Write(item.description ?? "");
        // Without a price there is nothing left to buy.
        if (m_ItemDesc != null)
            m_ItemDesc.SceneObject.IsActive = item.HasPrice && !string.IsNullOrEmpty(item.description);
        if (m_ItemImage != null)
            m_ItemImage.SetSpriteAsync(item.itemIconOverride ?? icon);
        ShowMachines(item);
        if (m_CostDisplay != null)
            m_CostDisplay.Populate(item.cost);
        // Ownership and price are separate: an owned item that still has a price turns on the
        // "available" and the "not purchasable" objects together. The player's balance plays no
        // part here.
        var isPurchasable = item.HasPrice && !item.isAlreadyOwned;
        GameObjectUtils.LazySetActive(m_UpgradesAvailableRoot, item.HasPrice);
        GameObjectUtils.LazySetActive(m_NoUpgradesAvailableRoot, !item.HasPrice);
        GameObjectUtils.LazySetActive(m_UpgradePurchasableRoot, isPurchasable);
        GameObjectUtils.LazySetActive(m_UpgradeNotPurchasableRoot, !isPurchasable);
    }

    /// <summary>Picture of a dish with a thin contour, for windows that show it large.</summary>
    internal static AssetInfo? CloseUpOf(AssetInfo? icon) =>
        icon is null ? null : new AssetInfo(icon.bundle, icon.name + "-large");

    private void ShowMachines(CookingStoreItem item)
    {
        var chapter = LevelSelectionController.Instance.GetLevelSelection().path.chapterPath;
        // Only a recipe not yet owned lists machines. The empty array for all else still has work
        // to do below: it hides the machine places and puts the picture back.
        var machines = item is { type: CookingStoreItem.Type.SupplyUnlock, isAlreadyOwned: false }
            ? CookingStoreUtils.GetMachinesOf(item.refId, chapter).ToArray()
            : [];
        // Builds on the label's current text: "Rice" with one machine named "Steamer" becomes
        // "Rice + Steamer". A second run without rewriting the name would add the machines again.
        if (machines.Length > 0 && m_ItemName != null)
            m_ItemName.Text = string.Join(
                " + ", machines.Select(static machine => StringManager.Instance.GetString(machine.locIdName)).Prepend(m_ItemName.Text));
        if (m_ItemImage != null)
            MakeRoom((CanvasTransform)m_ItemImage.Transform, machines.Length > 0);
        // Goes through the places, not the machines, so unused places are hidden and machines
        // beyond the last place appear only in the name.
        foreach (var (i, picture) in m_Machines.Index())
        {
            // The parent is switched so that whatever surrounds the picture goes with it.
            picture.SceneObject.Parent!.IsActive = i < machines.Length;
            if (i < machines.Length)
                picture.SetSpriteAsync(machines[i].GetFirstLevel()?.storeIcon);
        }
    }

    private void MakeRoom(CanvasTransform image, bool hasMachines)
    {
        // Remembered once, before the first shift. Reading it anew each time would push the
        // picture further left with each recipe.
        var usual = m_ImagePlace ??= image.AnchoredPosition;
        // A picture 100 units wide moves 27 to the left and is scaled to 0.76.
        image.AnchoredPosition = hasMachines ? usual - new Vector2(image.Rect.Width * WayBesideMachines, 0) : usual;
        image.LocalScale = new Vector3(hasMachines ? ScaleBesideMachines : 1);
    }

    private static (string Title, string Name, AssetInfo? Icon) Describe(CookingStoreItem item)
    {
        var texts = StringManager.Instance;
        switch (item.type)
        {
            case CookingStoreItem.Type.SupplyUnlock:
                // An id of zero or less skips the lookup. Without a supply or a first level the
                // name is empty and the icon null, but the title stays. A level implies a supply,
                // which is what supply! relies on.
                var supply = item.refId > 0 ? StaticConfigController.Instance.GetSupplyById(item.refId) : null;
                var level = supply?.GetFirstLevel();
                return (
                    texts.GetString("cooking-store:new-recipe-slot"),
                    level is null ? "" : texts.GetString(supply!.locIdName),
                    CloseUpOf(level?.storeIcon));
            case CookingStoreItem.Type.RandomSupplyUpgrade:
                return (texts.GetString("cooking-store:food-upgrade-slot"), "", new AssetInfo(FindIconBundle(), "image_food"));
            case CookingStoreItem.Type.RandomStationUpgrade:
                return (
                    texts.GetString("cooking-store:station-upgrade-slot"), "",
                    new AssetInfo(FindIconBundle(), "image_stations"));
            case CookingStoreItem.Type.None:
                return ("", "", null);
            default:
                // An unknown type is logged and leaves the card's texts blank instead of throwing.
                DebugUtils.LogError($"Unknown item type: {item.type}", maxRepetitions: 1);
                return ("", "", null);
        }
    }

    private static string FindIconBundle()
    {
        var selection = LevelSelectionController.Instance;
        var path = selection.GetLevelSelection().path;
        var key = string.Format(null, IconBundleKey, path.venueId, path.chapterId);
        var settings = GenericKeyValueConfigManager.Instance;
        // Without a selected chapter there is no tag, and the lookup starts at the plain key.
        var tag = selection.SelectedChapter is { } chapter ? LimitedTimeIdSwapUtils.GetActiveSwapTagForChapter(chapter) : null;
        // The most specific value wins: the key with the id of the active swap tag, then the plain
        // key, then Bundle.
        return (tag is null ? null : settings.GetValue($"{key}:{tag.id}")) ?? settings.GetValue(key) ?? Bundle;
    }
}
