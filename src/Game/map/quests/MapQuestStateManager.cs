/*
 * Combines the quest manager's view of each quest with temporary overrides and announces changes
 * through OnMapQuestStateChanged. Reads look at m_QuestStateOverrides first and fall back on
 * GetStateFromQuestManager. Quest manager events, subscribed in the constructor and released in
 * Destroy, pass through HandleNews, which drops the override for that quest and calls Tell if the
 * visible state may have changed. Overrides are changed before Tell runs, so a listener may query
 * the new state from its handler.
 */
namespace Marrowick.Game;

/// <summary>
/// Reports quest states to the town. A cutscene can set a state in advance, which applies until the server reports on
/// that quest.
/// </summary>
public sealed class MapQuestStateManager : MapSceneSingleton<MapQuestStateManager>
{
    private readonly Dictionary<int, Override> m_QuestStateOverrides = [];

    /// <summary>Quests already reported as completed.</summary>
    private readonly HashSet<int> m_Completed = [];

    public MapQuestStateManager()
    {
        var quests = QuestManager.Instance;
        quests.OnQuestStarted += HandleQuestStarted;
        quests.OnQuestFinished += HandleQuestFinished;
        quests.OnQuestsAdded += HandleQuestsAdded;
        quests.OnQuestUpdates += HandleQuestUpdates;
        // Quests completed before this object existed count as reported, so HandleQuestUpdates
        // announces only later ones.
        m_Completed.UnionWith(quests.CompletedQuestIds);
    }

    public event Action<int, MapQuestState>? OnMapQuestStateChanged;

    public static MapQuestState GetStateFromQuestManager(int questId)
    {
        var quests = QuestManager.Instance;
        if (quests.IsQuestWithIdCompleted(questId))
            return MapQuestState.Complete;
        return quests.GetQuestById(questId, out var quest) ? GetMapQuestState(quest.State) : MapQuestState.Default;
    }

    public MapQuestState GetMapQuestState(int questId) =>
        m_QuestStateOverrides.TryGetValue(questId, out var known) ? known.State : GetStateFromQuestManager(questId);

    public MapQuestState GetMapQuestState(string questLookup) =>
        GetMapQuestState(QuestManager.GetQuestIdFromLookup(questLookup));

    public void OverrideMapQuestState(string questLookup, MapQuestState state) =>
        OverrideMapQuestState(QuestManager.GetQuestIdFromLookup(questLookup), state);

    public void OverrideMapQuestState(int questId, MapQuestState state)
    {
        if (GetMapQuestState(questId) == state)
            return;
        // OldState stays that of the first override, however many follow. For a quest that is
        // Active, overriding with Complete stores (Active, Complete); overriding with Active then
        // equals the old state, so the entry is removed.
        var before = m_QuestStateOverrides.TryGetValue(questId, out var known)
            ? known.OldState
            : GetStateFromQuestManager(questId);
        if (state == before)
            m_QuestStateOverrides.Remove(questId);
        else
            m_QuestStateOverrides[questId] = new Override(before, state);
        Tell(questId, state);
    }

    public override void Destroy()
    {
        // Nothing to release if the quest manager no longer exists; otherwise it would go on
        // calling the handlers of a destroyed object.
        if (QuestManager.InstanceOrNull is { } quests)
        {
            quests.OnQuestStarted -= HandleQuestStarted;
            quests.OnQuestFinished -= HandleQuestFinished;
            quests.OnQuestsAdded -= HandleQuestsAdded;
            quests.OnQuestUpdates -= HandleQuestUpdates;
        }
        base.Destroy();
    }

    internal void HandleQuestStarted(Quest quest) => HandleNews(quest.id, MapQuestState.Active);

    internal void HandleQuestFinished(int questId, RewardForClient[] rewards, ItemQuantity[] items) =>
        HandleNews(questId, MapQuestState.Complete);

    /// <summary>Reports newly completed quests, which may no longer be in any quest list.</summary>
    internal void HandleQuestUpdates()
    {
        // Add returns false for an id already in the set, so the filter both picks and records the
        // new ones.
        foreach (var questId in QuestManager.Instance.CompletedQuestIds.Where(m_Completed.Add))
            HandleNews(questId, MapQuestState.Complete);
    }

    internal void HandleQuestsAdded(List<Quest> quests) =>
        quests.ForEach(quest => HandleNews(quest.id, GetMapQuestState(quest.State)));

    private static MapQuestState GetMapQuestState(QuestState state)
    {
        switch (state)
        {
            case QuestState.Unknown or QuestState.NotStarted:
                return MapQuestState.Default;
            case QuestState.Started or QuestState.ReadyToFinish:
                return MapQuestState.Active;
            case QuestState.Complete:
                return MapQuestState.Complete;
            default:
                // An unlisted state is logged and shown as not started instead of stopping the
                // caller.
                DebugUtils.LogError($"Unknown quest state: {state}");
                return MapQuestState.Default;
        }
    }

    /// <summary>
    /// Updates a quest's state. Listeners are not notified if a cutscene has already set the same state.
    /// </summary>
    private void HandleNews(int questId, MapQuestState state)
    {
        // Remove runs in every case, so news ends an override even if it disagrees. With an
        // override of Complete, news of Active is announced, while news of Complete only removes
        // the entry.
        if (!m_QuestStateOverrides.Remove(questId, out var known) || known.State != state)
            Tell(questId, state);
    }

    private void Tell(int questId, MapQuestState state) =>
        InvokeUtils.ProtectedInvoke(OnMapQuestStateChanged, questId, state);

    private readonly record struct Override(MapQuestState OldState, MapQuestState State);
}
