using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Message with a video ad.</remarks>
public sealed partial class InboxManager
{
    public const string MailboxAdPlacement = "mailbox_Ad";
    private const string LastTimeKey = "LastMailboxRVPlacementTime";

    /// <summary>Value of the key above when the player last saw a message with a video ad.</summary>
    private const string SeenKey = "SeenMailboxRVPlacement";
    private const double MillisecondsPerHour = 3_600_000;
    private const float SecondsToWaitForReward = 5;

    /// <summary>Whether the reward of the last ad has been given.</summary>
    private bool m_AdRewardGiven;

    private Action<bool, ItemQuantity[]?>? m_CollectCallback;

    public static bool CanShowMailboxAdMessage => Constants?.mailboxRVPlacementEnabled == true;

    public static bool IsInDailyAdLimit => Ads.AreRewardedAdsLeft(MailboxAdPlacement);

    public static bool IsMailboxAdCooldownOver
    {
        get
        {
            var last = long.Parse(Runtime.Preferences.GetText(LastTimeKey, "0"), CultureInfo.InvariantCulture);
            return Now >= last + (long)((Constants?.mailboxRVPlacementCooldownInHours ?? 0) * MillisecondsPerHour);
        }
    }

    /// <summary>Whether the message's video can only be watched on another day.</summary>
    public static bool IsForLater(Message message) =>
        IsMailBoxAd(message) && !(IsInDailyAdLimit && IsMailboxAdCooldownOver);

    /// <summary>Whether the player has seen the message with the video ad, which returns after each video.</summary>
    public static bool IsSeenAd(Message message) =>
        IsMailBoxAd(message) && Runtime.Preferences.GetText(SeenKey, "") == Runtime.Preferences.GetText(LastTimeKey, "0");

    public static void MarkAdAsSeen() =>
        Runtime.Preferences.SetText(SeenKey, Runtime.Preferences.GetText(LastTimeKey, "0"));

    private static VeskaAdsManager Ads => VeskaAdsManager.Instance;

    /// <summary>
    /// Returns true for a message with a video ad. Requires the configuration, so messages that come with the login are
    /// treated as ordinary ones at first.
    /// </summary>
    public static bool IsMailBoxAd(Message message) => Constants is not null && message.items.Any(static item =>
        item.type == AwardableItemType.FeatureUnlock
        && StaticConfigController.Instance.GetFeatureUnlockById(item.refId)?.type == FeatureUnlockType.MailboxAd);

    /// <param name="found">Receives the reward, its id and the icon of the ad.</param>
    public static void GetAdRewardItemAsync(Action<ItemQuantity, int, AssetInfo?> found, Action failed)
    {
        try
        {
            RewardManager.Instance.GetRewardAsync(Constants?.mailboxRVPlacementRewardId ?? 0, reward =>
            {
                if (reward is { contents: [var first, ..] })
                    found(first.GetItemQuantity(), reward.id, reward.GetAsset("video"));
                else
                    failed();
            });
            // The letter is open, and its button comes with the reward.
            RewardManager.Instance.HurryRequestBatch();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError("The reward of a clip cannot be had!", maxRepetitions: 1, forwardedException: fault);
            failed();
        }
    }

    public static void CallAdPreLoad()
    {
        if (IsMailboxAdCooldownOver && IsInDailyAdLimit)
            Ads.PreloadRewardedAd(MailboxAdPlacement);
    }

    private void ShowClip(int rewardId, Action<bool, ItemQuantity[]?>? onEnd)
    {
        (m_AdRewardGiven, m_CollectCallback) = (false, onEnd);
        if (!IsMailboxAdCooldownOver)
        {
            OnAdFinished(false);
            Ads.ShowAdCooldownPopup();
        }
        else if (!IsInDailyAdLimit)
        {
            OnAdFinished(false);
            Ads.ShowAdLimitPopup();
        }
        else
        {
            VeskaAdsManager.OnAdFinishedCallbacks += OnAdFinished;
            Ads.ShowRewardedAd(MailboxAdPlacement, $"rewarditem_{rewardId}", allowPermissionRequests: true);
        }
    }

    private void OnAdFinished(bool wasShown)
    {
        VeskaAdsManager.OnAdFinishedCallbacks -= OnAdFinished;
        if (!wasShown)
        {
            RefreshScreen();
            return;
        }
        VeskaAdsManager.OnRedeemedItemsCompleteCallbacks += OnItemsRedeemed;
        // The reward may still arrive: the ads manager tells the player when it has stopped asking for it.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (!m_AdRewardGiven)
                    RefreshScreen();
            },
            SecondsToWaitForReward);
    }

    private void OnItemsRedeemed(bool succeeded)
    {
        m_AdRewardGiven = true;
        VeskaAdsManager.OnRedeemedItemsCompleteCallbacks -= OnItemsRedeemed;
        if (succeeded)
            Runtime.Preferences.SetText(LastTimeKey, Now.ToString(CultureInfo.InvariantCulture));
        RefreshScreen(succeeded);
    }

    /// <summary>Refreshes the inbox after an ad, whose reward the server grants.</summary>
    /// <param name="isRedeemed">Whether the message is done. The server sends another one after a pause.</param>
    private void RefreshScreen(bool isRedeemed = false)
    {
        InvokeUtils.ProtectedInvoke(m_CollectCallback, isRedeemed, null);
        UpdateMessages(isRedeemed ? Messages?.Where(static message => !IsMailBoxAd(message)) : Messages);
    }
}
