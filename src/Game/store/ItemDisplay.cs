/*
 * Fills the labels, plates and icon of a layout for one item. The short Populate overloads look up
 * the picture and end in the virtual one, which writes the texts at once and then loads the
 * picture asynchronously. ShowTexts keeps the item, prefix and display rule, from which
 * UpdateQuantity and Combine later rebuild the quantity. The duration of a boost is written last,
 * because it may take over the quantity's label.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows an item of a reward or offer: picture, quantity and name.</summary>
public partial class ItemDisplay : Component
{
    private static readonly Colour s_Dimmed = Colour.White.WithAlpha(0.5f);

    [Authored] internal Image? m_ItemIcon;
    [Authored] internal Label? m_QuantityLabel;

    /// <summary>Background of the quantity, hidden together with it.</summary>
    [Authored] internal SceneObject? m_QuantityPlate;

    [Authored] internal Label? m_NameLabel;
    [Authored] internal Label? m_DescriptionLabel;

    /// <summary>Says what a boost does; empty for other items.</summary>
    [Authored] internal Label? m_EffectLabel;

    /// <summary>Says how many of a boost the player already has; hidden for other items.</summary>
    [Authored] internal OwnedBoosts? m_OwnedBoosts;

    [Authored] internal ItemInfoButton? m_InfoButton;
    [Authored] internal Image? m_BoostBG;
    [Authored] internal Image? m_CharacterHeart;

    /// <summary>Replaces the level label at the maximum level.</summary>
    [Authored] internal SceneObject? m_MaxUpgradeBanner;

    /// <summary>Rotating, pulsing light behind the icon.</summary>
    [Authored] internal Image? m_Burst;

    /// <summary>Parent of the label with the duration of a boost.</summary>
    [Authored] internal SceneObject? m_TotemDurationContainer;

    /// <summary>Selects the variant of the item icon.</summary>
    [Authored] internal string m_AssetInfoTag = "";

    /// <summary>
    /// Decides in Created whether the icon is visible before anything is populated; afterwards that
    /// depends on whether a picture was loaded.
    /// </summary>
    [Authored] internal bool m_AlwaysShowIcon;
    [Authored] internal bool m_AlwaysShowQuantity;

    /// <summary>
    /// Set by ShowTexts, so that Created does not hide what was filled in if it runs after
    /// Populate.
    /// </summary>
    private bool m_IsPopulated;
    /// <summary>
    /// Kept with the prefix from the last ShowTexts, so that UpdateQuantity needs only the new
    /// number.
    /// </summary>
    private bool m_AlwaysDisplayQuantity = true;
    private string m_QuantityPrefix = "x";

    public Image? ItemIcon => m_ItemIcon;

    public Label? QuantityLabel => m_QuantityLabel;

    /// <summary>
    /// Null before the first Populate and when that was given no item. Combine replaces it with the
    /// sum.
    /// </summary>
    public ItemQuantity? Item { get; private set; }

    /// <summary>
    /// Passes no prefix, so a quantity of 5 appears as 5 and not as x5.
    /// </summary>
    public void Populate(
        ItemQuantity itemQuantity, Action<Image?, bool>? onComplete = null, string backupTag = "",
        bool tryLargeIcon = false) =>
        Populate(
            itemQuantity, GetAssetInfo(itemQuantity, backupTag, tryLargeIcon), itemQuantity.quantity, "", onComplete);

    /// <summary>Shows an item without the duration of a boost.</summary>
    public void Populate(ItemQuantity itemQuantity, string itemQuantityPrefix, Action<Image?, bool>? onComplete) =>
        Populate(
            itemQuantity, GetAssetInfo(itemQuantity, "", tryLargeIcon: false), itemQuantity.quantity, "", onComplete,
            itemQuantityPrefix, hideTotemQuantity: true);

    /// <param name="itemName">Empty for the item's own name.</param>
    /// <param name="onComplete">Called once, when the picture has loaded or failed to load.</param>
    /// <param name="alwaysDisplayQuantity">Shows the quantity even when it is 1.</param>
    public virtual void Populate(
        ItemQuantity? itemQuantity, AssetInfo? assetInfo, int quantity, string itemName,
        Action<Image?, bool>? onComplete, string quantityPrefix = "", bool alwaysDisplayQuantity = true,
        bool hideTotemQuantity = false)
    {
        ShowTexts(itemQuantity, quantity, itemName, quantityPrefix, alwaysDisplayQuantity, hideTotemQuantity);
        if (assetInfo is null || m_ItemIcon == null)
        {
            // An image without a sprite would be a white box.
            SceneNodeView.SetActive(m_ItemIcon, false);
            // Reports true although there is no picture, as there is no load to wait for or to
            // fail. The image can be null here, so callbacks must accept that.
            InvokeUtils.ProtectedInvoke(onComplete, m_ItemIcon, true);
            return;
        }
        // Undoes DimIcon when the display is used again.
        m_ItemIcon.Colour = Colour.White;
        IconUtils.LoadImageAsync(m_ItemIcon, assetInfo, (icon, isLoaded) =>
        {
            // Must wait for the load, because Apply compares the size of the new sprite with that
            // of the image.
            if (isLoaded && icon != null && icon.GetComponent<ImageDontMagnify>() != null)
                ImageDontMagnify.Apply(icon);
            SceneNodeView.SetActive(icon, isLoaded);
            onComplete?.Invoke(icon, isLoaded);
        });
    }

    /// <summary>
    /// Tries the large icon or the display's own tag, then backupTag, then no tag, and returns the
    /// first asset found. With an empty m_AssetInfoTag the first lookup is final, even if it finds
    /// nothing.
    /// </summary>
    public AssetInfo? GetAssetInfo(ItemQuantity itemQuantity, string backupTag, bool tryLargeIcon)
    {
        if (itemQuantity.type == AwardableItemType.SecretMenu)
            return new AssetInfo("bundle_secret_menu_ui", "secert_menu_icon");
        var asset = tryLargeIcon ? itemQuantity.GetLargeIcon() : itemQuantity.GetAssetInfo(m_AssetInfoTag);
        return asset is not null || m_AssetInfoTag.Length == 0
            ? asset
            : (backupTag.Length > 0 ? itemQuantity.GetAssetInfo(backupTag) : null) ?? itemQuantity.GetAssetInfo();
    }

    /// <summary>
    /// Changes the text but not Item, so the text of an upgrade still comes from the item's level
    /// and not from the number passed. The last level hides label and plate in favour of the
    /// banner; a layout without a banner goes on showing the level.
    /// </summary>
    public void UpdateQuantity(int quantity)
    {
        var isLastLevel = m_MaxUpgradeBanner != null && IsLastLevel();
        SceneNodeView.SetActive(m_MaxUpgradeBanner, isLastLevel);
        var text = isLastLevel ? null : GetQuantityText(quantity);
        Write(m_QuantityLabel, text);
        ChangeQuantityTextVisibility(text is not null);
    }

    /// <summary>Adds the quantity if it is the same item; ignores others.</summary>
    public void Combine(ItemQuantity itemQuantity)
    {
        // Also returns when there is no item yet. Upgrades are refused on either side, since they
        // show a level, which cannot be added up.
        if (Item is not { upgradeItem: null } || itemQuantity.upgradeItem is not null
            || (Item.type, Item.refId) != (itemQuantity.type, itemQuantity.refId))
            return;
        // With 3 shown and 2 added, Item holds 5 and the label is rebuilt from that, with the
        // prefix of the last Populate.
        Item = ItemQuantity.Add(Item, itemQuantity.quantity);
        UpdateQuantity(Item.quantity);
        if (Item.GetDurationText() is { } duration)
            ShowDuration(duration);
    }

    public void DimIcon()
    {
        if (m_ItemIcon != null)
            m_ItemIcon.Colour = s_Dimmed;
    }

    public void ChangeQuantityTextVisibility(bool enable)
    {
        SceneNodeView.SetActive(m_QuantityLabel, enable);
        SceneNodeView.SetActive(m_QuantityPlate, enable);
    }

    protected override void Created()
    {
        // Comes before the check below, so that the light also moves on a display that is already
        // populated.
        if (m_Burst != null)
            AnimateBurst(m_Burst.Transform);
        if (m_IsPopulated)
            return;
        SceneNodeView.SetActive(m_ItemIcon, m_AlwaysShowIcon);
        ChangeQuantityTextVisibility(m_AlwaysShowQuantity);
        SceneNodeView.SetActive(m_BoostBG, false);
        SceneNodeView.SetActive(m_CharacterHeart, false);
        SceneNodeView.SetActive(m_TotemDurationContainer, false);
        SceneNodeView.SetActive(m_MaxUpgradeBanner, false);
    }

    /// <summary>Shows everything but the picture.</summary>
    private protected void ShowTexts(
        ItemQuantity? item, int quantity, string itemName, string quantityPrefix, bool alwaysDisplayQuantity,
        bool hideTotemQuantity)
    {
        (Item, m_IsPopulated) = (item, true);
        (m_QuantityPrefix, m_AlwaysDisplayQuantity) = (quantityPrefix, alwaysDisplayQuantity);
        SceneNodeView.SetActive(m_BoostBG, item?.type == AwardableItemType.Boost);
        SceneNodeView.SetActive(m_CharacterHeart, item?.type == AwardableItemType.CharacterHearts);
        // Reads the item, prefix and rule stored above, and must run before ShowDuration, whose
        // text it would otherwise overwrite or hide.
        UpdateQuantity(quantity);
        // A name given by the caller wins over the item's own. Without any name the text is null
        // and the label is hidden.
        Write(m_NameLabel, itemName.Length > 0 ? itemName
            : item?.type == AwardableItemType.SecretMenu ? StringManager.Instance.GetString("SecretMenu:Name")
            : item?.GetName(displayQuantity: false) is { } name ? StringUtils.FirstToUpper(name) : null);
        if (m_DescriptionLabel != null)
            Write(m_DescriptionLabel, item?.GetDescription());
        // The player has not seen an explanation for which there is no place.
        if (m_EffectLabel != null)
            Write(m_EffectLabel, item?.GetEffectOfGift());
        if (m_OwnedBoosts != null)
            m_OwnedBoosts.SetItem(item);
        if (m_InfoButton != null)
            m_InfoButton.SetItem(item);
        // Null hides the container for durations and leaves the quantity as UpdateQuantity has set
        // it.
        ShowDuration(hideTotemQuantity ? null : item?.GetDurationText());
    }

    /// <summary>Uses the place of the quantity if the display has none for durations.</summary>
    private void ShowDuration(string? duration)
    {
        SceneNodeView.SetActive(m_TotemDurationContainer, duration is not null);
        var label =
            m_TotemDurationContainer == null ? null : m_TotemDurationContainer.FindBelow<Label>(withInactive: true);
        if (duration is not null && label != null)
        {
            label.Text = duration;
        }
        else if (duration is not null)
        {
            // Label and plate have to be shown again, because GetQuantityText gives null for a
            // totem and UpdateQuantity has therefore hidden them.
            Write(m_QuantityLabel, duration);
            ChangeQuantityTextVisibility(true);
        }
    }

    /// <summary>
    /// Null clears and hides the label, while an empty text leaves it active.
    /// </summary>
    private static void Write(Label? label, string? text)
    {
        if (label == null)
            return;
        label.Text = text ?? "";
        SceneNodeView.SetActive(label, text is not null);
    }

    private static void AnimateBurst(Transform burst)
    {
        burst.TweenScale(new Vector3(1.5f, 1.5f, 1), 1).RepeatForever(goesBack: true).BoundTo(burst.SceneObject);
        // A full turn ends where it began, so at linear speed the restart is not seen as a jump.
        burst.TweenAngles(new Vector3(0, 0, 360), 10).WithEase(Ease.Linear).RepeatForever().BoundTo(burst.SceneObject);
    }

    /// <summary>
    /// Compares the item's level with the highest of its category: a station with 3 levels is
    /// complete at level 3. Other categories yield -1, so an upgrade with a positive level never
    /// counts as complete there.
    /// </summary>
    private bool IsLastLevel() => Item is { type: AwardableItemType.Upgrade, refId: not 0, upgradeItem: { } upgrade }
        && upgrade.level == upgrade.upgradeCategory switch
        {
            ItemQuantity.UpgradeCategory.Station => StationUtils.GetStationLevelCount(Item.refId),
            ItemQuantity.UpgradeCategory.Supply => SupplyUtils.GetMaxLevelForSupply(Item.refId),
            _ => -1,
        };

    /// <summary>
    /// Returns null where label and plate should be hidden. The first matching case wins, so new
    /// upgrades must be sorted out before the case that prints a level. An upgrade above the first
    /// level but with refId 0 falls through to the plain quantity. There a quantity of 1 with
    /// prefix x gives x1, or null if m_AlwaysDisplayQuantity is false.
    /// </summary>
    private string? GetQuantityText(int quantity) => Item switch
    {
        null or { type: AwardableItemType.Totem } => null,
        // Nobody has two of these.
        {
            type: AwardableItemType.AvatarItem or AwardableItemType.CharacterSkin or AwardableItemType.MapItem
                or AwardableItemType.SuperHelperChefSkin or AwardableItemType.RestaurantRowVenueUnlock
        } => null,
        // New things have not risen yet.
        { type: AwardableItemType.Upgrade, upgradeItem: null or { level: <= Station.FIRST_LEVEL } } => null,
        { type: AwardableItemType.Upgrade, refId: not 0, upgradeItem.level: var level } =>
            StringManager.Instance.GetString("ItemUpgradeLevelAbbrev").Replace("${LEVEL}", level.ToString()),
        _ => quantity > 1 || m_AlwaysDisplayQuantity ? m_QuantityPrefix + StringUtils.FormatNumber(quantity) : null,
    };
}
