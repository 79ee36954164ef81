/*
 * Fills the catalogue's page of designs for one root category: its subcategories become tabs, and
 * the designs of the selected one become slots in a scrolling list. Populate assigns the tabs and
 * then calls SelectTabForCategory, as a tab press does; this rebuilds the list through
 * RefreshDisplayedMapItems, has the modal update its currencies and scrolls to the top. The index
 * of the selected tab decides which category counts as displayed, so it is set before list and
 * currencies are refreshed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the designs of a category, with a tab for each subcategory.</summary>
public sealed class MapCatalogItemView : Component
{
    private const float INTRO_POP_IN_DELAY_PER_SLOT = 0.075f;
    private const float MAX_SLOT_INTRO_POP_IN_DELAY = 0.5f;

    [Authored] internal MapCatalogModal m_ParentModal = null!;
    [Authored] internal CanvasTransform m_ScrollViewRect = null!;
    [Authored] internal ScrollView m_ScrollView = null!;
    [Authored] internal CanvasTransform m_ScrollViewContentRect = null!;
    [Authored] internal SceneObject m_ItemSlotPrefab = null!;

    /// <summary>Template for designs that increase a restaurant's earnings.</summary>
    [Authored] internal SceneObject m_PrestigeItemSlotPrefab = null!;

    /// <summary>Limits the number of tabs.</summary>
    [Authored] internal MapCatalogItemViewTab[] m_Tabs = [];

    /// <summary>Height that the list gains when there are no tabs.</summary>
    [Authored] internal float m_TabsHeight;

    /// <summary>
    /// Entry i belongs to m_Tabs[i]. FindTabs cuts this list to the number of tabs, so an index
    /// into it also fits m_Tabs.
    /// </summary>
    private readonly List<MapCategory> m_TabMapCategories = new(8);
    private readonly List<DisplayMapItem> m_MapItemsToDisplay = new(32);
    private readonly List<MapCatalogItemSlot> m_UsedItemSlots = new(32);
    private readonly List<MapCatalogItemSlot> m_FreeItemSlots = new(32);
    private MapCategory? m_RootMapCategory;

    /// <summary>Offset of the list's upper right corner below the tabs.</summary>
    private Vector2 m_CornerBelowTabs;

    /// <summary>−1 for a category without subcategories.</summary>
    private int m_SelectedTabIdx = -1;

    public MapCatalogModal ParentModal => m_ParentModal;

    public CanvasTransform ScrollViewRect => m_ScrollViewRect;

    /// <summary>From 0 (bottom) to 1 (top).</summary>
    public float ScrollPosition => m_ScrollView.Position.Y;

    /// <param name="deepLinkSubCategory">Subcategory to open; null for the first.</param>
    /// <param name="deepLinkMapItem">Design to scroll to.</param>
    public void Populate(
        MapCategory? rootCategory, MapCategory? deepLinkSubCategory, MapItem? deepLinkMapItem, DateTime now)
    {
        if (rootCategory is null)
            return;
        m_RootMapCategory = rootCategory;
        FindTabs(rootCategory);
        // Starts from the stored corner each time, so repeated calls do not add up. With a stored
        // Y of −120 and a tab height of 80, the edge lies at −40 without tabs and at −120 with
        // them.
        m_ScrollViewRect.OffsetMax =
            m_CornerBelowTabs + new Vector2(0, m_TabMapCategories.Count == 0 ? m_TabsHeight : 0);
        foreach (var (i, tab) in m_Tabs.Index())
        {
            tab.SceneObject.IsActive = i < m_TabMapCategories.Count;
            if (i < m_TabMapCategories.Count)
                tab.Populate(this, m_TabMapCategories[i]);
        }
        // A subcategory that is missing or was cut off by FindTabs gives way to the first tab.
        // Without tabs the result is null, which leads to index −1 and so to the root category.
        var first = m_TabMapCategories.Find(category => category.id == deepLinkSubCategory?.id)
            ?? m_TabMapCategories.FirstOrDefault();
        // Forced, because another root category can yield the same index as the previous one.
        SelectTabForCategory(first, now, forceViewUpdate: true);
        if (deepLinkMapItem is null)
            return;
        // Must follow the selection, which lays out the slots and scrolls to the top.
        PositionScrollViewOverMapItem(deepLinkMapItem);
        // The rows in view do not wait for those above them.
        m_UsedItemSlots.ForEach(static slot => slot.DoIntroPopUpTween(0));
    }

    /// <summary>Returns the category whose designs are listed.</summary>
    public MapCategory? GetCurrentDisplayMapCategory() =>
        m_SelectedTabIdx < 0 ? m_RootMapCategory : m_TabMapCategories.ElementAtOrDefault(m_SelectedTabIdx);

    /// <param name="forceViewUpdate">True to refresh even if the tab is already selected.</param>
    public void SelectTabForCategory(MapCategory? category, DateTime now, bool forceViewUpdate)
    {
        var index = m_TabMapCategories.FindIndex(tab => tab.id == category?.id);
        if (!forceViewUpdate && index == m_SelectedTabIdx)
            return;
        m_SelectedTabIdx = index;
        for (var i = 0; i < m_TabMapCategories.Count; i++)
            m_Tabs[i].SetSelected(i == index);
        RefreshDisplayedMapItems(now);
        m_ParentModal.UpdateDisplayedCurrencies();
        m_ScrollView.SetPosition(Axis.Vertical, 1);
    }

    public void RefreshDisplayedMapItems(DateTime now)
    {
        m_MapItemsToDisplay.Clear();
        // Designs that are unlocked but not owned come first, then owned ones, then the rest, each
        // group by id: locked 1, owned 2 and unlocked 3 are listed as 3, 2, 1. The filter must
        // precede Make, which needs a group.
        m_MapItemsToDisplay.AddRange((GetCurrentDisplayMapCategory()?.mapItems ?? [])
            .Where(static item => item.mapItemGroup is not null
                && item.GetVisibilityStatus(out _) != MapItemVisibilitySettings.Status.Hidden)
            .Select(DisplayMapItem.Make)
            .OrderByDescending(static shown => shown.isUnlocked && !shown.isOwned)
            .ThenByDescending(static shown => shown.isOwned)
            .ThenBy(static shown => shown.mapItem.id));
        MakeSlots(now);
        AMapCatalogSlot.LayOut(m_UsedItemSlots, m_ScrollViewRect, m_ScrollViewContentRect);
    }

    public void PositionScrollViewOverMapItem(MapItem mapItem) =>
        m_ScrollView.SetPosition(Axis.Vertical, GetNormalizedScrollbarYPositionForMapItemSlot(mapItem));

    /// <returns>From 0 (bottom) to 1 (top).</returns>
    public float GetNormalizedScrollbarYPositionForMapItemSlot(MapItem? mapItem)
    {
        var (view, all) = (m_ScrollViewRect.Size.Y, m_ScrollViewContentRect.Size.Y);
        var slot = m_UsedItemSlots.Find(slot => slot.MapItem?.id == mapItem?.id);
        // With content 1000 high, a view of 400 and a slot at Y −300, the result is (1000 − 300 −
        // 400) / 600 = 0.5. A slot at −800 would give a negative value and is clamped to 0.
        // Content that fits the view is handled first, which also avoids a division by zero.
        return mapItem is null || view >= all || slot == null
            ? 0
            : Math.Clamp((all + slot.RootTransform.AnchoredPosition.Y - view) / (all - view), 0, 1);
    }

    /// <summary>Shows the list again as the player left it.</summary>
    public void ScrollBackTo(float position)
    {
        // To be called after Populate, which would otherwise move the list back to the top.
        m_ScrollView.SetPosition(Axis.Vertical, position);
        m_UsedItemSlots.ForEach(static slot => slot.SkipIntro());
    }

    public void OnCloseButtonPressed() => m_ParentModal.OnCloseButtonPressed();

    /// <summary>
    /// Must run before the first Populate, which overwrites OffsetMax.
    /// </summary>
    protected override void Created() => m_CornerBelowTabs = m_ScrollViewRect.OffsetMax;

    private void FindTabs(MapCategory rootCategory)
    {
        m_TabMapCategories.Clear();
        m_TabMapCategories.AddRange(rootCategory.childCategories
            .OrderBy(static category => category.order).ThenBy(static category => category.id));
        if (m_TabMapCategories.Count <= m_Tabs.Length)
            return;
        DebugUtils.LogError(
            $"MapCatalogItemView: too many child categories in map category with id '{rootCategory.id}'! Can only display "
            + $"'{m_Tabs.Length}' but instead have '{m_TabMapCategories.Count}'!");
        // The list is already sorted, so the last categories in order are dropped: with 10
        // categories and 8 tabs, the two from index 8.
        m_TabMapCategories.RemoveRange(m_Tabs.Length, m_TabMapCategories.Count - m_Tabs.Length);
    }

    private void MakeSlots(DateTime now)
    {
        // The slots go back to the pool first, so that ObtainSlot can reuse them before it copies
        // a template.
        m_FreeItemSlots.AddRange(m_UsedItemSlots);
        m_UsedItemSlots.Clear();
        var delay = 0f;
        foreach (var shown in m_MapItemsToDisplay)
        {
            // Owned designs stay listed even when their temporal requirements are not met.
            if (!shown.isOwned && !shown.mapItem.AreTemporalUnlockRequirementsMet(now))
                continue;
            var slot = ObtainSlot(shown.mapItem.HasPrestigeBonus());
            if (slot == null)
                continue;
            m_UsedItemSlots.Add(slot);
            slot.RootTransform.SceneObject.IsActive = true;
            slot.Populate(this, shown.mapItem, now, delay);
            // Delays run 0, 0.075, 0.15 and so on; the eighth slot would get 0.525 and is held at
            // 0.5, like those after it. Skipped designs add no delay.
            delay = Math.Min(delay + INTRO_POP_IN_DELAY_PER_SLOT, MAX_SLOT_INTRO_POP_IN_DELAY);
        }
        foreach (var slot in m_FreeItemSlots.Where(static slot => slot != null))
            slot.RootTransform.SceneObject.IsActive = false;
    }

    private MapCatalogItemSlot? ObtainSlot(bool isPrestigeItem)
    {
        // Goes backwards and drops null entries on the way. Slots of the other template stay in
        // the pool for later designs.
        for (var i = m_FreeItemSlots.Count - 1; i >= 0; i--)
        {
            var free = m_FreeItemSlots[i];
            if (free != null && free.IsPrestigeItem != isPrestigeItem)
                continue;
            m_FreeItemSlots.RemoveAt(i);
            if (free != null)
                return free;
        }
        var template = isPrestigeItem ? m_PrestigeItemSlotPrefab : m_ItemSlotPrefab;
        var made = template == null ? null : template.CopyUnder(m_ScrollViewContentRect.SceneObject);
        if (made == null)
        {
            DebugUtils.LogError("Failed to instantiate a slot!");
            return null;
        }
        var slot = made.GetComponent<MapCatalogItemSlot>();
        if (slot != null && slot.RootTransform != null)
            return slot;
        DebugUtils.LogError(slot == null
            ? "'MapCatalogItemSlot' does not the expected slot component!"
            : "'MapCatalogItemSlot' does not have a root transform!");
        // Keeps an unusable copy from staying in the list; the null result makes MakeSlots skip
        // the design.
        made.Destroy();
        return null;
    }

    /// <summary>Sort keys of a design.</summary>
    private readonly record struct DisplayMapItem(MapItem mapItem, bool isOwned, bool isUnlocked)
    {
        public static DisplayMapItem Make(MapItem item) => new(
            item, item.IsOwned(true), item.IsUnlocked() && item.mapItemGroup!.CanSelectionBePlayerTriggered());
    }
}
