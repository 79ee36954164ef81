/*
 * Checks that a click is not lost when the town is not quite ready for it: just after a window
 * closes, while the server is busy, while rewards are shown, or while a window still grows or
 * falls. The tests choose a player, open the town and note where a button or building lies while
 * it is at rest. They then bring about the disturbance, click that place, and look at which scene
 * comes to the top. Tests with several delays or pairs collect the failures in a list and end each
 * round back in the town, so that one round cannot spoil the next.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests clicks of players who know already where they want to go next.</summary>
public sealed class QuickClickTests : PlayTest
{
    /// <summary>
    /// The order matters, because the first test goes from each button to the one after it, and
    /// from the last back to the first.
    /// </summary>
    private static readonly string[] s_Buttons =
        ["Quests", "icon-shop", "icon-gear", "PlayButton/Play"];

    /// <summary>
    /// Opens one window, closes it with Escape and clicks the next button 0.3 seconds later. The
    /// click is lost if the town is still the top scene after the wait that follows.
    /// </summary>
    [Fact]
    public void A_click_right_after_a_window_closes_opens_the_next()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        // The places are taken while the town is at rest. Later clicks go to these coordinates, so
        // they do not depend on whether the button can be found at that moment.
        var places = s_Buttons.ToDictionary(static button => button, button => Run.PlaceOf(Run.Await(button)));
        var lost = new List<string>();
        // Gives four pairs: Quests with icon-shop, icon-shop with icon-gear, icon-gear with the
        // play button, and the play button with Quests again.
        foreach (var (first, second) in s_Buttons.Zip(s_Buttons.Skip(1).Append(s_Buttons[0])))
        {
            Run.Tap(first);
            Run.Until(() => Run.TopScene != "Map" && Run.IsAtRest, 20, first);
            Run.Press(Key.Escape);
            Run.Wait(0.3);
            Run.Tap(places[second]);
            // Gives the second window up to 4 seconds, 40 times 0.1. A plain wait for a scene
            // would end the test at the first lost click, while this lets the remaining pairs run.
            for (var i = 0; i < 40 && Run.TopScene == "Map"; i++)
                Run.Wait(0.1);
            if (Run.TopScene == "Map")
                lost.Add($"{first} - {second}");
            else
                Run.Until(() => Run.IsAtRest, 20, second);
            // Escape is meant for an open window, so it is not pressed if the click was lost and
            // the town is already on top.
            if (Run.TopScene != "Map")
                Run.Press(Key.Escape);
            // The next pair has to start from a resting town, or its first click would be a test
            // of its own.
            Run.Until(() => Run.TopScene == "Map" && Run.IsAtRest, 20, "the town");
            Run.Wait(2);
        }
        Assert.Empty(lost);
    }

    /// <summary>
    /// Runs with and without a reason on the rewards, and clicks the quests at seven moments after
    /// the rewards have appeared.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("Well done")]
    public void Each_click_on_a_button_counts_while_rewards_fly_over_the_town(string reason)
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        var button = Run.PlaceOf(Run.Await("Quests"));
        var lost = new List<double>();
        // The delays in seconds spread over the time from the rewards' arrival to 3.5 seconds
        // later. A delay that ends up in the list of lost ones tells at which moment the click
        // failed.
        foreach (var delay in new[] { 0.1, 0.5, 1, 1.5, 2, 3, 3.5 })
        {
            // Away from the button, so that the click on it repeats none.
            Run.Point(new Vector2(800, 900));
            SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 300)], null, reason: reason);
            Run.AwaitScene("RewardsModal");
            Run.Wait(delay);
            Run.Tap(button);
            // Waits at most 1.5 seconds, 15 times 0.1, so a click that is answered much later
            // counts as lost too.
            for (var i = 0; i < 15 && Run.TopScene != "ProgressModal"; i++)
                Run.Wait(0.1);
            if (Run.TopScene == "ProgressModal")
                Run.Press(Key.Escape);
            else
                lost.Add(delay);
            Run.Until(() => Run.TopScene == "Map" && Run.IsAtRest, 20, "the town");
            Run.Wait(2);
        }
        Assert.Empty(lost);
    }

    /// <summary>The card with the rewards lies over the row of buttons, which makes room for it.</summary>
    [Fact]
    public void A_click_on_rewards_that_ask_for_one_presses_no_button_behind_them()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Wait(3);
        Run.Tap("More/icon-next");
        Run.Wait(1);
        string[] row = ["icon-shop", "icon-guests", "icon-closet", "icon-catalog"];
        // The places must be known before the rewards come, because the buttons cannot be seen
        // while the card is there.
        var places = row.Select(button => Run.PlaceOf(Run.Await(button))).ToArray();
        var opened = new List<string>();
        // Runs one round more than there are buttons: rounds 0 to 3 click where a button was, and
        // round 4 clicks the hint on the card itself.
        for (var i = 0; i <= row.Length; i++)
        {
            Run.Point(new Vector2(800, 900));
            SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 300)], null, reason: "Well done");
            var hint = Run.PlaceOf(Run.Await("RewardsModal/Hint"));
            Run.Wait(1);
            Picture("rewards-over-buttons");
            // Makes sure that the row has really given way; otherwise the click below would not be
            // one on a hidden button.
            Assert.DoesNotContain(row, Run.Sees);
            Run.Tap(i < row.Length ? places[i] : hint);
            // Leaves time for a wrongly opened window to appear. An entry such as "2: " and a
            // scene name then means that a click at the place of icon-closet opened that scene.
            Run.Wait(4);
            if (Run.TopScene != "Map")
                opened.Add($"{i}: {Run.TopScene}");
            Run.Until(() => Run.TopScene == "Map" && Run.IsAtRest, 20, "the town");
        }
        Assert.Empty(opened);
        // The row has to come back once the rewards have gone.
        Assert.All(row, button => Assert.True(Run.Sees(button)));
    }

    /// <summary>
    /// The window for the upgrades cannot open at once while the server is busy. The click must be
    /// remembered, and the button must show it by staying pressed.
    /// </summary>
    [Fact]
    public void A_click_on_the_upgrades_counts_while_the_server_is_busy_and_their_button_stays_down()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        Run.Wait(1);
        // The button is looked up before the server becomes busy, because its component is read
        // again after the click.
        var button = Run.Await("To the store");
        KeepServerBusy(60);
        Run.Tap(Run.PlaceOf(button));
        Run.Wait(0.4);
        // After 0.4 seconds the old window is still on top, which proves that the click is
        // waiting. The face of the button lies below its resting height of zero, so it is still
        // down.
        Assert.Equal("LevelIntro", Run.TopScene);
        Assert.True(button.GetComponent<ButtonLook>()!.m_Face.AnchoredPosition.Y < 0);
        Run.AwaitScene("VenueStore");
    }

    [Fact]
    public void A_click_on_a_building_counts_while_the_server_is_busy()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        // The place is taken first, so that nothing but the click itself happens while the town's
        // input is off.
        var building = Run.PlaceOf(Run.Await("Venue 1"));
        KeepServerBusy(20);
        Run.Wait(0.1);
        // Without this check the test could pass for the wrong reason, with the click made while
        // the town accepts input as usual.
        Assert.False(MapSceneManager.Instance.mapInput!.IsEnabled);
        Run.Tap(building);
        Run.AwaitScene("PooledChapterMenu", 3);
    }

    /// <summary>The player clicks while the server is still asked for the rewards.</summary>
    [Theory]
    [InlineData("HudVanButton", "CookingLevelIntro")]
    [InlineData("HudRegattaButton", "NIPIntroOutroModal")]
    [InlineData("Venue 1", "PooledChapterMenu")]
    public void Rewards_that_come_right_after_a_click_lead_on_to_what_was_clicked(string name, string window)
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        Run.Wait(3);
        // The names with "Hud" belong to a column that may have to be scrolled, and the click goes
        // to their face, as in "HudVanButton/Face". A building such as "Venue 1" is clicked
        // directly.
        var isButton = name.StartsWith("Hud", StringComparison.Ordinal);
        if (isButton)
            Run.ScrollColumnTo(name);
        var place = Run.PlaceOf(Run.Await(isButton ? $"{name}/Face" : name));
        KeepServerBusy(5);
        Run.Tap(place);
        // The rewards must come after the requests that the click had to wait for, but before its
        // window has opened. Showing them right after this wait hits that gap.
        Run.Until(static () => !HttpUtils.AreRequestsActiveOrPending());
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 300)], null, reason: "Well done");
        Run.AwaitScene("RewardsModal");
        // Looks through all scenes and not just the top one, so the window is found even if the
        // rewards still lie over it.
        Run.Until(() => Run.Host.Scenes.All.Any(scene => scene.Name == window), 5, window);
    }

    /// <summary>The player clicks just before the window covers the button.</summary>
    [Theory]
    [InlineData("icon-shop", "GlobalStore")]
    [InlineData("icon-guests", "CharacterLibrary")]
    [InlineData("icon-gear", "SettingsMenu")]
    [InlineData("Quests", "ProgressModal")]
    public void A_click_that_the_weekly_delivery_interrupts_counts_after_it(string name, string window)
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        var button = Run.PlaceOf(Run.Await(name));
        var queue = MapContentQueue.Instance!.Queue;
        // At the front of the queue, the delivery comes before anything else that the town wants
        // to show.
        queue.Enqueue(new DeliveryNow(), addToFront: true);
        // The content counts as active while its scene is still loading, so the click below can
        // come before the window covers the button.
        Run.Until(queue.HasActiveContent, 5, "the delivery");
        Run.Tap(button);
        Run.AwaitScene("DailyLoginRewards");
        Run.Wait(3);
        Run.Tap("DailyLoginRewards/icon-close");
        // Nothing is clicked after the delivery was closed, so the window can only come from the
        // click made before it.
        Run.AwaitScene(window, 5);
    }

    /// <summary>With a negative delay, the click comes first.</summary>
    [Fact]
    public void A_click_on_a_building_counts_before_and_after_the_rewards_say_that_one_collects_them()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Wait(3);
        var building = Run.PlaceOf(Run.Await("Venue 2"));
        var collected = new List<double>();
        // For -0.2 the building is clicked, and the rewards come 0.2 seconds later. For 0.1 the
        // rewards come first, and the click follows 0.1 seconds after their scene is on top.
        foreach (var delay in new[] { -0.2, -0.05, 0.1, 1, 5 })
        {
            Run.Point(new Vector2(800, 900));
            if (delay < 0)
            {
                Run.Tap(building);
                Run.Wait(-delay);
            }
            SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 300)], null, reason: "Well done");
            if (delay > 0)
            {
                Run.AwaitScene("RewardsModal");
                Run.Wait(delay);
                Run.Tap(building);
            }
            // Allows up to 15 seconds, 150 times 0.1, because rewards may have to finish before
            // the menu of the building opens.
            for (var i = 0; i < 150 && Run.TopScene != "PooledChapterMenu"; i++)
                Run.Wait(0.1);
            if (Run.TopScene == "PooledChapterMenu")
            {
                Run.Settle();
                Run.Press(Key.Escape);
            }
            else
            {
                // No menu came, so the click went to the rewards. There is no window to close in
                // this case.
                collected.Add(delay);
            }
            Run.Until(() => Run.TopScene == "Map" && Run.IsAtRest, 20, "the town");
            Run.Wait(2);
        }
        // The building opens for the two clicks made before the rewards. The three made after them
        // are taken by the rewards, and the list keeps the order of the loop.
        Assert.Equal([0.1, 1, 5], collected);
    }

    /// <summary>Otherwise it was meant for the building.</summary>
    [Theory]
    [InlineData(0.3, "Map")]
    [InlineData(0, "PooledChapterMenu")]
    public void A_click_after_the_game_stood_still_collects_the_rewards_only_if_they_were_in_sight(
        double secondsInSight, string screen)
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Wait(3);
        var building = Run.PlaceOf(Run.Await("Venue 1"));
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 300)], null, reason: "Well done");
        Run.Await("RewardsModal/Reason");
        // This is the time for which the player can see the rewards before the game stands still.
        // Waiting for the reason first gives it a fixed start.
        Run.Wait(secondsInSight);
        Run.Skip(4);
        // The hint has not appeared yet, so the outcome depends on how long the rewards were in
        // sight and not on an invitation to click.
        Assert.False(Run.Sees("RewardsModal/Hint"));
        Run.Tap(building);
        Run.Wait(5);
        // With 0.3 seconds the click collects the rewards and the town stays on top. With 0
        // seconds it opens the menu of the building.
        Assert.Equal(screen, Run.TopScene);
    }

    /// <summary>It looks like a button, and is what comes next in the story.</summary>
    [Fact]
    public void A_click_on_the_hammer_of_a_place_to_build_counts_while_rewards_ask_for_a_click()
    {
        Options = Options with { Player = "1-1-2" };
        Run.StartInTown();
        Run.Wait(3);
        // The place is noted before the rewards come, and the click goes there while they are on
        // top.
        var hammer = Run.PlaceOf(Run.Await("Marker diner_terrace"));
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 300)], null, reason: "Well done");
        Run.AwaitScene("RewardsModal");
        Run.Wait(1);
        Run.Tap(hammer);
        Run.AwaitScene("MapGroupSelect", 10);
    }

    /// <summary>Rewards fly over the quests: at first they are in the way, then they fly, and then they have gone.</summary>
    [Theory]
    [InlineData(AwardableItemType.Currency)]
    [InlineData(AwardableItemType.Boost)]
    public void Each_click_counts_while_rewards_fly_over_a_window(AwardableItemType type)
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        var lost = new List<double>();
        // Each delay is tried on a newly opened window, since a click that counts closes it.
        foreach (var delay in new[] { 0.3, 1, 1.8, 2.2 })
        {
            Run.Tap("Quests");
            Run.AwaitScene("ProgressModal");
            Run.Settle();
            Run.Wait(1);
            var close = Run.PlaceOf(Run.Await("ProgressModal/icon-close"));
            SceneUtils.DisplayRewardsModal([new(type, 1, 1)], null);
            Run.AwaitScene("RewardsModal");
            // Boosts need an extra click before they fly. The delay is counted from that click,
            // while for currency it is counted from the arrival of the rewards.
            if (type == AwardableItemType.Boost)
            {
                // Leaves the page.
                Run.Wait(0.5);
                Run.Tap(new Vector2(800, 100));
            }
            Run.Wait(delay);
            Run.Tap(close);
            Run.Wait(1.5);
            // The town on top means that the close button worked. Otherwise the window is still
            // open and is closed with Escape, so that the next round can open it again.
            if (Run.TopScene == "Map")
                continue;
            lost.Add(delay);
            Run.Settle();
            Run.Press(Key.Escape);
            Run.Wait(1);
        }
        Assert.Empty(lost);
    }

    /// <summary>
    /// The close button is clicked as soon as it is found, without waiting for the window to
    /// settle, which is the point of the test.
    /// </summary>
    [Theory]
    [InlineData("Quests", "ProgressModal", "icon-close")]
    [InlineData("Venue 1", "PooledChapterMenu", "icon-back")]
    public void A_click_counts_while_a_window_is_still_growing(string button, string window, string close)
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        Run.Tap(button);
        Run.AwaitScene(window);
        Run.Tap(Run.Await($"{window}/{close}"));
        Run.Wait(2);
        // The wait before this also shows that the click did not open something else in the town
        // behind the window.
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void A_click_counts_while_the_window_of_an_extra_shift_still_shows_its_biscuits()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Wait(3);
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("InfiniteQuickPlayLevelIntro");
        // A short wait, so that the click falls into the time when the window has opened but has
        // not finished its show.
        Run.Wait(0.3);
        Run.Tap(Run.PlaceOf(Run.Await("InfiniteQuickPlayLevelIntro/icon-close")));
        Run.Wait(2);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void A_click_counts_while_a_window_is_still_falling()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(3);
        // The window needs a message to show. This one has no questions and sets hasClose, as the
        // test clicks the close button.
        const string message = """
            {
              "id": 1, "assets": [], "locIdTitle": "Loading:Tip:Mood", "locIdDescription": "Loading:Tip:Bin",
              "hasClose": true, "locIdDeepLinkActionMain": "", "locIdDeepLinkActionSecondary": "", "questions": []
            }
            """;
        GenericSystemModal.Show(
            new SystemModal(new DictParser(Json.ParseObject(message), typeof(SystemModal))), null, callDismissAPI: false);
        Run.AwaitScene("GenericSystemModal");
        // Clicks 0.3 seconds after the scene is on top, without letting it settle first.
        Run.Wait(0.3);
        Run.Tap(Run.PlaceOf(Run.Await("GenericSystemModal/icon-close")));
        Run.Wait(3);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void The_town_can_be_used_soon_after_the_window_of_a_locked_restaurant_was_closed()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.Wait(2);
        // The place of the play button is noted before the window covers the town, so that the
        // later click needs no search.
        var play = Run.PlaceOf(Run.Await("PlayButton/Play"));
        Run.Tap("Venue 2 sign");
        Run.AwaitScene("GenericSystemModal");
        Run.Tap("GenericSystemModal/Go");

        // This is the time that the town has to become usable again. If it took longer, the click
        // would be lost and LevelIntro would not appear.
        Run.Wait(0.7);
        Run.Tap(play);

        Run.AwaitScene("LevelIntro");
    }

    /// <summary>The counters of the rewards take the place of those in the window, but not of its close button.</summary>
    [Fact]
    public void Upgrades_can_be_closed_while_rewards_fly_over_them()
    {
        Options = Options with { Player = "1-1-10" };
        Stop.Find("VenueStore")!.Open(Run);
        Run.Settle();
        SceneUtils.DisplayRewardsModal([new(AwardableItemType.Currency, 1, 1)], null, reason: "For your upgrades");
        Run.AwaitScene("RewardsModal");
        Run.Wait(1);
        Picture("rewards-over-upgrades");
        // The rewards bring their own counters, so the coin of the window is hidden, but its close
        // button must stay usable.
        Assert.True(Run.Await("VenueStore/icon-close").GetComponent<ButtonAdv>()!.IsInteractable);
        Assert.False(Run.Sees("VenueStore/icon-coin"));
        Run.Tap(Run.PlaceOf(Run.Await("VenueStore/icon-close")));
        Run.Wait(2);
        // The upgrades were opened over the window of a level, so closing them leads back there
        // and not to the town.
        Assert.Equal("LevelIntro", Run.TopScene);
    }

    /// <summary>The delivery, without waiting for the mouse to rest.</summary>
    private sealed class DeliveryNow : IContent
    {
        public ContentType Type => ContentType.WeeklyDeliveryModal;

        /// <summary>
        /// Sets no condition, so the queue is not held back by this content.
        /// </summary>
        public bool CanConsume() => true;

        public bool Consume()
        {
            WeeklyDeliveryUI.Show();
            return true;
        }

        /// <summary>
        /// Includes the time when the scene is still loading. The test clicks in this time, after
        /// the delivery has begun and before its window is there.
        /// </summary>
        public bool IsActive() => SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kDailyLoginRewardsModal);
    }
}
