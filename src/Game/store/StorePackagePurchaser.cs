namespace Marrowick.Game;

/// <summary>
/// Buys a package with currency or by watching a video ad. A player with too little currency is offered more, and then
/// the purchase continues.
/// </summary>
public static class StorePackagePurchaser
{
    /// <param name="hideRewardsDisplay">Set when the caller shows the bought items.</param>
    /// <param name="onComplete">Called once, with whether it was bought and the items.</param>
    /// <param name="confirm">See <see cref="Purchase"/>. Nothing is called any more when the player declines.</param>
    /// <returns>Whether the store for missing currency was opened.</returns>
    public static StoreUIUtils.OpenICFlowResult DoPurchase(
        StorePackage? storePackage, bool hideRewardsDisplay, Action<bool, ItemQuantity[]?>? onComplete,
        int packageVenueId = 0, string sourceGlobalStoreTile = "none", Action<Action>? confirm = null)
    {
        if (storePackage is null)
            DebugUtils.LogError(
                "Attempting to purchase a 'null' store package! There may be logic errors in the calling code.",
                maxRepetitions: 1);
        else if (!PlayerDataController.Instance.IsLoaded)
            DebugUtils.LogError("Can't purchase a store package if the player is not logged in!", maxRepetitions: 1);
        else if (!GlobalStoreManager.Instance.IsBusy())
        {
            if (!IsPurchasedViaARewardedAd(storePackage))
                return DoPurchaseViaInventoryBalance(
                    storePackage, hideRewardsDisplay, onComplete, packageVenueId, sourceGlobalStoreTile, confirm);
            DoPurchaseViaRewardedAd(storePackage, onComplete);
            return StoreUIUtils.OpenICFlowResult.None;
        }
        InvokeUtils.ProtectedInvoke(onComplete, false, null);
        return StoreUIUtils.OpenICFlowResult.None;
    }

    public static bool IsPurchasedViaARewardedAd(StorePackage? storePackage) =>
        storePackage is { cost: [{ type: AwardableItemType.Advertisement }, ..] };

    /// <summary>The server grants the reward after the ad.</summary>
    /// <param name="onComplete">Called after the ad, with whether one was shown.</param>
    public static void DoPurchaseViaRewardedAd(StorePackage storePackage, Action<bool, ItemQuantity[]?>? onComplete)
    {
        VeskaAdsManager.OnAdFinishedCallbacks += OnFinished;
        VeskaAdsManager.Instance.ShowRewardedAd(
            "ad_based_purchase", $"rewarditem_{storePackage.reward?.id ?? 0}", allowPermissionRequests: true);

        void OnFinished(bool wasShown)
        {
            VeskaAdsManager.OnAdFinishedCallbacks -= OnFinished;
            InvokeUtils.ProtectedInvoke(onComplete, wasShown, wasShown ? [] : null);
        }
    }

    public static StoreUIUtils.OpenICFlowResult DoPurchaseViaInventoryBalance(
        StorePackage storePackage, bool hideRewardsDisplay, Action<bool, ItemQuantity[]?>? onComplete,
        int packageVenueId, string sourceGlobalStoreTile, Action<Action>? confirm = null) =>
        Pay(storePackage, sourceGlobalStoreTile, packageVenueId, (succeeded, response, _) =>
        {
            if (!succeeded)
                InvokeUtils.ProtectedInvoke(onComplete, false, null);
            else
                ShowRewards(storePackage, response!.Rewards, hideRewardsDisplay, () =>
                    InvokeUtils.ProtectedInvoke(onComplete, true, response.Rewards));
        }, confirm);

    /// <summary>Calls back with the result or the reason of a failure.</summary>
    /// <param name="confirm">
    /// Called when a player who had too little has enough now. Receives the action that pays. Null pays at once.
    /// </param>
    internal static void Purchase(
        StorePackage package, string sourceTile, int venueId, StorePurchasePackageRequestDelegate ended,
        Action<Action>? confirm = null)
    {
        if (IsPurchasedViaARewardedAd(package))
            DoPurchaseViaRewardedAd(package, (wasShown, _) => ended(wasShown, null, null));
        else
            Pay(package, sourceTile, venueId, ended, confirm);
    }

    /// <summary>Updates the currency counters only when the player has seen the items.</summary>
    internal static void ShowRewards(
        StorePackage package, ItemQuantity[] rewards, bool areHidden, Action onShown, bool fastCollect = false)
    {
        HudDeferredCurrency.Add(rewards);
        if (areHidden || package.reward is null)
            InvokeUtils.ProtectedInvoke(onShown);
        else
        {
            HudDeferredCurrency.AddEnergy(rewards);
            SceneUtils.DisplayPigOrRewardsModal(package.reward, rewards, () =>
            {
                HudDeferredCurrency.RemoveEnergy();
                InvokeUtils.ProtectedInvoke(onShown);
            }, fastCollect);
        }
    }

    private static StoreUIUtils.OpenICFlowResult Pay(
        StorePackage package, string sourceTile, int venueId, StorePurchasePackageRequestDelegate ended,
        Action<Action>? confirm = null)
    {
        var texts = StringManager.Instance;
        var cost = StorePackageUtils.IsFreePackage(package) ? [] : StorePackageUtils.GetCostComponents(package);
        if (cost is null)
        {
            DebugUtils.LogError(
                $"Store package with id '{package.id}' cannot be purchased because it has no cost components!");
            ended(false, null, texts.GetString("StorePurchaseError:Desc"));
            return StoreUIUtils.OpenICFlowResult.None;
        }
        if (PlayerDataUtils.CanAffordCost(cost))
        {
            Send();
            return StoreUIUtils.OpenICFlowResult.None;
        }
        var opened = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            cost, $"store_package{package.id}", StoreUIUtils.GetPackageICIcon(package),
            (isEnough, _) =>
            {
                if (!isEnough)
                    ended(false, null, null);
                else if (confirm is null)
                    Send();
                else
                    confirm(Send);
            },
            null, StorePackageUtils.GetFirstRewardQuantity(package));
        if (opened != StoreUIUtils.OpenICFlowResult.OpenedGlobalStore)
            ended(false, null, null);
        return opened;

        void Send() => StoreHttpController.Instance.IssueStorePurchasePackageRequest(
            sourceTile, package.id, venueId, ended);
    }
}
