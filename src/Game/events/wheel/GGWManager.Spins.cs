/*
 * Carries out the player's wheel actions: buying spins or rewards, collecting a prize and
 * shuffling. Each public method stores the caller's callback and sends the request. The matching
 * On method receives the answer, updates the local state and then invokes the callback, with false
 * and zero or empty values when the response is null. A prize marks its wheel in
 * m_WheelsToShuffle, and a shuffle answer clears that mark through TakeOver.
 */
namespace Marrowick.Game;

/// <remarks>Player actions. One request per kind is pending at a time.</remarks>
public sealed partial class GGWManager
{
    /// <summary>
    /// There is one field per kind of action, so a second call before the first answer replaces the
    /// stored callback. Callers must wait for the answer before they repeat an action.
    /// </summary>
    private Action<bool, int, ItemQuantity[]>? m_OnRewardPurchased;
    private Action<bool, int, int>? m_OnSpinPurchased;
    private Action<bool, int, int, ItemQuantity[]>? m_OnAwarded;
    private Action<bool, int>? m_OnShuffled;
    private Action<bool, int, ItemQuantity[]>? m_OnManuallyShuffled;

    /// <param name="onComplete">Receives the wheel and the number of spins bought.</param>
    public void PurchaseSpinRequest(int wheelId, Action<bool, int, int> onComplete)
    {
        m_OnSpinPurchased = onComplete;
        m_HttpController.IssuePurchaseSpinRequest(wheelId);
    }

    /// <param name="slotNo">Slot at which the wheel stopped.</param>
    /// <param name="onComplete">Receives the wheel, the slot and the prize.</param>
    public void GiveAwardRequest(int wheelId, int slotNo, Action<bool, int, int, ItemQuantity[]> onComplete)
    {
        m_OnAwarded = onComplete;
        m_HttpController.IssueAwardRequest(wheelId, slotNo);
    }

    public void ShuffleWheelRequest(int wheelId, Action<bool, int> onComplete)
    {
        m_OnShuffled = onComplete;
        m_HttpController.IssueShuffleRequest(wheelId);
    }

    /// <param name="onComplete">Receives the wheel and the price.</param>
    public void ManualShuffleWheelRequest(int wheelId, Action<bool, int, ItemQuantity[]> onComplete)
    {
        m_OnManuallyShuffled = onComplete;
        m_HttpController.IssueManualShuffleRequest(wheelId);
    }

    /// <param name="onComplete">Receives the reward of the pool and its contents.</param>
    public void PurchaseRewardRequest(int rewardPoolRewardId, Action<bool, int, ItemQuantity[]> onComplete)
    {
        m_OnRewardPurchased = onComplete;
        m_HttpController.IssuePurchaseRewardRequest(rewardPoolRewardId);
    }

    private static void Pay(ItemQuantity[] costs)
    {
        if (TutorialState.GetStateVariableValue<bool>(TutorialState.DecrementDeferredCurrencyWhenBuyingEnergy))
            PlayerDataController.Instance.PayCostsAndDecrementDeferredFromHUD(costs);
        else
            PlayerDataController.Instance.PayCosts(costs);
    }

    /// <summary>
    /// Reached through ForgetData, so it runs when FetchGGWs starts a load as well as when the
    /// player is forgotten.
    /// </summary>
    private void ForgetCallbacks() =>
        (m_OnRewardPurchased, m_OnSpinPurchased, m_OnAwarded, m_OnShuffled, m_OnManuallyShuffled) =
        (null, null, null, null, null);

    private void Replace(GGWPlayerData? playerData)
    {
        PlayerData = playerData;
        GGWTokensDataChanged.Post();
    }

    private void OnSpinPurchased(GGWPurchaseSpinResponse? response)
    {
        if (response is null)
        {
            InvokeUtils.ProtectedInvoke(m_OnSpinPurchased, false, 0, 0);
            return;
        }
        var wheelId = response.wheelId;
        // Read before Replace swaps the player data, because the number bought is reported as a
        // difference: 2 spins before and 5 after give 3.
        var before = GGWUtils.GetGGWWheelSpinsForId(wheelId);
        Replace(response.GgwPlayerData);
        SwrveManager.Instance.LogEvent($"Wheel.Source.Purchase.{GetGGWheelOfId(wheelId)?.ggwType}");
        Pay(response.costs);
        InvokeUtils.ProtectedInvoke(m_OnSpinPurchased, true, wheelId, GGWUtils.GetGGWWheelSpinsForId(wheelId) - before);
    }

    private void OnAwarded(GiveGGWAwardRequest request, GiveGGWAwardResponse? response)
    {
        if (response is null)
        {
            InvokeUtils.ProtectedInvoke(m_OnAwarded, false, 0, 0, []);
            return;
        }
        // Marked before the callback runs, so IsShuffleRequired is already true for this wheel
        // inside it. The mark stays until a shuffle answer brings the wheel.
        m_WheelsToShuffle.Add(request.wheelId);
        response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
        Replace(response.PlayerData);
        InvokeUtils.ProtectedInvoke(m_OnAwarded, true, request.wheelId, request.slotNo, response.Rewards);
        // Matches only a non-empty array; of several rewards, just the first is logged.
        if (response.Rewards is [var first, ..])
            SwrveManager.Instance.LogEvent($"Wheel.SpinReward.{first.GetName(displayQuantity: false)}_{first.quantity}");
    }

    /// <summary>
    /// TakeOver is evaluated as an argument, so the new wheel is in place before the callback runs.
    /// A null response reports false and wheel 0.
    /// </summary>
    private void OnShuffled(GGWShuffleWheelResponse? response) =>
        InvokeUtils.ProtectedInvoke(m_OnShuffled, response is not null, TakeOver(response?.ggwheel));

    private void OnManuallyShuffled(GGWManualShuffleWheelResponse? response)
    {
        var wheelId = TakeOver(response?.ggwheel);
        // A null response gives an empty price, so Pay gets no costs and the callback receives
        // false, 0 and an empty array.
        var costs = response?.costs ?? [];
        Pay(costs);
        InvokeUtils.ProtectedInvoke(m_OnManuallyShuffled, response is not null, wheelId, costs);
    }

    /// <returns>Id of the wheel, or 0.</returns>
    private int TakeOver(GGWheel? wheel)
    {
        if (wheel is null)
            return 0;
        m_WheelsToShuffle.Remove(wheel.id);
        // Replaces a known wheel but adds none: once ForgetData has emptied m_Wheels, a late
        // answer clears the shuffle mark without bringing the wheel back.
        if (m_Wheels.ContainsKey(wheel.id))
            Store(wheel);
        return wheel.id;
    }

    private void OnRewardPurchased(GGWPurchaseRewardResponse? response)
    {
        if (response is null)
        {
            InvokeUtils.ProtectedInvoke(m_OnRewardPurchased, false, 0, []);
            return;
        }
        response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
        // For an id that is not cached, the token deduction and the list removal are skipped,
        // while the callback still reports success.
        if (GetGGWRewardOfId(response.ggwRewardId) is { } reward)
        {
            GGWUtils.RewardTokensUsed(reward.rewardTypeId, reward.cost);
            // Limited-time rewards can be bought once in their period. Permanent ones are shown as owned.
            if (reward.tags.Length > 0 && !GGWUtils.IsRewardPurchased(reward))
                m_RewardsCostingTokens.Remove(reward.id);
        }
        InvokeUtils.ProtectedInvoke(m_OnRewardPurchased, true, response.ggwRewardId, response.Rewards);
        if (response.Rewards is [var first, ..])
            SwrveManager.Instance.LogEvent($"Wheel.TokenPurchase.{first.GetName(displayQuantity: false)}");
    }
}
