namespace Marrowick.Game;

/// <summary>
/// Caches the player's quests, and requests the server to start and complete them. Their state changes only through
/// server responses.
/// </summary>
public sealed partial class QuestManager : ASingleton<QuestManager>
{
    /// <summary>In the order of the server's lists: changed quests first, new ones last.</summary>
    private readonly OrderedDictionary<int, Quest> m_Quests = [];

    private int[] m_CompletedQuestIds = [];
    private QuestHttpController m_HttpController;

    public QuestManager()
    {
        m_HttpController = MakeHttpController();
        LTQuestChainMgr = new LTQuestChainManager(this);
        QuestProgressTracker = new QuestProgressTracker(this);
        VeskaAdsManager.OnAdFinishedCallbacks += OnAdFinished;
    }

    /// <summary>Raised after every server response with quest data.</summary>
    public event Action? OnQuestUpdates;

    /// <summary>The list is reused after the event, like that of the next one.</summary>
    public event Action<List<Quest>>? OnQuestsAdded;

    public event Action<List<Quest>>? OnQuestsRemoved;

    public event Action<Quest>? OnQuestChanged;

    public event Action<Quest>? OnQuestStarted;

    public event Action<Quest>? OnQuestSkipped;

    public event Action<Quest>? OnQuestSpendExecuted;

    public event Action<Quest>? OnQuestLinkCompleted;

    public event Action<Quest>? OnQuestCheatAdvanced;

    /// <summary>Receives the quest id, the rewards and their items.</summary>
    public event Action<int, RewardForClient[], ItemQuantity[]>? OnQuestFinished;

    /// <summary>Receives the chapter, the number of completed quests and the total.</summary>
    public event Action<ChapterPath, int, int>? OnChapterProgressUpdated;

    public event Action<ChapterPath>? OnChapterComplete;

    public IReadOnlyCollection<Quest> Quests => m_Quests.Values;

    public IReadOnlyList<int> CompletedQuestIds => m_CompletedQuestIds;

    /// <summary>True once the server has sent the quests, even if there are none.</summary>
    public bool HasReceivedQuests { get; private set; }

    /// <summary>Chapter of the current quests; undefined before they have loaded.</summary>
    public ChapterPath CurrentChapter { get; private set; }

    public CurrentQuestChapter? CurrentQuestChapter { get; private set; }

    public int NumChapterQuestsCompleted { get; private set; }

    public int NumChapterQuests { get; private set; }

    /// <summary>Minimum interval between refreshes. End it when the quests have changed.</summary>
    public LocalCooldownTimer QuestRefreshCooldownTimer { get; } = new(TimeSpan.FromMinutes(15));

    /// <summary>Position at which the list of quests opens next.</summary>
    internal float PositionInList { get; set; }

    public LTQuestChainManager LTQuestChainMgr { get; }

    public QuestProgressTracker QuestProgressTracker { get; }

    public bool HasActiveRequests => m_HttpController.HasActiveRequests;

    public bool IsQuestSpendRequested => m_HttpController.IsQuestSpendRequested();

    /// <returns>−1 when there is no such quest.</returns>
    public static int GetQuestIdFromLookup(string lookup) =>
        StaticConfigController.Instance.GetQuestConfigByLookup(lookup)?.id ?? -1;

    public bool GetQuestById(int questId, out Quest quest) => m_Quests.TryGetValue(questId, out quest);

    /// <summary>Returns an invalid quest when the player does not have it.</summary>
    public Quest GetQuestById(int questId) => m_Quests.GetValueOrDefault(questId);

    public bool HasQuestWithId(int questId) => m_Quests.ContainsKey(questId);

    /// <summary>Appends to the list.</summary>
    public void GetQuests(List<Quest> list, Func<Quest, bool>? filter = null) =>
        list.AddRange(filter is null ? m_Quests.Values : m_Quests.Values.Where(filter));

    public Quest GetFirstQuest(Func<Quest, bool>? filter = null) =>
        m_Quests.Values.FirstOrDefault(filter ?? (static _ => true));

    public bool HasQuests(Func<Quest, bool>? filter = null) => GetFirstQuest(filter).IsValid;

    /// <summary>Returns the quest with the lowest priority number, and among equals the first.</summary>
    public Quest GetHighestPriorityMatchingQuest(Func<Quest, bool>? predicate) =>
        GetHighestPriorityMatchingQuest(predicate, static (quest, predicate) => predicate?.Invoke(quest) != false);

    /// <summary>Avoids allocations when used with a static lambda, because the town calls it each frame.</summary>
    public Quest GetHighestPriorityMatchingQuest<TWanted>(TWanted wanted, Func<Quest, TWanted, bool> predicate)
    {
        var first = Quest.Invalid;
        foreach (var quest in m_Quests.Values)
        {
            if (predicate(quest, wanted)
                && (!first.IsValid || quest.config!.priority < first.config!.priority))
                first = quest;
        }
        return first;
    }

    public bool IsQuestWithIdCompleted(int questId) => Array.BinarySearch(m_CompletedQuestIds, questId) >= 0;

    public bool IsQuestWithLookupCompleted(string lookup) => IsQuestWithIdCompleted(GetQuestIdFromLookup(lookup));

    public bool WasQuestWithIdStarted(int questId) =>
        GetQuestById(questId, out var quest) && quest.State != QuestState.NotStarted || IsQuestWithIdCompleted(questId);

    public bool IsStartQuestRequested(int questId) => m_HttpController.IsQuestStartRequested(questId);

    public bool IsFinishQuestRequested(int questId) => m_HttpController.IsQuestFinishRequested(questId);

    public bool IsCheatAdvanceQuestRequested(int questId) => m_HttpController.IsQuestCheatAdvanceRequested(questId);

    /// <summary>Clears the quests, and fails pending requests.</summary>
    public override void ForgetPlayer()
    {
        m_HttpController = MakeHttpController();
        m_Quests.Clear();
        HasReceivedQuests = false;
        QuestRefreshCooldownTimer.End();
        (CurrentChapter, NumChapterQuestsCompleted, NumChapterQuests) = (default, 0, 0);
        LTQuestChainMgr.Reset();
        QuestProgressTracker.Reset();
        AnswerDroppedCalls();
    }

    /// <summary>Updates the ad quest, which counts the ads left, and removes it after the last one of the day.</summary>
    private void OnAdFinished(bool wasWatched)
    {
        if (!GetQuestById(AdQuest.ID, out var quest))
            return;
        if (AdQuest.IsOffered)
            InvokeUtils.ProtectedInvoke(OnQuestChanged, quest);
        else
            QuestRefreshCooldownTimer.End();
    }
}
