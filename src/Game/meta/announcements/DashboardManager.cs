/*
 * Caches the dashboard response and coordinates everything that reads or changes it: claims,
 * collected rewards and the secret menu's modals. Callers' callbacks wait in lists, because
 * DashboardHttpController drops a request while one of its kind is running; one response then
 * answers the whole list. Claims differ, as each one has to be sent, so they form a queue worked
 * off by ClaimNext. ForgetPlayer has to run when the player changes, so that late responses do not
 * reach the next one.
 */
namespace Marrowick.Game;

/// <summary>Player's progress in the episode, and the server's current offers.</summary>
public sealed partial class DashboardManager : ASingleton<DashboardManager>
{
    private static readonly string[] s_SecretMenuBundles = ["bundle_secret_menu_ui", "bundle_secret_menu_scenes"];

    private readonly List<Action<bool, GetDashboardResponse?>> m_OnRequestDashboardCompleteActions = [];
    /// <summary>
    /// Each entry holds what to claim as well as whom to tell, so entries without a callback are
    /// kept too.
    /// </summary>
    private readonly List<(MeterClaim Claim, Action<bool, DashboardEpisodeCurrencyMeterResponse?>? Callback)>
        m_OnDashboardClaimCompleteActions = [];
    private readonly List<Action<bool>> m_OnSecretMenuPreviewViewedCompleteActions = [];
    private readonly List<Action<bool, GetDashboardCollectedRewardsResponse?>>
        m_OnGetDashboardMultiCollectCompleteActions = [];

    /// <summary>
    /// Replaced in ForgetPlayer, therefore not readonly.
    /// </summary>
    private DashboardHttpController m_HttpController = new();

    /// <summary>Raised after each new response.</summary>
    public event Action? OnUpdatedDashboardResponse;

    /// <summary>Null without an episode, and after a failure.</summary>
    public GetDashboardResponse? CachedGetResponse { get; private set; }

    /// <summary>See <see cref="DashboardEpisodeCurrencyMeterResponse.ExpiredEpisodeWithUnviewedOutro"/>.</summary>
    public int CachedUnviewedEpisodeOutro { get; set; } = -1;

    /// <summary>
    /// False while no response is cached, like the two properties below.
    /// </summary>
    public bool HasPurchasedSecretMenu => CachedGetResponse is { IsPaidMeterUnlocked: true };

    public bool HasPurchasedSecretMenuPremium => CachedGetResponse is { IsPaidSMPMeterUnlocked: true };

    public bool IsSecretMenuStorePackageAvailable => CachedGetResponse is { AvailableSecretMenuPackage: not null };

    /// <param name="force">Ignores the cached response.</param>
    public void GetDashboardData(Action<bool, GetDashboardResponse?>? onComplete, bool force)
    {
        if (CachedGetResponse is { } cached && !force)
            InvokeUtils.ProtectedInvoke(onComplete, true, cached);
        else
            RequestDashboard(onComplete);
    }

    /// <summary>Requires a login.</summary>
    public void RequestDashboard(Action<bool, GetDashboardResponse?>? onComplete)
    {
        // Joins the list before anything is sent. If a request is already running, no second one
        // is sent and its response answers this caller too.
        Wait(m_OnRequestDashboardCompleteActions, onComplete);
        // Without a login, everyone waiting is told of the failure at once. The cached response
        // stays.
        if (!SessionManager.Instance.IsLoggedIn)
            Tell(m_OnRequestDashboardCompleteActions, succeeded: false, null);
        else
            m_HttpController.IssueDashboardRequest(OnGetDashboardRequestComplete);
    }

    /// <summary>
    /// Finds the package for a restaurant outside the story. Always asks the server, because the last level may have
    /// unlocked the offer.
    /// </summary>
    public void GetStorePackageForVenue(int venueId, Action<StorePackage?> onKnown)
    {
        var canBeSold = PlayerDataController.Instance.WasLevelPassed(EpisodeLevelUtils.GetMinVCLForEpisodeVenue(venueId));
        // A new request is forced only if the required level was passed and the cached response
        // has no package for the venue. Otherwise the cache answers if it is filled. The callback
        // gets null if there is no package or the request fails.
        GetDashboardData(
            (_, response) => onKnown(response?.GetRRowStorePackageForVenue(venueId)),
            force: canBeSold && CachedGetResponse?.GetRRowStorePackageForVenue(venueId) is null);
    }

    /// <param name="threshold">Threshold of the reward.</param>
    public void ClaimCurrencyMeterReward(
        int threshold, bool forPaidMeter, bool forSMPPMeter,
        Action<bool, DashboardEpisodeCurrencyMeterResponse?>? onComplete)
    {
        m_OnDashboardClaimCompleteActions.Add((new(threshold, forPaidMeter, forSMPPMeter), onComplete));
        ClaimNext();
    }

    /// <summary>Collects several rewards. The caller adds them to the inventory and shows them.</summary>
    public void GetDashboardMultiCollectRewards(
        int episodeId, Action<bool, GetDashboardCollectedRewardsResponse?>? onComplete)
    {
        Wait(m_OnGetDashboardMultiCollectCompleteActions, onComplete);
        m_HttpController.IssueGetDashboardCollectedRewardsRequest(
            episodeId,
            (succeeded, response) => Tell(m_OnGetDashboardMultiCollectCompleteActions, succeeded, response));
    }

    /// <summary>
    /// Values of 0 and below, such as the initial -1, mean that there is nothing to show.
    /// </summary>
    public bool ShouldShowSecretMenuExpiredModal() => IsSecretMenuDownloaded() && CachedUnviewedEpisodeOutro > 0;

    public void MarkSecretMenuExpiredModalShown()
    {
        CachedUnviewedEpisodeOutro = -1;
        // The cached response is changed as well, so that both places agree.
        if (CachedGetResponse is { } cached)
            cached.ExpiredEpisodeWithUnviewedOutro = -1;
    }

    /// <summary>
    /// Needs a cached response, the downloaded bundles and a package on offer. Then either the
    /// server's flag or the tutorial is enough.
    /// </summary>
    public bool ShouldShowSecretMenuPreview() =>
        CachedGetResponse is { } cached
        && IsSecretMenuDownloaded()
        && cached.AvailableSecretMenuPackage is not null
        && (cached.ShowModal || SecretMenuPreviewModal.TutorialWillStart());

    /// <summary>Called when the player has found the episode or its rewards without its announcement.</summary>
    public void DropSecretMenuPreview()
    {
        // Marking clears the flag, so repeated calls send nothing more.
        if (CachedGetResponse is { ShowModal: true })
            MarkSecretMenuPreviewViewed(null);
    }

    /// <summary>Updates the local state without waiting for the server.</summary>
    public void MarkSecretMenuPreviewViewed(Action<bool>? onComplete)
    {
        if (onComplete is not null)
            m_OnSecretMenuPreviewViewedCompleteActions.Add(onComplete);
        // If such a request is already running, this one is dropped and its callback is answered
        // with the running one.
        m_HttpController.IssueViewedSecretMenuPreviewRequest((succeeded, _) =>
            Take(m_OnSecretMenuPreviewViewedCompleteActions)
                .ForEach(callback => InvokeUtils.ProtectedInvoke(callback, succeeded)));
        // Not undone if the request fails. The next dashboard response brings the server's value.
        if (CachedGetResponse is { } cached)
            cached.ShowModal = false;
    }

    public override void ForgetPlayer()
    {
        // The old controller is abandoned before it is replaced, so its late responses cannot fill
        // the new player's cache. The new one has no running requests that would block the first
        // ones of the new player.
        m_HttpController.Abandon();
        m_HttpController = new DashboardHttpController();
        // The waiting callbacks are dropped without being called.
        m_OnRequestDashboardCompleteActions.Clear();
        m_OnDashboardClaimCompleteActions.Clear();
        m_OnSecretMenuPreviewViewedCompleteActions.Clear();
        m_OnGetDashboardMultiCollectCompleteActions.Clear();
        CachedGetResponse = null;
        ForgetAnnouncements();
    }

    /// <summary>Claims rewards one at a time.</summary>
    private void ClaimNext()
    {
        // Only the first entry is sent. It stays in the queue until its response arrives.
        if (m_HttpController.IsClaiming || m_OnDashboardClaimCompleteActions is not [var (claim, _), ..])
            return;
        m_HttpController.IssueClaimRequest(claim.Threshold, claim.IsPaid, claim.IsPremium, (succeeded, response) =>
        {
            // Claims are compared by value, so equal ones share a response. If threshold 50 is
            // queued twice and then 100 in the same row, one request answers both entries for 50,
            // and 100 follows. A failed claim is removed as well and not repeated.
            var waiting = m_OnDashboardClaimCompleteActions.FindAll(entry => entry.Claim == claim);
            m_OnDashboardClaimCompleteActions.RemoveAll(waiting.Contains);
            if (response is not null && CachedGetResponse is { } cached)
                Update(cached, response);
            // Applied once per response, however many callers wait, and before the callbacks, so
            // that they see the new state.
            response?.HandleClientModelUpdates(markQuestProgressAsViewed: false);
            foreach (var (_, callback) in waiting)
                InvokeUtils.ProtectedInvoke(callback, succeeded, response);
            // Continues with claims that were queued in the meantime, after a failure too.
            ClaimNext();
        });
    }

    /// <summary>
    /// Both bundles have to be complete, including their dependencies.
    /// </summary>
    private static bool IsSecretMenuDownloaded() =>
        Array.TrueForAll(s_SecretMenuBundles, DLCController.Instance.BundleQueue.AllDependenciesDownloaded);

    private static void Wait<T>(List<Action<bool, T?>> waiting, Action<bool, T?>? callback)
    {
        if (callback is not null)
            waiting.Add(callback);
    }

    private static void Tell<T>(List<Action<bool, T?>> waiting, bool succeeded, T? response) =>
        Take(waiting).ForEach(callback => InvokeUtils.ProtectedInvoke(callback, succeeded, response));

    /// <summary>Clears the list first, so that a callback may request again.</summary>
    private static List<T> Take<T>(List<T> waiting)
    {
        // A copy is needed because the list itself is emptied on the next line.
        List<T> taken = [.. waiting];
        waiting.Clear();
        return taken;
    }

    /// <summary>Keeps the fields that the response to a claim does not contain.</summary>
    private static void Update(GetDashboardResponse cached, DashboardEpisodeCurrencyMeterResponse claim)
    {
        // Changes the cached object in place, so OnUpdatedDashboardResponse is not raised after a
        // claim.
        cached.TotalCurrencyCollected = claim.TotalCurrencyCollected;
        cached.FreeCurrencyMeter = claim.FreeCurrencyMeter;
        cached.PaidCurrencyMeter = claim.PaidCurrencyMeter;
        cached.SMPCurrencyMeter = claim.SMPCurrencyMeter;
        cached.IsPaidMeterUnlocked = claim.IsPaidMeterUnlocked;
        cached.IsPaidSMPMeterUnlocked = claim.IsPaidSMPMeterUnlocked;
        cached.AvailableSecretMenuPackage = claim.AvailableSecretMenuPackage;
        cached.SMPAvailableSecretMenuPackage = claim.SMPAvailableSecretMenuPackage;
        cached.LastCollectDate = claim.LastCollectDate;
    }

    private void OnGetDashboardRequestComplete(bool succeeded, GetDashboardResponse? response)
    {
        // A missing response compares as false, so a failure empties the cache just like a
        // response without meter nodes. In the second case the callers below still get the
        // response itself.
        CachedGetResponse = response?.GetTotalMeterNodes() > 0 ? response : null;
        if (response is not null)
        {
            CachedUnviewedEpisodeOutro = response.ExpiredEpisodeWithUnviewedOutro;
            response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
        }
        // Comes after the cache and the client model are updated, because callbacks may read them.
        // The event follows last, and only after a success.
        Tell(m_OnRequestDashboardCompleteActions, succeeded, response);
        if (succeeded)
            InvokeUtils.ProtectedInvoke(OnUpdatedDashboardResponse);
    }

    /// <param name="Threshold">Threshold that identifies the reward in its row.</param>
    private readonly record struct MeterClaim(int Threshold, bool IsPaid, bool IsPremium);
}
