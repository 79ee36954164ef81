/*
 * Opens the rewards window over the town and checks how it closes, where clicks beside it go and
 * what it says. The tests call SceneUtils.DisplayRewardsModal directly, so no shift or quest is
 * needed, and read the result from the top scene and the visible texts.
 */
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class RewardsTests : PlayTest
{
    [Fact]
    public void A_second_click_does_not_wait_until_the_rewards_have_flown()
    {
        var (window, middle) = ("RewardsModal", Run.Host.Display.SafeArea.Size / 2);
        // The callback counts instead of setting a flag, so that a second call would be noticed as
        // well.
        var timesClosed = 0;
        Run.StartInTown();
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 30)], _ => timesClosed++);
        Run.AwaitScene(window);
        Run.Tap(middle);
        // The first click leaves the window open, and the second one closes it. Both checks come
        // 0.2 seconds after their click, too soon for a window that waits for the flight.
        Run.Wait(0.2);
        Assert.Equal(window, Run.TopScene);
        Run.Tap(middle);
        Run.Wait(0.2);
        Assert.Equal("Map", Run.TopScene);
        // Leaves time for a late second callback before the count is compared.
        Run.Wait(2);
        Assert.Equal(1, timesClosed);
    }

    [Fact]
    public void A_click_beside_flying_coins_is_for_the_screen_below()
    {
        Run.StartInTown();
        // The place of the gear is read while nothing covers it. Later the bare point is tapped,
        // whatever lies on top there.
        var settings = Run.PlaceOf(Run.Await("icon-gear"));
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 30)]);
        Run.AwaitScene("RewardsModal");
        Run.Wait(0.3);
        Run.Tap(settings);
        Run.AwaitScene("SettingsMenu");
    }

    [Theory]
    [InlineData("diner_terrace", false)]
    [InlineData("sandcastle", true)]
    public void What_a_quest_has_earned_leaves_the_new_building_visible(string place, bool isAtEdgeOfTown)
    {
        Run.StartInTown();
        MapCameraManager.Instance.CameraPanZoomTo(place, null, null);
        Run.Wait(3);
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 30)], reason: "Open the market\nAnd more");
        Run.AwaitScene("RewardsModal");
        Run.Wait(1);
        Picture($"rewards-of-{place}");

        // The text has to lie beyond 55 percent of the height for the building at the edge and not
        // beyond it for the other: in a window 1000 high the limit is 550.
        Assert.Equal(isAtEdgeOfTown, Run.PlaceOf(Run.Await("RewardsModal/Reason")).Y > Run.Host.Display.SafeArea.Height * 0.55f);
    }

    [Fact]
    public void Currencies_of_events_say_what_they_are_for()
    {
        const int sandDollars = 15;
        Run.StartInTown();
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, sandDollars, 100)], reason: "For you");
        Run.AwaitScene("RewardsModal");
        Run.Wait(1);
        Picture("rewards-sand-dollars");
        Assert.Contains("For recipes and help at the fish van.", Run.Texts());
    }

    [Fact]
    public void Only_coins_without_a_reason_need_no_click()
    {
        Run.StartInTown();
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 30)], reason: "For you");
        Run.AwaitScene("RewardsModal");
        // Intersect keeps the order of the visible texts and drops the rest. The default heading
        // is in the list to prove that the given reason has replaced it.
        Assert.Equal(["For you", "30", "Coins"], Run.Texts().Intersect(["Here you go!", "For you", "30", "Coins"]));
        AssertWaitsForClick();
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Boost, 1, 1)]);
        AssertWaitsForClick();
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 30)]);
        Run.AwaitScene("RewardsModal");
        // Without a reason, coins go away with no tap at all, in contrast to the two windows
        // before.
        Run.Wait(3);
        Assert.Equal("Map", Run.TopScene);

        // Ten seconds are far more than coins without a reason get below. The hint must still be
        // there after them, and a tap on it must lead back to town within three.
        void AssertWaitsForClick()
        {
            Run.Wait(10);
            Picture("rewards-to-read");
            Run.Tap(Run.PlaceOf(Run.Await("RewardsModal/Hint")));
            Run.Until(() => Run.TopScene == "Map", 3, "the town");
        }
    }
}
