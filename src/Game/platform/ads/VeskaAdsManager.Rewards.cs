/*
 * Plays rewarded ads and offerwalls, then polls the server for the payments they earned, redeems
 * them and displays the rewards. ShowRewardedAd shows a loaded ad at once; otherwise it notes the
 * placement and starts a load, after which OnLoadingEnded calls it again. When an ad ends, a
 * handler that removes itself starts the polling, which goes from DoCheckForRewards to
 * OnPaymentsReceived and back until payments arrive or the retries run out. Redeem and OnRedeemed
 * then collect the payments, and OnRedeemedItemsCompleteCallbacks reports the outcome.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Ads with a reward. The module reports them to the server, which stores the reward until the game collects it.
/// </remarks>
public sealed partial class VeskaAdsManager
{
    public const string HcOfferwallPlacement = "hc";
    public const string ScOfferwallPlacement = "sc";
    public const string EpOfferwallPlacement = "ep";

    /// <summary>
    /// Counts the repeats after the first check. One ad thus leads to up to 13 requests, the first
    /// after 0.2 s and 12 more at intervals of 2 s, which takes at least 24.2 s.
    /// </summary>
    private const int ChecksAfterAd = 12;
    private const int ChecksAfterOfferwall = 6;
    private const float SecondsBetweenChecks = 2;

    /// <summary>Usually the server knows the reward as soon as the ad has ended.</summary>
    private const float SecondsToFirstCheck = 0.2f;

    /// <summary>
    /// OnRedeemed leaves the boost with this id out of the rewards modal, as it does LevelContinue
    /// items.
    /// </summary>
    private const int ContinueBoostId = 7;
    private const string InvokeSound = "event:/sfx/general_ui/modal_generic_invoke_1";

    /// <summary>
    /// Kept while an ad loads, so that OnLoadingEnded can repeat the call to ShowRewardedAd with
    /// the same reward.
    /// </summary>
    private string m_CachedRvReward = "";
    /// <summary>
    /// True from the call to Load until OnLoadingEnded. Prevents a second load and a second
    /// subscription.
    /// </summary>
    private bool m_CachedRvLoadingInProgress;

    /// <summary>Placement at which to show an ad as soon as it is loaded, or empty.</summary>
    private string m_CachedRvPlayWhenReady = "";

    private int m_RemainingRetriesForRewardRedemption;
    /// <summary>
    /// Replaced whenever a load starts, even by null, and cleared when playback ends.
    /// </summary>
    private IReadOnlyDictionary<string, int>? m_AdPlacementData;
    private bool m_IsPendingCheckForRewards;

    /// <param name="dict">Data that <see cref="GetAdPlacementData"/> returns later.</param>
    public void PreloadRewardedAd(string placement, IReadOnlyDictionary<string, int>? dict = null)
    {
        if (!Live.Exists(m_Advertising) || m_CachedRvLoadingInProgress || !AreRewardedAdsLeft(placement))
            return;
        // The flag and the handler are set before Load, so that a report arriving during that call
        // is not missed.
        m_CachedRvLoadingInProgress = true;
        FirebasePerformanceAnalyticsManager.Instance.StartTrace("rewarded_ad_load");
        OnRewardedAdLoadingCallbacks += OnLoadingEnded;
        m_AdPlacementData = dict;
        m_Advertising.Load(s_rewardedAd, placement, null);
    }

    /// <summary>Shows an ad. <see cref="OnAdFinishedCallbacks"/> reports how it ended.</summary>
    /// <param name="reward">"rewarditem_" and a reward id, or the store id of a package.</param>
    /// <param name="allowPermissionRequests">Ignored, as no permissions are needed.</param>
    public void ShowRewardedAd(string placement, string reward, bool allowPermissionRequests)
    {
        // Ignore a second tap.
        if (m_AdIsShowing || m_IsAdOnItsWay)
            return;
        // Only a reward that continues a level may be requested during gameplay. If the configured
        // id is 12, "rewarditem_12" matches; without loaded constants nothing does.
        var isForContinue = Constants is { } constants && reward == string.Create(
            CultureInfo.InvariantCulture, $"rewarditem_{constants.rewardedAdContinueRewardItemRefId}");
        if (string.IsNullOrEmpty(reward) || DisallowShowingAd(isForContinue))
        {
            TellThatThereIsNone();
            return;
        }
        var type = GetPlacementTypeForPlacementString(placement);
        // The allowance is tested first, so when it is used up the limit popup appears even during
        // a cooldown. Placements without a type have no further restriction.
        var permission =
            !AreRewardedAdsLeft(placement) ? AdPermission.kAdPermission_NotAllowedLimit
            : type == AdPlacement.kAdPlacementUndefined ? AdPermission.kAdPermission_Allowed
            : AdAllowedForPlacement(type);
        if (permission != AdPermission.kAdPermission_Allowed)
        {
            if (permission == AdPermission.kAdPermission_NotAllowedCooldown)
                ShowAdCooldownPopup();
            else
                ShowAdLimitPopup();
            TellThatThereIsNone();
            return;
        }

        m_CachedRvReward = reward;
        if (IsLoaded(s_rewardedAd, placement) && !m_CachedRvLoadingInProgress)
        {
            Show(
                s_rewardedAd,
                placement,
                new Dictionary<string, object?> { ["customData"] = $"rewardId {reward} quantity 1" });
            // Deducted when the ad is requested, even if the player leaves it early.
            // LocalAdsModule replaces the number with the server's count after a paid clip.
            if (SharesAllowance(placement))
                DailyRewardedAdsRemaining--;
            OnAdFinishedCallbacks += OnPlaybackEnded;
        }
        else if (Live.Exists(m_Advertising))
        {
            // Set before the call, because PreloadRewardedAd returns at once if a load is already
            // running. The end of that load then finds the waiting placement.
            m_CachedRvPlayWhenReady = placement;
            PreloadRewardedAd(placement);
        }
        else
        {
            TellThatThereIsNone();
        }
    }

    public void ShowOfferwall(string placement)
    {
        if (m_AdIsShowing || m_IsAdOnItsWay)
            return;
        if (Runtime.Facts.Reachability == Reachability.None)
        {
            ShowPopup("OfferWallFail:Title", "OfferWallFail:Body", "OfferWallFail:Button");
            return;
        }
        if (!Live.Exists(m_Advertising))
        {
            OnAdFinished(false);
            return;
        }
        Show(s_offerwall, placement, null);
        OnAdFinishedCallbacks += OnOfferwallClosed;
    }

    public bool AdPlacementDataExists(string key) => m_AdPlacementData?.ContainsKey(key) ?? false;

    public int GetAdPlacementData(string key, int defaultValue) =>
        m_AdPlacementData?.GetValueOrDefault(key, defaultValue) ?? defaultValue;

    public void ClearAdPlacementData() => m_AdPlacementData = null;

    /// <summary>Asks the server for rewards after a delay. Only one such request is scheduled at a time.</summary>
    public void RequestFutureCheckForRewards() => RequestCheckForRewards(SecondsBetweenChecks);

    public void ShowDelayedRewardModal() =>
        ShowPopup("DelayedRewards:Title", "DelayedRewards:Body", "DelayedRewards:Button", InvokeSound);

    public void ShowGivingRewardErrorModal() =>
        ShowPopup("ErrorPlayingAd:Title", "ErrorPlayingAd:NoRewardBody", "ErrorPlayingAd:Button", sound: "");

    /// <summary>Called by the module. The actual reward is stored on the server.</summary>
    public void OnRewardReceived(VeskaAds.Reward reward) =>
        PaymentHttpController.Instance.IssueUnredeemedPaymentsRequest(null);

    /// <summary>
    /// Leaves the ad flags alone, as the module has not been asked to show anything.
    /// </summary>
    private static void TellThatThereIsNone() => DelayedCallbackExecutor.Instance.Add(
        static () => InvokeUtils.ProtectedInvoke(OnAdFinishedCallbacksListeners, false));

    private void OnLoadingEnded(string placement, bool isLoaded)
    {
        // Both fields are reset before ShowRewardedAd is called again, as it shows nothing while a
        // load seems to be running and may itself store a waiting placement. The loaded placement
        // may differ from the waiting one; ShowRewardedAd then loads the latter.
        m_CachedRvLoadingInProgress = false;
        OnRewardedAdLoadingCallbacks -= OnLoadingEnded;
        var waiting = m_CachedRvPlayWhenReady;
        m_CachedRvPlayWhenReady = "";
        if (waiting.Length == 0)
            return;
        if (isLoaded)
        {
            ShowRewardedAd(waiting, m_CachedRvReward, false);
            return;
        }
        ShowPopup("ErrorPlayingAd:Title", "ErrorPlayingAd:Body", "ErrorPlayingAd:Button");
        TellThatThereIsNone();
    }

    private void OnPlaybackEnded(bool wasShown)
    {
        // The event is shared with the other kinds of ads, so a handler left behind would also
        // look for rewards after an interstitial.
        OnAdFinishedCallbacks -= OnPlaybackEnded;
        ClearAdPlacementData();
        CheckForRewards(wasShown, ChecksAfterAd);
    }

    private void OnOfferwallClosed(bool wasShown)
    {
        OnAdFinishedCallbacks -= OnOfferwallClosed;
        CheckForRewards(wasShown, ChecksAfterOfferwall);
    }

    private void CheckForRewards(bool wasShown, int retries)
    {
        if (!wasShown)
            return;
        // Set even if a check is already pending. That check keeps its time but uses the new
        // number.
        m_RemainingRetriesForRewardRedemption = retries;
        RequestCheckForRewards(SecondsToFirstCheck);
    }

    private void RequestCheckForRewards(float delay)
    {
        if (m_IsPendingCheckForRewards)
            return;
        m_IsPendingCheckForRewards = true;
        DelayedCallbackExecutor.Instance.Add(DoCheckForRewards, delay);
    }

    private void DoCheckForRewards()
    {
        // Cleared first, as RequestFutureCheckForRewards would otherwise not schedule anything.
        m_IsPendingCheckForRewards = false;
        var session = SessionManager.Instance;
        // Waiting for the session or for a running redemption uses up no retry.
        if (!session.IsInitDone || !session.IsConfigLoaded || !session.IsLoggedIn
            || PaymentHttpController.Instance.IsRedeeming)
            RequestFutureCheckForRewards();
        else
            PaymentHttpController.Instance.IssueUnredeemedPaymentsRequest(OnPaymentsReceived);
    }

    private void OnPaymentsReceived(bool wasSuccessful, UnredeemedPaymentsResponse? response)
    {
        // Without a response the list is empty, so a failed request costs a retry just as an empty
        // answer does. Payments of other types are left alone.
        var payments = (response?.Payments ?? []).Where(static payment => payment.type is "Video" or "OfferWall");
        if (payments.ToArray() is { Length: > 0 } earned)
            Redeem(earned);
        else if (m_RemainingRetriesForRewardRedemption > 0)
        {
            m_RemainingRetriesForRewardRedemption--;
            RequestFutureCheckForRewards();
        }
        else
        {
            // During gameplay the modal is left out, but listeners still learn that nothing was
            // collected.
            if (!SceneManager.Instance.GameplayInProgress)
                EnqueueInTown(ShowDelayedRewardModal, onSkip: null);
            InvokeUtils.ProtectedInvoke(OnRedeemedItemsCompleteCallbacksListeners, false);
        }
    }

    private void Redeem(PlayerPayment[] payments)
    {
        m_RemainingRetriesForRewardRedemption = 0;
        var items = payments.SelectMany(static payment => payment.items).ToArray();
        // Currencies come last, with one entry for each refId. A boost and two payments of 50 and
        // 30 in the same currency become the boost and a single entry of 80.
        List<ItemQuantity>? rewards =
        [
            .. items.Where(static item => item.type != AwardableItemType.Currency),
            .. items.Where(static item => item.type == AwardableItemType.Currency)
                .GroupBy(static item => item.refId, static item => item.quantity)
                .Select(static currency => new ItemQuantity(AwardableItemType.Currency, currency.Key, currency.Sum())),
        ];
        if (rewards.Count == 0)
        {
            DebugUtils.LogError($"Got {payments.Length} payment Ids but 0 reward items", maxRepetitions: 1);
            // The payments are redeemed all the same; null makes OnRedeemed skip the HUD and the
            // modal.
            rewards = null;
        }
        else
        {
            AudioManager.Instance.PlaySound(InvokeSound);
        }
        PaymentHttpController.Instance.IssueRedeemPaymentsRequest(
            [.. payments.Select(static payment => payment.id)], OnRedeemed, rewards);
    }

    private void OnRedeemed(bool wasSuccessful, RedeemPaymentsResponse? response, List<ItemQuantity>? rewards)
    {
        if (wasSuccessful && rewards is not null)
        {
            // HUD counters change only when the flying icons arrive.
            HudDeferredCurrency.Add(rewards);
            HudDeferredCurrency.AddEnergy(rewards);
            ChangePlayerCurrencyEvent.Post();
            // Removed only after the HUD has been told about them. If nothing else was earned, no
            // modal opens.
            rewards.RemoveAll(static item => item.type == AwardableItemType.LevelContinue
                || item is { type: AwardableItemType.Boost, refId: ContinueBoostId });
            if (rewards.Count > 0)
                ShowRewards(rewards);
        }
        InvokeUtils.ProtectedInvoke(OnRedeemedItemsCompleteCallbacksListeners, wasSuccessful);
        PreloadRewardedAd("generic_preload");
    }

    /// <summary>
    /// OnRedeemed has held these amounts back from the HUD, so each path has to release them: after
    /// the display, or through Forget if there is none.
    /// </summary>
    private static void ShowRewards(List<ItemQuantity> rewards)
    {
        if (SceneManager.Instance.IsTransitioning)
            EnqueueInTown(Show, Forget);
        else
            Show();

        void Show() => SceneUtils.DisplayRewardsModal(
            rewards,
            wasShown =>
            {
                if (wasShown)
                    HudDeferredCurrency.RemoveEnergy();
                else
                    Forget();
            },
            reason: StringManager.Instance.GetString("RewardsModal:Clip"),
            followsClip: true);

        // Updates the HUD counters at once for rewards that are never shown.
        void Forget()
        {
            HudDeferredCurrency.RemoveEnergy();
            foreach (var item in rewards.Where(static item => item.type == AwardableItemType.Currency))
            {
                var currency = (StaticConfig.CurrencyType)item.refId;
                // Releases only the share of this reward, as others may be held back too. If 100
                // are held and 80 were earned, 20 remain; the result is never below 0.
                HudDeferredCurrency.Set(currency, Math.Max(HudDeferredCurrency.Get(currency) - item.quantity, 0));
            }
        }
    }

    private static void EnqueueInTown(Action show, Action? onSkip) => MapContentQueue.TryEnqueue(
        new MapQContent_GenericAction(ContentType.VeskaAdReward, show, onSkip), addToFront: true);
}
