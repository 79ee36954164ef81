/*
 * Sends a claim and passes the result to the one stored callback, which hears of success and
 * failure, and to the event's listeners, which hear of success only. The callback is read from the
 * field when the answer arrives, not captured when the request is sent, so the one set last
 * receives it.
 */
namespace Marrowick.Game;

/// <summary>Claims milestone rewards for upgrades.</summary>
public sealed partial class VenueStoreUpgradeMilestoneHttpController : ASingleton<VenueStoreUpgradeMilestoneHttpController>
{
    private VenueStoreUpgradeMilestoneCollectDelegate? m_VenueStoreUpgradeMilestoneCollectDelegate;

    [PerGame]
    public static partial event Action<CollectVenueStoreUpgradeMilestoneResponse> OnCollectVenueStoreUpgradeMilestone;

    /// <param name="milestone">Number of upgrades required.</param>
    /// <param name="callback">Replaces the callback of an earlier call.</param>
    public void IssueVenueStoreUpgradeMilestoneCollectRequest(
        LevelInfo levelInfo, int milestone, VenueStoreUpgradeMilestoneCollectDelegate? callback)
    {
        // Set before sending, so that even an immediate answer finds the new callback.
        SetVenueStoreUpgradeMilestoneCollectDelegate(callback);
        SessionManager.Instance.ApiRequest(new CollectVenueStoreUpgradeMilestoneRequest(
            levelInfo,
            milestone,
            HttpUtils.IfSuccessful<CollectVenueStoreUpgradeMilestoneResponse>((_, response) => OnCollected(response)),
            (_, _, _) => m_VenueStoreUpgradeMilestoneCollectDelegate?.Invoke(false, null)));
    }

    /// <summary>
    /// Can also be called while a claim is running, to redirect its answer or, with null, to drop
    /// it.
    /// </summary>
    public void SetVenueStoreUpgradeMilestoneCollectDelegate(VenueStoreUpgradeMilestoneCollectDelegate? callback) =>
        m_VenueStoreUpgradeMilestoneCollectDelegate = callback;

    private void OnCollected(CollectVenueStoreUpgradeMilestoneResponse response)
    {
        // The callback comes first; the listeners hear of the claim once it has returned.
        m_VenueStoreUpgradeMilestoneCollectDelegate?.Invoke(true, response);
        InvokeUtils.ProtectedInvoke(OnCollectVenueStoreUpgradeMilestoneListeners, response);
    }
}
