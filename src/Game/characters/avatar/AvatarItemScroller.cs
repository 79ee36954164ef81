/*
 * Fills a scrollable list with the items of one category, as an optional banner, rows of owned
 * items, a divider and rows of the rest. Each time the list is enabled, Show sorts the items
 * again, but tiles are built only if none have been built since the last reset. Game events set
 * m_NeedsReset, and the next Show then clears the old tiles first. Populate works downwards from
 * zero, so vertical positions are negative, and each group starts where the one before it ended.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Items of one category: owned ones first, then, below a divider, those that can be won.</summary>
public sealed class AvatarItemScroller : Component
{
    /// <summary>A few items are enlarged as far as they have room, but not beyond this.</summary>
    private const float LargestScale = 1.25f;

    [Authored] internal SceneObject m_FeaturedSlotPrefab;
    [Authored] internal SceneObject m_AvatarSlotPrefab;
    [Authored] internal CanvasTransform m_ScrollViewContent;
    [Authored] internal SceneObject m_LockedSeparatorPrefab;
    [Authored] internal float leftPadding = 12;
    [Authored] internal float bottomPadding = 40;
    [Authored] internal int numColumns = 4;
    [Authored] internal CategoryType categoryType;

    private bool m_IsInitialized;
    private bool m_NeedsReset;
    private List<AvatarItem> m_AvatarItems = [];

    /// <summary>Matches <see cref="AvatarItem.CategoryType"/>.</summary>
    public enum CategoryType
    {
        Torso,
        Accessories,
    }

    /// <summary>Returns true when there is an item for the banner that the player does not have yet.</summary>
    public bool CanAddFeaturedSlot() => GetFeaturedSlotItem() is not null;

    /// <summary>
    /// Takes the first match in sorted order, so the answer depends on the list that Show stored
    /// last.
    /// </summary>
    public AvatarItem? GetFeaturedSlotItem() =>
        m_AvatarItems.Find(static item =>
            item is { featured: true, locIdFeatureBanner.Length: > 0 } && !AvatarDataUtils.IsAvatarItemOwned(item.id));

    public void AddFeaturedSlot()
    {
        if (GetFeaturedSlotItem() is not { } featured)
            return;
        var size = SizeOf(m_FeaturedSlotPrefab);
        var slot = m_FeaturedSlotPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
        // Half the size is added because the position marks the banner's centre, not its corner.
        slot.Transform.LocalPosition = new Vector3(leftPadding + size.X / 2, -size.Y / 2, 0);
        slot.GetComponent<AvatarFeaturedItemSlot>()!.Populate(featured);
    }

    /// <summary>Refreshes when a roll has given the player a new item.</summary>
    public void OnResetItems(GameEvent given) =>
        m_NeedsReset |= ((OnCollectionsRewardGiven)given).awardableType == AwardableItemType.AvatarItem;

    public void ResetScrollerItems()
    {
        // Clearing both flags along with the tiles makes the next Show build the list anew.
        m_ScrollViewContent.SceneObject.DetachAndDestroyChildren();
        (m_IsInitialized, m_NeedsReset) = (false, false);
    }

    protected override void Created()
    {
        // Observed from creation to destruction rather than while enabled, so a hidden tab also
        // learns that its tiles are out of date.
        GameEventManager.AddObserver<OnCollectionsRewardGiven>(OnResetItems);
        GameEventManager.AddObserver<PurchaseAvatarItemCompleteEvent>(OnItemPurchased);
    }

    protected override void Enabled() => Show();

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<OnCollectionsRewardGiven>(OnResetItems);
        GameEventManager.RemoveObserver<PurchaseAvatarItemCompleteEvent>(OnItemPurchased);
    }

    /// <summary>Another tab may be open.</summary>
    private void OnItemPurchased(GameEvent purchased)
    {
        // In a hidden tab the flag waits until Enabled calls Show.
        m_NeedsReset = true;
        if (SceneObject.IsActiveInTree)
            Show();
    }

    private void Show()
    {
        DisableAvatarSlideoutEvent.Post();
        m_AvatarItems = SortAvatarItems(categoryType switch
        {
            CategoryType.Accessories => AvatarDataUtils.GetAccessoryItems(),
            CategoryType.Torso => AvatarDataUtils.GetTorsoItems(),
            _ => StaticConfigController.Instance.GetAllAvatarItems(),
        });
        // Must come before the check below, because the reset clears m_IsInitialized and so lets
        // the list be rebuilt.
        if (m_NeedsReset)
            ResetScrollerItems();
        if (m_IsInitialized)
            return;
        Populate();
        m_IsInitialized = true;
    }

    /// <summary>Sorts stably, so the last rule has the highest priority.</summary>
    private static List<AvatarItem> SortAvatarItems(List<AvatarItem> items) => items
        .SortBy(static (a, b) => b.sortOrder < a.sortOrder)
        .SortBy(static (a, b) => b.categoryType < a.categoryType)
        .SortBy(static (a, b) => !TagUtils.AreTagsTimeLimited(a.tags) && TagUtils.AreTagsTimeLimited(b.tags))
        .SortBy(static (a, b) =>
            !AvatarDataUtils.IsAvatarItemEarnedStoreBundle(a) && AvatarDataUtils.IsAvatarItemEarnedStoreBundle(b))
        .SortBy(static (a, b) => !AvatarDataUtils.IsAvatarItemAvailable(a) && AvatarDataUtils.IsAvatarItemAvailable(b))
        .SortBy(static (a, b) => !AvatarDataUtils.IsAvatarItemOwned(a.id) && AvatarDataUtils.IsAvatarItemOwned(b.id));

    /// <summary>
    /// Owned items stay visible even when they have expired or are marked as hidden. Others must be
    /// neither, unless the cheat shows everything.
    /// </summary>
    private static bool IsVisible(AvatarItem item, DateTime now) =>
        AvatarDataUtils.IsAvatarItemOwned(item.id)
        || CheatsController.Instance.GetShowAllAvatarItems()
        || !item.hideIfNotOwned && !AvatarDataUtils.IsAvatarItemExpired(item, now);

    private static Vector2 SizeOf(SceneObject template) => ((CanvasTransform)template.Transform).Size;

    private void Populate()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        var visible = m_AvatarItems.FindAll(item => IsVisible(item, now));
        // From here on at least one row exists, so the division by the needed height has a row to
        // count.
        if (visible.Count == 0)
            return;
        var (slotSize, featuredHeight) = (SizeOf(m_AvatarSlotPrefab), 0f);
        var separatorSize = SizeOf(m_LockedSeparatorPrefab);
        if (CanAddFeaturedSlot())
        {
            featuredHeight = SizeOf(m_FeaturedSlotPrefab).Y;
            AddFeaturedSlot();
        }
        // The last sort rule puts owned items first, so their count is also the index where the
        // list is split. Changing that rule would put items on the wrong side of the divider.
        var owned = visible.Count(static item => AvatarDataUtils.IsAvatarItemOwned(item.id));
        var above = featuredHeight + (owned < visible.Count ? separatorSize.Y : 0) + bottomPadding;
        // Each group starts a new row. With four columns, 5 owned and 6 other items need 2 + 2 = 4
        // rows, though 11 items would fit into 3.
        var needed = slotSize.Y * (CountRows(owned) + CountRows(visible.Count - owned));
        var room = ((CanvasTransform)m_ScrollViewContent.SceneObject.Parent!.Transform).Size.Y - above;
        // With 900 of room and 800 needed the scale is 1.125. With 1200 it would be 1.5 and is cut
        // to 1.25, and with 500 it stays 1, so the list scrolls instead of shrinking.
        var scale = Math.Clamp(room / needed, 1, LargestScale);
        // Only the row height grows; the columns keep the prefab's width as their spacing.
        slotSize.Y *= scale;
        var top = AddRows(visible[..owned], -featuredHeight, slotSize, scale);
        if (owned < visible.Count)
        {
            AddSeparator(top, separatorSize);
            top = AddRows(visible[owned..], top - separatorSize.Y, slotSize, scale);
        }
        // The end position is zero or below, so subtracting it gives a height: an end at -800 with
        // a padding of 40 makes 840.
        m_ScrollViewContent.SetSize(Axis.Vertical, bottomPadding - top);
    }

    /// <summary>Adds items in rows. The last row is centred.</summary>
    /// <returns>Y position of the group's end.</returns>
    private float AddRows(List<AvatarItem> items, float top, Vector2 size, float scale)
    {
        foreach (var (i, item) in items.Index())
        {
            var (row, column) = Math.DivRem(i, numColumns);
            // Counts the free places in this row; it is negative before the last row and then cut
            // to 0. With 6 items in four columns, row 1 has 8 - 6 = 2 free, so its tiles are
            // centred at 1.5 and 2.5 widths, while a full row starts at 0.5.
            var empty = Math.Max((row + 1) * numColumns - items.Count, 0);
            var x = leftPadding + (column + (empty + 1) / 2f) * size.X;
            AddSlot(item, new Vector3(x, top - (row + 0.5f) * size.Y, 0), scale);
        }
        return top - CountRows(items.Count) * size.Y;
    }

    /// <summary>
    /// Rounds up without floating point: 0 items give 0 rows, 4 give 1 and 5 give 2, for four
    /// columns.
    /// </summary>
    private int CountRows(int items) => (items + numColumns - 1) / numColumns;

    private void AddSeparator(float top, Vector2 size)
    {
        var separator = m_LockedSeparatorPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
        separator.Transform.LocalPosition = new Vector3(leftPadding + size.X / 2, top - size.Y / 2, 0);
    }

    private void AddSlot(AvatarItem item, Vector3 place, float scale)
    {
        var made = m_AvatarSlotPrefab.CopyUnder(m_ScrollViewContent.SceneObject);
        (made.Transform.LocalPosition, made.Transform.LocalScale) = (place, new Vector3(scale, scale, 1));
        var slot = made.GetComponent<AvatarItemSlotRegular>()!;
        // The download reads the item that Populate stores, so the order matters.
        slot.Populate(item);
        slot.DownloadAsset();
    }
}
