/*
 * Serves announcements from a cache per location, or queues the caller and asks the server.
 * GetAnnouncements adds an entry to the queue, and RequestNextAnnouncements sends a request for
 * the first entry's location. The response answers all entries for that location, then the next
 * location is requested. ForgetAnnouncements empties the queue and the cache when the player
 * changes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Announcement cards, for each screen that shows some.</remarks>
public sealed partial class DashboardManager
{
    private readonly List<(string Location, Action<bool, AnnouncementConfig[]?>? Callback)>
        m_OnGetAnnouncementsCompleteActions = [];

    private readonly Dictionary<string, AnnouncementConfig[]> m_CachedAnnouncements = [];

    /// <summary>Seconds since startup.</summary>
    private readonly Dictionary<string, double> m_AnnouncementsLastSyncTimes = [];

    /// <param name="location">Screen such as "quest".</param>
    public void GetAnnouncements(
        string location, Action<bool, AnnouncementConfig[]?>? onComplete, bool forceRefresh = false)
    {
        if (m_CachedAnnouncements.TryGetValue(location, out var known) && !forceRefresh)
        {
            if (StaticConfigController.Instance.Config?.constants is not { } constants)
                return;
            // Cached cards are used only while they are younger than the cooldown from the config.
            // Older ones are requested again.
            if (m_AnnouncementsLastSyncTimes.TryGetValue(location, out var last)
                && Runtime.Clock.RealTime - last < constants.announcementsApiRefreshCooldownSeconds)
            {
                onComplete?.Invoke(true, known);
                return;
            }
        }
        // Added even without a callback, because the entry itself is what causes the request.
        m_OnGetAnnouncementsCompleteActions.Add((location, onComplete));
        RequestNextAnnouncements();
    }

    /// <summary>Sends the requests one after another, so that each response can be assigned to its screen.</summary>
    private void RequestNextAnnouncements()
    {
        // Nothing to do if the queue is empty. If a request is running, its response handler calls
        // this method again.
        if (m_OnGetAnnouncementsCompleteActions is not [var (location, _), ..] || m_HttpController.IsRequestingAnnouncements)
            return;
        // Taken when sending, so the cooldown runs from the request and not from the response.
        m_AnnouncementsLastSyncTimes[location] = Runtime.Clock.RealTime;
        m_HttpController.IssueGetAnnouncementsRequest(location, (succeeded, response) =>
        {
            // After a failure the earlier cards stay in the cache, although the waiting callers
            // get null.
            if (response is not null)
                m_CachedAnnouncements[location] = response.Announcements;
            // Includes callers that joined while the request was running. With "quest", "shop",
            // "quest" in the queue, the first response answers both "quest" entries and "shop" is
            // requested next.
            var waiting = m_OnGetAnnouncementsCompleteActions.FindAll(entry => entry.Location == location);
            // Removed before the callbacks run, so that a callback's new entry for this location
            // is not lost.
            m_OnGetAnnouncementsCompleteActions.RemoveAll(waiting.Contains);
            waiting.ForEach(entry => InvokeUtils.ProtectedInvoke(entry.Callback, succeeded, response?.Announcements));
            RequestNextAnnouncements();
        });
    }

    private void ForgetAnnouncements()
    {
        m_OnGetAnnouncementsCompleteActions.Clear();
        m_CachedAnnouncements.Clear();
        m_AnnouncementsLastSyncTimes.Clear();
    }
}
