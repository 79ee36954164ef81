/*
 * Brings the known quests in line with server data and announces the differences.
 * HandleUpdatedQuestList takes a complete list, which Sort compares with m_Quests, while
 * HandleQuestStatusDeltaUpdate changes only the status of quests already known. Both store all new
 * data on quests before raising events about them, so handlers see a finished state. Chapter
 * progress comes with the complete list alone and is announced before its quests.
 */
namespace Marrowick.Game;

/// <remarks>Applies quest data from server responses.</remarks>
public sealed partial class QuestManager
{
    /// <summary>Analytics events by number of the completed chapter.</summary>
    private static readonly Dictionary<int, string> s_ChapterEvents = new()
    {
        [1] = "30_minutes",
        [2] = "60_minutes",
        [3] = "90_minutes",
        [4] = "120_minutes",
    };

    /// <summary>Replaces all known quests.</summary>
    /// <param name="updatedCompletedQuestIds">Null when the response does not contain it.</param>
    public void HandleUpdatedQuestList(
        QuestStatus[] updatedQuestStatusList, ChapterQuestProgress? updatedChapterProgress,
        int[]? updatedCompletedQuestIds, CurrentQuestChapter? updatedCurrentQuestChapter)
    {
        QuestRefreshCooldownTimer.Restart();
        HasReceivedQuests = true;
        // Without new ids the old ones stay. Missing chapter progress, in contrast, is replaced by
        // a blank one below.
        if (updatedCompletedQuestIds is not null)
            m_CompletedQuestIds = [.. updatedCompletedQuestIds.Order()];
        CurrentQuestChapter = updatedCurrentQuestChapter;
        TakeChapterProgress(updatedChapterProgress ?? new ChapterQuestProgress());

        // Borrowed from a pool and returned after the events, so handlers must not keep these
        // lists.
        var added = ListPool<Quest>.SharedInstance.Take();
        var removed = ListPool<Quest>.SharedInstance.Take();
        var changed = Sort(updatedQuestStatusList, added, removed);
        QuestProgressTracker.Update();
        if (added.Count > 0)
            InvokeUtils.ProtectedInvoke(OnQuestsAdded, added);
        if (removed.Count > 0)
            InvokeUtils.ProtectedInvoke(OnQuestsRemoved, removed);
        changed.ForEach(quest => InvokeUtils.ProtectedInvoke(OnQuestChanged, quest));
        // Raised even if no quest was added, removed or changed.
        InvokeUtils.ProtectedInvoke(OnQuestUpdates);
        ListPool<Quest>.SharedInstance.Return(added);
        ListPool<Quest>.SharedInstance.Return(removed);
        LoadRewards();
    }

    /// <returns>Invalid when the player does not have the quest.</returns>
    public Quest HandleUpdatedQuestStatusReceived(QuestStatus? updatedStatus)
    {
        if (updatedStatus is null || !GetQuestById(updatedStatus.id, out var quest))
            return Quest.Invalid;
        HandleQuestStatusDeltaUpdate([updatedStatus]);
        // Read again, because the local quest still has the old status.
        return GetQuestById(quest.id);
    }

    /// <summary>Applies changes to known quests.</summary>
    public void HandleQuestStatusDeltaUpdate(QuestStatus[]? updatedQuestStatuses)
    {
        if (updatedQuestStatuses is not { Length: > 0 })
            return;
        var changed = new List<Quest>();
        foreach (var status in updatedQuestStatuses)
        {
            // Unknown ids are passed over: a new quest needs its config and comes only with a
            // complete list.
            if (!GetQuestById(status.id, out var quest) || status.Equals(quest.status))
                continue;
            m_Quests[status.id] = quest with { status = status };
            changed.Add(m_Quests[status.id]);
        }
        // Raised after the loop, so that a handler looking at another quest of the same response
        // sees its new status too.
        changed.ForEach(quest => InvokeUtils.ProtectedInvoke(OnQuestChanged, quest));
        QuestProgressTracker.Update();
        InvokeUtils.ProtectedInvoke(OnQuestUpdates);
    }

    /// <summary>Loads what the quests and their chapter bring, so that their window shows it as soon as it opens.</summary>
    private void LoadRewards()
    {
        // An id of 0 means no reward and is filtered out, as is a quest without config.
        RewardManager.Instance.LoadUncachedRewards(
            m_Quests.Values.Select(static quest => quest.config?.rewardId ?? 0)
                .Concat(CurrentQuestChapter?.questChapterRewards.Select(static reward => reward.rewardId) ?? [])
                .Where(static id => id > 0));
        RewardManager.Instance.HurryRequestBatch();
    }

    private void TakeChapterProgress(ChapterQuestProgress progress)
    {
        var (before, now) = (CurrentChapter, progress.chapter);
        var (completed, total) = (progress.completedQuestsInChapter, progress.totalQuestsInChapter);
        if ((before, NumChapterQuestsCompleted, NumChapterQuests) == (now, completed, total))
            return;
        (CurrentChapter, NumChapterQuestsCompleted, NumChapterQuests) = (now, completed, total);
        InvokeUtils.ProtectedInvoke(OnChapterProgressUpdated, now, completed, total);
        // Only a step forward completes a chapter, and only the one left behind: going from
        // chapter 2 to a later one announces 2 and tracks "60_minutes", even if others were passed
        // over.
        if (now.CompareTo(before) <= 0)
            return;
        // No chapter was known before, so none has been completed.
        if (before.IsDefined)
            InvokeUtils.ProtectedInvoke(OnChapterComplete, before);
        if (s_ChapterEvents.TryGetValue(before.chapterId, out var name))
            Track(name);
    }

    /// <summary>Sorts the quests: changed ones first, then unchanged ones, then new ones.</summary>
    /// <returns>Quests that have changed.</returns>
    private List<Quest> Sort(QuestStatus[] statuses, List<Quest> added, List<Quest> removed)
    {
        // Each quest found again is taken out of m_Quests, so what remains at the end is gone from
        // the server's list. With 1, 2 and 3 known, and statuses for 2 (different), 3 (equal) and
        // 4, changed is 2, unchanged 3, added 4 and removed 1.
        var (changed, unchanged) = (new List<Quest>(), new List<Quest>());
        foreach (var status in statuses)
        {
            // A quest without config stays in m_Quests if it was known, and so ends up among the
            // removed.
            if (StaticConfigController.Instance.GetQuestConfigById(status.id) is not { } config)
                continue;
            var quest = new Quest(config, status);
            if (!m_Quests.Remove(status.id, out var old))
                added.Add(quest);
            else if (status.Equals(old.status))
                unchanged.Add(old);
            else
                changed.Add(quest);
        }
        // This quest is made on the client. It has to be taken out before the rest counts as
        // removed; when no longer offered, it is left in and reported as such.
        if (AdQuest.IsOffered)
        {
            if (m_Quests.Remove(AdQuest.ID, out var old))
                unchanged.Add(old);
            else
                added.Add(AdQuest.Make());
        }
        removed.AddRange(m_Quests.Values);
        m_Quests.Clear();
        foreach (var quest in changed.Concat(unchanged).Concat(added))
            m_Quests[quest.id] = quest;
        return changed;
    }
}
