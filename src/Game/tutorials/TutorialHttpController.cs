/*
 * Queues the tutorial calls to the server and reports each outcome through one of three callbacks.
 * QueueRequest sends a request at once only if the queue was empty. Otherwise it waits until End
 * has removed the one before it, whether that succeeded or failed. Finish and skip requests also
 * lock TutorialManager before they are queued.
 */
namespace Marrowick.Game;

/// <summary>Sends tutorial requests one at a time, in order.</summary>
/// <param name="onFinishOrSkip">Receives the items lent by the tutorial, the new tutorials and the rewards.</param>
public sealed class TutorialHttpController(
    Action<bool, TutorialConfig[]?> onCurrent,
    Action<bool, List<ItemQuantity>?, TutorialConfig[]?, ItemQuantity[]?> onFinishOrSkip,
    Action<bool, int, CollectRewardsResponse?> onClaim)
{
    /// <summary>Requests to send. The first is in progress.</summary>
    private readonly List<HttpRequest> m_RequestQueue = [];

    public void IssueTutorialsCurrentRequest() => QueueRequest(new TutorialsCurrentRequest(
        HttpUtils.IfSuccessful<TutorialsCurrentResponse>((request, response) =>
            End(request, () => onCurrent(true, response.PlayerTutorials))),
        (request, _, _) => End(request, () => onCurrent(false, null))));

    public void IssueTutorialFinishRequest(int tutorialId, List<ItemQuantity> borrowed) => QueueLocked(
        (done, failed) => new TutorialFinishRequest(tutorialId, done, failed), borrowed);

    public void IssueTutorialSkipRequest(int tutorialId, string stepId, List<ItemQuantity> borrowed) => QueueLocked(
        (done, failed) => new TutorialSkipRequest(tutorialId, stepId, done, failed), borrowed);

    public void IssueTutorialClaimItemsRequest(int tutorialId, string rewardName) =>
        QueueRequest(new TutorialClaimItemsRequest(
            tutorialId, rewardName,
            HttpUtils.IfSuccessful<CollectRewardsResponse>((request, response) =>
                End(request, () => onClaim(true, tutorialId, response))),
            (request, _, _) => End(request, () => onClaim(false, tutorialId, null))));

    /// <summary>Drops requests of an earlier session, since the new one does not answer them.</summary>
    public void Reset() => m_RequestQueue.Clear();

    /// <summary>
    /// The borrowed items are not sent by this method; they are held by the success handler and
    /// handed back with the response. On failure the callback gets null for them.
    /// </summary>
    private void QueueLocked(Func<SuccessHandler, FailureHandler, HttpRequest> make, List<ItemQuantity> borrowed)
    {
        TutorialManager.Instance.Lock();
        QueueRequest(make(
            HttpUtils.IfSuccessful<TutorialStatusResponse>((request, response) => End(
                request,
                () => onFinishOrSkip(true, borrowed, response.PlayerTutorialsDeltaAdded, response.Awards))),
            (request, _, _) => End(request, () => onFinishOrSkip(false, null, null, null))));
    }

    private void QueueRequest(HttpRequest request)
    {
        m_RequestQueue.Add(request);
        if (m_RequestQueue.Count == 1)
            IssueRequest();
    }

    private void IssueRequest()
    {
        if (m_RequestQueue is not [var next, .. var later])
            return;
        // A request may fail silently only if all those waiting behind it may too. With a silent
        // one first and one that is not silent behind it, the flag becomes false. Requests queued
        // after sending no longer affect it.
        next.CanFailSilently &= later.TrueForAll(static other => other.CanFailSilently);
        SessionManager.Instance.ApiRequest(next);
    }

    /// <summary>Handles a response. Late responses to dropped requests are ignored.</summary>
    private void End(HttpRequest request, Action tell)
    {
        // The callback runs while the request is still first in the queue, so a request it adds
        // waits for the removal below instead of being sent twice. After Reset the removal finds
        // nothing, and no other request is sent from here.
        tell();
        if (m_RequestQueue.Remove(request))
            IssueRequest();
    }
}
