using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows one line of a reward or an offer: its picture, how many, and its name.</summary>
public class ItemDisplay : Component
{
    [Authored] internal Image? m_ItemIcon;
    [Authored] internal Label? m_QuantityLabel;

    /// <summary>What the quantity is written on; there only together with it.</summary>
    [Authored] internal SceneObject? m_QuantityPlate;

    [Authored] internal Label? m_NameLabel;
    [Authored] internal Label? m_DescriptionLabel;

    /// <summary>Which of an item's pictures suits this place.</summary>
    [Authored] internal string m_AssetInfoTag = "";

    [Authored] internal bool m_AlwaysShowIcon;
    [Authored] internal bool m_AlwaysShowQuantity;

    private bool m_AlwaysDisplayQuantity = true;
    private string m_QuantityPrefix = "x";

    public Image? ItemIcon => m_ItemIcon;

    public Label? QuantityLabel => m_QuantityLabel;

    public ItemQuantity? Item { get; private set; }

    public void Populate(
        ItemQuantity itemQuantity, Action<Image?, bool>? onComplete = null, string backupTag = "",
        bool tryLargeIcon = false) =>
        Populate(
            itemQuantity, GetAssetInfo(itemQuantity, backupTag, tryLargeIcon), itemQuantity.quantity, "", onComplete);

    /// <param name="itemName">Empty for the item's own.</param>
    /// <param name="onComplete">Once, when the picture is there or cannot be had.</param>
    /// <param name="alwaysDisplayQuantity">Also when it is one.</param>
    public virtual void Populate(
        ItemQuantity? itemQuantity, AssetInfo? assetInfo, int quantity, string itemName,
        Action<Image?, bool>? onComplete, string quantityPrefix = "", bool alwaysDisplayQuantity = true)
    {
        (Item, m_QuantityPrefix, m_AlwaysDisplayQuantity) = (itemQuantity, quantityPrefix, alwaysDisplayQuantity);
        UpdateQuantity(quantity);
        if (m_NameLabel != null)
            Write(m_NameLabel, itemName.Length > 0 ? itemName : Item?.GetName(displayQuantity: false));
        if (m_DescriptionLabel != null)
            Write(m_DescriptionLabel, Item?.GetDescription());
        if (assetInfo is null || m_ItemIcon == null)
        {
            InvokeUtils.ProtectedInvoke(onComplete, m_ItemIcon, true);
            return;
        }
        m_ItemIcon.Colour = Colour.White;
        IconUtils.LoadImageAsync(m_ItemIcon, assetInfo, (icon, isLoaded) =>
        {
            SceneNodeView.SetActive(icon, isLoaded);
            onComplete?.Invoke(icon, isLoaded);
        });
    }

    public AssetInfo? GetAssetInfo(ItemQuantity itemQuantity, string backupTag, bool tryLargeIcon)
    {
        var asset = tryLargeIcon ? itemQuantity.GetLargeIcon() : itemQuantity.GetAssetInfo(m_AssetInfoTag);
        return asset is not null || m_AssetInfoTag.Length == 0
            ? asset
            : (backupTag.Length > 0 ? itemQuantity.GetAssetInfo(backupTag) : null) ?? itemQuantity.GetAssetInfo();
    }

    public void UpdateQuantity(int quantity)
    {
        var text = GetQuantityText(quantity);
        if (m_QuantityLabel != null)
            Write(m_QuantityLabel, text);
        SceneNodeView.SetActive(m_QuantityPlate, text is not null);
    }

    /// <summary>Adds more of the same; anything else is ignored.</summary>
    public void Combine(ItemQuantity itemQuantity)
    {
        if (Item is not { upgradeItem: null } || itemQuantity.upgradeItem is not null
            || (Item.type, Item.refId) != (itemQuantity.type, itemQuantity.refId))
            return;
        Item = ItemQuantity.Add(Item, itemQuantity.quantity);
        UpdateQuantity(Item.quantity);
    }

    protected override void Created()
    {
        if (Item is not null)
            return;
        SceneNodeView.SetActive(m_ItemIcon, m_AlwaysShowIcon);
        SceneNodeView.SetActive(m_QuantityLabel, m_AlwaysShowQuantity);
        SceneNodeView.SetActive(m_QuantityPlate, m_AlwaysShowQuantity);
    }

    private static void Write(Label label, string? text)
    {
        label.Text = text ?? "";
        SceneNodeView.SetActive(label, text is not null);
    }

    private string? GetQuantityText(int quantity) => Item switch
    {
        null or { type: AwardableItemType.AvatarItem or AwardableItemType.Totem } => null,
        { type: AwardableItemType.Upgrade, upgradeItem: null } => null,
        { type: AwardableItemType.Upgrade, refId: not 0, upgradeItem.level: var level } =>
            StringManager.Instance.GetString("ItemUpgradeLevelAbbrev").Replace("${LEVEL}", level.ToString()),
        _ => quantity > 1 || m_AlwaysDisplayQuantity ? m_QuantityPrefix + quantity : null,
    };
}
