/*
 * Lists the sets in a pooled scroll view, ordered by rank and optionally reduced to the complete
 * ones. Started loads the mementos atlas, after which StartSetup fills the item pool, sizes the
 * selection arrays, sets up the scroll view and lays out the rows. ReconstructSlots does nothing
 * before that; later it rebuilds m_DisplayedSets, from which FillRow binds rows by index.
 * MapItemSetAndItems reads ownership and claims from the player data on demand, so a redraw sees
 * changes without a new list.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets of looks. Owning a complete set earns its reward.</summary>
public sealed partial class TownHallSetsTab : TownHallTabContents
{
    private const int TutorialSetId = 1;

    private const int RowsKept = 5, ItemsKept = 20;

    [Authored] internal PooledScrollRect m_ScrollRect;
    [Authored] internal SceneObject m_SlotPrefab;
    [Authored] internal SceneObject? m_SetSlotCacheContainer;
    [Authored] internal SceneObject? m_SetItemCacheContainer;
    [Authored] internal SceneObject m_SetItemPrefab;

    private List<MapItemSetAndItems>? m_TownHallSets;
    private List<MapItemSetAndItems> m_DisplayedSets = [];
    private bool m_ShowOnlyCompleted;

    /// <summary>Renders the hall for the store for missing currency.</summary>
    private OffscreenRenderToTexture? m_TH_IconRenderer;

    /// <summary>Pool shared by all rows.</summary>
    public static PrefabPool SetItemPrefabPool => GameState.Of<ItemPool>().Pool;

    /// <summary>
    /// Empty without a screen, so loops over the groups do nothing and FindSets accepts no set that
    /// has looks.
    /// </summary>
    private IReadOnlyList<int> GroupIds => Screen == null ? [] : Screen.TownHallMapGroupIds;

    /// <summary>
    /// Built on first use and then kept, so the GroupIds of that moment decide which sets are
    /// listed.
    /// </summary>
    private List<MapItemSetAndItems> TownHallSets => m_TownHallSets ??= FindSets();

    /// <summary>
    /// Covers the listed sets, while CountRewards goes through all configured ones and needs no
    /// tab.
    /// </summary>
    public override int GetBadgeCount() => TownHallSets.Count(static set => set.HasReward);

    /// <summary>Number of sets whose reward can be collected.</summary>
    public static int CountRewards() =>
        StaticConfigController.Instance.GetMapItemSets().Count(static set => new MapItemSetAndItems(set).HasReward);

    public override void ToggleButtonTapped()
    {
        m_ShowOnlyCompleted = !m_ShowOnlyCompleted;
        UpdateToggle(true, m_ShowOnlyCompleted);
        PlayToggleSound(m_ShowOnlyCompleted);
        // Ranks depend on ownership and claims, which may have changed since the last sort.
        TownHallSets.Sort(SortSets);
        ReconstructSlots();
        MementoDisplay.CloseDetails();
    }

    /// <summary>Sorts sets with a reward to collect first, and collected ones last.</summary>
    public static int SortSets(MapItemSetAndItems a, MapItemSetAndItems b) =>
        (RankOf(a), a.Set.id).CompareTo((RankOf(b), b.Set.id));

    public void ReconstructSlots()
    {
        // Enabled can call this before the atlas has loaded; StartSetup calls it again when the
        // scroll view is ready.
        if (!m_ScrollRect.IsSetup)
            return;
        var complete = TownHallSets.Count(static set => set.AllItemsOwned());
        // The player's choice counts just while there are both kinds. Of 8 sets, 0 complete shows
        // all, 3 complete follows the toggle, and 8 complete turns the filter on.
        var hasBoth = complete > 0 && complete < TownHallSets.Count;
        m_ShowOnlyCompleted = hasBoth ? m_ShowOnlyCompleted : complete > 0;
        // Must be replaced before the rows are laid out, because FillRow looks sets up in it by
        // index.
        m_DisplayedSets = TownHallSets.FindAll(set => !m_ShowOnlyCompleted || set.AllItemsOwned());
        UpdateProgressCounter(complete, m_DisplayedSets.Count);
        UpdateToggle(hasBoth, m_ShowOnlyCompleted);
        UpdateBadgeLabel();
        LayOutRows(m_ScrollRect, m_DisplayedSets.Count);
    }

    public TownHallSetItem? GetSlotItemForMapItem(TownHallCustomizeTab.MapItemAndGroup? pair) =>
        pair is null ? null : FindItem(pair.Item);

    public TownHallSetsSlot? GetSlotForMapItem(TownHallCustomizeTab.MapItemAndGroup? pair) =>
        GetSlotItemForMapItem(pair) is var item && item != null ? item.SceneObject.FindAbove<TownHallSetsSlot>() : null;

    public void Scrolled(System.Numerics.Vector2 position) { }

    protected override void Started() => TownHallModal.LoadMementosAtlas(StartSetup);

    protected override void Enabled()
    {
        UpdateTitle("TownHall:Sets:Title");
        TownHallSets.Sort(SortSets);
        if (m_TH_IconRenderer != null)
            m_TH_IconRenderer.RepositionOverRenderRoot();
        ReconstructSlots();
    }

    protected override void Disabled() => RevertSelection();

    /// <summary>
    /// Lower ranks come first and the set id breaks ties, so rank 1 with id 9 precedes rank 2 with
    /// id 3. The claimed test stands before the ownership test, or a collected set would rank as
    /// one with a reward waiting.
    /// </summary>
    private static int RankOf(MapItemSetAndItems set)
    {
        if (TutorialUtils.IsTownHallTutorialActive() && set.Set.id == TutorialSetId)
            return 0;
        if (set.IsClaimed)
            return 5;
        if (set.AllItemsOwned())
            return 1;
        if (set.AllItemsUnlockRequirementsMet())
            return 2;
        return set.Items.Exists(static pair => pair.Item.HasLimitedTimeMementoUnlockRequirement()) ? 3 : 4;
    }

    private void StartSetup()
    {
        // The atlas may finish loading after the tab was destroyed.
        if (this == null)
            return;
        // The pool is held by GameState and not by this tab, so earlier contents are removed and
        // this tab's prefab is set before objects are put in.
        SetItemPrefabPool.TearDown();
        SetItemPrefabPool.Prefab = m_SetItemPrefab;
        SetItemPrefabPool.Pool.SetCapacity(0, ItemsKept);
        if (m_SetItemCacheContainer != null)
        {
            // Copied to an array because putting an object into the pool may change the children
            // being enumerated.
            foreach (var item in m_SetItemCacheContainer.Children.ToArray())
                SetItemPrefabPool.Put(item);
        }
        // Has to precede the first layout: filling a row calls SelectItem for equipped looks,
        // which stores nothing while the arrays are empty.
        m_SelectedSetItems = new TownHallCustomizeTab.MapItemAndGroup?[GroupIds.Count];
        m_EquippedSetItems = new TownHallCustomizeTab.MapItemAndGroup?[GroupIds.Count];
        UpdateTitle("TownHall:Sets:Title");
        TownHallSets.Sort(SortSets);
        FindIconRenderer();
        if (m_ScrollRect.Content != null)
        {
            m_ScrollRect.Moved.Add(Scrolled);
            m_ScrollRect.Setup(m_SlotPrefab, m_ScrollRect.Content.SceneObject, RowsKept, FillRow);
            SeedRows(m_ScrollRect, m_SetSlotCacheContainer);
        }
        ReconstructSlots();
    }

    private void FillRow(int index, SceneObject row) =>
        row.GetComponent<TownHallSetsSlot>()!.Populate(m_DisplayedSets[index]);

    /// <summary>
    /// Leaves out a set if any of its looks belongs to a group the screen lacks. Expiry is tested
    /// just when the list is built; a set that expires later stays listed, but its HasReward turns
    /// false.
    /// </summary>
    private List<MapItemSetAndItems> FindSets() =>
    [
        .. StaticConfigController.Instance.GetMapItemSets()
            .Select(static set => new MapItemSetAndItems(set))
            .Where(set => !set.IsExpired && set.Items.TrueForAll(pair => GroupIds.Contains(pair.Group.id))),
    ];

    /// <summary>
    /// Searches the active rows, so null can also mean that the look is scrolled out of view.
    /// Ordering by row index makes the topmost row win if two sets share a look.
    /// </summary>
    private TownHallSetItem? FindItem(MapItem? item) => item is null
        ? null
        : m_ScrollRect.ActiveCells.OrderBy(static cell => cell.Key)
            .SelectMany(static cell => cell.Value.FindAllBelow<TownHallSetItem>())
            .FirstOrDefault(shown => shown.MapItem == item);

    /// <summary>Set with all its looks.</summary>
    public sealed class MapItemSetAndItems(MapItemSet set)
    {
        public MapItemSet Set => set;

        /// <summary>
        /// Ids that are unknown or have no group are dropped, and completeness is judged by the
        /// rest: 5 ids with one unknown make a set of 4.
        /// </summary>
        public List<TownHallCustomizeTab.MapItemAndGroup> Items { get; } =
        [
            .. set.itemIds
                .Select(static id => StaticConfigController.Instance.GetMapItemById(id))
                .Where(static item => item?.mapItemGroup is not null)
                .Select(static item => new TownHallCustomizeTab.MapItemAndGroup(item!, item!.mapItemGroup!)),
        ];

        public bool IsClaimed => PlayerDataController.Instance.MapItemSetRewardClaimed(set.id);

        /// <summary>Expired sets are not listed.</summary>
        public bool IsExpired => Items.Exists(static pair => TownHallModal.IsExpired(pair.Item));

        /// <summary>Whether the reward can be collected.</summary>
        public bool HasReward => !IsClaimed && AllItemsOwned() && !IsExpired;

        public bool AllItemsUnlockRequirementsMet() =>
            Items.TrueForAll(static pair => pair.Item.AreMementoUnlockRequirementsMet());

        public bool AllItemsOwned() => Items.TrueForAll(static pair => pair.IsOwned);

        public override string ToString() =>
            $"id={set.id}, Name={StringManager.Instance.GetString(set.locIdName)}";
    }

    /// <summary>
    /// GameState.Of is asked for this private type, so the pool is reached through
    /// SetItemPrefabPool.
    /// </summary>
    private sealed class ItemPool
    {
        public PrefabPool Pool { get; } = new();
    }
}
