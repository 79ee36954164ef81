/*
 * Sends quest requests to the server and passes each response to those who wait for it. A request
 * method stores its callback by quest id in the table for that kind of call, then issues the
 * request through m_HttpController. MakeHttpController connects the responses to OnRefreshed,
 * OnCallDone and OnFinished, which take the callbacks out of their table, apply the data to the
 * client, raise the events and answer the callers last. AnswerDroppedCalls gives a failure to
 * whoever is still waiting.
 */
namespace Marrowick.Game;

/// <remarks>Requests to the server. Simultaneous calls for the same thing share a response.</remarks>
public sealed partial class QuestManager
{
    /// <summary>
    /// The quest id is appended: quest 12 gives "CPE_Comp_QID12".
    /// </summary>
    private const string CompletionEvent = "CPE_Comp_QID";

    // By quest id.
    private readonly Dictionary<int, List<Action<bool>>> m_OnStartRequestDoneActions = [];
    private readonly Dictionary<int, List<Action<bool>>> m_OnSkipRequestDoneActions = [];
    private readonly Dictionary<int, List<Action<bool>>> m_OnCheatAdvanceRequestDoneActions = [];
    private readonly Dictionary<int, List<Action<bool>>> m_OnSpendRequestDoneActions = [];
    private readonly Dictionary<int, List<Action<bool>>> m_OnCompleteLinkRequestDoneActions = [];
    private readonly Dictionary<int, List<Action<bool, RewardForClient[], ItemQuantity[]>>>
        m_OnFinishRequestDoneActions = [];

    /// <summary>
    /// Not readonly, because it is replaced instead of cleared: OnRefreshed still walks through the
    /// old list while new callers join the new one.
    /// </summary>
    private List<Action<bool>> m_OnRefreshRequestDoneActions = [];

    private static Constants? Constants => StaticConfigController.Instance.GetConstants();

    /// <summary>Loads all quests, unless they were loaded recently.</summary>
    public void RefreshQuests(Action<bool>? onComplete = null, bool canFailSilently = false)
    {
        // HandleUpdatedQuestList restarts this timer. Until it ends, the caller gets true before
        // this method returns, and no request is sent.
        if (!QuestRefreshCooldownTimer.IsEnded())
        {
            InvokeUtils.ProtectedInvoke(onComplete, true);
            return;
        }
        if (onComplete is not null)
            m_OnRefreshRequestDoneActions.Add(onComplete);
        m_HttpController.IssueQuestsCurrentRequest(canFailSilently);
    }

    public void StartQuest(int questId, Action<bool>? onComplete = null)
    {
        // Stored before the request is issued, so that the callback is in place whenever the
        // response comes. The other calls below keep the same order.
        Wait(m_OnStartRequestDoneActions, questId, onComplete);
        m_HttpController.IssueQuestStartRequest(questId);
    }

    public void SkipQuest(int questId, Action<bool>? onComplete = null)
    {
        Wait(m_OnSkipRequestDoneActions, questId, onComplete);
        m_HttpController.IssueQuestSkipRequest(questId);
    }

    /// <summary>Pays what the quest requires.</summary>
    public void DoQuestSpend(int questId, Action<bool>? onComplete = null)
    {
        Wait(m_OnSpendRequestDoneActions, questId, onComplete);
        m_HttpController.IssueQuestSpendRequest(questId);
    }

    /// <summary>Completes a quest whose link the player has followed.</summary>
    public void DoQuestCompleteLink(int questId, Action<bool>? onComplete = null)
    {
        Wait(m_OnCompleteLinkRequestDoneActions, questId, onComplete);
        m_HttpController.IssueQuestCompleteLinkRequest(questId);
    }

    public void CheatAdvanceQuest(int questId, int progressAmount, Action<bool>? onComplete = null)
    {
        Wait(m_OnCheatAdvanceRequestDoneActions, questId, onComplete);
        m_HttpController.IssueQuestCheatAdvanceRequest(questId, progressAmount);
    }

    /// <summary>Blocks tutorials until the response has arrived, because it may contain new ones.</summary>
    public void FinishQuest(int questId, Action<bool, RewardForClient[], ItemQuantity[]>? onComplete = null)
    {
        Wait(m_OnFinishRequestDoneActions, questId, onComplete);
        m_HttpController.IssueQuestFinishRequest(questId);
        // OnFinished releases the lock, after failures too, unless the response brings new
        // tutorials.
        TutorialManager.Instance.Lock();
    }

    /// <summary>
    /// Collects callbacks under one quest id: two calls for quest 7 give one list with two entries,
    /// answered in that order. A null callback leaves no entry, so response handlers must expect to
    /// find none.
    /// </summary>
    private static void Wait<T>(Dictionary<int, List<T>> waiting, int questId, T? onComplete) where T : class
    {
        if (onComplete is null)
            return;
        if (!waiting.TryGetValue(questId, out var actions))
            waiting.Add(questId, actions = []);
        actions.Add(onComplete);
    }

    private static void SendQuestFinishEvents(int questId)
    {
        // The tests below are independent of each other: a quest id configured for two of the
        // metrics sends both events.
        if (Constants is not { } constants)
            return;
        if (constants.appTrackingQuestIdForMetric3Hours == questId)
            Track("3_hours");
        if (constants.appTrackingQuestIdForMetric6Hours == questId)
            Track("6_hours");
        if (constants.appTrackingQuestIdForMetric9Hours == questId)
            Track("9_hours");
    }

    private static void Track(string name) => VeskaAppTrackingManager.Instance.TrackEvent(name);

    /// <summary>
    /// The order of the arguments decides which response reaches which table. Several of these
    /// lambdas have the same shape, so the compiler would not notice if two were swapped. The
    /// events are read inside the lambdas, when a response arrives, and so include handlers added
    /// later.
    /// </summary>
    private QuestHttpController MakeHttpController() => new(
        OnRefreshed,
        (succeeded, questId, response) =>
            OnCallDone(succeeded, questId, response, m_OnStartRequestDoneActions, OnQuestStarted),
        (succeeded, questId, response) =>
        {
            // A skipped quest counts as finished for these metrics, but does not send the
            // CompletionEvent, which only OnFinished does.
            OnCallDone(succeeded, questId, response, m_OnSkipRequestDoneActions, OnQuestSkipped);
            if (succeeded)
                SendQuestFinishEvents(questId);
        },
        (succeeded, questId, response) =>
            OnCallDone(succeeded, questId, response, m_OnCheatAdvanceRequestDoneActions, OnQuestCheatAdvanced),
        OnFinished,
        (succeeded, questId, response) =>
            OnCallDone(succeeded, questId, response, m_OnSpendRequestDoneActions, OnQuestSpendExecuted),
        (succeeded, questId, response) =>
            OnCallDone(succeeded, questId, response, m_OnCompleteLinkRequestDoneActions, OnQuestLinkCompleted));

    private void OnRefreshed(bool succeeded, QuestsCurrentResponse? response)
    {
        // The list is exchanged before anyone is called. A callback that asks for another refresh
        // then joins the new list; adding to the one being walked through would make ForEach
        // throw.
        var waiting = m_OnRefreshRequestDoneActions;
        m_OnRefreshRequestDoneActions = [];
        response?.HandleClientModelUpdates();
        waiting.ForEach(action => InvokeUtils.ProtectedInvoke(action, succeeded));
    }

    private void OnCallDone(
        bool succeeded, int questId, QuestStatusResponse? response, Dictionary<int, List<Action<bool>>> waiting,
        Action<Quest>? onSuccess)
    {
        // Taken out first, so that a callback may repeat the call for the same quest and wait for
        // the next response.
        waiting.Remove(questId, out var actions);
        response?.HandleClientModelUpdates();
        // Looked up after the update, so that handlers get the new status. If the quest is no
        // longer known, the event is left out, but the callers still learn of the success.
        if (succeeded && GetQuestById(questId, out var quest))
            InvokeUtils.ProtectedInvoke(onSuccess, quest);
        actions?.ForEach(action => InvokeUtils.ProtectedInvoke(action, succeeded));
    }

    /// <summary>
    /// Like OnCallDone, but passes on rewards and raises its event with the id alone, so a quest
    /// that the response has removed is still announced. Without a response, the callers get empty
    /// arrays, not null.
    /// </summary>
    private void OnFinished(bool succeeded, int questId, QuestFinishResponse? response)
    {
        m_OnFinishRequestDoneActions.Remove(questId, out var actions);
        response?.HandleClientModelUpdates();
        var (definitions, rewards) = (response?.RewardedAwardDefinitions ?? [], response?.Rewards ?? []);
        if (succeeded)
        {
            InvokeUtils.ProtectedInvoke(OnQuestFinished, questId, definitions, rewards);
            SendQuestFinishEvents(questId);
            if (Constants?.appTrackingQuestIdsToSendCompletionEvents.Contains(questId) == true)
                Track($"{CompletionEvent}{questId}");
        }
        actions?.ForEach(action => InvokeUtils.ProtectedInvoke(action, succeeded, definitions, rewards));
        // New tutorials in the response release the lock themselves, once their steps have loaded.
        if (response?.AddedTutorials is null)
            TutorialManager.Instance.Unlock();
    }

    private void AnswerDroppedCalls()
    {
        var waiting = new[]
        {
            m_OnStartRequestDoneActions, m_OnSkipRequestDoneActions, m_OnCheatAdvanceRequestDoneActions,
            m_OnSpendRequestDoneActions, m_OnCompleteLinkRequestDoneActions,
        };
        // ToArray has to run before the tables are cleared, because the LINQ query reads them only
        // when enumerated.
        var actions = waiting.SelectMany(table => table.Values.SelectMany(static list => list))
            .Concat(m_OnRefreshRequestDoneActions).ToArray();
        var finishes = m_OnFinishRequestDoneActions.Values.SelectMany(static list => list).ToArray();
        Array.ForEach(waiting, static table => table.Clear());
        m_OnFinishRequestDoneActions.Clear();
        m_OnRefreshRequestDoneActions = [];
        // Called only after everything is cleared, so that a callback may issue a new request
        // without its entry being wiped here.
        Array.ForEach(actions, static action => InvokeUtils.ProtectedInvoke(action, false));
        Array.ForEach(finishes, static action => InvokeUtils.ProtectedInvoke(action, false, [], []));
    }
}
