/*
 * Lets a developer pick a venue, chapter, level and number of stars, and asks the server to
 * progress the player that far or to the end of the content. Enabled reads the highest unlocked
 * level and fills the dropdowns from the top down: a venue fills the chapters, a chapter fills the
 * levels. m_Venues, m_Chapters and m_Levels run parallel to their dropdowns, so one index serves
 * both. Either request locks the controls until OnCheatProgressToResponse.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Completes the story up to a level.</summary>
public sealed class VenueCheatsProgressionView : Component
{
    /// <summary>
    /// Width of the range of chapter ids that PopulateChapters asks for, counted from the first
    /// story or episode chapter.
    /// </summary>
    private const int MostChapters = 5;
    private const int MostVenuesOrLevels = 999;

    private static readonly int[] s_PassStars = [1, 2, 3];

    [Authored] internal Dropdown m_VenuesDropdown = null!;
    [Authored] internal Dropdown m_ChaptersDropdown = null!;
    [Authored] internal Dropdown m_LevelsDropdown = null!;
    [Authored] internal Dropdown m_PassStarsDropdown = null!;
    [Authored] internal Button m_UnlockLevelButton = null!;
    [Authored] internal Button m_UnlockEndOfContentButton = null!;
    [Authored] internal Label m_SuccessLabel;
    [Authored] internal Label m_FailureLabel;
    [Authored] internal Label m_SelectedVenueIdText;
    [Authored] internal Toggle m_NoAutoSelectedBoostsToggle = null!;

    private readonly List<Venue> m_Venues = [];
    private readonly List<Chapter> m_Chapters = [];
    private readonly List<Level> m_Levels = [];
    /// <summary>
    /// Decides which entries are preselected. It is read again after a successful request, so the
    /// next change of venue or chapter uses the new progress.
    /// </summary>
    private LevelInfo m_HighestLevelInfo = null!;
    /// <summary>
    /// Lets only the first activation clear the result labels; a message shown before the view was
    /// disabled survives enabling it again.
    /// </summary>
    private bool m_Initialized;

    protected override void Enabled()
    {
        ReadHighestLevel();
        FindVenues();
        Fill(m_PassStarsDropdown, s_PassStars, 0);
        // Each handler added here is removed in Disabled; otherwise one click after enabling the
        // view again would run it twice.
        m_UnlockLevelButton.Clicked.Add(UnlockLevel);
        m_UnlockEndOfContentButton.Clicked.Add(UnlockEndOfContent);
        m_VenuesDropdown.Changed.Add(OnVenueChanged);
        m_ChaptersDropdown.Changed.Add(OnChapterChanged);
        if (!m_Initialized)
            EnableSuccessFailureMessages(false, false);
        m_Initialized = true;
        m_NoAutoSelectedBoostsToggle.IsChecked = CheatsController.Instance.GetNoAutoSelectedBoosts();
    }

    protected override void Disabled()
    {
        m_UnlockLevelButton.Clicked.Remove(UnlockLevel);
        m_UnlockEndOfContentButton.Clicked.Remove(UnlockEndOfContent);
        m_VenuesDropdown.Changed.Remove(OnVenueChanged);
        m_ChaptersDropdown.Changed.Remove(OnChapterChanged);
    }

    private static void Fill(Dropdown dropdown, IEnumerable<int> ids, int index)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(ids.Select(static id => $"{id}"));
        // Set without raising Changed, so the Populate methods run the cascade themselves and the
        // handlers don't fire a second time.
        dropdown.SetIndexWithoutNotify(index);
    }

    private static T? GetSelected<T>(Dropdown dropdown, List<T> choices) where T : class
    {
        // An index outside the list falls back to the first entry. If the list is empty, the
        // result is null.
        if (dropdown.Index < 0 || dropdown.Index >= choices.Count)
            dropdown.SetIndexWithoutNotify(0);
        return choices.ElementAtOrDefault(dropdown.Index);
    }

    private void ReadHighestLevel() => m_HighestLevelInfo = VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1);

    private void FindVenues()
    {
        var selected = LevelSelectionController.Instance.SelectedVenue;
        m_SelectedVenueIdText.Text = selected is null ? "None" : $"{selected.id}";
        m_Venues.Clear();
        // With a selected venue the list holds that one alone; otherwise the config fills it.
        if (selected is null)
            StaticConfigController.Instance.GetVenuesBeforeFirstGap(m_Venues, 1, MostVenuesOrLevels);
        else
            m_Venues.Add(selected);
        // FindIndex gives -1 when the venue is not listed, and Math.Max turns that into the first
        // entry.
        var index = m_Venues.FindIndex(venue => venue.id == m_HighestLevelInfo.venueId);
        Fill(m_VenuesDropdown, m_Venues.Select(static venue => venue.id), Math.Max(index, 0));
        // Called by hand because Fill does not notify. An empty list must be left out, since
        // PopulateChapters indexes m_Venues directly.
        if (m_Venues.Count > 0)
            OnVenueChanged(Math.Max(index, 0));
    }

    private void OnVenueChanged(int selectedVenueIndex)
    {
        // Only the venue of the highest level opens at its chapter and level. If that level is
        // 3-2-7, venue 3 preselects chapter 2 and level 7, while venue 1 asks for chapter 1 and
        // level 1.
        var isHighest = GetSelected(m_VenuesDropdown, m_Venues)?.id == m_HighestLevelInfo.venueId;
        PopulateChapters(
            selectedVenueIndex, isHighest ? m_HighestLevelInfo.chapterId : 1, isHighest ? m_HighestLevelInfo.levelId : 1);
    }

    private void OnChapterChanged(int selectedChapterIndex)
    {
        // The venue is compared too, because a chapter id alone does not tell which venue it
        // belongs to.
        var isHighest = GetSelected(m_VenuesDropdown, m_Venues)?.id == m_HighestLevelInfo.venueId
            && GetSelected(m_ChaptersDropdown, m_Chapters)?.id == m_HighestLevelInfo.chapterId;
        PopulateLevels(selectedChapterIndex, isHighest ? m_HighestLevelInfo.levelId : 1);
    }

    private void PopulateChapters(int selectedVenueIndex, int selectedChapterId, int selectedLevelId)
    {
        var venue = m_Venues[selectedVenueIndex];
        // The range starts at the first story or episode chapter, so other chapters before it
        // don't use up places. If its id is 1, the bounds passed are 1 and 5.
        var first = venue.chapters.Values
            .FirstOrDefault(static chapter => chapter.type is ChapterType.Story or ChapterType.Episode)?.id ?? -1;
        m_Chapters.Clear();
        StaticConfigController.Instance.GetChapters(venue, m_Chapters, first, first + MostChapters - 1);
        var index = m_Chapters.FindIndex(chapter => chapter.id == selectedChapterId);
        Fill(m_ChaptersDropdown, m_Chapters.Select(static chapter => chapter.id), Math.Max(index, 0));
        // If the wanted chapter is missing, the first one is shown with level 1, because the
        // wanted level id belonged to the other chapter.
        if (m_Chapters.Count > 0)
            PopulateLevels(Math.Max(index, 0), index >= 0 ? selectedLevelId : 1);
    }

    private void PopulateLevels(int selectedChapterIndex, int selectedLevelId)
    {
        m_Levels.Clear();
        StaticConfigController.Instance.GetLevels(m_Chapters[selectedChapterIndex], m_Levels, 1, MostVenuesOrLevels);
        var index = m_Levels.FindIndex(level => level.id == selectedLevelId);
        Fill(m_LevelsDropdown, m_Levels.Select(static level => level.id), Math.Max(index, 0));
    }

    private void UnlockLevel()
    {
        // The chapter count is checked as well, because m_Levels keeps its former content when a
        // venue yields no chapters.
        if (m_Chapters.Count > 0 && m_Levels.ElementAtOrDefault(m_LevelsDropdown.Index) is { } level)
        {
            Lock();
            // The dropdown gives a position, which s_PassStars turns into stars: index 2 means 3
            // stars.
            CheatsHttpController.ProgressTo(
                level.Path, s_PassStars[m_PassStarsDropdown.Index], OnCheatProgressToResponse);
        }
        else
        {
            EnableSuccessFailureMessages(false, true);
        }
    }

    private void UnlockEndOfContent()
    {
        Lock();
        CheatsHttpController.ProgressToEnd(OnCheatProgressToResponse);
    }

    private void Lock()
    {
        // Clears the previous outcome, so that an old message is not taken for the answer to the
        // new request.
        EnableSuccessFailureMessages(false, false);
        EnableUnlockLevelButton(false);
    }

    private void OnCheatProgressToResponse(bool succeeded, SaveResponse? response, string responseMessage)
    {
        // The view may have been destroyed while the request was under way.
        if (!Live.Exists(this))
            return;
        EnableUnlockLevelButton(true);
        EnableSuccessFailureMessages(succeeded, !succeeded);
        if (succeeded)
            ReadHighestLevel();
    }

    private void EnableSuccessFailureMessages(bool success, bool failure)
    {
        m_SuccessLabel.SceneObject.IsActive = success;
        m_FailureLabel.SceneObject.IsActive = failure;
    }

    /// <summary>
    /// Covers both buttons and the four dropdowns, so the choice cannot change while a request is
    /// running.
    /// </summary>
    private void EnableUnlockLevelButton(bool enabled)
    {
        m_UnlockLevelButton.IsInteractable = enabled;
        m_UnlockEndOfContentButton.IsInteractable = enabled;
        foreach (var dropdown in new[] { m_VenuesDropdown, m_ChaptersDropdown, m_LevelsDropdown, m_PassStarsDropdown })
            dropdown.IsInteractable = enabled;
    }
}
