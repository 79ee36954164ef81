/*
 * Carries out link commands that lead to services: offer wall, rewarded ads, help, e-mail,
 * invites, codes, quests and analytics. HandleUrl parses the link, finds a handler by the first
 * path component in lower case, and passes it the parsed link and the done callback. The handler
 * returns whether it takes the link, which may be known before navigation has ended; done, where
 * it is called, reports the outcome. Further path components and parameters choose between
 * variants of a command.
 */
namespace Marrowick.Game;

public sealed partial class DeepLinkManager
{
    /// <summary>
    /// Has no "notify" component, so handling it opens the offer wall instead of queueing another
    /// notification.
    /// </summary>
    private const string OfferwallLink = "marrowick://offerwall";

    /// <summary>Shows the result of a code that was redeemed directly.</summary>
    public static void OnRedeemRequestFinished(
        bool successful, string message, CollectRedeemCodeRewardResponse? rewardResponse)
    {
        // A success without a response counts as a failure too, because there would be no rewards
        // to show.
        if (!successful || rewardResponse is null)
        {
            SceneUtils.DisplayGenericLocalizedMessagePopup(
                "SettingsMenu:RedeemOffers:RedeemErrorTitle", "SettingsMenu:RedeemOffers:RedeemErrorGeneric");
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_3");
        // Only currency goes to the deferred HUD amounts, and before the modal opens. The modal
        // itself gets the full list.
        foreach (var reward in rewardResponse.Rewards.Where(reward => reward.type == AwardableItemType.Currency))
            HudDeferredCurrency.Add(reward);
        SceneUtils.DisplayPigOrRewardsModal(
            rewardResponse.RewardForClient, rewardResponse.Rewards, callback: null,
            reason: StringManager.Instance.GetString("RewardsModal:Code"));
    }

    private static bool HandleDeepLink_OfferWall(ParsedUrl deepLink, Action<bool>? done)
    {
        if (deepLink.GetPathComponent(1).Equals("notify", StringComparison.OrdinalIgnoreCase))
        {
            var message = StringManager.Instance.GetString("MapNotification:NewOfferwallOffers");
            MapContentQueue.TryEnqueue(new MapQContent_Notification(message, OfferwallLink, 1));
            return true;
        }
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            // The wall opens only after the player has reached the map. If navigation fails, done
            // still runs, with false, although the method has already returned true.
            if (isOnMap)
                VeskaAdsManager.Instance.ShowOfferwall("deeplink");
            InvokeUtils.ProtectedInvoke(done, isOnMap);
        });
        return true;
    }

    private static bool HandleDeepLink_GetFree(ParsedUrl deepLink, Action<bool>? done)
    {
        // Refuses the link before any navigation when no rewarded ads are left today or the
        // constants are missing. In that case done is not called.
        if (VeskaAdsManager.Instance.DailyRewardedAdsRemaining <= 0
            || StaticConfigController.Instance.GetConstants() is not { } constants)
            return false;
        // The second path component picks the reward regardless of case: "Energy" gives the energy
        // item. Anything else, including a missing component, falls through to the last item.
        var rewardId = deepLink.GetPathComponent(1).ToLowerInvariant() switch
        {
            "coins" => constants.rewardedAdScRewardItemRefId,
            "energy" => constants.rewardedAdEnergyRewardItemRefId,
            _ => constants.rewardedAdHcRewardItemRefId,
        };
        return NavigateToSceneFromMap(ScenePaths.kRewardedAdOffer, done, fill: scene =>
        {
            // Runs when the scene is filled, and uses only the first item of the reward. For an
            // unknown reward the item is null, but the offers still receive the reward id.
            var item = RewardManager.Instance.GetRewardSync(rewardId)?.GetItemQuantities().FirstOrDefault();
            foreach (var offer in scene.FindAll<RewardedAdOffer>())
                offer.SetInfo("deep_link", item, rewardId);
        });
    }

    private static bool HandleDeepLink_Helpshift(ParsedUrl deepLink, Action<bool>? done)
    {
        HelpshiftManager.Instance.ShowFaq(deepLink.GetParameter("article", "")!);
        InvokeUtils.ProtectedInvoke(done, true);
        return true;
    }

    /// <summary>
    /// Opens the help pages just as a help link without an article does. It reads nothing from the
    /// link and does not touch the cheats setting.
    /// </summary>
    private static bool HandleDeepLink_Cheats(ParsedUrl deepLink, Action<bool>? done)
    {
        HelpshiftManager.Instance.ShowFaq("");
        InvokeUtils.ProtectedInvoke(done, true);
        return true;
    }

    private static bool HandleDeepLink_EnableNotifications(ParsedUrl deepLink, Action<bool>? done)
    {
        NotificationManager.Instance.SetNotificationsEnabled(true);
        InvokeUtils.ProtectedInvoke(done, true);
        return true;
    }

    private static bool HandleDeepLink_AppStore(ParsedUrl deepLink, Action<bool>? done)
    {
        TellOfMissingShopPage();
        InvokeUtils.ProtectedInvoke(done, true);
        return true;
    }

    /// <summary>Never calls back.</summary>
    private static bool HandleDeepLink_RateUs(ParsedUrl deepLink, Action<bool>? done)
    {
        TellOfMissingShopPage();
        return true;
    }

    /// <summary>
    /// Shared by the app store and rating commands, which show this popup instead of opening a shop
    /// page.
    /// </summary>
    private static void TellOfMissingShopPage() =>
        SceneUtils.DisplayGenericLocalizedMessagePopup("ShopPage:Title", "ShopPage:Body");

    private static bool HandleDeepLink_LogEvent(ParsedUrl deepLink, Action<bool>? done)
    {
        var name = deepLink.GetPathComponent(1);
        // Without a name nothing is logged, yet the link still counts as handled and done gets
        // true. Parameter values are logged as they stand in the link, not decoded.
        if (name.Length > 0)
        {
            SwrveManager.Instance.LogEvent(name, deepLink.GetParameters());
            VeskaAnalyticsManager.Instance.LogEvent(
                name, "MISC", "DEEPLINK_EVENT", data: deepLink.GetParametersAsObjectDictionary());
        }
        InvokeUtils.ProtectedInvoke(done, true);
        return true;
    }

    /// <summary>Never calls back, like the next three.</summary>
    private static bool HandleDeepLink_ValidateEmail(ParsedUrl deepLink, Action<bool>? done)
    {
        var controller = ConnectEmailController.Instance;
        // The address is read when the modal opens, not when the link arrives, so it is the one
        // current at that time. A missing code is passed as empty text.
        return GoIfThereIs(
            ScenePaths.kConnectEmail,
            done,
            () => DeepLinkHelper.NavigateToMapAndRemovePopups(_ => controller.ShowModal(
                ConnectEmailTabType.EnterVerificationCode,
                controller.UnverifiedEmailAddress,
                deepLink.GetParameter("verify_code", "")!)));
    }

    private static bool HandleDeepLink_EmailSignup(ParsedUrl deepLink, Action<bool>? done)
    {
        var controller = ConnectEmailController.Instance;
        return GoIfThereIs(
            ScenePaths.kConnectEmail,
            done,
            () => DeepLinkHelper.NavigateToMapAndRemovePopups(_ => controller.ShowModal(controller.FirstTab)));
    }

    /// <summary>Decodes the name, which may contain any character.</summary>
    private static bool HandleDeepLink_ReceiveFriendInvite(ParsedUrl deepLink, Action<bool>? done)
    {
        // ParsedUrl leaves values encoded, so the name is decoded here: "Ann%20Lee" becomes "Ann
        // Lee". The referral code is passed on as written.
        InviteeManager.Instance.SetReferralCodeReceived(
            deepLink.GetParameter(kReferralCodeParam, "")!,
            Uri.UnescapeDataString(deepLink.GetParameter(kInviterName, "")!),
            GetNumber(deepLink, kMementoId));
        return true;
    }

    /// <summary>Creates a test invitation. Developers only.</summary>
    private static bool HandleDeepLink_DebugGenerateInvite(ParsedUrl deepLink, Action<bool>? done)
    {
        if (!CheatsController.Instance.Enabled)
            return false;
        // With cheats enabled, OnDynamicLinkReceived shows debug_message in a popup before it
        // handles such a link.
        const string parameters =
            "referral_code=000000&inviter_name=TestInviter&memento_id=5&debug_message=Message From a Debug Invite";
        // The link is requested only when the button is pressed. The second popup appears once the
        // link has arrived, and not at all if creating it fails.
        SceneUtils.DisplayGenericMessagePopup(
            "Generating Dynamic Link",
            $"Generate a new dynamic link\nPath:{kUrlPath_ReceiveFriendInvite}\n"
                + $"Params:receive_friend_invite?{parameters}",
            "Generate",
            () => Instance.GetShortLinkAsync(
                kUrlPath_ReceiveFriendInvite,
                parameters,
                static link => SceneUtils.DisplayGenericMessagePopup("Generated Dynamic Link", link)));
        return true;
    }

    private static bool HandleDeepLink_DebugLinkPlayer(ParsedUrl deepLink, Action<bool>? done) => true;

    /// <summary>Passes the code to the settings, or redeems it directly.</summary>
    private static bool HandleDeepLink_RedeemCode(ParsedUrl deepLink, Action<bool>? done)
    {
        var code = deepLink.GetParameter("code", "")!;
        // A link without a code is accepted but does nothing, and done is not called.
        if (code.Length == 0)
            return true;
        // "code=ABC" goes to the settings if redeeming is available there, while
        // "code=ABC&silent=1" is redeemed directly. A bare "silent" has an empty value and counts
        // as absent.
        if (deepLink.GetParameter("silent", "")!.Length == 0
            && StaticConfigController.Instance.GetConstants() is { redeemOffersAvailable: true })
        {
            // Stored before navigation starts, so that the settings screen finds the code when it
            // opens.
            Instance.PendingRedeemCode = code;
            DeepLinkHelper.NavigateToSettingsMenu("redeemOffersTab", openAmazonMoments: false, done);
        }
        else
        {
            // The result goes to OnRedeemRequestFinished, which shows it to the player; done is
            // not called on this path.
            PlayerHttpController.Instance.CollectRedeemCodeRewardRequest(code, OnRedeemRequestFinished);
        }
        return true;
    }

    private static bool HandleDeepLink_RedeemAmazonMoments(ParsedUrl deepLink, Action<bool>? done)
    {
        DeepLinkHelper.NavigateToSettingsMenu("redeemOffersTab", openAmazonMoments: true, done);
        return true;
    }

    private static bool HandleDeepLink_CompleteQuest(ParsedUrl deepLink, Action<bool>? done)
    {
        // A missing, non-numeric or too large id refuses the link. Otherwise the quest manager
        // takes over done.
        if (!int.TryParse(deepLink.GetPathComponent(1), out var questId))
            return false;
        QuestManager.Instance.DoQuestCompleteLink(questId, done);
        return true;
    }

    /// <summary>Ignores all but the first such link.</summary>
    private static bool HandleDeepLink_TrackInstall(ParsedUrl deepLink, Action<bool>? done)
    {
        var installs = GameState.Of<InstallReports>();
        if (installs.WasHandled)
            return Refuse(done);
        // Set before logging, so a second link is refused even if logging throws.
        installs.WasHandled = true;
        VeskaAnalyticsManager.Instance.LogEvent(
            deepLink.GetParameter(kCampaignParam, "")!,
            "APP",
            "TRACK_INSTALL",
            deepLink.GetParameter(kAffiliateParam, "")!);
        InvokeUtils.ProtectedInvoke(done, true);
        return true;
    }

    private static bool HandleDeepLink_ShowIDFAConsent(ParsedUrl deepLink, Action<bool>? done)
    {
        // The true passed to done says only that the flow was requested, not what the player
        // chose.
        VeskaCentralServicesManager.Instance.ShowConsentFlow("appTrackingTransparency");
        InvokeUtils.ProtectedInvoke(done, true);
        return true;
    }

    /// <summary>
    /// Kept by GameState under its type, so the flag carries over from one link to the next.
    /// </summary>
    private sealed class InstallReports
    {
        public bool WasHandled;
    }
}
