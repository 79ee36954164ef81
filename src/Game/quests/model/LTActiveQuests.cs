namespace Marrowick.Game;

/// <summary>Chain of quests that are completed one after another, optionally with a time limit.</summary>
public sealed class LTActiveQuests(QuestLimitedTimeConfig config)
{
    /// <summary>Quests of the chain that the player has, in order.</summary>
    private List<Quest> m_Quests = [];

    public QuestLimitedTimeConfig LTConfig => config;

    public int id => config.id;

    public int QuestCount => config.questChainIds.Length;

    /// <summary>True when a quest of the chain is marked as hidden.</summary>
    public bool IsHidden => m_Quests.Exists(static quest => quest.IsHidden);

    public bool AreAllQuestsComplete => GetNumCompletedQuests() >= QuestCount;

    /// <summary>True for a completed chain too.</summary>
    public bool HasQuestChainStarted =>
        m_Quests.Count > 0
        && (GetActiveQuest() is { IsValid: true } active ? !active.status!.hasNewLtQuestChain : AreAllQuestsComplete);

    /// <returns>−1 when out of range.</returns>
    public int GetIdForQuestWithIndex(int index) => 
        index >= 0 && index < QuestCount ? config.questChainIds[index] : -1;

    public Quest GetCurrentQuestWithId(int questId) => m_Quests.Find(quest => quest.id == questId);

    /// <summary>Supports completed quests that the player no longer has.</summary>
    public bool IsQuestWithIndexComplete(int index) =>
        GetIdForQuestWithIndex(index) is > 0 and var questId
        && (GetCurrentQuestWithId(questId) is { IsValid: true } quest
            ? quest.State == QuestState.Complete
            : QuestManager.Instance.IsQuestWithIdCompleted(questId));

    public int GetNumCompletedQuests() => Enumerable.Range(0, QuestCount).Count(IsQuestWithIndexComplete);

    /// <summary>Returns the current quest of the chain.</summary>
    public Quest GetActiveQuest() => m_Quests.Find(static quest => quest.IsActiveLimitedTimeQuestInChain);

    public Quest GetFirstStartableQuest() => m_Quests.Find(static quest => quest.IsStartable);

    public bool IsActive(DateTime now)
    {
        // A loop instead of LINQ, because this runs each frame in town.
        foreach (var quest in m_Quests)
        {
            if (!quest.IsActive(now))
                return false;
        }
        return true;
    }

    public bool IsReadyToStart(DateTime now) => IsActive(now) && !HasQuestChainStarted;

    /// <returns>Whether any of its quests has changed.</returns>
    public bool Update(QuestManager questManager)
    {
        var quests = questManager.Quests
            .Where(quest => quest.IsValid && quest.config!.limitedTimeId == id)
            .OrderBy(quest => config.GetIndexOfQuestIdInChain(quest.id))
            .ToList();
        var hasChanged = !quests.SequenceEqual(m_Quests);
        m_Quests = quests;
        return hasChanged;
    }

    public override bool Equals(object? obj) =>
        obj is LTActiveQuests other && config.Equals(other.LTConfig) && m_Quests.SequenceEqual(other.m_Quests);

    public override int GetHashCode() => id;
}
