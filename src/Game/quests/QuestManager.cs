namespace Marrowick.Game;

/// <summary>Keeps the quests of the player. None has begun yet.</summary>
[Unbuilt("quests")]
public sealed class QuestManager : ASingleton<QuestManager>
{
    private readonly HashSet<int> m_CompletedQuestIds = [];

    /// <summary>The chapter whose quests are being played; undefined without one.</summary>
    public ChapterPath CurrentChapter { get; private set; }

    public QuestProgressTracker ProgressTracker { get; } = new();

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
