namespace Marrowick.Game;

/// <summary>Keeps the quests of the player. None has begun yet.</summary>
[Unbuilt("quests")]
public sealed class QuestManager : ASingleton<QuestManager>
{
    private readonly HashSet<int> m_CompletedQuestIds = [];

    public event Action<List<Quest>> OnQuestsAdded
    {
        add { }
        remove { }
    }

    public event Action<Quest> OnQuestChanged
    {
        add { }
        remove { }
    }

    public event Action<Quest> OnQuestStarted
    {
        add { }
        remove { }
    }

    /// <summary>With its id, what it has paid, and what that was drawn from.</summary>
    public event Action<int, ItemQuantity[], ItemQuantity[]> OnQuestFinished
    {
        add { }
        remove { }
    }

    /// <summary>The chapter whose quests are being played; undefined without one.</summary>
    public ChapterPath CurrentChapter { get; private set; }

    public QuestProgressTracker ProgressTracker { get; } = new();

    /// <returns>−1 when no quest has that name.</returns>
    public static int GetQuestIdFromLookup(string lookup) =>
        StaticConfigController.Instance.Config?.questConfigsByLookup.GetValueOrDefault(lookup)?.id ?? -1;

    public bool GetQuestById(int id, out Quest quest)
    {
        quest = default;
        return false;
    }

    public bool IsQuestWithIdCompleted(int questId) => m_CompletedQuestIds.Contains(questId);

    public void RefreshQuests(Action<bool>? onComplete = null, bool canFailSilently = false) =>
        InvokeUtils.ProtectedInvoke(onComplete, false);

    /// <summary>For a quest that ends when the player follows its link.</summary>
    public void DoQuestCompleteLink(int questId, Action<bool>? onComplete) =>
        InvokeUtils.ProtectedInvoke(onComplete, false);

    /// <summary>What an answer tells of quests that the player has.</summary>
    public void HandleQuestStatusDeltaUpdate(QuestStatus[]? updatedQuestStatuses) { }

    public void Reset() => m_CompletedQuestIds.Clear();
}
