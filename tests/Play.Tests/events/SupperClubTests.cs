/*
 * Plays the glasshouse event through its user interface: taps named objects, waits for scenes,
 * then checks the texts on screen, the controllers' state or both. A test sets its Options before
 * Run.StartInTown, and a first visit then goes through Enter, which leaves the tables on top. From
 * there PlayShift plays one table up to the end of its outro, and GoOn or Close clears the
 * scoreboard and prizes that follow. A won table can make the next one open its panel by itself,
 * so IsPanelOpen decides whether a table still has to be tapped. Waits are part of what is tested:
 * many limits state how soon something must happen.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the supper club in the glasshouse.</summary>
public sealed class SupperClubTests : PlayTest
{
    /// <summary>
    /// Scene name of the tables. When Run.TopScene equals it, no other scene covers them; an open
    /// table panel does not change it.
    /// </summary>
    private const string Club = "VVEEventLevelSelectModal";
    /// <summary>
    /// In seconds. It serves both as the wait set by hand for the first milestone and as the time
    /// skipped before the last one.
    /// </summary>
    private const int OneMinute = 60;

    /// <summary>
    /// Venue, chapter and level, in the order the launch link in a test below spells them out: 1, 4
    /// and 201 for the first table.
    /// </summary>
    private static readonly LevelPath s_First = new(1, 4, 201), s_Milestone = new(1, 4, 203);

    /// <summary>On a Saturday, when the club is open.</summary>
    public SupperClubTests() => Options = Options with
    {
        Player = "all",
        Time = new DrivenTime(new DateTimeOffset(2026, 6, 6, 9, 0, 0, TimeSpan.Zero)),
    };

    /// <summary>
    /// Looked up again at each use, so it needs the game to be running. Without an instance 3 the
    /// cast lets null through, and the test fails only at the first member it reads.
    /// </summary>
    private static LTEventInstanceVVE Event => (LTEventInstanceVVE)LTEventUtils.GetEventInstance(3)!;

    /// <summary>
    /// False also while no modal exists or another kind is current, so it can be polled during
    /// scene changes.
    /// </summary>
    private static bool IsPanelOpen => EventLevelSelectModal.CurrentInstance is VVELevelSelectModal { IsPanelOpen: true };

    /// <summary>
    /// Unlock times are compared with and set from the server's clock, not that of the machine
    /// running the tests.
    /// </summary>
    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private static int Pearls => Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kGold);

    [Fact]
    public void Two_tables_lead_to_a_milestone_that_opens_with_time_or_pearls()
    {
        Options = Options with { Trial = "milestoneWait" };
        Run.StartInTown();
        Enter();
        Assert.Equal(s_First, Event.GetNextSuggestedLevel());
        Picture("supper-club");
        Assert.Contains(Run.Texts(), static text => text.EndsWith("850", StringComparison.Ordinal));

        Play("Table1");
        // Leaves out the usual six seconds of rest, so that less of the milestone's short wait is
        // gone when its remaining time is measured.
        PlayShift("Table2", "Venue_1", rest: 0);
        // Each poll closes at most one cover. Only when GoOn finds the tables on top and at rest
        // is the milestone looked for.
        Run.Until(() => GoOn() && Run.Sees("Milestone3/Touch"), 30, "the tables");
        Run.Wait(2);
        Run.Until(GoOn, 30, "the tables after the prize");
        Picture("supper-waits");
        Assert.False(Run.Sees("Milestone3/Shut"), "it opens by itself");
        var opensAt = Event.GetStateForLevel(s_Milestone)!.unlockTimeForMilestoneLevel;
        // The lower bound shows that the milestone is still waiting, the upper one that its wait
        // is short enough for the unlock window to offer no payment.
        Assert.InRange((opensAt - Now).TotalSeconds, 1, 30);
        var pearls = Pearls;
        Run.Tap("Milestone3/Touch");
        Run.AwaitScene("VVEUnlockLevelModal");
        Run.Settle();
        // Nobody is asked to pay for a short wait.
        Assert.False(Run.Sees("VVEUnlockLevelModal/Open now"));
        Run.Tap("VVEUnlockLevelModal/icon-close");
        Run.AwaitScene(Club);
        // Stretches the wait to 60 seconds while the unlock window is closed, so that its next
        // opening offers "Open now", which the short wait did not.
        Event.GetStateForLevel(s_Milestone)!.unlockTimeForMilestoneLevel = Now.AddSeconds(OneMinute);
        Run.Tap("Milestone3/Touch");
        Run.AwaitScene("VVEUnlockLevelModal");
        Run.Settle();
        Picture("supper-unlock");
        Run.Tap("VVEUnlockLevelModal/Open now");
        Run.AwaitScene(Club);
        Run.Wait(3);
        // Opening about a minute early costs two pearls: a balance of 10 before would have to be 8
        // now.
        Assert.Equal(pearls - 2, Pearls);
        Picture("supper-open");
        Play("Milestone3");
        Picture("supper-won");

        Play("Table4", "Venue_2");
        Play("Table5", "Venue_2");
        // Jumps ahead by 60 seconds instead of sitting out the wait for the last table. Its panel
        // must then open without a tap, so PlayShift finds it open.
        Run.Skip(OneMinute);
        Run.Until(static () => IsPanelOpen, 10, "the last table, once it is set");
        PlayShift("Milestone6", "Venue_2");
        // CloseOne returns false in every case, so only the awaited scene ends the wait. The scene
        // is tested first, which keeps CloseOne from closing it.
        Run.Until(() => Run.TopScene == "VVEAllLevelsPlayedModal" || CloseOne(), 60, "the cup");
        Run.Wait(1);
        Tap();
        // The limit is part of the test: one tap has to unload the cup's scene in under a second.
        Run.Until(static () => !SceneManager.Instance.IsSceneLoaded(ScenePaths.kVVEAllLevelPlayedModal), 0.9, "its end");
        Run.Until(() => Run.TopScene == "VVERewardModal" || CloseOne(), 60, "the potted palm");
        Assert.False(SceneManager.Instance.IsSceneLoaded(ScenePaths.kVVELeaderboardModal));
        Run.Wait(4);
        Picture("supper-palm");
        Tap();
        Run.Until(() => MapSceneManager.Instance.IsCutsceneInProgress, 60, "the scene about it");
        Run.Wait(3);
        Picture("supper-palm-scene");
        // Tap returns true, so its negation never ends the wait. Each poll taps once more until
        // the cutscene is over.
        Run.Until(() => !MapSceneManager.Instance.IsCutsceneInProgress || !Tap(), 60, "its end");
        Assert.Equal("Map", Run.TopScene);
        Assert.True(Event.AreAllLevelsPassed());

        // Taps the middle of the safe area. The constant result lets it stand inside a condition.
        bool Tap()
        {
            Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            return true;
        }

        // Closes at most one scene above the tables, and only when nothing is moving. The constant
        // false lets it follow an "or" without ending the wait.
        bool CloseOne()
        {
            if (Run.TopScene != Club && Run.IsAtRest && !Run.TryTap("icon-close"))
                Run.Press(Key.Escape);
            return false;
        }
    }

    [Fact]
    public void A_click_on_its_prize_or_its_button_opens_the_next_table()
    {
        Run.StartInTown();
        Enter();
        var tables = EventLevelSelectModal.CurrentInstance!.m_EventLevelSelectScrollRect.Content!;
        var place = tables.AnchoredPosition;
        Run.Tap(Run.Find("Table1/Prize")!);
        // The position is compared at every poll, not just at the end, so a list that scrolls and
        // returns while the panel opens fails too.
        Run.Until(
            () =>
            {
                Assert.Equal(place, tables.AnchoredPosition);
                return IsPanelOpen;
            },
            2);
        Run.Wait(1);
        // The panel has to be closed first, or the check after the tap on the button would pass on
        // the one opened by the prize.
        Run.Press(Key.Escape);
        Run.Wait(1);
        Run.Tap("Next/Play");
        Run.Until(static () => IsPanelOpen, 2);
    }

    [Fact]
    public void Who_has_won_early_may_end_the_shift_and_keeps_the_prize_and_the_spoons()
    {
        Run.StartInTown();
        Enter();
        Run.Tap("Table1/Touch");
        Run.Tap("Level/Play");
        Run.AwaitScene("Venue_1", 60);
        Run.BeginShift();
        var player = ShiftPlayer.For(Run, Pace.Quick);
        // Works one second at a time, for at most 90, and stops as soon as the button to finish
        // appears.
        for (var seconds = 0; seconds < 90 && !Run.Sees("Goal/Finish shift"); seconds++)
            player.Work(1);
        Run.Wait(1);
        Picture("supper-won-early");
        Run.Tap("Goal/Finish shift");
        Run.AwaitScene("GenericConfirmation");
        Run.Wait(0.5);
        Picture("supper-finish-now");
        // Read before "Yes" closes the question, because the result it promises can only be
        // compared once the outro has the final one.
        var info = string.Join('\n', Run.Texts());
        Run.Tap("Yes");
        Run.AwaitScene("LevelOutro", 30);
        Assert.Single(LevelConfigController.Instance.CurrentFinishResponse!.winConditionsMet);
        var result = StringUtils.FormatNumber(LevelOutroController.Instance.BaseWinPointsEarned);
        // Only characters other than digits may stand before the number. For a result of 850,
        // "finish with 850." passes, but "finish with 1850." does not.
        Assert.Matches($@"finish with \D*{result}\.", info);

        Run.Await("Rewards/Tap to continue", 20);
        // Ten idle seconds, after which the prompt must still be there: the rewards may not move
        // on by themselves.
        Run.Wait(10);
        Picture("supper-rewards");
        Assert.True(Run.Sees("Rewards/Tap to continue"), "The rewards have not waited for a click.");
        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        Run.AwaitScene("VVELeaderboardModal", 20);
        Run.Wait(1);
        Picture("supper-scoreboard");
        AssertNextPrizeIsNamed();

        Close();
        // The next table has opened.
        Run.Press(Key.Escape);
        Run.Wait(2);
        Run.Tap("Side/icon-cup");
        Run.AwaitScene("VVELeaderboardModal", 20);
        Run.Wait(1);
        AssertNextPrizeIsNamed();

        // Used for both ways to the scoreboard, after a shift and by the cup button. The phrase
        // has to begin a new line within a longer text.
        void AssertNextPrizeIsNamed() =>
            Assert.Contains(Run.Texts(), static text => text.Contains("\nRight now, ", StringComparison.Ordinal));
    }

    [Fact]
    public void Who_plays_a_table_again_may_end_the_shift_once_it_beats_the_best_result()
    {
        // Sets the best result that the second shift is measured against.
        StartAndWin(s_First, coins: 2000);
        Run.Until(GoOn, 60, "the tables");
        Run.Wait(4);
        Run.Until(GoOn, 30, "the tables after the prize");
        Picture("supper-best");

        Run.EnterLevel(s_First);
        Run.BeginShift();
        var player = ShiftPlayer.For(Run, Pace.Quick);
        // Ends as soon as the points exceed the level's own target. The best result is higher
        // still, so passing the target alone must not bring up the button.
        Run.Until(
            () =>
            {
                player.Work(1);
                return LevelOutroController.Instance.BaseWinPointsEarned > LTEventUtils.GetTargetForCurrentLevel();
            },
            90, "the goal");
        Run.Wait(0.5);
        Picture("supper-again");
        Assert.False(Run.Sees("Goal/Finish shift"));
        // 1000 coins stay below the 2000 of the first shift, so the outro has to recall the
        // earlier best.
        GameRun.StopShift(coins: 1000);
        Run.AwaitScene("LevelOutro", 30);
        Run.Wait(4);
        Picture("supper-again-outro");
        Assert.Contains(Run.Texts(), static text => text.StartsWith("Your best so far: ", StringComparison.Ordinal));
    }

    [Fact]
    public void Who_may_end_the_shift_reads_what_is_missing_for_a_better_place()
    {
        Run.StartInTown();
        Enter();
        Run.EnterLevel(s_Milestone);
        // Made from the event's instance id alone, without a level. The same key requests the rows
        // before the shift and reads them after it.
        var board = new LTEventLevelKey(Event.instanceId);
        LTEventManager.Instance.RefreshEventLeaderboard(board, null);
        Run.BeginShift();
        var player = ShiftPlayer.For(Run, Pace.Quick);
        string? info = null;
        // A question that names no better place is answered with "No", and work goes on for
        // another second. The 150 passes count seconds of work, not the half seconds spent
        // reading.
        for (var seconds = 0; seconds < 150 && info is null; seconds++)
        {
            player.Work(1);
            if (!Run.TryTap("Goal/Finish shift"))
                continue;
            Run.AwaitScene("GenericConfirmation");
            Run.Wait(0.5);
            info = Run.Texts().Find(static text => text.Contains(" overall!", StringComparison.Ordinal));
            if (info is null)
                Run.Tap("No");
        }
        Picture("supper-next-place");
        Assert.NotNull(info);
        Run.Tap("Yes");
        Run.AwaitScene("LevelOutro", 30);
        var rows = LTEventManager.Instance.GetEventLeaderboard(board)!;
        var total = Array.Find(rows, static row => row.IsPlayerRow())!.score;
        // The lowest score among the rows ahead is the next place to reach. With a total of 900
        // and rivals at 1000 and 1500, the question must have said " 100 more for place". At least
        // one row has to be ahead.
        var next = rows.Where(row => row.IsAheadOf(total)).Min(static row => row.score);
        Assert.Contains($" {next - total} more for place", info, StringComparison.Ordinal);
    }

    /// <summary>
    /// The pause counts from the moment the panel is open, so each button is tapped just after the
    /// panel has come up.
    /// </summary>
    [Theory]
    [InlineData("icon-wheel", 0.2, "GGWCardsView")]
    [InlineData("Side/icon-close", 0.6, "Map")]
    public void A_click_on_a_button_still_counts_when_the_next_table_has_just_opened_by_itself(
        string button, double seconds, string screen)
    {
        WinPrizeOfFirstTable();
        Run.Until(static () => IsPanelOpen, 10);
        Run.Wait(seconds);
        Run.Tap(Run.Find(button)!);
        Run.AwaitScene(screen);
    }

    [Fact]
    public void Any_table_opens_with_a_click_while_the_prize_is_still_there()
    {
        WinPrizeOfFirstTable();
        Picture("supper-prize");
        // Not the next one, which opens by itself.
        Run.Tap(Run.Find("Table1/Touch")!);
        Run.Until(static () => IsPanelOpen, 1.5);
        // An open panel alone proves little, since the next table opens one too. The selected
        // level shows that the tap decided.
        Assert.Equal(s_First, LevelSelectionController.Instance.SelectedLevel!.Path);
        Run.Tap("Level/Play");
        Run.AwaitScene("Venue_1", 60);
    }

    [Theory]
    [InlineData("icon-wheel", "GGWCardsView")]
    [InlineData("icon-cup", "VVELeaderboardModal")]
    public void A_button_works_while_the_prize_is_still_there_and_no_table_opens_by_itself(string button, string screen)
    {
        WinPrizeOfFirstTable();
        Run.Tap(Run.Find(button)!);
        Run.AwaitScene(screen);
        // Gives the next table time to open by itself, as it would have done had no button been
        // tapped.
        Run.Wait(3);
        Assert.Equal(screen, Run.TopScene);
        Assert.False(IsPanelOpen);
    }

    /// <summary>The scoreboard, now closed, had a button there.</summary>
    [Fact]
    public void A_click_on_a_locked_table_below_the_prize_only_leads_on()
    {
        WinPrizeOfFirstTable();
        Run.Tap(Run.Find("Milestone6/Touch")!);
        // The tap on the locked table counts as a tap on the prize: the next table's panel opens
        // and no message appears. Once that panel is closed, the same tap brings the message.
        Run.Until(static () => IsPanelOpen, 3);
        Run.Wait(1);
        Assert.Equal(Club, Run.TopScene);
        Run.Press(Key.Escape);
        Run.Wait(1);
        Run.Tap("Milestone6/Touch");
        Run.AwaitScene("GenericMessage");
    }

    [Fact]
    public void The_scoreboard_opens_for_every_new_best_result()
    {
        Run.StartInTown();
        Enter();
        Assert.True(OpensBoard("Table1"));
        Assert.True(OpensBoard("Table2"));
        // Closes the panel that opened by itself. Otherwise PlayShift would find it open and play
        // that table instead of the first one again.
        Run.Press(Key.Escape);
        Run.Wait(1);
        Assert.Contains(Run.Texts(), static text => text.EndsWith("\noverall", StringComparison.Ordinal));
        // The same single star as the first time is no new best, so the scoreboard must stay away.
        Assert.False(OpensBoard("Table1"));

        // Runs for the full 15 seconds, closing whatever comes up. The scoreboard is noted before
        // it is closed, and once seen it stays noted.
        bool OpensBoard(string table)
        {
            PlayShift(table, "Venue_1", rest: 0);
            var isOpened = false;
            for (var second = 0; second < 15; second++)
            {
                isOpened |= Run.TopScene == "VVELeaderboardModal";
                if (Run.TopScene != Club && !Run.TryTap("icon-close") && !Run.TryTap("Collect"))
                    Run.Press(Key.Escape);
                Run.Wait(1);
            }
            return isOpened;
        }
    }

    [Fact]
    public void The_player_can_leave_and_come_back_and_top_up_his_energy_there()
    {
        Run.StartInTown();
        Enter();
        Run.Tap("energy/Plus");
        Run.AwaitScene("OutOfEnergyModal");
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene(Club);
        Run.Wait(2);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // Leaving must clear the selected event, not just the scene.
        Assert.Null(LevelSelectionController.Instance.SelectedLTEventInstance);

        Run.Wait(3);
        var poster = Runtime.Scenes.Find<MapNIPTownSquareBillboardButton>()!.SceneObject;
        var camera = Runtime.Drawing.MainCamera!.Transform;
        var before = camera.Position;
        // Moves the camera over the poster but keeps its height Z. The old position is put back
        // before the glasshouse is tapped again.
        camera.Position = poster.Transform.Position with { Z = camera.Position.Z };
        Run.Wait(1);
        // Townspeople who walk past it answer instead.
        for (var tries = 0; tries < 5 && Run.TopScene == "Map"; tries++)
        {
            Run.Tap(poster);
            Run.Wait(2);
        }
        Run.AwaitScene("NIPEventComingSoonModal");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");

        camera.Position = before;
        Run.Wait(3);
        Run.Tap("Glasshouse");
        Run.AwaitScene(Club, 60);
        Run.Wait(3);
        Run.Tap("icon-close");
        Run.AwaitScene("Map");

        Run.Wait(3);
        Run.Host.LaunchLink.HandOver("marrowick://play?venue=1&chapter=4&level=201");
        Run.AwaitScene(Club, 60);
        // The link's numbers name the first table, so the game must go to the club with exactly
        // that level selected.
        Assert.Equal(s_First, LevelSelectionController.Instance.SelectedLevel!.Path);
    }

    [Fact]
    public void A_level_that_was_asked_for_while_the_door_opened_is_the_one_that_starts()
    {
        Run.StartInTown();
        Run.Wait(10);
        Run.Tap("Glasshouse");
        // There is deliberately no wait after the tap on the glasshouse: the second request has to
        // arrive while the first is still being carried out, and win.
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("InfiniteQuickPlayLevelIntro");
        var level = LevelSelectionController.Instance.SelectedLevel!.Path;
        Run.Tap("InfiniteQuickPlayLevelIntro/Play");
        Run.AwaitScene($"Venue_{level.venueId}", 60);
        Assert.Equal(level, LevelSelectionController.Instance.SelectedLevel!.Path);
    }

    [Fact]
    public void The_house_opens_once_the_player_has_heard_of_it()
    {
        Options = Options with { Player = "3-1-6", HasTutorials = true };
        Run.StartInTown();
        // Checked before and after the lesson, to show that the lesson is what opens the house.
        Assert.False(LTEventInstanceVVE.CanProceedToVVE());
        new Pupil(Run).Follow("kOdalieVaultEvent");
        Assert.True(LTEventInstanceVVE.CanProceedToVVE());
        Picture("supper-lesson");
    }

    [Fact]
    public void Nell_speaks_about_the_house_once_other_news_has_been_read()
    {
        const string news = "Enough coins! For sale: The Bakery";
        Options = Options with { Player = "3-1-6", HasTutorials = true };
        Run.StartInTown();
        Run.Until(() => Run.Texts().Contains(news), 30, news);
        Run.Until(static () => TutorialManager.Instance.InTutorialMode, 30, "Nell");
        // Checked at the moment the tutorial starts: the news must be gone by then, not share the
        // screen with it.
        Assert.False(NotificationManager.Instance.IsShowingToaster);
    }

    [Fact]
    public void The_first_large_table_is_explained()
    {
        Options = Options with { Player = "3-1-6", HasTutorials = true, Trial = "milestoneWait" };
        Run.StartInTown();
        var pupil = new Pupil(Run);
        pupil.Follow("kOdalieVaultEvent");
        Enter();
        Play("Table1");
        // Who comes back late has no long wait, and no lesson.
        PlayShift("Table2", "Venue_1", rest: 0);
        Run.Until(
            () =>
            {
                // Called only to clear one cover per poll; the result is dropped because the
                // lesson's step, not the bare tables, ends the wait. With no current step the
                // comparison is false.
                GoOn();
                return TutorialManager.Instance.CurrentStepConfig?.stepType == TutorialStepType.WaitForAnyTap;
            },
            60, "the lesson");
        Run.Wait(1);
        Picture("supper-milestone-lesson");
        pupil.Follow("kOdalieVaultMilestone");
        Run.Tap("FirstMilestone_Parent/Touch");
        Run.AwaitScene("VVEUnlockLevelModal");
    }

    [Fact]
    public void Who_tries_again_is_back_at_the_tables_and_sees_the_story_when_asking_for_it()
    {
        Options = Options with { HasStory = true };
        Run.StartInTown();
        Enter();
        Run.Tap("Table1/Touch");
        Run.Tap("Level/Play");
        Run.AwaitScene("Venue_1", 60);
        // Completes a quest that ends with a scene.
        bool? isSkipped = null;
        QuestManager.Instance.SkipQuest(851, isDone => isSkipped = isDone);
        Run.Until(() => isSkipped == true);
        Run.EndShift(stars: 0);
        Run.Wait(4);
        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        Run.Await("Way on/Try again", 20);
        Run.Wait(2);
        Run.Tap("Way on/Try again");
        Run.AwaitScene(Club, 60);
        Run.Until(static () => IsPanelOpen, 10, "the same table");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.Wait(1);
        // The story must not close the wheels.
        Run.Tap("icon-wheel");
        Run.AwaitScene("GGWCardsView");
        Run.Wait(3);
        Run.Tap("icon-close");
        Run.AwaitScene(Club, 60);
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(3);
        // Coming back to town must not start the story that the finished quest left waiting; only
        // the tap on "Quests" does.
        Assert.False(MapSceneManager.Instance.IsCutsceneInProgress);
        Run.Tap("Quests");
        Run.Until(() => MapSceneManager.Instance.IsCutsceneInProgress, 60, "the story");
    }

    [Fact]
    public void Who_tries_a_big_supper_again_does_not_wait_for_its_cover()
    {
        Run.StartInTown();
        Enter();
        Run.EnterLevel(s_Milestone);
        Run.EndShift(stars: 0);
        Run.Tap("Way on/Try again");
        // The prizes of the suppers before come first.
        Run.Until(static () => IsPanelOpen, 60, "the big supper");
        Run.Tap("Level/Play");
        Run.AwaitScene("Venue_1", 60);
        Run.EndShift(stars: 0);
        Run.Tap("Way on/Try again");
        // The transition has to be gone as well, so that the half second allowed next counts from
        // when the tables can be seen.
        Run.Until(() => Run.TopScene == Club && Run.Host.Scenes.Find<SceneTransitionUI>() == null, 60, "the tables");
        Run.Until(static () => IsPanelOpen, 0.5, "the same supper");
        Assert.Equal(s_Milestone, LevelSelectionController.Instance.SelectedLevel!.Path);
    }

    [Fact]
    public void The_shut_house_tells_when_it_opens()
    {
        // Three days after the Saturday set in the constructor. Only the time is replaced; the
        // player stays the same.
        var tuesday = new DateTimeOffset(2026, 6, 9, 9, 0, 0, TimeSpan.Zero);
        Options = Options with { Time = new DrivenTime(tuesday) };
        Run.StartInTown();
        Run.Wait(10);
        Picture("supper-shut");
        Run.Tap("Glasshouse");
        Run.AwaitScene(ScenePaths.kVVEComingSoonModal.name!);
        Run.Settle();
        Picture("supper-soon");
    }

    [Fact]
    public void The_scoreboard_says_what_the_next_prize_takes()
    {
        Run.StartInTown();
        Enter();
        Play("Table1");

        // The second table may have opened by itself after the first was won, so it is tapped only
        // if needed.
        if (!IsPanelOpen)
            Run.Tap("Table2/Touch");
        Run.Wait(2);
        Run.Tap("Level/Play");
        Run.AwaitScene("Venue_1", 60);
        Run.Wait(2);
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();

        // Two tables have been played by now, hence 2 of 6.
        Run.Until(
            () => Run.Texts().Exists(static text => text.Contains(" after 2 of 6 suppers.\n", StringComparison.Ordinal)), 20,
            "the place so far");
        Picture("supper-place");
    }

    [Fact]
    public void The_scoreboard_names_the_medal_and_always_says_how_many_suppers_count()
    {
        StartAndWin(s_Milestone, coins: 3000);

        // Leaves out the number of suppers played, but requires the medal's line to follow
        // directly on the count.
        Run.Until(
            () => Run.Texts().Exists(static text =>
                text.Contains(" of 6 suppers.\nGold medal at this supper: you beat ", StringComparison.Ordinal)),
            30, "the medal");
        Run.Wait(1);
        Picture("supper-beaten");
    }

    /// <summary>Stops while the prize is shown, before the next table opens by itself.</summary>
    private void WinPrizeOfFirstTable()
    {
        Run.StartInTown();
        Enter();
        PlayShift("Table1", "Venue_1", rest: 0);
        Run.AwaitScene("VVELeaderboardModal", 20);
        Run.Settle();
        Run.Tap("icon-close");
        Run.AwaitScene("RewardsModal");
        Run.Wait(1);
    }

    /// <summary>Plays a table of a new event until the results are over.</summary>
    private void StartAndWin(LevelPath table, int coins)
    {
        Run.StartInTown();
        Enter();
        Run.EnterLevel(table);
        Run.RunOutOfTime(coins);
        // Guests may be counted as served only once the level has begun to end, and before the
        // outro is gone through.
        Run.Until(static () => Contexts.sharedInstance.game.hasLevelEndDelay);
        GameRun.CountEverybodyAsServed();
        Run.GoThroughOutro();
    }

    /// <summary>
    /// For the first visit only, starting in town: it expects the welcome and the question for a
    /// name, which later visits in these tests do not meet.
    /// </summary>
    private void Enter()
    {
        Run.Wait(10);
        Picture("supper-town");
        Run.Tap("Glasshouse");
        Run.AwaitScene("VVEIntroOutroModal", 30);
        Run.Settle();
        Picture("supper-welcome");
        Run.Tap("Play");
        Run.AwaitScene("NameEntryModal", 60);
        Run.Settle();
        Run.Tap("That's me!");
        Run.AwaitScene(Club, 60);
        Run.Wait(4);
    }

    /// <summary>Plays a shift and returns to the tables.</summary>
    private void Play(string table, string venue = "Venue_1")
    {
        PlayShift(table, venue);
        Picture("supper-record");
        Close();
        Run.AwaitScene(Club);
        Run.Wait(5);
        Picture("supper-back");
    }

    /// <summary>
    /// Needs the tables on top. If a panel is already open, that table is played and the name given
    /// serves only for the picture, so callers must name the one that opened. It does not close
    /// what follows the outro; the rest, in seconds, gives that time to appear.
    /// </summary>
    private void PlayShift(string table, string venue, int rest = 6)
    {
        // After a win, the next table opens by itself.
        if (!IsPanelOpen)
            Run.Tap($"{table}/Touch");
        Run.Wait(2);
        Picture($"supper-{table}");
        // Holds both ways: the boost slot must show for Venue_2 and must be absent for any other
        // venue.
        Assert.Equal(venue == "Venue_2", Run.Sees("Boosts/Boost_Item_7_Slot"));
        Run.Tap("Level/Play");
        Run.AwaitScene(venue, 60);
        Run.Wait(2);
        Picture("supper-shift");
        Run.EndShift(stars: 1);
        Run.Wait(4);
        Picture("supper-outro");
        Run.GoThroughOutro();
        Run.Wait(rest);
    }

    /// <summary>Closes what covers the tables.</summary>
    /// <returns>Whether nothing does.</returns>
    private bool GoOn()
    {
        // Does one thing per call, so it is meant for polling. Waiting for rest avoids taps in the
        // middle of a transition, and Escape is used only when neither button can be tapped.
        if (Run.TopScene != Club && Run.IsAtRest && !Run.TryTap("icon-close") && !Run.TryTap("Collect"))
            Run.Press(Key.Escape);
        return Run.TopScene == Club && Run.IsAtRest;
    }

    /// <summary>Closes the leaderboard after a record, and the level's rewards.</summary>
    private void Close()
    {
        // Keeps going for 13 passes even if the tables are on top, because rewards can still come
        // up after the scoreboard. From then on it stops at the first sight of the tables, and
        // after 40 passes in any case; the caller has to check where it ended.
        for (var second = 0; second < 40 && !(Run.TopScene == Club && second > 12); second++)
        {
            if (Run.TopScene != Club && !Run.TryTap("icon-close") && !Run.TryTap("Collect"))
                Run.Press(Key.Escape);
            Run.Wait(1);
        }
    }
}
