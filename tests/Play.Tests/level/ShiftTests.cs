/*
 * Runs whole shifts through the driver and checks clock, pauses, stars, music, closing time,
 * quitting and retries. A test typically starts the town, enters a level and calls Begin to get
 * past the banner, then sets coins with SetCoins or lets the clock run. WaitForClosingTime waits
 * for the end delay and marks the parties as served; GoOnToTown goes through the outro to the map,
 * where attempts, stars, energy and coins are read from the player. The static shortcuts look up
 * the game's shared state anew at every use, so those that read the level need one to be loaded.
 */
using Marrowick.Engine;
using Marrowick.Game;
using MusicState = Marrowick.Game.MusicManager.MusicState;

namespace Marrowick.Play.Tests;

/// <summary>
/// Tests everything around a shift, from the start banner back to the town. Nobody is served; scores are set directly.
/// </summary>
public sealed class ShiftTests : PlayTest
{
    private const string Venue = "Venue_1";
    private const string PauseMenu = "LevelPauseMenu";
    private const string Question = "LevelQuitConfirm";

    /// <summary>
    /// Ways to interrupt a shift, carried out by Pause: the first two are the player's input, the
    /// last two are events of the window.
    /// </summary>
    public enum Pausing
    {
        Key,
        Button,
        LostFocus,
        Minimised,
    }

    private static GameContext Game => Contexts.sharedInstance.game;

    /// <summary>
    /// The live component, not a snapshot: what is written to it changes the running shift.
    /// </summary>
    private static LevelStatsComponent Stats => LevelStatsUtils.LevelStatsEntity!.levelStats;

    private static float TimeLeft => CountdownSystem.GetTimeRemaining(Game.levelEntity!);

    private static AudioEventInstance Music => MusicManager.Instance.CurrentMusicEvent!;

    private static MusicState Mood => MusicManager.Instance.CurrentMusicState;

    /// <summary>
    /// All stars keep the node name of the empty picture; a lit one is known by its sprite.
    /// </summary>
    private int LitStars =>
        Run.FindAll("star-24-empty").Count(star => star.GetComponent<Image>()!.Sprite!.Name == "star-24");

    private bool IsUrgent => Run.Sees("Alarm");

    [Fact]
    public void A_shift_begins_by_itself_runs_by_its_clock_and_leads_back_to_town()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Assert.Equal("1:00", Run.Text("Banner/Amount"));
        // Pressed while the banner is still up. The venue must stay on top, with the clock full
        // and no time played.
        Pause(Pausing.Key);
        Run.Wait(1);
        Assert.Equal((Venue, "01 : 00", 0f), (Run.TopScene, Run.Text("Clock/Remaining"), Stats.playTime));
        Assert.Equal(MusicState.VenueGameplayIntro, Mood);

        Run.Until(() => Game is { isLevelStarted: true, isPaused: false }, 5);
        // After 29.5 of 60 seconds, 30.5 are left and shown rounded up as 31. Another 1.2 leave
        // 29.3, shown as 30, and the alarm is on.
        Run.Wait(29.5);
        Assert.Equal(("00 : 31", false), (Run.Text("Clock/Remaining"), IsUrgent));
        Run.Wait(1.2);
        Assert.Equal(("00 : 30", true), (Run.Text("Clock/Remaining"), IsUrgent));
        Picture("shift-urgent");

        Run.Until(() => Game.hasLevelEndDelay, 31);
        Assert.Equal(60, Stats.playTime, 0.1);
        Run.Wait(0.7);
        Assert.Equal("Closed!", Run.Text("Closed"));
        Picture("shift-closed");

        Run.Until(() => Game.isPaused, 12);
        // No coins were set, so the shift counts as lost.
        Assert.Equal(MusicState.VenueOutroLose, Mood);
        GoOnToTown();
        // The energy is one more than the 25 that remain after quitting the same level in another
        // test here. Without a star, the second level stays locked.
        Assert.Equal((1, 0, 26), (Attempts(1), Player.GetStarEarnedCount(1), Energy()));
        Assert.False(Player.IsFiniteLevelUnlocked(1, 1, 2));
    }

    [Theory]
    [InlineData(Pausing.Key)]
    [InlineData(Pausing.Button)]
    [InlineData(Pausing.LostFocus)]
    [InlineData(Pausing.Minimised)]
    public void A_pause_holds_clock_figures_and_sounds_and_costs_no_time(Pausing way)
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        // An entity with a loop of its own gives the test a sound that is certain to be playing
        // when the pause comes.
        var griddle = Game.CreateEntity();
        AudioUtils.PlayLoop(griddle, "event:/sfx/general_gameplay/griddle_works");
        var sizzling = griddle.playSoundLoop.eventInstance!;
        var figures = Run.Host.Scenes.FindAll<SkeletonAnimation>();
        Run.Wait(3);
        var before = TimeLeft;

        Pause(way);
        Run.AwaitScene(PauseMenu);
        var held = TimeLeft;
        // Longer than the whole shift of 60 seconds, so a clock that ran on would have finished
        // it.
        Run.Wait(90);

        // A tap takes a few frames.
        Assert.InRange(before - held, 0, 0.25);
        Assert.Equal(held, TimeLeft);
        Assert.True(sizzling.IsPlaying() && sizzling.Paused);
        Assert.All(figures, static figure => Assert.Equal(0, figure.TimeScale));

        if (way == Pausing.Key)
            Run.Press(Key.Escape);
        else
            Run.Tap("Continue");
        Run.Until(() => TimeLeft < held);
        // The first change after the pause is a single frame, so none of the 90 seconds is made up
        // for.
        Assert.Equal(held - Clock.FrameLength, TimeLeft, 0.001);
        Assert.Equal(60, Stats.playTime + TimeLeft, 0.01);
        Assert.Equal((Venue, false), (Run.TopScene, sizzling.Paused));
        Assert.All(figures, static figure => Assert.True(figure.TimeScale > 0));
    }

    /// <summary>
    /// The key opens the menu one frame after the clock's last, but not after two, and the button
    /// does not at 15. Losing focus or being minimised brings the menu even in closing time.
    /// </summary>
    [Theory]
    [InlineData(Pausing.Key, 1, true)]
    [InlineData(Pausing.Key, 2, false)]
    [InlineData(Pausing.LostFocus, 0, true)]
    [InlineData(Pausing.Button, 15, false)]
    [InlineData(Pausing.Minimised, 40, true)]
    public void A_pause_in_the_last_frame_or_in_closing_time_keeps_the_win(Pausing way, int frames, bool hasMenu)
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        SetCoins(TargetOf(1));
        // Stops in the frame where less than one frame's time remains; the steps after it are
        // counted from there.
        Run.Until(() => TimeLeft < Clock.FrameLength, 61);
        Run.Step(frames);

        Pause(way);
        Run.Wait(1);
        Assert.Equal(hasMenu ? PauseMenu : Venue, Run.TopScene);
        if (hasMenu)
        {
            Run.Wait(20);
            Run.Tap("Continue");
        }
        WaitForClosingTime();
        GoOnToTown();

        // Whether or not the menu came, the shift counts as one attempt and keeps its star.
        Assert.Equal((1, 1), (Attempts(1), Player.GetStarEarnedCount(1)));
    }

    [Fact]
    public void Who_quits_while_the_server_is_dead_gets_to_town_and_is_counted_when_it_is_back()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        Run.StopServer();

        Quit();
        Run.Await("ConnectionErrorDialog/Panel", 90);
        // Escape gives up on the connection, and must still lead to the town while the server is
        // down.
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.StartServer();
        // Requests that the town has made meanwhile are repeated.
        Run.Until(() =>
        {
            // The condition also acts: every check answers a connection dialog that has come back,
            // and it holds only once no request is active or pending.
            Run.TryTap("ConnectionErrorDialog/Retry");
            return !HttpUtils.AreRequestsActiveOrPending();
        }, 90);
        Run.EnterLevel(1);

        // The quit counts although the server was down. Entering again takes the energy to 20,
        // five below the 25 that one quit leaves in another test here.
        Assert.Equal((1, 20), (Attempts(1), Energy()));
    }

    [Fact]
    public void A_pause_whose_menu_cannot_come_does_not_hold_the_level()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        // With a preload reported as in progress, the pause menu cannot open.
        SceneManager.Instance.ScenePreloadInProgress(true);

        Pause(Pausing.LostFocus);
        Run.Wait(2);

        Assert.Equal((Venue, false), (Run.TopScene, Game.isPaused));
        // About two of the 60 seconds have gone: the wait counts, while the five that Pause skips
        // do not.
        Assert.InRange(TimeLeft, 57.5, 58.5);
    }

    [Fact]
    public void The_menu_remembers_its_switches_and_who_quits_gets_nothing_for_his_energy()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        Run.Wait(10);
        SetCoins(TargetOf(1));
        Pause(Pausing.Key);
        // The coins equal the first target, so the menu names the second as the next goal:
        // reached, slash, wanted.
        var goal = $"{TargetOf(1)}/{TargetOf(2)}";
        Run.Until(() => Run.Texts().Contains(goal), 3, goal);
        Run.Tap("Music/On");
        Run.Wait(0.3);
        Run.Tap("Quit");
        Run.AwaitScene(Question);
        // Escape on the question goes back to the pause menu, not to the venue, and the goal must
        // be shown there again.
        Run.Press(Key.Escape);
        Run.AwaitScene(PauseMenu);
        Run.Until(() => Run.Texts().Contains(goal), 3, goal);
        Run.Tap("Continue");
        Run.AwaitScene(Venue);
        Pause(Pausing.Button);
        Run.Await("Music/Off");
        Assert.Equal((false, true), (AudioManager.Instance.MusicEnabled, AudioManager.Instance.SoundEffectsEnabled));

        Run.Tap("Quit");
        Run.Tap($"{Question}/Quit");
        Run.Wait(0.6);
        Picture("shift-dropped");
        // A key pressed while the shift is being dropped must not stop the way to the map.
        Run.Press(Key.Escape);

        Run.AwaitScene("Map", 30);
        // The coins had reached the first target, yet there is no star and the balance stays at
        // its initial 100.
        Assert.Equal(
            (1, 0, 25, 100), (Attempts(1), Player.GetStarEarnedCount(1), Energy(), Player.GetCurrencyBalance(1)));
    }

    [Fact]
    public void Stars_light_exactly_at_their_targets_the_music_rises_with_them_and_the_server_counts_them()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        // The steps test one coin below each target and the target itself. The music has its
        // highest level from the second star on, so the third does not change it.
        int[] targets = [TargetOf(1), TargetOf(2), TargetOf(3)];
        (int Coins, int Stars, MusicState Music)[] steps =
        [
            (targets[0] - 1, 0, MusicState.VenueGameplay1), (targets[0], 1, MusicState.VenueGameplay2),
            (targets[1] - 1, 1, MusicState.VenueGameplay2), (targets[1], 2, MusicState.VenueGameplay3),
            (targets[2] - 1, 2, MusicState.VenueGameplay3), (targets[2], 3, MusicState.VenueGameplay3),
        ];
        // Kept to show at the end that the mood changes within one playing piece, without starting
        // another.
        var piece = Music;
        foreach (var step in steps)
        {
            SetCoins(step.Coins);
            Run.Wait(0.4);
            Picture($"shift-coins-{step.Coins}");
            Run.Wait(1);
            Assert.Equal(step, (int.Parse(Run.Text("Score")), LitStars, Mood));
            var bar = Run.Host.Scenes.Find<GlidingFill>()!.GetComponent<FillBar>()!;
            // The bar is measured against the third target, so it is full only at the last step.
            Assert.Equal((float)step.Coins / targets[2], bar.Share, 0.001);
        }
        Assert.Same(piece, Music);

        WaitForClosingTime();
        Run.Wait(2.2);
        Assert.Contains(
            Run.Await("WinAnimationView Particles").FindAllBelow<ParticleEmitter>(), static e => e.Count > 0);
        Picture("shift-won");
        GoOnToTown();
        // A win pays the coins on top of the initial 100; compare the test of quitting, where that
        // sum is unchanged.
        Assert.Equal((3, 100 + targets[2]), (Player.GetStarEarnedCount(1), Player.GetCurrencyBalance(1)));
        Assert.Equal(1, Music.Volume, 0.01);
    }

    [Fact]
    public void Each_level_starts_clean_however_the_one_before_has_ended()
    {
        Run.StartInTown();
        Run.ReachLevel(5);
        // Mixes shifts that run out with shifts that are quit, and a clocked level with one that
        // counts parties, so that leftovers of either ending would show in the next.
        foreach (var (level, isQuit) in (ReadOnlySpan<(int, bool)>)[(1, false), (5, true), (2, true), (1, false)])
        {
            Run.EnterLevel(level);
            var countsParties = level == 5;
            // Looks through all entities, since a mark left by the last ending could sit on any of
            // them.
            var entities = Game.GetEntities();
            Assert.DoesNotContain(
                entities, static e => e.isLevelEnded || e.isLevelQuit || e.isLevelClosed || e.hasLevelEndDelay);
            Assert.Equal(countsParties ? "18" : "1:00", Run.Text("Banner/Amount"));
            Picture($"shift-banner-{level}");
            Begin();
            Run.Wait(0.5);
            Assert.Equal(countsParties ? "18" : "01 : 00", Run.Text("Remaining"));
            Assert.Equal(
                ($"Level {level}", "0", 0, false), (Run.Text("Level Number"), Run.Text("Score"), LitStars, IsUrgent));
            Assert.Equal((MusicState.VenueGameplay1, false), (Mood, Run.Sees("Board")));

            // A clocked shift has about 25 of its 60 seconds left by now, well inside the urgent
            // half minute.
            Run.Wait(35);
            Assert.True(countsParties || IsUrgent);
            SetCoins(TargetOf(2));
            if (isQuit)
                Quit();
            GoOnToTown();
        }
        // Levels 1 and 2 have one attempt more than the loop gives them, from being passed on the
        // way to level 5.
        Assert.Equal((3, 2, 1), (Attempts(1), Attempts(2), Attempts(5)));
    }

    [Fact]
    public void A_level_that_counts_parties_gets_urgent_towards_its_last_and_ends_when_that_has_gone()
    {
        Run.StartInTown();
        Run.EnterLevel(5);
        Begin();

        // There is no clock to wait for, so the limit is generous. The alarm starts with five
        // parties to go.
        Run.Until(() => IsUrgent, 600);
        Assert.Equal("5", Run.Text("Party Counter/Remaining"));
        Run.Until(() => Game.hasLevelEndDelay, 300);
        Assert.Equal(("0", 18), (Run.Text("Party Counter/Remaining"), Game.customerCounter.value));

        GoOnToTown();
        Assert.Equal(1, Attempts(5));
    }

    [Fact]
    public void At_closing_time_guests_leave_and_the_heroine_drops_her_errands_and_goes_to_her_place()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        var heroine = Game.GetGroup(GameMatcher.Attendant).First!;
        // Where she stands before any errand, to be compared after closing.
        var home = Run.PlaceOf(heroine.view.gameObject!);
        Run.Until(() => TimeLeft < 5, 60);
        Run.Tap("table_2");
        Run.Tap("v1_coffee");
        Run.Until(() => TimeLeft < 0.3);
        // Given with 0.3 seconds left, so that these errands are still open when the shift closes.
        foreach (var errand in (string[])["table_2", "bin"])
            Run.Tap(Run.Await(errand));

        Run.Until(() => Game.hasLevelEndDelay);
        Run.Wait(0.3);
        Assert.True(Carries());
        Picture("shift-closing");
        // Closing has two stages: she still carries the coffee shortly after the delay begins, and
        // the delay gets its countdown only later. By then her hands must be empty, the guests
        // leaving, and she near her place.
        Run.Until(() => Game.levelEndDelayEntity!.hasCountdown, 6);

        Assert.False(Carries());
        Assert.All(
            Game.GetGroup(GameMatcher.CustomerState).GetEntities(),
            static party => Assert.True(CustomerUtils.IsInLeavingState(party)));
        Assert.InRange((Run.PlaceOf(heroine.view.gameObject!) - home).Length(), 0, 30);

        bool Carries() => GameNodeUtils.FoundAny(heroine, Game, DeliveryUtils.HasSupply);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void Who_wants_to_try_again_is_in_the_same_shift_at_once(int level)
    {
        Run.StartInTown();
        Run.ReachLevel(level);
        Run.EnterLevel(level);
        Begin();
        // No coins are set, so the shift is lost when its time is up, and the attempt is counted
        // before the outro offers another try.
        Run.Until(() => Attempts(level) == 1, 120);
        Run.Until(() => Run.TryTap("Way on/Try again"), 60);
        AwaitNextShift();
        Assert.Equal(level, LevelSelectionController.Instance.SelectedLevel!.id);
    }

    [Fact]
    public void After_a_success_the_next_level_is_one_click_away()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        Run.EnterLevel(6);
        Run.EndShift(stars: 1);
        Run.Until(
            () =>
            {
                // Each check taps the middle of the screen to move the outro on, and stops once
                // the button for the next level is there.
                if (!Run.Sees("Way on/Next"))
                    Run.Tap(Run.Host.Display.SafeArea.Size / 2);
                return Run.Sees("Way on/Next");
            },
            60);
        // Taps meant for the stars do not choose.
        Run.Wait(0.4);
        Run.Tap("Way on/Next");
        AwaitNextShift();
        Assert.Equal(7, LevelSelectionController.Instance.SelectedLevel!.id);
    }

    /// <summary>Waits for the next venue. Only the store may come before it, and then the level's window.</summary>
    private void AwaitNextShift()
    {
        // The outro has to be left first; only then do the checks below concern the way to the
        // next shift.
        Run.Until(() => Run.TopScene != "LevelOutro");
        Run.Until(() =>
        {
            // The map may be on top during a transition, but must not be what the player finally
            // sees.
            Assert.False(Run.TopScene == "Map" && SceneTransitionUI.IsComplete);
            if (Run.TopScene == "VenueStore" && Run.IsAtRest)
                Run.Press(Key.Escape);
            if (Run.TopScene == "LevelIntro" && SceneTransitionUI.IsComplete)
            {
                // When a retry was chosen, the level's window may appear only after the result has
                // been left. Without an outro controller the check passes.
                Assert.False(LevelOutroController.Instance is { WillRetryLevel: true, HasLeftResult: false });
                Run.Tap("LevelIntro/Play");
                // Waits for the transition to start, or the next check could tap Play a second
                // time.
                Run.Until(static () => SceneManager.Instance.IsTransitioning);
            }
            // The end delay tells the shifts apart: while it exists, the venue is still that of
            // the old one.
            return Run.TopScene == Venue && Run.IsAtRest && !Game.hasLevelEndDelay;
        }, 60);
    }

    [Fact]
    public void A_pause_names_what_is_reached_and_the_goal_that_is_still_ahead()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        var goals = LevelSelectionController.Instance.SelectedLevel!.winConditions;
        // Three coins short in hand and five on a table make two above the first target, so the
        // menu must count both and name the second goal.
        LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected = goals[0].target - 3;
        // Still on a table.
        Game.CreateEntity().AddInventoryItem(
            InventoryType.Currency, (int)StaticConfig.CurrencyType.kCoins, 5, InventoryBonusType.Undefined, 0);
        Run.Press(Key.Escape);
        Run.AwaitScene(PauseMenu);
        Assert.Equal($"{goals[0].target + 2}/{goals[1].target}", Run.Text($"{PauseMenu}/Goal/Target"));
    }

    [Fact]
    public void The_shift_stands_still_while_it_asks_whether_to_finish()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        Run.Wait(10);
        SetCoins(TargetOf(3));
        Run.Wait(3);
        Run.Tap("Finish shift");
        Run.AwaitScene("GenericConfirmation");
        Run.Wait(1);
        Picture("shift-finish");
        var left = TimeLeft;
        Run.Wait(5);
        // The clock must be exactly equal after five seconds, and asking must not open the pause
        // menu as well.
        Assert.Equal((left, false), (TimeLeft, Run.Sees(PauseMenu)));
        Run.Tap("No");
        Run.Wait(2);
        // The two seconds since the answer include closing the dialog, so at least one must have
        // run off the clock, and hardly more than two.
        Assert.InRange(TimeLeft, left - 2.1f, left - 1);

        Run.Tap("Finish shift");
        Run.AwaitScene("GenericConfirmation");
        Run.Tap("Yes");
        Run.Until(() => Game.hasLevelEndDelay, 3);
    }

    [Fact]
    public void Who_has_all_stars_may_end_the_shift_and_keeps_them()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        Run.Wait(40);
        SetCoins(TargetOf(3));
        Pause(Pausing.Key);
        Assert.False(Run.Sees($"{PauseMenu}/Quit"));
        Run.Tap("Finish");
        Run.Until(() => Game.hasLevelEndDelay, 2);
        // The delay has already begun, so this returns at once; it is called to mark the parties
        // as served.
        WaitForClosingTime();
        Run.AwaitScene("LevelOutro");
        Assert.Equal(1, Attempts(1));
        Assert.InRange(Player.GetStarEarnedCount(1), 1, 3);
    }

    [Fact]
    public void Quitting_from_a_pause_in_closing_time_ends_the_level_once()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        Run.Until(() => Game.hasLevelEndDelay, 61);
        // The window loses focus because the key and the button bring no menu in closing time.
        Pause(Pausing.LostFocus);
        Run.AwaitScene(PauseMenu);
        Run.Wait(10);

        Run.Tap("Quit");
        Run.Tap($"{Question}/Quit");

        GoOnToTown();
        // The closing shift and the quit must together count as one attempt.
        Assert.Equal(1, Attempts(1));
    }

    /// <summary>
    /// Stars held before, stars reached now, the expected animation, and whether a retry is
    /// offered. The last row reaches nothing new, but the level was already won, so she is glad and
    /// there is no retry.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "ShoulderShrug", true)]
    [InlineData(0, 1, "ThumbsUp", false)]
    [InlineData(0, 2, "FistPump", false)]
    [InlineData(3, 0, "ExcitedJump", false)]
    public void The_heroine_judges_a_shift_by_its_new_stars_and_one_without_may_be_tried_again(
        int starsBefore, int stars, string reaction, bool canRetry)
    {
        Run.StartInTown();
        // Reaching level 2 means that level 1 has been won; otherwise it is entered untried.
        Run.ReachLevel(starsBefore > 0 ? 2 : 1);
        Run.EnterLevel(1);
        Begin();
        SetCoins(TargetOf(stars));
        var outro = LevelOutroController.Instance;

        WaitForClosingTime();
        // The state is read in closing time, before the outro has taken over.
        var state = outro.GetPimsyStateForWinConditionsMet();
        Run.Until(() => Run.TopScene != Venue, 30);

        Assert.Equal(
            (reaction, canRetry),
            (LevelOutroController.GetCinematicPimsyAnimNameForPimsyState(state), outro.CanRetryLevel));
    }

    [Theory]
    [InlineData("Try again")]
    [InlineData(null)]
    [InlineData("Restart")]
    public void A_report_without_an_answer_keeps_nobody_in_the_venue_and_is_paid_once(string? choice)
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Begin();
        var coins = TargetOf(1);
        SetCoins(coins);
        WaitForClosingTime();
        // Set up only at closing time, so that the answer lost is the one to the shift's report
        // and not to an earlier one.
        BadLine.LoseNextReportAnswer();
        Run.Await("ConnectionErrorDialog/Panel", 90);

        if (choice is null)
            Run.Press(Key.Escape);
        else
            Run.Tap(choice);

        // A restart leads to the title, from where the game has to be entered again.
        if (choice == "Restart")
            Run.Tap("Main/Play");
        GoOnToTown();
        Run.EnterLevel(1);
        // The report did arrive, so the coins must be there once: 100 plus the target, not twice
        // the target.
        Assert.Equal((1, 100 + coins), (Player.GetStarEarnedCount(1), Player.GetCurrencyBalance(1)));
    }

    private static int Attempts(int level) => Player.GetLevelProgress(1, 1, level)!.numAttempts;

    private static int Energy() => Player.GetEnergyAmount(EnergyType.Standard, updatePredictedBalance: false);

    /// <summary>
    /// Targets are stored from index 0, so two stars read entry 1. No stars means 0 coins. A level
    /// must be selected.
    /// </summary>
    private static int TargetOf(int stars) =>
        stars == 0 ? 0 : LevelSelectionController.Instance.SelectedLevel!.winConditions[stars - 1].target;

    /// <summary>
    /// Writes the live figures and then hands them to ReplaceLevelStats, as the stars and the
    /// buttons are checked right after.
    /// </summary>
    private static void SetCoins(int coins)
    {
        Stats.coinsCollected = coins;
        LevelStatsUtils.ReplaceLevelStats(LevelStatsUtils.LevelStatsEntity!, Stats);
    }

    /// <summary>Marks all parties as served; the server limits the payment to what they could leave.</summary>
    private void WaitForClosingTime()
    {
        // One second more than a full clocked shift; returns at once if closing has already begun.
        Run.Until(() => Game.hasLevelEndDelay, 61);
        // Indexes start at 0: with 18 parties the last is 17, and the served ones are 0 to 17.
        Stats.partyIndexReached = LevelStateUtils.NumParties - 1;
        Stats.servedPartyIndexes = [.. Enumerable.Range(0, LevelStateUtils.NumParties)];
    }

    /// <summary>
    /// The start of a shift is paused, so this waits until the clock may run.
    /// </summary>
    private void Begin()
    {
        Run.BeginShift();
        Run.Until(() => !Game.isPaused);
    }

    private void Pause(Pausing way)
    {
        if (way == Pausing.Key)
            Run.Press(Key.Escape);
        else if (way == Pausing.Button)
            Run.Tap(Run.Await("icon-pause"));
        else
        {
            var isMinimised = way == Pausing.Minimised;
            // Focus is reported first, so that losing it is a change from a known state. One frame
            // lets the game notice, five seconds are skipped, and then the window comes back.
            Run.Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
            Run.Host.Send(new PlatformEvent(isMinimised ? PlatformEventKind.Minimised : PlatformEventKind.FocusLost));
            Run.Step();
            Run.Skip(5);
            Run.Host.Send(new PlatformEvent(isMinimised ? PlatformEventKind.Restored : PlatformEventKind.FocusGained));
        }
    }

    /// <summary>
    /// Opens the menu by key, so it needs a running shift whose menu still offers to quit.
    /// </summary>
    private void Quit()
    {
        Pause(Pausing.Key);
        Run.Tap("Quit");
        Run.Tap($"{Question}/Quit");
    }

    /// <summary>
    /// Also used after quitting. The map must be on top before attempts and balances are read.
    /// </summary>
    private void GoOnToTown()
    {
        Run.GoThroughOutro();
        Run.AwaitScene("Map");
        Run.Wait(1);
    }
}
