namespace Marrowick.Game;

/// <summary>Keeps the quests of the player. None has begun yet.</summary>
public sealed class QuestManager : ASingleton<QuestManager>
{
    private readonly HashSet<int> m_CompletedQuestIds = [];

    /// <summary>The chapter whose quests are being played; undefined without one.</summary>
    public ChapterPath CurrentChapter { get; private set; }

    public bool IsQuestWithIdCompleted(int questId) => m_CompletedQuestIds.Contains(questId);
}
