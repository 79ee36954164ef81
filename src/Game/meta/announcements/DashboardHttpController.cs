/*
 * Keeps one field per kind of request, which is set while that request is running. Each Issue
 * method does nothing if its field is set; otherwise the private Issue builds the request, sends
 * it and returns it to be stored. When the request ends, the field is cleared and the callback
 * gets true with the response, or false with null after a failure. Once Abandon has been called,
 * no callback runs.
 */
namespace Marrowick.Game;

/// <summary>Sends the requests for the dashboard and announcements, one at a time of each kind.</summary>
/// <remarks>The callback is not called after a failure.</remarks>
public sealed class DashboardHttpController
{
    private HttpRequest? m_GetDashboardRequest;
    private HttpRequest? m_DashboardClaimRequest;
    private HttpRequest? m_GetAnnouncementsRequest;
    private HttpRequest? m_SecretMenuPreviewViewedRequest;
    private HttpRequest? m_GetDashboardCollectedRewardsRequest;
    /// <summary>
    /// Never reset, so an abandoned controller has to be replaced by a new one.
    /// </summary>
    private bool m_IsAbandoned;

    public bool IsRequestingDashboard => m_GetDashboardRequest is not null;

    public bool IsClaiming => m_DashboardClaimRequest is not null;

    public bool IsIssueingSecretMenuPreviewViewed => m_SecretMenuPreviewViewedRequest is not null;

    public bool IsRequestingAnnouncements => m_GetAnnouncementsRequest is not null;

    public bool IsRequestingMultiCollect => m_GetDashboardCollectedRewardsRequest is not null;

    /// <summary>Ignores pending responses, which belong to another player.</summary>
    public void Abandon() => m_IsAbandoned = true;

    /// <summary>
    /// A call during a running request is dropped together with its callback. Callers that must get
    /// an answer keep their own list of waiting callbacks, as DashboardManager does. The same holds
    /// for the other Issue methods.
    /// </summary>
    public void IssueDashboardRequest(Action<bool, GetDashboardResponse?> onEnd)
    {
        if (!IsRequestingDashboard)
            m_GetDashboardRequest = Issue(
                onEnd, () => m_GetDashboardRequest = null, static (done, failed) => new GetDashboardRequest(done, failed));
    }

    public void IssueClaimRequest(
        int threshold, bool forPaidMeter, bool forSMPMeter, Action<bool, DashboardEpisodeCurrencyMeterResponse?> onEnd)
    {
        if (!IsClaiming)
            m_DashboardClaimRequest = Issue(
                onEnd, () => m_DashboardClaimRequest = null,
                (done, failed) =>
                    new DashboardCurrencyMeterClaimRequest(threshold, forPaidMeter, forSMPMeter, done, failed));
    }

    public void IssueViewedSecretMenuPreviewRequest(Action<bool, BaseSuccessResponse?> onEnd)
    {
        if (!IsIssueingSecretMenuPreviewViewed)
            m_SecretMenuPreviewViewedRequest = Issue(
                onEnd, () => m_SecretMenuPreviewViewedRequest = null,
                static (done, failed) => new SecretMenuPreviewMarkViewedRequest(done, failed));
    }

    public void IssueGetAnnouncementsRequest(string location, Action<bool, GetAnnouncementsResponse?> onEnd)
    {
        if (!IsRequestingAnnouncements)
            m_GetAnnouncementsRequest = Issue(
                onEnd, () => m_GetAnnouncementsRequest = null,
                (done, failed) => new GetAnnouncementsRequest(location, done, failed));
    }

    public void IssueGetDashboardCollectedRewardsRequest(
        int episodeId, Action<bool, GetDashboardCollectedRewardsResponse?> onEnd)
    {
        if (!IsRequestingMultiCollect)
            m_GetDashboardCollectedRewardsRequest = Issue(
                onEnd, () => m_GetDashboardCollectedRewardsRequest = null,
                (done, failed) => new GetDashboardCollectedRewardsRequest(episodeId, done, failed));
    }

    /// <summary>
    /// Shared by all kinds of request. The caller passes in how to build the request and how to
    /// clear its field, since the field differs for each kind.
    /// </summary>
    private HttpRequest Issue<T>(
        Action<bool, T?> onEnd, Action forget, Func<SuccessHandler, FailureHandler, HttpRequest> make)
        where T : BaseSuccessResponse
    {
        // Both outcomes lead to End, so the field is cleared after a failure too. Otherwise that
        // kind of request would stay blocked.
        var request = make(
            HttpUtils.IfSuccessful<T>((_, response) => End(true, response)), (_, _, _) => End(false, null));
        SessionManager.Instance.ApiRequest(request);
        return request;

        void End(bool succeeded, T? response)
        {
            // Runs before the callback, so that the callback can already issue the next request of
            // the same kind. It also runs after Abandon, which stops only the callback.
            forget();
            if (!m_IsAbandoned)
                onEnd(succeeded, response);
        }
    }
}
