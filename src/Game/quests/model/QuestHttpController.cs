/*
 * Sends quest requests to the server and keeps each one on record until it ends, so that a second
 * of the same kind for the same quest is not sent meanwhile. The requests for a single quest share
 * Issue, which works on one dictionary per kind; the request for the current quests has a field of
 * its own. Either way, a nested End first clears the record and then calls the callback given to
 * the constructor. The Is…Requested methods and HasActiveRequests only read these records.
 */
namespace Marrowick.Game;

/// <summary>
/// Sends the requests for quests, one at a time of each kind, and reports the results to the manager.
/// </summary>
/// <param name="onCurrent">Receives null after a failure, like the others.</param>
public sealed class QuestHttpController(
    Action<bool, QuestsCurrentResponse?> onCurrent,
    Action<bool, int, QuestStatusResponse?> onStart,
    Action<bool, int, QuestAndPlayerStatusResponse?> onSkip,
    Action<bool, int, QuestStatusResponse?> onCheatAdvance,
    Action<bool, int, QuestFinishResponse?> onFinish,
    Action<bool, int, QuestAndPlayerStatusResponse?> onSpend,
    Action<bool, int, QuestAndPlayerStatusResponse?> onCompleteLink)
{
    private const string ProgressField = "QuestProgress";

    // Pending requests by quest id.
    private readonly Dictionary<int, HttpRequest> m_QuestStartRequests = [];
    /// <summary>
    /// A dictionary for each kind lets different requests for the same quest be pending together.
    /// </summary>
    private readonly Dictionary<int, HttpRequest> m_QuestSkipRequests = [];
    private readonly Dictionary<int, HttpRequest> m_QuestCheatAdvanceRequests = [];
    private readonly Dictionary<int, HttpRequest> m_QuestFinishRequests = [];
    private readonly Dictionary<int, HttpRequest> m_QuestSpendRequests = [];
    private readonly Dictionary<int, HttpRequest> m_QuestCompleteLinkRequests = [];
    private QuestsCurrentRequest? m_QuestsCurrentRequest;

    public bool HasActiveQuestsCurrentRequest => m_QuestsCurrentRequest is not null;

    public bool HasActiveRequests =>
        HasActiveQuestsCurrentRequest
        || m_QuestStartRequests.Count + m_QuestSkipRequests.Count + m_QuestCheatAdvanceRequests.Count
            + m_QuestFinishRequests.Count + m_QuestSpendRequests.Count + m_QuestCompleteLinkRequests.Count > 0;

    /// <summary>A pending request adopts the parameter.</summary>
    public void IssueQuestsCurrentRequest(bool canFailSilently)
    {
        // Nothing new is sent while one is pending, and the last caller decides whether it may
        // fail silently. Both callers are served by the single onCurrent call.
        if (m_QuestsCurrentRequest is { } running)
        {
            running.CanFailSilently = canFailSilently;
            return;
        }
        m_QuestsCurrentRequest = new QuestsCurrentRequest(
            canFailSilently,
            HttpUtils.IfSuccessful<QuestsCurrentResponse>((_, response) => End(true, response)),
            (_, _, _) => End(false, null));
        SessionManager.Instance.ApiRequest(m_QuestsCurrentRequest);

        void End(bool succeeded, QuestsCurrentResponse? response)
        {
            // Cleared before the callback, so that onCurrent can issue the next request instead of
            // finding this one still pending.
            m_QuestsCurrentRequest = null;
            onCurrent(succeeded, response);
        }
    }

    public void IssueQuestStartRequest(int questId) => Issue(
        m_QuestStartRequests, questId, onStart, (done, failed) => new QuestStartRequest(questId, done, failed));

    public void IssueQuestSkipRequest(int questId) => Issue(
        m_QuestSkipRequests, questId, onSkip, (done, failed) => new QuestSkipRequest(questId, done, failed));

    /// <summary>
    /// The amount is not part of the key: while an advance of quest 7 by 2 is pending, a call to
    /// advance it by 5 sends nothing.
    /// </summary>
    public void IssueQuestCheatAdvanceRequest(int questId, int amountToAdvance) => Issue(
        m_QuestCheatAdvanceRequests, questId, onCheatAdvance,
        (done, failed) => new QuestCheatAdvanceRequest(questId, amountToAdvance, done, failed));

    /// <summary>
    /// Goes through OnFinished instead of straight to onFinish, to record the progress as well. The
    /// type argument is written out because it cannot be inferred from a method group.
    /// </summary>
    public void IssueQuestFinishRequest(int questId) => Issue<QuestFinishResponse>(
        m_QuestFinishRequests, questId, OnFinished, (done, failed) => new QuestFinishRequest(questId, done, failed));

    public void IssueQuestSpendRequest(int questId) => Issue(
        m_QuestSpendRequests, questId, onSpend, (done, failed) => new QuestSpendRequest(questId, done, failed));

    public void IssueQuestCompleteLinkRequest(int questId) => Issue(
        m_QuestCompleteLinkRequests, questId, onCompleteLink,
        (done, failed) => new QuestCompleteLinkRequest(questId, done, failed));

    public bool IsQuestStartRequested(int questId) => m_QuestStartRequests.ContainsKey(questId);

    public bool IsQuestSkipRequested(int questId) => m_QuestSkipRequests.ContainsKey(questId);

    public bool IsQuestCheatAdvanceRequested(int questId) => m_QuestCheatAdvanceRequests.ContainsKey(questId);

    public bool IsQuestFinishRequested(int questId) => m_QuestFinishRequests.ContainsKey(questId);

    public bool IsQuestSpendRequested(int questId) => m_QuestSpendRequests.ContainsKey(questId);

    /// <summary>
    /// Asks about a spend request for any quest, unlike the overload with an id.
    /// </summary>
    public bool IsQuestSpendRequested() => m_QuestSpendRequests.Count > 0;

    public bool IsQuestCompleteLinkRequested(int questId) => m_QuestCompleteLinkRequests.ContainsKey(questId);

    /// <summary>
    /// The caller's factory receives both handlers and builds the concrete request, so the
    /// bookkeeping is the same for all kinds.
    /// </summary>
    private static void Issue<T>(
        Dictionary<int, HttpRequest> running, int questId, Action<bool, int, T?> onEnd,
        Func<SuccessHandler, FailureHandler, HttpRequest> make) where T : BaseSuccessResponse
    {
        // A duplicate is dropped without a callback of its own; onEnd runs once, for the request
        // already pending.
        if (running.ContainsKey(questId))
            return;
        // Recorded before it is sent, so that End finds the entry to remove even if the request
        // ends at once.
        running[questId] = make(
            HttpUtils.IfSuccessful<T>((_, response) => End(true, response)), (_, _, _) => End(false, null));
        SessionManager.Instance.ApiRequest(running[questId]);

        void End(bool succeeded, T? response)
        {
            // Removed before onEnd, so that the callback sees the quest as no longer requested and
            // may issue the same request again.
            running.Remove(questId);
            onEnd(succeeded, questId, response);
        }
    }

    private void OnFinished(bool succeeded, int questId, QuestFinishResponse? response)
    {
        // The manager handles the result first; the quest id is then stored in the profile, only
        // after a success.
        onFinish(succeeded, questId, response);
        if (succeeded)
            VeskaCentralServicesManager.Instance.SetProfileServiceValue(ProgressField, questId);
    }
}
