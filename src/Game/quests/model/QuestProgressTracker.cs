namespace Marrowick.Game;

/// <summary>Tracks quest progress that has not been shown to the player yet.</summary>
public sealed class QuestProgressTracker(QuestManager questManager)
{
    /// <summary>By quest id, in insertion order.</summary>
    private readonly OrderedDictionary<int, QuestProgressAmount> m_QuestProgressAmounts = [];

    /// <summary>Called after each change of the quests. New quests have no progress to show.</summary>
    public void Update()
    {
        foreach (var quest in questManager.Quests)
        {
            var now = quest.status!.currentProgress;
            var seen = m_QuestProgressAmounts.TryGetValue(quest.id, out var known) ? known.oldProgress : now;
            m_QuestProgressAmounts[quest.id] = new QuestProgressAmount(seen, now);
        }
        foreach (var id in m_QuestProgressAmounts.Keys.Where(id => !questManager.HasQuestWithId(id)).ToArray())
            m_QuestProgressAmounts.Remove(id);
    }

    /// <returns>0 when there is none.</returns>
    public int GetFirstQuestIdWithIncreasedProgress()
    {
        foreach (var (id, amount) in m_QuestProgressAmounts)
        {
            if (amount.IsIncreased)
                return id;
        }
        return 0;
    }

    /// <summary>Whether the player has seen no progress of the quest yet.</summary>
    public bool IsFirstProgress(int questId) =>
        m_QuestProgressAmounts.TryGetValue(questId, out var amount) && amount is { oldProgress: 0, IsIncreased: true };

    public void MarkQuestProgressViewed(int questId)
    {
        if (m_QuestProgressAmounts.TryGetValue(questId, out var amount))
            m_QuestProgressAmounts[questId] = amount with { oldProgress = amount.newProgress };
    }

    public void Reset() => m_QuestProgressAmounts.Clear();

    /// <param name="oldProgress">Progress shown last.</param>
    private readonly record struct QuestProgressAmount(int oldProgress, int newProgress)
    {
        public bool IsIncreased => oldProgress < newProgress;
    }
}
