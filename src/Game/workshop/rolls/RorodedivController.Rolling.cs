/*
 * Rolls the chosen levels of a venue m_RollCount times each and collects the results by chapter
 * and level. ProcessSelectedVenues fills the work lists, and CompleteVenueOrProcessChapter finds
 * the next level from m_ChapterIndex and m_LevelIndex. Roll sends init, start and finish in turn
 * through callbacks, then calls itself for the next variant. Only one level is in progress at a
 * time, so the indexes and m_CurrentRollResults can be plain fields. Release verify mode stores no
 * results; it notes failed levels and carries on.
 */
namespace Marrowick.Game;

/// <remarks>Generates the requested number of variants for each level.</remarks>
public sealed partial class RorodedivController
{
    private readonly List<int> m_Chapters = [];

    /// <summary>By chapter.</summary>
    private readonly Dictionary<int, List<int>> m_Levels = [];

    /// <summary>
    /// By id of the party, gathered over all levels of the run. The first party seen with an id is
    /// kept, and the order is that of first appearance.
    /// </summary>
    private readonly OrderedDictionary<int, Party> m_CachedPartyModels = [];

    private readonly OrderedDictionary<ChapterPath, OrderedDictionary<int, List<LevelRollResult>>>
        m_FinalRollResultsToOutput = [];

    private List<LevelRollResult> m_CurrentRollResults = [];
    /// <summary>
    /// Position in m_Chapters, not a chapter id; m_LevelIndex is likewise a position in that
    /// chapter's list.
    /// </summary>
    private int m_ChapterIndex;
    private int m_LevelIndex;

    /// <summary>
    /// Moves to the start of the next chapter, whatever level the current one had reached.
    /// </summary>
    public void OnChapterProcessed()
    {
        m_ChapterIndex++;
        m_LevelIndex = 0;
        CompleteVenueOrProcessChapter();
    }

    private void ProcessSelectedVenues()
    {
        m_Chapters.Clear();
        m_Levels.Clear();
        m_CachedPartyModels.Clear();
        m_FinalRollResultsToOutput.Clear();
        (m_ChapterIndex, m_LevelIndex) = (0, 0);
        // The input fields are ignored in this mode: the venue id keeps its present value, and one
        // variant per level is enough to see whether it works.
        if (m_InReleaseVerifyMode)
        {
            m_RollCount = 1;
        }
        else
        {
            m_SelectedVenueId = NumberIn(VenueInputField);
            m_RollCount = NumberIn(RollCountInputField);
            m_MinChapterId = NumberIn(MinChapterInputField);
            // Depends on the venue id read above, so it must follow it.
            RorodedivUtils.BuildSupplyAndStationMappings(m_SelectedVenueId);
        }

        // An unknown venue gives null and is then treated like a venue without matching chapters.
        var chapters = StaticConfigController.Instance.GetVenueById(m_SelectedVenueId)?.chapters.Values.Where(IsRolled);
        foreach (var chapter in chapters ?? [])
        {
            m_Chapters.Add(chapter.id);
            // The list may be empty. The chapter is kept anyway, as CompleteVenueOrProcessChapter
            // steps over it.
            m_Levels[chapter.id] = [.. chapter.levels.Values.Where(IsRolled).Select(static level => level.id)];
        }
        // With no chapters no request would be sent and so no callback would come, which is why
        // the run is ended here.
        if (m_Chapters.Count == 0)
        {
            if (m_InReleaseVerifyMode)
                OnSubmissionChecklistForVenueDone();
            else
                GetReady();
            return;
        }
        LevelSelectionController.Instance.SelectVenueById(m_SelectedVenueId);
        CompleteVenueOrProcessChapter();
    }

    /// <summary>
    /// The &amp;&amp; binds tighter than ||, so verify mode accepts every chapter, while otherwise
    /// both the minimum id and the type must fit. With a minimum of 3, story chapter 2 is left out
    /// and 3 is taken. VIP levels are looked for in story chapters and picked out by the level
    /// filter.
    /// </summary>
    private bool IsRolled(Chapter chapter) => m_InReleaseVerifyMode || chapter.id >= m_MinChapterId
        && m_VenueLevelType switch
        {
            VenueLevelType.Story or VenueLevelType.VIP => chapter.type == ChapterType.Story,
            VenueLevelType.NIP => chapter.type == ChapterType.NIPEvent,
            VenueLevelType.Episode => chapter.type == ChapterType.Episode,
            _ => true,
        };

    /// <summary>
    /// NIP and Episode need no test here, because the chapter filter has already narrowed them
    /// down.
    /// </summary>
    private bool IsRolled(Level level) => m_InReleaseVerifyMode || m_VenueLevelType switch
    {
        VenueLevelType.Story => level.type == Level.LevelType.story,
        VenueLevelType.VIP => level.type == Level.LevelType.vip,
        VenueLevelType.Infinite => level.type == Level.LevelType.infinite,
        _ => true,
    };

    private void CompleteVenueOrProcessChapter()
    {
        // Steps over used up and empty chapters. With 2, 0 and 1 levels and the indexes at 0 and
        // 2, it moves to 1 and 0, then to 2 and 0, and rolls the only level there.
        while (m_ChapterIndex < m_Chapters.Count)
        {
            if (m_LevelIndex < m_Levels[m_Chapters[m_ChapterIndex]].Count)
            {
                // Returns at once, since the callbacks of this level call back into this method
                // when it is done.
                ProcessNextChapterAndLevel();
                return;
            }
            m_ChapterIndex++;
            m_LevelIndex = 0;
        }
        if (m_InReleaseVerifyMode)
            OnSubmissionChecklistForVenueDone();
        else
            ProcessCSV();
    }

    private void ProcessNextChapterAndLevel()
    {
        // CompleteVenueOrProcessChapter checks both indexes before it calls, so this and the next
        // two guards only turn a broken state into a log entry.
        if (m_ChapterIndex >= m_Chapters.Count)
        {
            EndEarly("chapterIndex is out of bounds. Earlying out and saving CSV");
            return;
        }
        var chapter = m_Chapters[m_ChapterIndex];
        if (!m_Levels.TryGetValue(chapter, out var levels))
        {
            EndEarly("currentChapter is not a key of m_Levels. Earlying out and saving CSV");
            return;
        }
        if (m_LevelIndex >= levels.Count)
        {
            EndEarly(
                $"Level Index {m_LevelIndex} is out of bounds. Current Chapter {chapter} has {levels.Count} levels. "
                + "Earlying out and saving CSV");
            return;
        }
        var level = levels[m_LevelIndex];
        if (!m_InReleaseVerifyMode)
            ProgressText.Text = $"Rolling against venue {m_SelectedVenueId} chapter {chapter} level {level}...";
        // A new list and not a cleared one, because the previous list is still held by
        // m_FinalRollResultsToOutput.
        m_CurrentRollResults = [];
        Roll(m_RollCount, chapter, level, m_CurrentRollResults, () => OnLevelRolled(chapter, level), () =>
            OnRollFailed(chapter, level));
    }

    private void EndEarly(string reason)
    {
        DebugUtils.LogError(reason);
        if (!m_InReleaseVerifyMode)
            ProcessCSV();
    }

    private void OnLevelRolled(int chapter, int level)
    {
        if (!m_InReleaseVerifyMode)
        {
            var path = new ChapterPath(m_SelectedVenueId, chapter);
            // TryAdd leaves an existing entry alone, so the second level of a chapter joins the
            // first. Results are stored only after the last variant, so a level that fails halfway
            // adds nothing.
            m_FinalRollResultsToOutput.TryAdd(path, []);
            m_FinalRollResultsToOutput[path][level] = m_CurrentRollResults;
        }
        GoToNextLevel();
    }

    private void OnRollFailed(int chapter, int level)
    {
        if (!m_InReleaseVerifyMode)
        {
            // Outside verify mode the first failure ends the run, but the levels finished before
            // it are still written.
            ProcessCSV();
            return;
        }
        // One line per failed level, such as 4-2-7 for venue 4, chapter 2, level 7.
        m_FailedReleaseChecklistLevelsStrBuilder.Append($"{m_SelectedVenueId}-{chapter}-{level}\n");
        m_ReleaseVerifyHitError = true;
        // The request queue is released before the next level sends its own requests.
        SessionManager.GetClient().UnpauseRequestQueue();
        GoToNextLevel();
    }

    private void GoToNextLevel()
    {
        m_LevelIndex++;
        CompleteVenueOrProcessChapter();
    }

    private void Roll(
        int rollCount, int chapterId, int levelId, List<LevelRollResult> results, Action onDone, Action onFail)
    {
        // Ends the recursion: a count of 3 makes three rounds and reaches 0 here. A count of 0 or
        // less from the start reports done with an empty list.
        if (rollCount < 1)
        {
            InvokeUtils.ProtectedInvoke(onDone);
            return;
        }
        var path = new LevelPath(m_SelectedVenueId, chapterId, levelId);
        // Any other level would end quick play.
        if (m_VenueLevelType == VenueLevelType.Infinite
            && m_InfinitePlay!.GetStatus().levelOverride.currentLevelSelection.path == path)
            InfiniteQuickPlayLevelSelector.Instance.SelectInfiniteLevel();
        var calls = LevelConfigController.Instance;
        calls.CallRorodedivLevelInit(path, LevelTypeFromVenueLevelType(m_VenueLevelType), OnInit, OnFailure);

        void OnInit(HttpRequest request, HttpResponse response)
        {
            // Closing the scene stops the run.
            if (this != null)
                calls.CallRorodedivLevelStart(path, OnStart, OnFailure, -1);
        }

        void OnStart(HttpRequest request, HttpResponse response)
        {
            if (this == null || response is not LevelStartResponse start)
                return;
            foreach (var party in start.GetPartiesFromResponse())
                m_CachedPartyModels.TryAdd(party.PartyData.id, party.PartyData);
            // The statistics come from the start response alone; the finish call below carries
            // just the instance id.
            results.Add(RorodedivDiceRoll.Roll(start));
            calls.CallRorodedivLevelFinish(
                new LevelFinishStats { InstanceId = start.LevelInstanceId }, OnFinish, OnFailure);
        }

        void OnFinish(HttpRequest request, HttpResponse response)
        {
            // The next variant waits for the answer to finish, so variants of a level never
            // overlap.
            if (this != null)
                Roll(rollCount - 1, chapterId, levelId, results, onDone, onFail);
        }

        void OnFailure(HttpRequest? request, long responseCode, string responseText)
        {
            // Shared by all three calls, so a failure in any of them drops the remaining variants
            // of this level.
            if (this != null)
                onFail();
        }
    }
}
