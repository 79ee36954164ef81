/*
 * Lets a developer limit quick play to a venue and chapter through two dropdowns, an apply and a
 * remove button. Each status update shows the selector's current filter, while a choice in a
 * dropdown only refreshes the lists and buttons. ApplyFilter and RemoveFilter are what hand a path
 * to the selector. The chapters come from its lister, and they are requested once, on the first
 * update that finds the cache unlocked and populated.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restricts quick play to a chapter.</summary>
public sealed class InfiniteVenueLevelFilterPanel : AInfiniteQuickPlayCacheObserver
{
    private const string Any = "Any";

    [Authored] internal Dropdown m_VenuesDropdown = null!;
    [Authored] internal Dropdown m_ChaptersDropdown = null!;
    [Authored] internal Button m_RemoveFilterButton = null!;
    [Authored] internal Button m_ApplyFilterButton = null!;

    private bool m_WereEligibleChaptersRequested;

    private InfiniteLevelOverrideSelector Selector => CacheOrSingleton.LevelOverrideSelector;

    protected override void Enabled()
    {
        m_VenuesDropdown.Changed.Add(OnChoice);
        m_ChaptersDropdown.Changed.Add(OnChoice);
        m_RemoveFilterButton.Clicked.Add(RemoveFilter);
        m_ApplyFilterButton.Clicked.Add(ApplyFilter);
    }

    protected override void Disabled()
    {
        m_VenuesDropdown.Changed.Remove(OnChoice);
        m_ChaptersDropdown.Changed.Remove(OnChoice);
        m_RemoveFilterButton.Clicked.Remove(RemoveFilter);
        m_ApplyFilterButton.Clicked.Remove(ApplyFilter);
    }

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        var isAvailable = CacheOrSingleton.IsUnlockedAndPopulated();
        if (isAvailable && !m_WereEligibleChaptersRequested)
        {
            m_WereEligibleChaptersRequested = true;
            Selector.Cheater.RequestEligibleChapters();
        }
        var canChoose = isAvailable && !status.isPendingServerResponse;
        m_VenuesDropdown.IsInteractable = canChoose;
        m_ChaptersDropdown.IsInteractable = canChoose;
        Populate(Selector.LevelPathFilter, canChoose);
    }

    /// <summary>
    /// "Any" is not a number, so it reads as 0, as does an index outside the options.
    /// </summary>
    private static int ReadId(Dropdown dropdown) =>
        int.TryParse(dropdown.Options.ElementAtOrDefault(dropdown.Index), out var id) ? id : 0;

    private void OnChoice(int index) => Populate(ReadFilter(), hasServerResponded: true);

    private void RemoveFilter() => Selector.FilterByLevelPath(LevelPath.Undefined);

    private void ApplyFilter() => Selector.FilterByLevelPath(ReadFilter());

    private LevelPath ReadFilter() => new(ReadId(m_VenuesDropdown), ReadId(m_ChaptersDropdown), 0);

    private void Populate(LevelPath path, bool hasServerResponded)
    {
        // The component is off while the options are rewritten, because with OnChoice detached by
        // Disabled, a Changed event cannot lead back into Populate. Restoring the earlier value
        // leaves a panel that was off still off.
        var wasEnabled = IsEnabled;
        IsEnabled = false;
        var lister = Selector.GetVenueLevelLister();
        var venueId = DropdownUtils.PopulateOptions(lister.ListVenueIds(), path.venueId, m_VenuesDropdown, 0, Any);
        // Uses the venue id returned above, not path.venueId, so the chapters belong to the venue
        // that the first dropdown settled on.
        DropdownUtils.PopulateOptions(lister.ListChapterIds(venueId), path.chapterId, m_ChaptersDropdown, 0, Any);
        IsEnabled = wasEnabled;

        var chosen = ReadFilter();
        m_ApplyFilterButton.IsInteractable = hasServerResponded && chosen.chapterPath.IsDefined;
        // One id is enough here: venue 3 with chapter 0 can be removed.
        m_RemoveFilterButton.IsInteractable = hasServerResponded && (chosen.venueId > 0 || chosen.chapterId > 0);
    }
}
