/*
 * Checks when rewarded ads may be shown, which request is served, and how the reward is collected.
 * A double stands in for the device's ad class: it answers whether an ad is loaded and records
 * what is shown, while Report plays the device's messages back into the game. Results arrive
 * through the two callbacks that fill m_Finished and m_Redeemed. The constructor sets up the
 * double, the town, the server time and an allowance of nine ads before each test.
 */
using static Marrowick.Game.VeskaAdsManager;

namespace Marrowick.Game.Tests;

public sealed class VeskaAdsManagerTests : GameTest
{
    private const long Start = 1780000000000;
    private const double HourInMs = 3_600_000;

    private readonly List<string> m_Shown = [];
    private readonly List<bool> m_Finished = [];
    private readonly List<bool> m_Redeemed = [];
    /// <summary>
    /// Read by the double at each call, so a test can let an ad become available halfway through.
    /// </summary>
    private bool m_HasAds = true;

    public VeskaAdsManagerTests()
    {
        ExpectErrors("MISSING CONFIG");
        // The double is registered before the first step, so that the ad module finds it when it
        // starts.
        DeviceBridge.Instance.Classes[AndroidAdvertising.UtilityClass] = () => new DeviceObject
        {
            ["load"] = static _ => null,
            ["isLoaded"] = _ => m_HasAds,
            ["show"] = arguments =>
            {
                // The first argument is left out; the rest are joined into one line for
                // comparison.
                m_Shown.Add(string.Join(' ', arguments.Skip(1)));
                return null;
            },
        };
        OnAdFinishedCallbacks += m_Finished.Add;
        OnRedeemedItemsCompleteCallbacks += m_Redeemed.Add;
        // The store slot allows three ads a day with 720 minutes, or twelve hours, between two of
        // them.
        Town.Build("1.1.1", "'adRewards':[{'id':1, 'type':'globalStore', 'rewardId':1, 'dailyLimit':3, "
            + "'cooldownInMinutes':720, 'usdValueInCents':0}], 'featureUnlocks':[{'id':6, 'name':'AdQuests'}]");
        Town.Play("1.1.1:1", "{'type':'featureUnlock', 'refId':6, 'quantity':1}");
        ServerTimeController.Instance.SetServerTime(Start);
        Step(2);
        Ads.DailyRewardedAdsRemaining = 9;
    }

    private static VeskaAdsManager Ads => VeskaAdsManager.Instance;

    [Fact]
    public void Each_place_has_its_limit_a_day_and_its_rest_between_two_ads()
    {
        const AdPlacement slot = AdPlacement.kAdPlacementGlobalStoreSlot;
        Ads.AdShownForPlacement(slot);
        // Eleven hours are less than the twelve of rest; 12.1 hours are enough.
        AssertAllowed(AdPermission.kAdPermission_NotAllowedCooldown, hours: 11);
        AssertAllowed(AdPermission.kAdPermission_Allowed, hours: 12.1);
        Ads.AdShownForPlacement(slot);
        Ads.AdShownForPlacement(slot);
        Ads.AdShownForPlacement(slot);
        // Three ads at hour 12.1 use up the limit. The rest has not passed either, but the limit
        // is the reason given.
        AssertAllowed(AdPermission.kAdPermission_NotAllowedLimit, hours: 12.2);
        AssertAllowed(AdPermission.kAdPermission_Allowed, hours: 36);

        // The new player lacks the feature unlock. At the same hour 36 the slot is now refused
        // with the limit as reason, while the level intro, which has no reward row, stays allowed.
        Town.Play("1.1.1:1");
        AssertAllowed(AdPermission.kAdPermission_NotAllowedLimit, hours: 36);
        Assert.Equal(
            AdPermission.kAdPermission_Allowed, Ads.AdAllowedForPlacement(AdPlacement.kAdPlacementLevelIntro));

        // Hours count from Start, not from the previous call.
        static void AssertAllowed(AdPermission expected, double hours)
        {
            ServerTimeController.Instance.SetServerTime(Start + (long)(hours * HourInMs));
            Assert.Equal(expected, Ads.AdAllowedForPlacement(slot));
        }
    }

    [Theory]
    [InlineData("energy_refill", true)]
    [InlineData("cooking_continue", true)]
    [InlineData("mailbox_Ad", true)]
    [InlineData("quest", false)]
    [InlineData("daily_deals", false)]
    public void Ads_with_a_limit_of_their_own_remain_when_the_daily_allowance_is_used_up(string placement, bool expected)
    {
        Ads.DailyRewardedAdsRemaining = 0;
        Ads.ShowRewardedAd(placement, "rewarditem_1", true);
        // The allowance stays at zero even when an ad is shown, so it does not turn negative.
        Assert.Equal((expected ? 1 : 0, 0), (m_Shown.Count, Ads.DailyRewardedAdsRemaining));
    }

    [Fact]
    public void Of_two_requests_while_an_ad_loads_the_last_is_served_and_a_double_tap_shows_one()
    {
        m_HasAds = false;
        Ads.ShowRewardedAd("quest", "rewarditem_1", true);
        Ads.ShowRewardedAd("deep_link", "rewarditem_2", true);
        m_HasAds = true;
        // The message names the first request, yet the ad is shown for "deep_link", the later one
        // that replaced it.
        Report("loadFinished", "quest");
        // An ad has been asked for but has not reported its start; this request is dropped and
        // costs nothing, so nine becomes eight and not seven.
        Ads.ShowRewardedAd("quest", "rewarditem_3", true);

        var shown = """rewardedInterstitial deep_link {"customData":"rewardId rewarditem_2 quantity 1"}""";
        Assert.Equal([shown], m_Shown);
        Assert.Equal(8, Ads.DailyRewardedAdsRemaining);
        Report("showStarted", "deep_link");
        Assert.True(Ads.AdIsShowing);
        Report("showFinished", "deep_link", "left");
        Assert.False(Ads.AdIsShowing);
        // The error in the final message turns the result into false.
        Assert.Equal([false], m_Finished);
    }

    /// <summary>
    /// With an empty reward id the request fails although an ad is loaded. The callback comes in a
    /// later step, so the caller has returned before it hears.
    /// </summary>
    [Fact]
    public void Whoever_asks_in_vain_hears_of_it_after_the_call()
    {
        Ads.ShowRewardedAd("quest", "", true);
        Assert.Empty(m_Finished);
        Step(2);
        Assert.Equal([false], m_Finished);
    }

    [Fact]
    public void What_ads_have_earned_is_asked_for_until_it_is_there_and_comes_together()
    {
        ExpectError("Error for request");
        var server = new ServerDouble();
        var session = SessionManager.Instance;
        (session.IsInitDone, session.IsConfigLoaded) = (true, true);
        session.StartSession("p", "s", default, new SessionData(default, null, false));
        Ads.ShowRewardedAd("quest", "rewarditem_1", true);
        Report("showStarted", "quest");
        Report("showFinished", "quest");
        // Three empty answers do not end the asking: after each wait of 70 frames there is another
        // request to answer.
        for (var i = 0; i < 3; i++)
        {
            Step(70);
            server.Answer("{'success':true, 'payments':[]}");
        }
        Step(70);
        server.Answer("""
            {'success':true, 'payments':[
                {'id':'a', 'type':'Video', 'items':[{'type':'currency', 'refId':1, 'quantity':10}]},
                {'id':'b', 'type':'Gift', 'items':[{'type':'currency', 'refId':1, 'quantity':70}]},
                {'id':'c', 'type':'OfferWall', 'items':[{'type':'levelContinue', 'refId':3, 'quantity':1}]},
                {'id':'d', 'type':'Video', 'items':[{'type':'levelContinue', 'refId':3, 'quantity':1}]}]}
            """);
        var redeem = server.AwaitCall();
        // The ad and offer wall payments are redeemed in one request; the gift "b" is left out.
        Assert.Equal(["a", "c", "d"], (string[])redeem.RequestParams["paymentIds"]!);
        Assert.Empty(m_Redeemed);
        server.Fail(500);
        // Listeners hear nothing until the redeem request is answered. When it fails they get
        // false, and no coins are set aside for the display.
        Assert.Equal([false], m_Redeemed);
        Assert.Equal(0, HudDeferredCurrency.Get(StaticConfig.CurrencyType.kCoins));
    }

    /// <summary>
    /// Builds the message as the device would send it and hands it straight to the handler. The
    /// error key is left out when there is none, which is how a completed ad is told from a broken
    /// one.
    /// </summary>
    private static void Report(string status, string placement, string? error = null)
    {
        var message = new Dictionary<string, object?>
        {
            ["advertisementType"] = s_rewardedAd, ["placement"] = placement, ["status"] = status,
        };
        if (error is not null)
            message["error"] = new Dictionary<string, object?> { ["m"] = error };
        ((AndroidAdvertising)VudUDI.Instance.VeskaAds!).AndroidAdvertisingOnPlacementEvent(JsonUtil.ToJson(message));
    }
}
