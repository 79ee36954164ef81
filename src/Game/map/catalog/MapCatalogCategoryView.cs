/*
 * Builds the list of category banners from the static configuration. Refresh throws away the old
 * slots, filters and sorts the categories, makes a slot for each and then lays them out and pops
 * them in. PopulateIfNeeded does this only the first time, while Refresh always rebuilds. The
 * slots reach back through ParentModal to open a category, and through ScrollViewRect to find out
 * whether they are visible.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>First page of the town's catalogue, with a banner for each category.</summary>
public sealed class MapCatalogCategoryView : Component
{
    private const float INTRO_POP_IN_DELAY_PER_SLOT = 0.08f;
    private const float MAX_SLOT_INTRO_POP_IN_DELAY = 0.5f;

    [Authored] internal MapCatalogModal m_ParentModal = null!;
    [Authored] internal CanvasTransform m_ScrollViewRect = null!;
    [Authored] internal CanvasTransform m_ScrollViewContentRect = null!;
    [Authored] internal SceneObject m_CategorySlotPrefab = null!;

    private readonly List<DisplayMapCategory> m_MapCategoriesToDisplay = new(32);
    private readonly List<MapCatalogCategorySlot> m_Slots = new(32);
    private bool m_DidRefreshOnce;

    public MapCatalogModal ParentModal => m_ParentModal;

    public CanvasTransform ScrollViewRect => m_ScrollViewRect;

    public void Refresh()
    {
        // One time serves filter, sorting and slots, so a season that changes during the refresh
        // cannot be judged differently by each.
        var now = ServerTimeController.Instance.GetServerDateTime();
        // Relies on MakeSlot, which lets only slots with a root transform into the list.
        m_Slots.ForEach(static slot => slot.RootTransform.SceneObject.Destroy());
        m_Slots.Clear();
        m_MapCategoriesToDisplay.Clear();
        // True sorts before false in descending order. The result is: running events, running
        // seasons, permanent categories, other events, other seasons. Within each group the
        // configured order decides, and the id settles ties, so the list looks the same each time.
        // Without a configuration it is empty.
        m_MapCategoriesToDisplay.AddRange(
            (StaticConfigController.Instance.Config?.mapCategories.Values ?? Enumerable.Empty<MapCategory>())
            .Where(category => IsDisplayed(category, now))
            .Select(category => DisplayMapCategory.Make(category, now))
            .OrderByDescending(static shown => shown.isEventActive)
            .ThenByDescending(static shown => shown.isTimeRestrictedCategory && shown.isTimePeriodActive)
            .ThenByDescending(static shown => !shown.isEventCategory && !shown.isTimeRestrictedCategory)
            .ThenByDescending(static shown => shown.isEventCategory)
            .ThenBy(static shown => shown.mapCategory.order)
            .ThenBy(static shown => shown.mapCategory.id));
        foreach (var shown in m_MapCategoriesToDisplay)
        {
            var slot = MakeSlot();
            // A broken prefab has been logged by MakeSlot and costs only its row.
            if (slot == null)
                continue;
            slot.Populate(this, shown.mapCategory, now);
            m_Slots.Add(slot);
        }
        // Needs the complete list, since each row's position is the sum of the heights above it.
        AMapCatalogSlot.LayOut(m_Slots, m_ScrollViewRect, m_ScrollViewContentRect);
        DoSlotsIntroPopIn();
        m_DidRefreshOnce = true;
    }

    public void PopulateIfNeeded()
    {
        if (!m_DidRefreshOnce)
            Refresh();
    }

    public void DoSlotsIntroPopIn()
    {
        // Rows follow each other at 0.08 seconds: the seventh starts after 0.48, and from the
        // eighth on all start together at 0.5, so a long list does not keep the player waiting.
        foreach (var (i, slot) in m_Slots.Index())
            slot.DoIntroPopUpTween(Math.Min(i * INTRO_POP_IN_DELAY_PER_SLOT, MAX_SLOT_INTRO_POP_IN_DELAY));
    }

    public void OnCloseButtonPressed() => m_ParentModal.OnCloseButtonPressed();

    /// <summary>
    /// Returns whether to show the category. Expired ones are shown only to players who own something from them.
    /// </summary>
    private static bool IsDisplayed(MapCategory category, DateTime now) =>
        category.IsRootCategory() && category.showInMapCatalog && category.IsNIPEventUnlockRequirementMet()
        && (TagUtils.DetermineTimeTenseForTags(category.tags, now) != TimeTense.Past || category.AreAnyMapItemsOwned());

    private MapCatalogCategorySlot? MakeSlot()
    {
        var made = m_CategorySlotPrefab.CopyUnder(m_ScrollViewContentRect.SceneObject);
        var slot = made.GetComponent<MapCatalogCategorySlot>();
        if (slot != null && slot.RootTransform != null)
            return slot;
        DebugUtils.LogError(slot == null
            ? "'MapCatalogCategorySlot' does not the expected slot component!"
            : "'MapCatalogCategorySlot' does not have a root transform!");
        // The copy is already under the scroll content and would stay there as a stray object.
        made.Destroy();
        return null;
    }

    /// <summary>Sort keys of a category.</summary>
    private readonly record struct DisplayMapCategory(
        MapCategory mapCategory, bool isEventCategory, bool isEventActive, bool isTimeRestrictedCategory,
        bool isTimePeriodActive)
    {
        /// <summary>
        /// An event without an instance counts as inactive, because the comparison with true turns
        /// null into false. Refresh uses isTimePeriodActive only together with
        /// isTimeRestrictedCategory.
        /// </summary>
        public static DisplayMapCategory Make(MapCategory category, DateTime now) => new(
            category,
            category.ltEvent is not null,
            category.ltEvent is { } ltEvent
                && LTEventManager.Instance.GetInstanceForEventWithId(ltEvent.id)?.IsActive(now) == true,
            TagUtils.AreTagsTimeLimited(category.tags),
            TagUtils.DetermineTimeTenseForTags(category.tags, now) == TimeTense.Present);
    }
}
