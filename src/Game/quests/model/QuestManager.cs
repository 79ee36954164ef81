namespace Marrowick.Game;

/// <summary>
/// Keeps the player's quests as the server tells of them, and asks it to start and finish them. Nothing else changes how
/// a quest stands.
/// </summary>
public sealed partial class QuestManager : ASingleton<QuestManager>
{
    /// <summary>In the order of the server's lists: what has changed first, what is new last.</summary>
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

    /// <summary>After every list, quest or change that the server has told of.</summary>
    public event Action? OnQuestUpdates;

    /// <summary>The list is only lent, like that of the next event.</summary>
    public event Action<List<Quest>>? OnQuestsAdded;

    public event Action<List<Quest>>? OnQuestsRemoved;

    public event Action<Quest>? OnQuestChanged;

    public event Action<Quest>? OnQuestStarted;

    public event Action<Quest>? OnQuestSkipped;

    public event Action<Quest>? OnQuestSpendExecuted;

    public event Action<Quest>? OnQuestLinkCompleted;

    public event Action<Quest>? OnQuestCheatAdvanced;

    /// <summary>With its id, the rewards that it has paid, and what was in them.</summary>
    public event Action<int, RewardForClient[], ItemQuantity[]>? OnQuestFinished;

    /// <summary>With how many quests of the chapter are complete, and how many there are.</summary>
    public event Action<ChapterPath, int, int>? OnChapterProgressUpdated;

    public event Action<ChapterPath>? OnChapterComplete;

    public IReadOnlyCollection<Quest> Quests => m_Quests.Values;

    public IReadOnlyList<int> CompletedQuestIds => m_CompletedQuestIds;

    /// <summary>The server has told of the player's quests, though there may be none.</summary>
    public bool HasReceivedQuests { get; private set; }

    /// <summary>The chapter whose quests are being played; undefined before the first list.</summary>
    public ChapterPath CurrentChapter { get; private set; }

    public CurrentQuestChapter? CurrentQuestChapter { get; private set; }

    public int NumChapterQuestsCompleted { get; private set; }

    public int NumChapterQuests { get; private set; }

    /// <summary>Whoever knows of something new ends it.</summary>
    public LocalCooldownTimer QuestRefreshCooldownTimer { get; } = new(TimeSpan.FromMinutes(15));

    public LTQuestChainManager LTQuestChainMgr { get; }

    public QuestProgressTracker QuestProgressTracker { get; }

    public bool HasActiveRequests => m_HttpController.HasActiveRequests;

    public bool IsQuestSpendRequested => m_HttpController.IsQuestSpendRequested();

    /// <returns>−1 when no quest has that name.</returns>
    public static int GetQuestIdFromLookup(string lookup) =>
        StaticConfigController.Instance.GetQuestConfigByLookup(lookup)?.id ?? -1;

    public bool GetQuestById(int questId, out Quest quest) => m_Quests.TryGetValue(questId, out quest);

    /// <summary>Invalid when the player does not have it.</summary>
    public Quest GetQuestById(int questId) => m_Quests.GetValueOrDefault(questId);

    public bool HasQuestWithId(int questId) => m_Quests.ContainsKey(questId);

    /// <summary>Adds to what is in the list.</summary>
    public void GetQuests(List<Quest> list, Func<Quest, bool>? filter = null) =>
        list.AddRange(filter is null ? m_Quests.Values : m_Quests.Values.Where(filter));

    public Quest GetFirstQuest(Func<Quest, bool>? filter = null) =>
        m_Quests.Values.FirstOrDefault(filter ?? (static _ => true));

    public bool HasQuests(Func<Quest, bool>? filter = null) => GetFirstQuest(filter).IsValid;

    /// <summary>The smallest number comes first, and of equal ones the first in the list.</summary>
    public Quest GetHighestPriorityMatchingQuest(Func<Quest, bool>? predicate) =>
        GetHighestPriorityMatchingQuest(predicate, static (quest, predicate) => predicate?.Invoke(quest) != false);

    /// <summary>With a static lambda this allocates nothing: the town asks in every frame.</summary>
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

    /// <summary>Forgets the quests and the calls under way. Their callers hear that they have failed.</summary>
    public void Reset()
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

    /// <summary>The last clip of the day takes its quest with it.</summary>
    private void OnAdFinished(bool wasWatched)
    {
        if (HasQuestWithId(AdQuest.ID) && !AdQuest.IsOffered)
            QuestRefreshCooldownTimer.End();
    }
}
