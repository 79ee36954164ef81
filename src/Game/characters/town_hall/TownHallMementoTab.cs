/*
 * Lists keepsakes in a pooled scroll view, filtered by grade and by completion. StartSetup sorts
 * them and sets up the view once the atlas has loaded or failed; until then ReconstructSlots
 * returns at once. Later, a grade button, the toggle or enabling the page leads to
 * ReconstructSlots, which lays out rows only if the filter changed, and FillRow fills a row from
 * m_DisplayedMementos. Leaving the page marks completed keepsakes as viewed and makes the next
 * visit rebuild the list.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>All keepsakes that can be earned or have been.</summary>
public sealed class TownHallMementoTab : TownHallTabContents
{
    public const int kGradeAll = 0;

    private const int RowsKept = 5;

    [Authored] internal PooledScrollRect m_ScrollRect;
    [Authored] internal SceneObject m_SlotPrefab;

    /// <summary>Says what keepsakes unlock or, when all of it is unlocked, where else they are of use.</summary>
    [Authored] internal Label m_Use;

    /// <summary>Index 0 is for all grades. The selected one hides and reveals the object behind it.</summary>
    [Authored] internal Button[] m_GradeButtons = [];

    [Authored] internal SceneObject? m_SlotCacheContainer;

    private List<Memento>? m_Mementos;
    private List<Memento> m_DisplayedMementos = [];
    /// <summary>
    /// Negative until a grade is chosen, so StartSetup can tell whether SelectCategory was called
    /// while the atlas was still loading.
    /// </summary>
    private int m_SelectedGrade = -99;
    private bool m_ShowOnlyCompleted;

    /// <summary>Filter for which the list was last built.</summary>
    private (int Grade, bool Toggle)? m_Constructed;

    private static LocalSaveManager Save => LocalSaveManager.Instance;

    private List<Memento> Mementos => m_Mementos ??= StaticConfigController.Instance.GetMementos();

    /// <summary>Number of keepsakes per row.</summary>
    private int Capacity => m_SlotPrefab.GetComponent<TownHallMementoSlot>()!.MementoCapacity;

    /// <summary>Sorts new keepsakes first, then those not earned yet.</summary>
    public static int SortMementos(Memento a, Memento b)
    {
        var (first, second) = (KeyOf(a), KeyOf(b));
        return first.CompareTo(second);
    }

    public void GradeButton1Tapped() => OpenGrade(kGradeAll);

    public void GradeButton2Tapped() => OpenGrade(1);

    public void GradeButton3Tapped() => OpenGrade(2);

    public void GradeButton4Tapped() => OpenGrade(3);

    public override void SelectCategory(int category, object? specificItem)
    {
        if (category == -1 || category == m_SelectedGrade)
            return;
        m_SelectedGrade = category;
        ShowChoice(m_GradeButtons, category);
        ReconstructSlots();
        MementoDisplay.CloseDetails();
    }

    public override int GetBadgeCount() => Mementos.Count(MementoDisplay.IsNew);

    public override void ToggleButtonTapped()
    {
        m_ShowOnlyCompleted = !m_ShowOnlyCompleted;
        UpdateToggle(true, m_ShowOnlyCompleted);
        PlayToggleSound(m_ShowOnlyCompleted);
        ReconstructSlots();
        MementoDisplay.CloseDetails();
    }

    public bool FilterByGrade(Memento memento) => m_SelectedGrade <= kGradeAll || m_SelectedGrade == memento.grade;

    public void ReconstructSlots()
    {
        if (!m_ScrollRect.IsSetup)
            return;
        var listed = Mementos.FindAll(memento => memento.IsValid(allowTease: true) && FilterByGrade(memento));
        var completed = listed.Count(MementoDisplay.IsComplete);
        UpdateProgressCounter(completed, listed.Count);
        // The toggle has a use only if the two lists differ. With 3 of 10 completed the player's
        // choice stands; 0 of 10 forces it off and 10 of 10 forces it on.
        var hasBoth = completed > 0 && completed < listed.Count;
        m_ShowOnlyCompleted = hasBoth ? m_ShowOnlyCompleted : completed > 0;
        UpdateToggle(hasBoth, m_ShowOnlyCompleted);
        if (m_Constructed == (m_SelectedGrade, m_ShowOnlyCompleted))
            return;
        m_Constructed = (m_SelectedGrade, m_ShowOnlyCompleted);
        m_DisplayedMementos = m_ShowOnlyCompleted ? listed.FindAll(MementoDisplay.IsComplete) : listed;
        // Rounds up so that a part-filled last row counts: 11 keepsakes at 4 per row give (11 + 3)
        // / 4 = 3 rows. The slot prefab needs at least one display, because its capacity is the
        // divisor.
        LayOutRows(m_ScrollRect, (m_DisplayedMementos.Count + Capacity - 1) / Capacity);
    }

    public void Scrolled(System.Numerics.Vector2 position) => MementoDisplay.CloseDetails();

    protected override void Started() => TownHallModal.LoadMementosAtlas(StartSetup);

    protected override void Enabled()
    {
        UpdateTitle("TownHall:Mementos:Title");
        // True if some part of the hall has a look that is neither owned nor has its keepsake
        // requirements met. An unknown group id counts as having none.
        var unlocksLooks = Screen != null && Screen.TownHallMapGroupIds.Any(static id =>
            MapManager.GetMapItemGroupFromId(id)?.mapItems.Values.Any(static look =>
                !look.AreMementoUnlockRequirementsMet() && !look.IsOwned(true)) == true);
        m_Use.Localize(unlocksLooks ? "TownHall:Mementos:Use" : "TownHall:Mementos:Picture");
        ReconstructSlots();
    }

    /// <summary>Marks new keepsakes as seen.</summary>
    protected override void Disabled()
    {
        MementoDisplay.CloseDetails();
        // ModalSettled is still false while the screen's Started switches tabs, so a page disabled
        // then does not mark keepsakes that the player has not seen.
        if (Screen == null || !Screen.ModalSettled)
            return;
        // Count visits each completed keepsake, so one pass both marks them and counts the calls
        // that returned true.
        var fresh = Mementos.Where(MementoDisplay.IsComplete)
            .Count(static memento => Save.MarkCompletedMementoAsViewed(memento.id));
        if (fresh > 0)
        {
            // Viewed keepsakes move from rank 0 to rank 4, so the order is stale. Clearing
            // m_Constructed forces a rebuild although the filter is the same.
            Mementos.Sort(SortMementos);
            m_Constructed = null;
        }
        UpdateBadgeLabel();
    }

    /// <summary>Sort key, ascending.</summary>
    private static (int Rank, double Order, int Place, int Id) KeyOf(Memento memento)
    {
        // Ranks run from new (0) through unfinished limited-time (1), not started (2) and started
        // (3) to completed and viewed (4). Negated values put larger ones first: progress 0.6
        // becomes −0.6 and precedes −0.2. The id settles ties, since List.Sort does not keep equal
        // items in order.
        var player = PlayerDataController.Instance;
        var progress = player.GetMementoProgressPercent(memento.id);
        if (progress >= 1)
        {
            var earned = player.GetMementoWithId(memento.id)?.earned ?? DateTime.UnixEpoch;
            return (MementoDisplay.IsNew(memento) ? 0 : 4, -earned.Ticks, 0, memento.id);
        }
        if (memento.IsLimitedTime())
            return (1, -progress, 0, memento.id);
        return memento.HasStarted()
            ? (3, -progress, memento.order, memento.id)
            : (2, -memento.startDate, 0, memento.id);
    }

    private void StartSetup()
    {
        // The atlas can arrive after the page is destroyed.
        if (this == null)
            return;
        if (m_ScrollRect.Content != null)
        {
            m_ScrollRect.Content.SceneObject.DetachAndDestroyChildren();
            m_ScrollRect.Moved.Add(Scrolled);
            Mementos.Sort(SortMementos);
            m_ScrollRect.Setup(m_SlotPrefab, m_ScrollRect.Content.SceneObject, RowsKept, FillRow);
            SeedRows(m_ScrollRect, m_SlotCacheContainer);
        }
        // SelectCategory ignores a grade that is already selected, so one chosen during loading
        // needs a direct rebuild.
        if (m_SelectedGrade < 0)
            SelectCategory(kGradeAll, null);
        else
            ReconstructSlots();
        UpdateBadgeLabel();
    }

    private void FillRow(int index, SceneObject row)
    {
        var slot = row.GetComponent<TownHallMementoSlot>()!;
        slot.Reset();
        // With 4 per row, row 2 skips 8 and takes the next 4; a short last row leaves its other
        // displays hidden.
        foreach (var memento in m_DisplayedMementos.Skip(index * Capacity).Take(Capacity))
            slot.AddMemento(memento);
    }

    private void OpenGrade(int grade)
    {
        m_ShowOnlyCompleted = false;
        SelectCategory(grade, null);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_tab_1");
    }
}
