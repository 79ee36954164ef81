/*
 * Brings the game into a shift and to the screens around it. Stops in the restaurants mostly start
 * with Enter, which taps through the level intro and waits for the venue, while the van stops use
 * EnterLevel with a fixed LevelPath. BeginShift then gets the shift going, and a Waiter or
 * ShiftPlayer works in it; the banner stops leave both out. AwaitStill and FillFlameMeter wait for
 * passing animations to end. ToStars, ToAnotherTry and ToContinue bring the shift to its end
 * instead, and ToRewards carries on from ToStars.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops during and after a shift.</summary>
internal static class ShiftStops
{
    [Stop("Venue_1", From = "Map", Player = "1-1-10", Back = "LevelPauseMenu")]
    public static void ToShift(GameRun run)
    {
        Enter(run, "Venue_1");
        run.BeginShift();
        // Works for 25 seconds so that the shift is well in progress; the wait after it keeps a
        // fading check mark or growing praise off the screen.
        new Waiter(run, Pace.Quick).Work(seconds: 25);
        AwaitStill(run);
    }

    /// <summary>Starts a shift in which the cook is at work.</summary>
    [Stop("Venue_1.Kitchen", From = "Map", Player = "1-3-10", Back = "LevelPauseMenu")]
    public static void ToKitchen(GameRun run) => ToShift(run);

    [Stop("Venue_2", From = "Map", Player = "2-1-10", Back = "LevelPauseMenu")]
    public static void ToPizzeria(GameRun run)
    {
        Enter(run, "Venue_2");
        run.BeginShift();
        new Waiter(run, Pace.Quick).Work(seconds: 25);
        AwaitStill(run);
    }

    [Stop("Venue_3", From = "Map", Player = "3-2-4", Back = "LevelPauseMenu")]
    public static void ToHotel(GameRun run)
    {
        Enter(run, "Venue_3");
        run.BeginShift();
        new Waiter(run, Pace.Quick).Work(seconds: 40);
        AwaitStill(run);
    }

    [Stop("Venue_Cooking_2", From = "Map", Player = "2-1-7", Trial = "van", Back = "LevelPauseMenu")]
    public static void ToVan(GameRun run)
    {
        run.EnterLevel(new LevelPath(10, 1, 1));
        run.BeginShift();
        ShiftPlayer.For(run, Pace.Average).Work(seconds: 20);
    }

    [Stop(
        "Venue_Cooking_2.Banner", From = "Map", Player = "2-1-7", Trial = "van", IsMoment = true, Back = "Venue_Cooking_2")]
    public static void ToVanBanner(GameRun run)
    {
        // BeginShift is left out on purpose, because the opening banner is what this stop shows.
        run.EnterLevel(new LevelPath(10, 1, 1));
        run.Wait(1);
    }

    /// <summary>Starts a shift in which sample stations replace some of the van's own.</summary>
    [Stop("Venue_Cooking_2.Trial", From = "Map", Player = "2-1-7", Trial = "vanSwap", Back = "LevelPauseMenu")]
    public static void ToVanTrial(GameRun run)
    {
        run.EnterLevel(new LevelPath(10, 1, 1));
        run.BeginShift();
        // The crate is tapped before the griddle, and the wait between them gives the first action
        // time to finish.
        run.Tap("v10_crate_1");
        run.Wait(5);
        run.Tap("v10_left_griddle_1");
        run.Wait(5);
    }

    [Stop("Venue_11", From = "PooledChapterMenu.Bakery", Back = "LevelPauseMenu")]
    public static void ToBakery(GameRun run)
    {
        // Enter does not fit here, because this stop starts in the chapter menu and not in the
        // town with its PlayButton.
        run.Tap("LevelButton_1_9/Number");
        run.Tap("LevelIntro/Play");
        run.AwaitScene("Venue_11");
        run.BeginShift();
        new Waiter(run, Pace.Quick).Work(seconds: 25);
        AwaitStill(run);
    }

    [Stop("Venue_2.Banner", From = "Map", Player = "2-2-1", IsMoment = true, Back = "Venue_2")]
    public static void ToBannerOfPizzeria(GameRun run)
    {
        Enter(run, "Venue_2");
        run.Wait(1);
    }

    [Stop("Venue_1.Banner", From = "Map", Player = "1-1-10", IsMoment = true, Back = "Venue_1")]
    public static void ToBanner(GameRun run)
    {
        Enter(run, "Venue_1");
        run.Wait(1);
    }

    [Stop("Venue_1.Brisko", From = "Map", Player = "1-1-10", IsMoment = true, Back = "LevelPauseMenu")]
    public static void ToBriskoMode(GameRun run)
    {
        Enter(run, "Venue_1");
        FillFlameMeter(run);
    }

    [Stop("Venue_2.Brisko", From = "Map", Player = "2-1-10", IsMoment = true, Back = "LevelPauseMenu")]
    public static void ToBriskoModeOfPizzeria(GameRun run)
    {
        Enter(run, "Venue_2");
        FillFlameMeter(run);
    }

    [Stop("Venue_3.Brisko", From = "Map", Player = "3-2-4", IsMoment = true, Back = "LevelPauseMenu")]
    public static void ToBriskoModeOfHotel(GameRun run)
    {
        Enter(run, "Venue_3");
        FillFlameMeter(run);
    }

    /// <summary>Guests lose patience, and the sugar heart is highlighted.</summary>
    [Stop("Venue_1.Boosts", From = "Map", Player = "1-1-10", IsMoment = true, Back = "LevelPauseMenu")]
    public static void ToBeckoningBoost(GameRun run)
    {
        Enter(run, "Venue_1");
        run.BeginShift();
        // No waiter works here, since the reminder comes from guests who are left waiting. The
        // wait is met as soon as one entity matches MicroboostReminderActive.
        run.Until(() => Contexts.sharedInstance.game.GetGroup(GameMatcher.MicroboostReminderActive).Count > 0, 60);
        run.Wait(0.5);
    }

    [Stop("LevelPauseMenu", From = "Venue_1")]
    public static void ToPause(GameRun run) => run.Press(Key.Escape);

    [Stop("LevelQuitConfirm", From = "LevelPauseMenu")]
    public static void ToQuestionBeforeQuitting(GameRun run) => run.Tap("Quit");

    /// <summary>A few coins are missing for the first star.</summary>
    [Stop("PayToContinue", From = "Map", Player = "1-1-10", ChangesPlayer = true, Back = "Venue_1")]
    public static void ToContinue(GameRun run) => ToContinue(run, star: 1);

    [Stop("PayToContinue.NewStar", From = "Map", Player = "1-1-10", ChangesPlayer = true, Back = "Venue_1")]
    public static void ToContinueForMore(GameRun run) => ToContinue(run, star: 2);

    [Stop("LevelOutro", From = "Map", Player = "1-1-3", IsMoment = true, Back = "Rewards")]
    public static void ToStars(GameRun run)
    {
        Enter(run, "Venue_1");
        run.EndShift(stars: 2);
        run.Await("Stars/Tap to continue");
        run.Wait(1);
    }

    [Stop("LevelOutro.NoStar", From = "Map", IsMoment = true, Back = "Way on")]
    public static void ToAnotherTry(GameRun run)
    {
        Enter(run, "Venue_1");
        // Without a star the outro offers another try, so this waits for that button and not for
        // the stars as ToStars does.
        run.EndShift(stars: 0);
        run.Await("Way on/Try again");
        run.Wait(1);
    }

    [Stop("LevelOutro.Rewards", From = "LevelOutro", IsMoment = true, Back = "Way on")]
    public static void ToRewards(GameRun run)
    {
        // Answers the "Tap to continue" at which ToStars stopped.
        run.Tap(run.Host.Display.SafeArea.Size / 2);
        run.Await("Way on/Next");
        run.Wait(1);
    }

    private static void ToContinue(GameRun run, int star)
    {
        Enter(run, "Venue_1");
        // Stars count from 1 and winConditions from 0, so star 1 reads entry 0. The time runs out
        // 9 coins short: a target of 500 gives 491. The selected level is read after Enter, when
        // the shift's level has been chosen.
        run.RunOutOfTime(coins: LevelSelectionController.Instance.SelectedLevel!.winConditions[star - 1].target - 9);
        run.AwaitScene(ScenePaths.kPayToContinueModal.name!);
        run.Wait(1);
    }

    private static void FillFlameMeter(GameRun run)
    {
        run.BeginShift();
        var waiter = new Waiter(run, Pace.Quick);
        // Acts until the frenzy is on and not for a set time, and reads the active scene anew for
        // each act.
        while (!BriskoModeUtils.IsFrenzyEnabled)
            waiter.Act(run.Host.Scenes.Active!);
        // Without this pause the check below could pass before the praise animation has appeared.
        run.Wait(0.7);
        run.Until(() => !run.Sees("ChainBonusAnim"));
    }

    /// <summary>Starts the next shift, which is in the given venue.</summary>
    /// <summary>Waits until no check mark fades and no praise grows.</summary>
    private static void AwaitStill(GameRun run) =>
        run.Until(() => !run.Sees(DestinationUtils.CheckMarkAsset) && !run.Sees("ChainBonusAnim"));

    /// <summary>
    /// Must be called with the town on screen. The stop's player decides which level the PlayButton
    /// offers, so venue has to match that player, or the last wait would not be met.
    /// </summary>
    private static void Enter(GameRun run, string venue)
    {
        run.Tap("PlayButton/Play");
        run.Tap("LevelIntro/Play");
        run.AwaitScene(venue);
    }
}
