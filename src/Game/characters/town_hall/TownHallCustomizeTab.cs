/*
 * Lists the looks of one part of the town hall at a time and keeps a selection for each part. Once
 * the atlas is loaded, StartSetup prepares the list and repeats the last request to
 * SelectCategory, which may have come too early. SelectCategory sorts the looks, reverts the part
 * shown before and lets ShowRows fill m_CurrentItems, from which FillRow serves the recycled rows.
 * The index of a part is its position in GroupIds and also selects its button and its entry in
 * m_SelectedItems. Disabling the page reverts all previews.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Looks for each part of the town hall. Tapping previews one, or equips it if the player owns it.</summary>
public sealed partial class TownHallCustomizeTab : TownHallTabContents
{
    private const int RowsKept = 5;

    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal PooledScrollRect m_ScrollRect;
    [Authored] internal SceneObject m_SlotPrefab;

    /// <summary>
    /// One per part of the town hall, with a child named "Badge". The selected one hides and reveals the object behind
    /// it.
    /// </summary>
    [Authored] internal Button[] m_CategoryButtons = [];

    [Authored] internal float m_MarginTop = 10;

    /// <summary>Parent of preloaded rows.</summary>
    [Authored] internal SceneObject? m_SlotCacheContainer;

    /// <summary>
    /// Built on first use and then kept. Pairs are compared by reference, so selections stay valid
    /// only while the same objects are reused; sorting moves them but doesn't recreate them.
    /// </summary>
    private List<MapItemAndGroup>? m_AllItems;
    private List<MapItemAndGroup> m_CurrentItems = [];

    /// <summary>Selected look per part of the town hall.</summary>
    private MapItemAndGroup?[] m_SelectedItems = [];

    /// <summary>
    /// −1 until a part is open, and briefly in SelectAgain.
    /// </summary>
    private int m_SelectedTownHallGroupIndex = -1;
    private bool m_ShowOnlyOwned;
    /// <summary>
    /// −1 when the chosen look has no end to watch.
    /// </summary>
    private long m_RightPanelExpiryTimeMS = -1;
    /// <summary>
    /// This and the next field hold the last request, which StartSetup repeats.
    /// </summary>
    private int m_SelectedCategory = -1;
    private object? m_SelectedItem;

    private static LocalSaveManager Save => LocalSaveManager.Instance;

    private IReadOnlyList<int> GroupIds => Screen == null ? [] : Screen.TownHallMapGroupIds;

    private List<MapItemAndGroup> AllItems => m_AllItems ??= FindItems();

    private MapItemAndGroup? Chosen
    {
        // Gives null for −1. The setter has no such protection, so a part must be open before it
        // is used.
        get => m_SelectedItems.ElementAtOrDefault(m_SelectedTownHallGroupIndex);
        set => m_SelectedItems[m_SelectedTownHallGroupIndex] = value;
    }

    public void CategoryButton1Tapped() => OpenCategory(0);

    public void CategoryButton2Tapped() => OpenCategory(1);

    public void CategoryButton3Tapped() => OpenCategory(2);

    public void CategoryButton4Tapped() => OpenCategory(3);

    /// <param name="townHallGroupIndex">−1 for the part that the item belongs to, or the one shown last.</param>
    public override void SelectCategory(int townHallGroupIndex, object? specificItem)
    {
        (m_SelectedCategory, m_SelectedItem) = (townHallGroupIndex, specificItem);
        // A given index wins, then the part of the item, then the part opened last. For example,
        // −1 with an item of the third part gives 2.
        var index = townHallGroupIndex >= 0 ? townHallGroupIndex : FindGroupIndexForSpecificItem(specificItem);
        index = index < 0 ? GameState.Of<LastPart>().Index : index;
        // The request is already stored, so one that arrives before the setup isn't lost.
        if (!m_ScrollRect.IsSetup || index == m_SelectedTownHallGroupIndex || index >= GroupIds.Count
            || index >= m_CategoryButtons.Length || AllItems.Count == 0)
            return;
        SortAll();
        UpdateRightPanel(null);
        // Must run before the index changes, or the preview of the part being left would remain in
        // the scene.
        RevertSelection(m_SelectedTownHallGroupIndex);
        m_SelectedTownHallGroupIndex = GameState.Of<LastPart>().Index = index;
        ShowChoice(m_CategoryButtons, index);
        ShowRows();
        // An equipped look is left out, because SelectItem would treat it as a second tap and
        // remove it.
        if (m_CurrentItems.Find(pair => pair.Item == specificItem) is { IsEquipped: false } wanted)
            SelectItem(wanted);
    }

    public override void ToggleButtonTapped()
    {
        m_ShowOnlyOwned = !m_ShowOnlyOwned;
        UpdateToggle(true, m_ShowOnlyOwned);
        PlayToggleSound(m_ShowOnlyOwned);
        // Opens the same part again to apply the filter, which ShowRows may still override.
        SelectAgain();
        MementoDisplay.CloseDetails();
    }

    /// <summary>
    /// Number of available looks that the player has not seen. Updates the badges of their parts too.
    /// </summary>
    public override int GetBadgeCount()
    {
        // Available means here that the keepsakes are complete; dates aren't checked.
        var fresh = AllItems
            .Where(static pair => !pair.IsOwned && pair.Item.AreMementoUnlockRequirementsMet()
                && !Save.IsCompletedTownHallCustomizationViewed(pair.Item.id))
            .ToList();
        foreach (var (i, button) in m_CategoryButtons.Index())
            TownHallTab.ShowCount(button.SceneObject.FindChild("Badge"), fresh.Count(pair => IndexOf(pair.Group) == i));
        return fresh.Count;
    }

    /// <summary>Sorts available looks first and owned ones last.</summary>
    public static int SortItems(MapItemAndGroup a, MapItemAndGroup b) =>
        (RankOf(a), a.Item.id).CompareTo((RankOf(b), b.Item.id));

    /// <returns>−1 for anything that is not part of the town hall.</returns>
    public int FindGroupIndexForSpecificItem(object? specificItem) => specificItem switch
    {
        MapItem { mapItemGroup: { } group } => IndexOf(group),
        MapItemGroup group => IndexOf(group),
        _ => -1,
    };

    /// <summary>
    /// Lets a recycled row find out whether its look is selected.
    /// </summary>
    public bool IsItemSelected(MapItemAndGroup pair) => m_SelectedItems.Contains(pair);

    /// <summary>
    /// Records the look as selected without changing the town hall or the row. Looks of other
    /// groups are ignored.
    /// </summary>
    public void InitSelectedItem(TownHallCustomizeSlot slot)
    {
        if (slot.MapItemAndGroup is { } pair && IndexOf(pair.Group) is >= 0 and var index)
            m_SelectedItems[index] = pair;
    }

    public void Scrolled(System.Numerics.Vector2 position) { }

    protected override void Started() => TownHallModal.LoadMementosAtlas(StartSetup);

    protected override void Enabled()
    {
        UpdateTitle("TownHall:Customization:Title");
        // Has no effect before the first part is open, because the index is still −1.
        SelectAgain();
    }

    protected override void Disabled() => RevertAllSelections();

    protected override void Frame()
    {
        if (!TownHallModal.HasPassed(m_RightPanelExpiryTimeMS))
            return;
        // Reset first, so that the expiry is handled once and not in each frame.
        m_RightPanelExpiryTimeMS = -1;
        // Selecting the chosen look again works like a second tap and deselects it.
        SelectItem(Chosen);
    }

    /// <summary>
    /// Lower ranks come first: available with an end date, available, equipped, locked with an end
    /// date, locked, owned. Looks of equal rank are ordered by id.
    /// </summary>
    private static int RankOf(MapItemAndGroup pair)
    {
        // Checked before ownership, which would otherwise put an equipped look that is owned last.
        if (pair.IsEquipped)
            return 2;
        if (pair.IsOwned)
            return 5;
        var runsOut = TownHallModal.GetEarliestExpirationTimeMS(pair.Item) > 0;
        return (pair.Item.AreMementoUnlockRequirementsMet(), runsOut) switch
        {
            (true, true) => 0,
            (true, false) => 1,
            (false, true) => 3,
            (false, false) => 4,
        };
    }

    /// <summary>Returns all looks that the player owns, can buy or will be able to buy soon.</summary>
    private static List<MapItemAndGroup> FindItems()
    {
        var config = StaticConfigController.Instance;
        var now = ServerTimeController.Instance.GetServerDateTime();
        // Owned looks and those without keepsake requirements are listed regardless of dates. The
        // others need valid keepsakes and dates that allow them now.
        return
        [
            .. config.GetMapItemGroupsWithItemsInCategory(StaticConfigController.s_TownHallCategoryId)
                .SelectMany(static group => group.mapItems.Values, static (group, item) => new MapItemAndGroup(item, group))
                .Where(pair => pair.IsOwned || pair.Item.mementoUnlockRequirements.Length == 0
                    || Array.TrueForAll(pair.Item.mementoUnlockRequirements, static wanted => wanted.MementoIsValid())
                    && pair.Item.AreTemporalUnlockRequirementsMet(now)),
        ];
    }

    /// <summary>Sorts all looks, first those for spare stars: buttons that offer to spend these lead here.</summary>
    private void SortAll()
    {
        // Sorted again for each part that is opened, because ranks change with purchases,
        // keepsakes and time.
        AllItems.Sort(SortItems);
        var next = QuestUtils.FindNextBuildingOfStory();
        // This sort is stable, so the order from SortItems survives within both groups: A, B, C
        // with only C for spare stars becomes C, A, B.
        m_AllItems = [.. AllItems.OrderByDescending(pair => DailyGoalDeepLinkHelper.IsForSpareStars(pair.Item, next))];
    }

    private void StartSetup()
    {
        // The page may be gone by the time the atlas has loaded.
        if (this == null)
            return;
        // Needs its size before SelectCategory runs, since that may store a selection in it.
        m_SelectedItems = new MapItemAndGroup?[GroupIds.Count];
        SortAll();
        if (m_ScrollRect.Content != null)
        {
            m_ScrollRect.Content.SceneObject.DetachAndDestroyChildren();
            m_ScrollRect.Moved.Add(Scrolled);
            m_ScrollRect.Setup(m_SlotPrefab, m_ScrollRect.Content.SceneObject, RowsKept, FillRow);
            SeedRows(m_ScrollRect, m_SlotCacheContainer);
        }
        SelectCategory(m_SelectedCategory, m_SelectedItem);
        UpdateBadgeLabel();
    }

    /// <summary>
    /// The index refers to m_CurrentItems, so that list must be replaced before the rows are laid
    /// out.
    /// </summary>
    private void FillRow(int index, SceneObject row) =>
        row.GetComponent<TownHallCustomizeSlot>()!.Populate(m_CurrentItems[index]);

    private void ShowRows()
    {
        var ofPart = FindItemsOfPart();
        var owned = ofPart.Count(static pair => pair.IsOwned);
        var hasBoth = owned > 0 && owned < ofPart.Count;
        // The filter matters only if the part has both kinds. With 3 of 8 owned the player's
        // setting is kept, with 0 of 8 it is turned off, and with 8 of 8 it is turned on; the last
        // two list all looks.
        m_ShowOnlyOwned = hasBoth ? m_ShowOnlyOwned : owned > 0;
        m_CurrentItems = m_ShowOnlyOwned ? ofPart.FindAll(static pair => pair.IsOwned) : ofPart;
        // Listing a look counts as seeing it, even if its row is never scrolled into view.
        foreach (var pair in m_CurrentItems)
            Save.MarkCompletedTownHallCustomizationAsViewed(pair.Item.id);
        UpdateToggle(hasBoth, m_ShowOnlyOwned);
        UpdateProgressCounter(owned, ofPart.Count);
        LayOutRows(m_ScrollRect, m_CurrentItems.Count, m_MarginTop);
    }

    /// <summary>
    /// Needs an open part, because −1 isn't a valid index here.
    /// </summary>
    private List<MapItemAndGroup> FindItemsOfPart() =>
        AllItems.FindAll(pair => pair.Group.id == GroupIds[m_SelectedTownHallGroupIndex]);

    private void OpenCategory(int index)
    {
        m_ShowOnlyOwned = false;
        SelectCategory(index, null);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_tab_1");
    }

    private void SelectAgain()
    {
        var index = m_SelectedTownHallGroupIndex;
        // Reverts while the index is still known. It is then set to −1, because SelectCategory
        // ignores a request for the part that is already open.
        RevertSelection(index);
        m_SelectedTownHallGroupIndex = -1;
        if (index >= 0)
            SelectCategory(index, null);
    }

    private int IndexOf(MapItemGroup group) => GroupIds.ToList().IndexOf(group.id);

    private sealed class LastPart
    {
        /// <summary>
        /// Starts at the fourth part, the one that CategoryButton4Tapped opens.
        /// </summary>
        public int Index { get; set; } = 3;
    }

    /// <summary>Look with the part of the town hall that it belongs to.</summary>
    public sealed class MapItemAndGroup(MapItem item, MapItemGroup group)
    {
        public MapItem Item => item;

        public MapItemGroup Group => group;

        /// <summary>
        /// Read from the player data on each call, so a pair that was created before a purchase is
        /// still correct after it.
        /// </summary>
        public bool IsOwned => PlayerDataController.Instance.MapItemIsOwned(group.id, item.id);

        public bool IsEquipped => PlayerDataController.Instance.MapItemIsEquipped(group.id, item.id);

        public override string ToString() =>
            $"ItemId={item.id}, GroupId={group.id}, Name={StringManager.Instance.GetString(item.GetNameLocId())}";
    }
}
