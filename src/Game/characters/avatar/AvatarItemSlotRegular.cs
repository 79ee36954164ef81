/*
 * Shows one clothing item as a tile that can be tapped to wear it or take it off. Refresh reads
 * the player's items and the worn clothes into the fields, and UpdateLooks and UpdateTimer turn
 * those fields into visible parts. A tap changes AvatarEquipManager first, then reads the result
 * back and posts an event, on which tiles of other items refresh. While enabled, the tile also
 * counts down a limited offer each frame and takes the item off when its time is up.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tapping puts the item on or takes it off, even if the player does not own it.</summary>
public sealed class AvatarItemSlotRegular : AvatarItemSlot
{
    [Authored] internal Image m_BackgroundImageCommon;
    [Authored] internal Image m_BackgroundLocked;
    [Authored] internal Image m_BackgroundSelected;
    [Authored] internal Image m_EquippedCheckmark;
    [Authored] internal Image m_IconImage;
    [Authored] internal SceneObject m_LockedOverlay;
    [Authored] internal SceneObject m_FeaturedRibbon;
    [Authored] internal SceneObject m_DownloadingOverlay;
    [Authored] internal SceneObject m_TimerContainer;
    [Authored] internal Label m_TimerLabel;

    private bool m_IsOwned;
    private bool m_Selected;
    private bool m_IsTimeLimited;

    /// <summary>Unix time in milliseconds; −1 for no end, and 0 when it is not available now.</summary>
    private long m_ExpiryTimeMS = -1;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public override void Populate(AvatarItem item)
    {
        base.Populate(item);
        var button = SceneObject.FindBelow<Button>(withInactive: true);
        if (button != null)
            button.SceneObject.Name = $"avatar_item_{item.id}_button";
        m_EquippedCheckmark.SceneObject.Name = $"avatar_item_{item.id}_worn";
        Refresh();
    }

    public override void OnIconAssetDownloadSuccess(Sprite sprite) =>
        (m_IconImage.Sprite, m_IconImage.KeepsAspect) = (sprite, true);

    public override void OnAssetDownloadSuccess() => Refresh();

    /// <summary>Updates the tile to the player's items and Nell's clothes.</summary>
    public void Refresh()
    {
        if (m_AvatarItemConfig is not { } item)
            return;
        var now = Now;
        m_Selected = AvatarEquipManager.Instance.GetEquippedAvatarIds().Contains(item.id);
        m_IsOwned = AvatarDataUtils.IsAvatarItemOwned(item.id);
        m_IsTimeLimited = TagUtils.AreTagsTimeLimited(item.tags);
        // Owned and unlimited items get -1, which hides the timer and stops the work done per
        // frame.
        m_ExpiryTimeMS = m_IsTimeLimited && !m_IsOwned ? ExpiryUtils.GetSoonestExpiryTimeMS(item.tags, now) : -1;
        UpdateLooks();
        UpdateTimer(now);
    }

    /// <summary>Ignored until the asset has loaded.</summary>
    public void OnSlotPressed()
    {
        if (m_AvatarItemConfig is not { } item || m_AvatarItemAsset == null)
            return;
        // The field is flipped first to choose between putting on and taking off. It is only a
        // wish until the wardrobe has been asked again below.
        m_Selected = !m_Selected;
        var wardrobe = AvatarEquipManager.Instance;
        if (m_Selected)
            wardrobe.Equip(item.id, m_AvatarItemAsset);
        else
            wardrobe.UnEquip(item.id, m_AvatarItemAsset);
        // Runs before the state is read back, because it can change what is worn, including the
        // item just taken off.
        wardrobe.PutBackOwned();
        // Her first outfit comes back at once.
        m_Selected = wardrobe.IsAvatarItemEquipped(item.id);
        AudioManager.Instance.PlaySound(
            m_Selected ? "event:/sfx/general_ui/tap_generic_select" : TakeOffSound(m_AvatarItemAsset));
        // The overlay is up for an unowned item, so this sound plays in addition to the one above.
        if (SceneNodeView.GetActive(m_LockedOverlay))
            AudioManager.Instance.PlaySound("event:/sfx/avatar_store/tap_slot_locked");
        UpdateLooks();
        UpdateTimer(Now);
        // Posted last, so that tiles reacting to it read the finished outfit.
        OnAvatarOutfitChangedinCloset.Post(item, m_IsOwned);
    }

    internal static string TakeOffSound(AvatarItemAsset asset) => asset.avatarEquipType == AvatarEquipType.kOutfit
        ? "event:/sfx/avatar_store/unequip_outfit"
        : "event:/sfx/avatar_store/unequip_accessory";

    /// <summary>Whole seconds; −1 when there is no end.</summary>
    internal static long GetSecondsUntilExpiry(long expiryTimeMS, DateTime now) => expiryTimeMS < 0
        ? -1
        : Math.Max(0, expiryTimeMS - DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(now)) / 1000;

    /// <summary>
    /// Partial seconds are dropped beforehand, so 999 ms left already counts as 0 and reads as
    /// expired, while 1999 ms counts as 1. The cap keeps a very distant end from overflowing the
    /// cast to int.
    /// </summary>
    internal static string DescribeTimeLeft(long seconds) => seconds < 1
        ? StringManager.Instance.GetString("GlobalStore:Timer:Expired")
        : TimeFormatUtils.TextFormatTimeLeft((int)Math.Min(seconds, int.MaxValue), isShort: true);

    protected override void Enabled()
    {
        GameEventManager.AddObserver<OnAvatarOutfitChangedinCloset>(OnAvatarOutfitChangedInCloset);
        GameEventManager.AddObserver<RefreshAllAvatarItemSlots>(OnRefreshAllSlots);
        Refresh();
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<OnAvatarOutfitChangedinCloset>(OnAvatarOutfitChangedInCloset);
        GameEventManager.RemoveObserver<RefreshAllAvatarItemSlots>(OnRefreshAllSlots);
    }

    protected override void Frame()
    {
        // Nothing counts down when there is no end (-1) or the item is not available now (0).
        if (!m_IsTimeLimited || m_ExpiryTimeMS <= 0)
            return;
        var now = Now;
        UpdateTimer(now);
        // An expired item can no longer be tried on.
        if (m_Selected && GetSecondsUntilExpiry(m_ExpiryTimeMS, now) < 1)
            OnSlotPressed();
    }

    private void OnAvatarOutfitChangedInCloset(GameEvent changed)
    {
        // The tapped tile has already updated itself. Tiles of other items must look again, since
        // putting one item on can displace another.
        if (((OnAvatarOutfitChangedinCloset)changed).AvatarItemConfig?.id != m_AvatarItemConfig?.id)
            Refresh();
    }

    private void OnRefreshAllSlots(GameEvent refresh) => Refresh();

    private void UpdateLooks()
    {
        // Until the asset is there, the downloading overlay takes the place of icon, ribbon and
        // lock.
        var isThere = m_AvatarItemAsset != null;
        SceneNodeView.SetActive(m_EquippedCheckmark, m_Selected);
        // Exactly one of the three backgrounds is active: locked for an unowned item whether worn
        // or not, otherwise selected or common.
        SceneNodeView.SetActive(m_BackgroundSelected, m_IsOwned && m_Selected);
        SceneNodeView.SetActive(m_BackgroundLocked, !m_IsOwned);
        SceneNodeView.SetActive(m_BackgroundImageCommon, m_IsOwned && !m_Selected);
        SceneNodeView.SetActive(m_FeaturedRibbon, isThere && m_AvatarItemConfig is { featured: true });
        SceneNodeView.SetActive(m_DownloadingOverlay, !isThere);
        SceneNodeView.SetActive(m_LockedOverlay, isThere && !m_IsOwned);
        SceneNodeView.SetActive(m_IconImage, isThere);
        m_IconImage.Colour = LockedTint.For(!m_IsOwned);
    }

    private void UpdateTimer(DateTime now)
    {
        // An end of 0 still shows the timer, with the expired text, whereas -1 hides it. The timer
        // is also hidden while the item is being tried on.
        var isSeen = m_IsTimeLimited && !m_IsOwned && m_ExpiryTimeMS >= 0 && !m_Selected;
        SceneNodeView.SetActive(m_TimerContainer, isSeen);
        if (isSeen)
            m_TimerLabel.Text = DescribeTimeLeft(GetSecondsUntilExpiry(m_ExpiryTimeMS, now));
    }
}
