/*
 * Checks the Android advertising component against a device class that DeviceBridge supplies.
 * Start creates and initializes the component and collects its events in m_Events and m_Rewards.
 * Answers to Load arrive only once frames have run through Step, while the tests also call the
 * message handlers directly with JSON, which raises the events at once.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class AndroidAdvertisingTests : GameTest
{
    private const string Type = "rewardedInterstitial";

    private readonly List<PlacementEvent> m_Events = [];
    private readonly List<VeskaAds.Reward> m_Rewards = [];

    [Fact]
    public void Loading_is_answered_in_a_later_frame_and_a_reward_belongs_to_the_last_show()
    {
        var ads = Start();
        Assert.False(ads.IsLoaded(Type, "map_rva", null));
        ads.Load(Type, "map_rva", null);
        Assert.Empty(m_Events);
        Step(2);
        // Another placement than the one requested counts as loaded too, so readiness goes by the
        // type.
        Assert.True(ads.IsLoaded(Type, "energy_refill", null));

        // Three dollar signs make three braces the mark of an interpolation, which leaves the two
        // closing braces of the JSON as plain text.
        ads.AndroidAdvertisingOnPlacementEvent(
            $$$"""{"advertisementType":"{{{Type}}}","placement":"map_rva","status":"showStarted","error":{"m":"No."}}""");

        Assert.Equal(["loadFinished", "showStarted"], m_Events.Select(received => received.Status));
        Assert.Null(m_Events[0].Error);
        Assert.Equal("No.", m_Events[1].Error!.Message);
        ads.AndroidAdvertisingOnRewardReceived(
            $$"""{"identifier":"a","placement":"map_rva","advertisementType":"{{Type}}","item":"coins"}""");
        var reward = Assert.Single(m_Rewards);
        // The message has no amount, which gives 0, and the reward takes its event id from the
        // showStarted event, not from the earlier load.
        Assert.Equal((0, m_Events[1].PlacementEventId), (reward.Amount, reward.PlacementEventId));
        Assert.NotEqual(m_Events[0].PlacementEventId, m_Events[1].PlacementEventId);
        // The event id is written as text and the amount as a number.
        Assert.Equal(
            "#Marrowick.Game.VeskaAds+Reward{\"Identifier\":\"a\",\"Placement\":\"map_rva\","
            + $"\"AdvertisementType\":\"{Type}\",\"Item\":\"coins\",\"PlacementEventId\":\"2\",\"Amount\":0}}",
            $"{reward}");
    }

    [Fact]
    public void A_message_that_lacks_something_raises_nothing_and_the_next_one_arrives()
    {
        var ads = Start();
        // The parameter name is checked as well, since it tells which part of the message was
        // missing or out of range.
        Assert.Throws<ArgumentNullException>("placement", () => ads.AndroidAdvertisingOnPlacementEvent(
            """{"advertisementType":"a"}"""));
        Assert.Throws<ArgumentOutOfRangeException>("amount", () => ads.AndroidAdvertisingOnRewardReceived(
            """{"identifier":"a","placement":"b","advertisementType":"c","item":"d","amount":-1}"""));
        Assert.Empty(m_Rewards);

        // An error that is plain text and not an object is left out, but the event itself is still
        // raised.
        ads.AndroidAdvertisingOnPlacementEvent(
            """{"advertisementType":"a","placement":"b","status":"expired","error":"text"}""");

        Assert.Null(Assert.Single(m_Events).Error);
    }

    [Fact]
    public void What_is_missing_reaches_the_module_as_an_empty_text_and_nothing_comes_after_the_end()
    {
        object?[] told = [];
        var make = DeviceBridge.Instance.Classes[AndroidAdvertising.UtilityClass];
        // The factory already registered is wrapped, so that only getReward is replaced and the
        // other functions keep working.
        DeviceBridge.Instance.Classes[AndroidAdvertising.UtilityClass] = () =>
        {
            var utility = make();
            utility["getReward"] = arguments =>
            {
                // The first argument is dropped, which leaves the type and the placement, where
                // null has become an empty text.
                told = arguments[1..];
                return "";
            };
            return utility;
        };
        var ads = Start();
        Assert.Null(ads.GetReward(Type, null));
        Assert.Equal([Type, ""], told);

        ads.Load(Type, "map_rva", null);
        // The answer to Load is still due here, and disposing must keep it from being raised in
        // the frames that follow.
        ads.Dispose();
        Step(2);
        Assert.Empty(m_Events);
    }

    private AndroidAdvertising Start()
    {
        var ads = SceneObject.Create("Modules").AddComponent<AndroidAdvertising>();
        ads.Initialize("{}", runtimeConfig: null);
        ads.PlacementEventReceived += m_Events.Add;
        ads.RewardReceived += m_Rewards.Add;
        return ads;
    }
}
