/*
 * Leads a player through the regatta: its greeting and lesson, its home and levels, the shop for
 * looks, the leaderboard, quests and the payment at its end. Tests of a single screen jump there
 * through a Stop, while those of greetings and rewards come from town, because the order of the
 * windows is what they check. Many windows open by themselves, so the tests wait for each scene
 * before they tap. Pictures are taken along the way, but the assertions decide the result.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the regatta from its button in town to a level and back.</summary>
public sealed class RegattaScreenTests : RegattaTest
{
    /// <summary>
    /// The ids under which the player's balance of each currency is asked for.
    /// </summary>
    private const int Coins = 1, Rosettes = 11;
    /// <summary>
    /// Scene names that are also used as stops and as the first part of paths to buttons.
    /// </summary>
    private const string Home = "NIPEventHomeModal", Levels = "NIPEventLevelSelectModal_NIP1";

    [Fact]
    public void Nell_shows_the_boathouse_and_beside_its_window_the_bay_answers()
    {
        Options = Options with { Player = "1-3-11", HasTutorials = true };
        Run.StartInTown();
        // The lesson alone is not enough to wait for. The tap on the boathouse belongs to the step
        // that asks for an action.
        Run.Until(
            static () => Pupil.Lesson == "kMapEvent"
                && TutorialManager.Instance.CurrentStepConfig?.stepType == TutorialStepType.Action,
            60, "the lesson");
        Run.Wait(1);
        Picture("regatta-lesson");
        Run.Tap("Boathouse");
        Run.AwaitScene("NIPIntroOutroModal");
        Run.Settle();
        Run.Tap("NIPIntroOutroModal/Play");
        Run.AwaitScene("NameEntryModal", 60);
        Run.Settle();
        Run.Tap("NameEntryModal/That's me!");
        Run.AwaitScene(Home);
        // The lesson must be over before the test moves about freely, as it does from here on.
        Run.Until(static () => Pupil.Lesson is null, what: "the end of the lesson");
        Run.Wait(3);

        Run.Tap(Runtime.Scenes.Find<NIPEventMainBuildingButton>()!.SceneObject);
        Run.AwaitScene(Levels);
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene(Home);
        Run.Settle();
        // Brings the billboard out from behind the window, so that the tap reaches the bay.
        Run.Drag(new Vector2(1000, 450), new Vector2(700, 850));
        Run.Wait(1);
        Picture("regatta-bay");
        Run.Tap(Runtime.Scenes.FindAll<MapNIPEventAreaBillboard>()
            .Find(static board => board.SceneObject.Name == "Regatta billboard")!.SceneObject);
        Run.AwaitScene("LeaderboardModal");
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene(Home);
        Run.Settle();

        // Somebody else has passed Nell since, so that her row moves.
        var regatta = LTEventManager.Instance.GetInstanceForEventWithId(1)!;
        var key = new LTEventLevelKey(regatta.instanceId);
        var place = LTEventManager.Instance.GetLastViewedPlayerPlaceForEventLeaderboard(key);
        // Pretends that the player was last seen one place higher. If the row is fifth, 4 is
        // stored, and the board has to move it from fourth to fifth when it opens.
        LTEventManager.Instance.SetLastViewedPlayerPlaceForEventLeaderboard(key, place - 1);
        LeaderboardModal.Open(regatta);
        Run.AwaitScene("LeaderboardModal");
        Run.Wait(5);
        Picture("regatta-moved");
        var view = ScrollRectUtils.GetViewRect(Runtime.Scenes.Find<LeaderboardModal>()!.m_LeaderboardSlotScrollRect);
        var own = Runtime.Scenes.FindAll<LeaderboardUISlot>().Find(static slot => slot.IsPlayer)!;
        // Converts the row's position to the coordinates of the scrolled view and checks that it
        // lies within the visible part, so the board must have followed the row.
        Assert.True(view.Rect.Contains(view.FromWorld(own.Transform.Position).AsVector2()));
        Run.Press(Key.Escape);
        Run.AwaitScene(Home);
    }

    [Fact]
    public void A_click_during_a_request_counts()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Stop.Find("NIPEventHomeModal")!.Open(Run);
        Run.Settle();
        // Marking something as viewed and committing it starts a request, which the assertion
        // below confirms.
        ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.MapCategory, 1, viewed: true);
        ViewedItemManager.Instance.CommitChanges();
        Assert.True(HttpUtils.AreRequestsActiveOrPending());

        // Calls the handler itself, with no step of the game in between, so the request cannot
        // have ended before the click.
        Runtime.Scenes.Find<NIPEventHomeModal>()!.OnLeaderboardButtonClicked();

        Run.AwaitScene("LeaderboardModal");
    }

    [Fact]
    public void Rosettes_buy_looks_without_leaving_the_regatta()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        Stop.Find($"{Levels}.Clothes")!.Open(Run);
        Run.Tap($"{Levels}/icon-catalog");
        Run.AwaitScene("MapCatalogModal");
        Run.Tap("Look signal_mast signals");
        Run.AwaitScene("MapGroupSelect");
        // The signal mast costs more than the player has. The window must say what is missing and
        // not ask whether to set it up, and Confirm must lead to the explanation.
        Run.Until(
            () => Run.Texts().Any(static text => text.StartsWith("Still missing:", StringComparison.Ordinal)),
            what: "what is missing");
        Run.Settle();
        Picture("regatta-mast-too-expensive");
        Assert.DoesNotContain("Set it up?", Run.Texts());
        Run.Tap("Confirm");
        Run.AwaitScene("NotEnoughNIPCurrencyModal");
        Run.Settle();
        Run.Tap("NotEnoughNIPCurrencyModal/icon-close");
        // The first round cancels and must land in the catalog again, which the second round waits
        // for. The second confirms and must return to the levels.
        foreach (var choice in new[] { "Cancel", "Confirm" })
        {
            Run.AwaitScene("MapCatalogModal");
            Run.Tap("Look regatta_bunting flags");
            Run.AwaitScene("MapGroupSelect");
            Run.Tap(choice);
        }
        Run.AwaitScene(Levels);
        Run.Settle();
        Assert.Equal(Levels, Run.TopScene);
        // The purchase must not have changed the level that was chosen before the catalog opened.
        Assert.Equal(3, EventLevelSelectModal.SelectedLevel.levelId);
        Assert.Equal("flags", MapSceneManager.Instance.GetGroupState("regatta_bunting"));

        Run.Tap($"{Levels}/icon-catalog");
        Run.AwaitScene("MapCatalogModal");
        Run.Tap("Look regatta_bunting flags");
        Run.AwaitScene("MapGroupSelect");
        // The same look is now owned and set up, so the window has to say so instead of asking.
        Run.Until(() => Run.Texts().Contains("In use"), what: "the title");
        Picture("regatta-bunting-in-use");
        Assert.DoesNotContain("Set it up?", Run.Texts());
    }

    [Fact]
    public void The_result_names_the_suit_that_has_added_to_it()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        Stop.Find($"{Levels}.Clothes")!.Open(Run);
        Run.Tap($"{Levels}/Play");
        Run.AwaitScene("Venue_1");
        // Really plays the shift instead of ending it with a given number of stars, since the suit
        // can only add to pennants that were collected. The assertion below makes sure that there
        // were some.
        ShiftPlayer.For(Run, Pace.Quick).PlayShift();
        Assert.NotEqual(0, LevelStatsUtils.LevelStatsEntity!.levelStats.nipProjectPointsCollected);
        Run.Until(() => Run.Texts().Contains("with Finn’s suit"), 20, "the bonus");
        Run.Wait(1);
        Picture("regatta-suit-bonus");
    }

    /// <summary>The next shift, which a lesson points at, has a button of the same name there.</summary>
    [Fact]
    public void Lessons_about_the_town_wait_until_the_regatta_is_closed()
    {
        // This player also has a lesson waiting in town. Ten seconds on the regatta's screen must
        // pass without it, and closing that screen must bring it on.
        StartInFreePlay();
        Run.AwaitScene("Map");
        PlayFirstShift();
        Run.Wait(10);
        Assert.Null(Pupil.Lesson);

        Run.Press(Key.Escape);
        Run.Until(static () => Pupil.Lesson is not null, 60, "a lesson in town");
        Run.Wait(3);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void The_regatta_greets_the_player_once_and_leads_him_to_its_levels()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        Run.Wait(2);
        Run.TapInColumn("HudRegattaButton");
        Run.AwaitScene("NIPIntroOutroModal");
        Run.Wait(1);
        Picture("regatta-1-greeting");
        Run.Tap("NIPIntroOutroModal/Play");
        Run.AwaitScene("NameEntryModal", 60);
        Run.Wait(1);
        Run.Tap("NameEntryModal/That's me!");
        Run.AwaitScene(Home);
        Run.Wait(3);
        Picture("regatta-2-home");

        Run.Tap($"{Home}/Play");
        Run.AwaitScene(Levels);
        Run.Wait(3);
        Picture("regatta-3-levels");
        Run.Tap($"{Levels}/icon-info");
        Run.AwaitScene("PPInfoModal");
        Run.Wait(1);
        Picture("regatta-4-points");
        Run.Press(Key.Escape);
        Run.AwaitScene(Levels);
        Run.Wait(1);
        Run.Tap($"{Levels}/To the store");
        Run.AwaitScene("VenueStore");
        Run.Wait(1);
        Picture("regatta-store");
        Run.Tap("VenueStore/icon-info");
        Run.AwaitScene("PPInfoModal");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("VenueStore");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene(Levels);
        Run.Wait(1);
        Run.Tap($"{Levels}/Play");
        Run.AwaitScene("Venue_1");
        Run.EndShift(stars: 2);
        Run.GoThroughOutro();
        // The board and then the levels come without a tap, so the home screen may not show its
        // buttons in between.
        AwaitWithoutButtons("LeaderboardModal");
        Run.Wait(1);
        Run.Press(Key.Escape);
        AwaitWithoutButtons(Levels);
        Run.Wait(3);
        Picture("regatta-5-rewards");
        // The number of reward windows is not fixed, so the middle of the screen is tapped until
        // the levels are on top.
        while (Run.TopScene != Levels)
        {
            Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Run.Wait(1);
        }
        Run.Wait(3);
        Picture("regatta-6-second");
        // Passing the first level must have selected the second, and its 2 stars must have paid 2
        // rosettes.
        Assert.Equal(2, LevelSelectionController.Instance.SelectedLevel!.Path.levelId);
        Assert.Equal(2, Player.GetCurrencyBalance(Rosettes));
        Run.Tap("Prize 3");
        Run.Until(() => Run.Texts().Any(static text => text.Contains("10% more pennants", StringComparison.Ordinal)));
        Run.Wait(1);
        // The goal of the first level is its third rosette, not the player's own score.
        Run.Tap(new Vector2(565, 614));
        Run.Wait(2);
        Picture("regatta-7-first-again");
        var first = LevelSelectionController.Instance.SelectedLevel!;
        Assert.Equal(1, first.Path.levelId);
        Assert.Contains(StringUtils.FormatNumber(first.winConditions[2].target), Run.Texts());
        var run = LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip)!;
        var row = LTEventManager.Instance.GetPlayerRowForEventLeaderboard(new(run.instanceId))!;
        // The score on the board must agree with the sum that the event itself keeps, and the rank
        // shown must be that of the same row.
        Assert.Equal(run.GetOverallScore(), row.score);
        Assert.Contains($"Place {row.rank}\noverall", Run.Texts());
        Run.Press(Key.Escape);
        Run.AwaitScene(Home);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);
        // The same button opened the greeting at the start. Now it must lead straight to the home
        // screen.
        Run.TapInColumn("HudRegattaButton");
        Run.AwaitScene(Home);
    }

    [Fact]
    public void The_best_of_a_level_are_there_again_before_a_slow_server_has_answered()
    {
        const string best = "Board/Face";
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        Stop.Find($"{Levels}.Clothes")!.Open(Run);
        // Waits until the best players have been shown once, so that the game has something to
        // show again.
        Run.Await(best);
        Run.Tap($"{Levels}/icon-catalog");
        Run.AwaitScene("MapCatalogModal");
        // Holds back the next answer for 6,000 frames, far longer than the test needs. It is set
        // before the purchase, which ends with the levels opening anew.
        SlowLine.Delay<LTEventGetLeaderboardRequest>(Run, frames: 6000);
        Run.Tap("Look regatta_bunting flags");
        Run.AwaitScene("MapGroupSelect");
        Run.Tap("Confirm");
        Run.Until(() => Run.TopScene == Levels);
        Run.Wait(2);
        // The request must still be open, or the faces could have come from the new answer.
        Assert.True(HttpUtils.AreRequestsActiveOrPending());
        Assert.True(Run.Sees(best));
    }

    /// <summary>The first click moves the next buoy to the same place.</summary>
    [Fact]
    public void A_double_click_on_a_buoy_does_not_select_the_one_behind_it()
    {
        Options = Options with { Player = "1-3-12" };
        Run.StartInTown();
        Stop.Find(Levels)!.Open(Run, Stop.Find("Map"));
        Run.Settle();
        var next = new Vector2(1160, 430);

        Run.Tap(next);
        // The second click comes 0.2 seconds after the first, when another buoy is already at that
        // place. Level 2 must stay chosen. The third click comes after a pause and counts, so it
        // chooses level 3.
        Run.Wait(0.2);
        Run.Tap(next);
        Run.Wait(1.5);
        Assert.Contains("Level 2", Run.Texts());

        Run.Tap(next);
        Run.Wait(1);
        Assert.Contains("Level 3", Run.Texts());
    }

    [Fact]
    public void Finn_puts_on_his_prize_and_changes_clothes_with_each_click_on_them()
    {
        const string clothes = $"{Levels}.Clothes", card = "Clothes 1";
        Options = Options with { Player = Stop.Find(clothes)!.Player };
        Run.StartInTown();
        Stop.Find(clothes)!.Open(Run);
        // The clothes are told by the skin of Finn's skeleton: sailor when the prize is worn,
        // default otherwise. Two clicks on the card must lead there and back.
        var finn = Run.Find("Host")!.FindBelow<SkeletonGraphic>()!;
        Run.Until(() => finn.InitialSkin == "sailor");

        Run.Tap(card);
        Run.Until(() => finn.InitialSkin == "default");
        Run.Tap(card);
        Run.Until(() => finn.InitialSkin == "sailor");
    }

    [Fact]
    public void Its_home_lists_quests_of_its_own_and_pays_for_them()
    {
        const int playThreeShifts = 921;
        Options = Options with { Player = "all", HasStory = true };
        Run.StartInTown();
        // Playing the same level three times is enough for this quest, which asks for shifts and
        // not for different levels.
        for (var i = 0; i < 3; i++)
            PlayShift(1, stars: 1);
        Assert.Equal(QuestState.ReadyToFinish, QuestManager.Instance.GetQuestById(playThreeShifts).State);
        // The quest is finished but not yet paid, so the 300 coins must come when the regatta is
        // first opened.
        var coins = Player.GetCurrencyBalance(Coins);

        Run.TapInColumn("HudRegattaButton");
        Run.Tap("NIPIntroOutroModal/Play");
        Run.Tap("NameEntryModal/That's me!");
        Run.AwaitScene("RewardsModal", 60);
        Run.Wait(1);
        Picture("regatta-quest-reward");
        Assert.Equal(coins + 300, Player.GetCurrencyBalance(Coins));
        Run.Tap("RewardsModal/Collect");
        Run.AwaitScene(Home);
        Run.Wait(2);
        Run.Tap("NIPEventHomeModal/Quests");
        Run.AwaitSceneOrObject("ProgressModal");
        Run.Wait(2);
        Picture("regatta-quests");
        Assert.Contains("Win 4,000 pennants", Run.Texts());
    }

    [Fact]
    public void After_its_quests_the_log_says_what_is_left_to_win_and_to_spend()
    {
        Options = Options with { Player = "all", HasStory = true };
        Run.StartInTown();
        // Three levels with 3 stars each bring 9 rosettes, none of them spent. The regatta has 5
        // levels and so 15 rosettes, which leaves 15 − 9 = 6 to win.
        for (var level = 1; level <= 3; level++)
            PlayShift(level, stars: 3);
        Run.TapInColumn("HudRegattaButton");
        Run.Tap("NIPIntroOutroModal/Play");
        Run.Tap("NameEntryModal/That's me!");
        Run.AwaitScene("RewardsModal", 60);
        Run.Wait(1);
        Run.Tap("RewardsModal/Collect");
        Run.AwaitScene(Home);
        Run.Wait(2);
        Run.Tap("NIPEventHomeModal/Quests");
        Run.AwaitSceneOrObject("ProgressModal");
        Run.Tap("ProgressModal/Quests");
        Run.Wait(2);
        Picture("regatta-quests-done");
        Assert.Contains(
            Run.Texts(),
            static text => text.StartsWith("All quests done!\n", StringComparison.Ordinal)
                && text.Contains("6 still to win in the levels\n", StringComparison.Ordinal)
                && text.EndsWith("9 to spend on looks", StringComparison.Ordinal));
    }

    [Fact]
    public void What_a_shift_has_earned_in_town_is_paid_there_before_the_next_click()
    {
        Options = Options with { Player = "2-1-2", HasStory = true };
        Run.StartInTown();
        // Takes two boosts into the shift, which fulfils the quest named in the last assertion.
        Run.EnterLevel(new LevelPath(1, 201, 1), [1, 2]);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.AwaitScene("NIPIntroOutroModal", 60);
        Run.Tap("NIPIntroOutroModal/Play");
        Run.Tap("NameEntryModal/That's me!");
        Run.AwaitScene(Home);
        Run.Wait(1);
        // Leaves the regatta for town. The reward must open there by itself, before anything else
        // is tapped.
        Run.Press(Key.Escape);
        Run.AwaitScene("RewardsModal", 30);
        Run.Wait(1);
        Assert.Contains("<sprite name=\"check\"> Use 2 boosts or sugar hearts", Run.Texts());
    }

    [Fact]
    public void After_a_shift_the_regatta_opens_without_a_glimpse_of_its_empty_harbour()
    {
        var levels = Stop.Find(Levels)!;
        Options = Options with { Player = levels.Player };
        levels.Open(Run);
        // The second shift brings no better prize.
        foreach (var next in new[] { "LeaderboardModal", Levels })
        {
            Run.Settle();
            Run.Tap($"{Levels}/Play");
            Run.AwaitScene("Venue_1");
            Run.EndShift(stars: 1);
            Run.GoThroughOutro();
            // Looks at the top scene as soon as the transition is over. Had the empty harbour been
            // uncovered first, it would be on top at this moment.
            Run.Until(static () => SceneTransitionUI.IsComplete, 30);
            Assert.Equal(next, Run.TopScene);
            // The first round shows the board, which has to be closed to reach the levels. The
            // second ends on the levels, with nothing left to close.
            if (next == Levels)
                break;
            Run.Settle();
            Run.Press(Key.Escape);
            Run.AwaitScene(Levels);
        }
    }

    [Fact]
    public void A_first_result_promises_no_better_prize_for_a_place_with_the_one_that_everybody_gets()
    {
        Options = Options with { Player = "all", HasStory = true };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 201, 1));
        Run.EndShift(stars: 3);
        // The result must name a number of pennants that would win something more, for a player
        // who has passed 1 of 5 levels.
        Run.Until(() => Run.Texts().Any(
            static text => text.Contains("after 1 of 5 levels.\n", StringComparison.Ordinal)
                && text.Contains(" more would win <", StringComparison.Ordinal)), 20);
        Run.Wait(1);
        Picture("regatta-next-prize");
    }

    [Fact]
    public void Whoever_has_not_passed_a_level_sees_no_place_there_whenever_he_comes()
    {
        var (home, levels) = (Stop.Find(Home)!, Stop.Find(Levels)!);
        Options = Options with { Player = levels.Player };
        levels.Open(Run);
        Run.Wait(2);
        // Comes in a second time by way of the home screen, since the levels must look the same on
        // either path.
        levels.Leave(Run);
        levels.Open(Run, home);
        Run.Wait(2);
        var medals = Run.FindAll("Level").Select(level => level.GetComponent<EventLevelSelectNode>())
            .OfType<EventLevelSelectNode>()
            .SelectMany(node => (SceneObject?[])[.. node.m_Place1, .. node.m_Place2, .. node.m_Place3]).ToList();
        // An empty list would satisfy the check below without a single medal having been looked
        // at.
        Assert.NotEmpty(medals);
        Assert.All(medals, medal => Assert.False(medal!.IsActive));
    }

    [Fact]
    public void The_levels_can_be_left_after_a_look_at_two_locked_ones()
    {
        var levels = Stop.Find(Levels)!;
        Options = Options with { Player = levels.Player };
        levels.Open(Run);
        // Passes over the first level, which is open, and taps the next two, which are locked.
        // Neither tap may keep the screen from being left.
        foreach (var locked in Run.FindAll("Level").Skip(1).Take(2))
        {
            Run.Tap(locked);
            Run.Wait(1);
        }
        levels.Leave(Run);
    }

    [Fact]
    public void The_list_tells_what_runs_and_what_comes_and_then_the_regatta_ends()
    {
        const int threeDays = 3 * 24 * 3600;
        Options = Options with { Player = "all" };
        Run.StartInTown();
        PlayShift(1, stars: 1);

        // Moves the clock on by 259,200 seconds while the game is closed. The regatta is still
        // running then.
        Run.Restart(threeDays);
        Run.StartInTown();
        Run.Wait(2);
        Run.Tap("Quests");
        Run.Tap("ProgressModal/Events");
        Run.Wait(4);
        Picture("regatta-list");
        Assert.True(Run.Sees("NIPEventSlot"));
        Run.Drag(new Vector2(800, 250), new Vector2(800, 700));
        Run.Wait(1);
        Assert.True(Run.Sees("VVEEventSlot"));
        // The other event is listed but has not begun, so its slot may have no button to go there.
        Assert.False(Run.Sees("VVEEventSlot/Go"));
    }

    [Fact]
    public void On_Friday_the_board_comes_by_itself_and_pays_for_the_place_once()
    {
        const int fourDays = 4 * 24 * 3600;
        Options = Options with { Player = "all", HasNews = true };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 201, 1));
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();

        // Four days later the regatta is over, and its last window must open without a tap.
        Run.Restart(fourDays);
        Run.StartInTown();
        AwaitNews("NIPIntroOutroModal");
        Run.Wait(1);
        Picture("regatta-end");
        var coins = Player.GetCurrencyBalance(Coins);
        Run.Tap("NIPIntroOutroModal/Play");
        Run.AwaitScene("LeaderboardModal");
        Run.Wait(1);
        Picture("regatta-places");
        Run.AwaitScene("RewardsModal");
        Run.Wait(1);
        Picture("regatta-prize");
        // For the last place. The level's first goal was paid after the shift.
        Assert.Equal(coins + 500, Player.GetCurrencyBalance(Coins));

        // Starts the game again ten minutes later and watches for 20 seconds. Other windows are
        // closed as they come, so that they cannot hold back the one that must not return.
        Run.Restart(600);
        Run.StartInTown();
        for (var seconds = 0; seconds < 20; seconds++)
        {
            Run.Wait(1);
            Assert.NotEqual("NIPIntroOutroModal", Run.TopScene);
            if (Run.TopScene != "Map")
                Run.Press(Key.Escape);
        }
    }

    /// <summary>Waits for a screen that opens by itself, and would take a click on the buttons below it.</summary>
    private void AwaitWithoutButtons(string scene) => Run.Until(
        () =>
        {
            // Checked at each look, not just at the end: if the home screen is on top, its buttons
            // must be fully faded out. It may also be missing or lie under another scene.
            var home = Runtime.Scenes.Find<NIPEventHomeModal>();
            Assert.False(Run.TopScene == Home && home != null && home.m_Fader.m_CanvasGroup.Alpha > 0);
            return Run.TopScene == scene;
        },
        60, scene);

    /// <summary>Ends on the regatta's own screen.</summary>
    private void PlayFirstShift()
    {
        // Goes straight into the regatta's first level, so the greeting and the name come after
        // the shift and have to be answered on the way to the home screen.
        Run.EnterLevel(new LevelPath(1, 201, 1));
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.AwaitScene("NIPIntroOutroModal", 60);
        Run.Settle();
        Run.Tap("NIPIntroOutroModal/Play");
        Run.Tap("NameEntryModal/That's me!", 60);
        Run.AwaitScene(Home, 60);
    }
}
