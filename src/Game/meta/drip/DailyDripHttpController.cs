/*
 * Sends a collect request and spreads the response over the player's data, the quests and
 * DailyDripManager before the rewards are displayed. A flag allows one request at a time, and the
 * caller's delegate waits in a field until Tell hands it the result.
 */
namespace Marrowick.Game;

/// <summary>Sends the requests to collect a basket's gifts, one at a time.</summary>
public sealed class DailyDripHttpController : ASingleton<DailyDripHttpController>
{
    private bool m_RequestInProgress;
    private DailyDripCollectRequestDelegate? m_DailyDripCollectRequestDelegate;

    /// <param name="collectRequestDelegate">Called when the player has seen the gift.</param>
    public void IssueDailyDripCollectRequest(
        int dripId, int dayNum, DailyDripCollectRequestDelegate? collectRequestDelegate)
    {
        // A request made while another is running is dropped, and its delegate is not called.
        if (m_RequestInProgress)
            return;
        m_DailyDripCollectRequestDelegate = collectRequestDelegate;
        m_RequestInProgress = true;
        SessionManager.Instance.ApiRequest(new DailyDripCollectRequest(
            dripId, dayNum, HttpUtils.IfSuccessful<DailyDripCollectResponse>(OnDailyDripCollectSuccess),
            OnDailyDripCollectFailure));
    }

    private void OnDailyDripCollectSuccess(HttpRequest request, DailyDripCollectResponse response)
    {
        var player = PlayerDataController.Instance;
        player.ReplaceActiveTotemBoosts(response.ActiveTotemBoosts);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
        player.AddUpdatedMementos(response.Mementos);
        player.UpdateMapItemGroupState(response.UpdatedMap);
        // Null leaves the packages on sale as they are. The manager raises its event here, before
        // the caller hears of the success.
        DailyDripManager.Instance.UpdateDailyDripStatus(response.DailyDripStatuses, null);
        PlayerDataUtils.CollectRewardItems(response.Rewards);
        SceneUtils.DisplayPigOrRewardsModal(
            rewardDefinitions: null, response.Rewards, () => Tell(true, response));
        m_RequestInProgress = false;
    }

    private void OnDailyDripCollectFailure(HttpRequest request, long responseCode, string responseMessage)
    {
        DebugUtils.LogError(
            $"DailyDripHttpController.OnDailyDripCollectFailure: {responseMessage} ({responseCode})");
        Tell(false, null);
        m_RequestInProgress = false;
    }

    /// <summary>
    /// Empties the field before the call, so that a delegate is told at most once per request.
    /// </summary>
    private void Tell(bool success, DailyDripCollectResponse? response)
    {
        var callback = m_DailyDripCollectRequestDelegate;
        m_DailyDripCollectRequestDelegate = null;
        InvokeUtils.ProtectedInvoke(() => callback?.Invoke(success, response));
    }
}
