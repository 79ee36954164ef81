/*
 * Brings food into a certain state, lets the shift's time run out just then, pays for more, and
 * checks that cooking goes on from where it was. The end is usually forced with GameRun.StopShift.
 * It opens the window for payment, and after "Keep going" the game stays paused while it counts
 * in. What happens in that count is tested too, so the tests differ in whether they wait for the
 * pause to end before they click.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests what becomes of the food when the time runs out and the player pays for more.</summary>
public sealed partial class VanTests
{
    [Theory]
    [InlineData(RawFish)]
    [InlineData(FriedFish)]
    public void What_is_in_a_pan_when_the_time_runs_out_is_still_there_after_paying_for_more(int fish)
    {
        Begin();
        Run.BeginShift();
        Run.Until(() => Run.TryTap("v10_crate_1") && IsAnythingInAPan(), what: "a fish in the pan");
        // The raw case stops the shift while the fish is frying, the other one waits until it is
        // done.
        Run.Until(() => InPans().Contains(fish), 10);
        GameRun.StopShift(100);
        Run.AwaitScene("PayToContinue");
        // Long enough for a raw fish to be done if the pan went on frying behind the window. The
        // check below demands the same state as before.
        Run.Wait(10);
        Assert.Contains(fish, InPans());
        Run.Tap("Keep going");
        Run.Until(() => !Game.isPaused, 10);
        Assert.Contains(fish, InPans());

        Run.Until(() => InPans().Contains(FriedFish), 5);
        Run.Tap("v10_left_pan_1");
        Run.Until(() => OnBoards().Contains(FriedFish), 5);
    }

    /// <summary>The fish may be in the air, land just then, or have begun to fry.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.2)]
    [InlineData(0.3)]
    [InlineData(1)]
    public void A_fish_taken_in_the_last_moment_of_a_later_shift_still_fries_after_paying_for_more(double seconds)
    {
        Begin();
        Run.BeginShift();
        TakeFish();
        // Ends the first shift with a fish just taken, so the later one has to cope with whatever
        // that leaves behind.
        Run.EndShift(stars: 0);
        Run.GoThroughOutro();
        Run.EnterLevel(s_Quay);
        Run.BeginShift();
        TakeFish();
        Run.Wait(seconds);

        PayForMoreTime();

        Run.Until(static () => InPans().Contains(FriedFish), 5);
    }

    [Fact]
    public void A_roll_on_its_way_to_a_guest_arrives_after_paying_for_more_time()
    {
        Begin();
        Run.BeginShift();
        // Looks after each step of the game, so the time ends while the roll is still flying. The
        // second condition keeps it from ending the shift twice.
        Run.Stepped += static () =>
        {
            if (IsRollInTheAir() && Game.GetGroup(GameMatcher.LevelTimerEnded).Count == 0)
                GameRun.StopShift(100);
        };
        var player = ShiftPlayer.For(Run, Pace.Average);
        Run.Until(
            () =>
            {
                player.Work(0.1);
                return Game.GetGroup(GameMatcher.LevelTimerEnded).Count > 0;
            },
            60, "a roll in the air");
        var served = LevelStatsUtils.LevelStatsEntity!.levelStats.customersServed;

        PayForMoreTime();

        Run.Until(static () => !IsRollInTheAir(), 3);
        // The roll may complete an order or lie on a tray beside other wishes, and both count as
        // arrived.
        Run.Until(() => LevelStatsUtils.LevelStatsEntity!.levelStats.customersServed > served || IsAnythingOnATray(), 3);

        static bool IsRollInTheAir() => Array.Exists(
            Game.GetGroup(GameMatcher.FlyTo).GetEntities(),
            static flyer => EntitySupplyUtils.GetSupplyId(flyer) is FishRoll or CucumberRoll or MustardRoll or FullRoll);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_glass_half_full_can_be_filled_after_paying_for_more_time(bool isHeldAtTheEnd)
    {
        Begin();
        Run.BeginShift();
        Run.Wait(4);
        var (station, barrel, seconds) = FindBarrel();
        // Ends the time in the middle of the hold: if a glass takes 2 seconds, 1 is left and the
        // barrel is held for 1.2.
        if (isHeldAtTheEnd)
            Game.levelEntity!.ReplaceTimeRemaining((float)(0.5 * seconds));
        Run.Drag(barrel, barrel, 0.6 * seconds);

        PayForMoreTime();
        Run.Wait(1);
        // Neither hold fills a glass alone, but 0.6 and 0.7 make 1.3, or 1.2 if the time ended at
        // half. The first part must therefore have been kept.
        Run.Drag(barrel, barrel, 0.7 * seconds);

        Assert.False(StationUtils.IsStationDepleted(station, Game));
    }

    [Fact]
    public void A_barrel_held_while_the_shift_counts_in_after_paying_for_more_time_fills_a_glass()
    {
        Begin();
        Run.BeginShift();
        Run.Wait(4);
        var (station, barrel, seconds) = FindBarrel();
        GameRun.StopShift(100);
        Run.AwaitScene("PayToContinue");
        Run.Wait(1);
        Run.Tap("Keep going");
        Run.Wait(0.5);

        // Pressed during the count and held beyond it. The full filling time is waited for after
        // the pause has ended.
        Run.Do($"press {barrel.X} {barrel.Y}");
        Run.Until(static () => !Game.isPaused, 10);
        Run.Wait(seconds + 0.2);
        Run.Do("release");

        Assert.False(StationUtils.IsStationDepleted(station, Game));
    }

    [Fact]
    public void Clicks_while_the_shift_counts_in_after_paying_for_more_time_follow_one_after_the_other()
    {
        Begin();
        Run.BeginShift();
        Run.Until(() => Run.TryTap("v10_crate_1") && IsAnythingInAPan(), what: "a fish in the pan");
        Run.Until(static () => InPans().Contains(FriedFish), 10);
        // Places are noted while the shift runs, so the later taps go to points on the screen.
        var (pan, mustard) = (Run.PlaceOf(Run.Await("v10_left_pan_1")), Run.PlaceOf(Run.Await("v10_mustard_1")));
        GameRun.StopShift(100);
        Run.AwaitScene("PayToContinue");
        Run.Wait(1);
        Run.Tap("Keep going");
        Run.Wait(0.5);

        Run.Tap(pan);
        Run.Wait(0.5);
        Run.Tap(mustard);
        // Proves that both taps fell into the count, so they had to be kept and carried out in
        // order.
        Assert.True(Game.isPaused);

        Run.Until(static () => OnBoards().Contains(MustardRoll), 5);
    }

    private void TakeFish()
    {
        Run.Wait(2);
        // Returns while the fish is in the air, not when it has landed.
        Run.Until(
            () => Run.TryTap("v10_crate_1") && Game.GetGroup(GameMatcher.FlyTo).Count > 0, what: "a fish in the air");
    }

    private void PayForMoreTime()
    {
        // Skipped if the time has already run out by itself or through the test.
        if (Game.GetGroup(GameMatcher.LevelTimerEnded).Count == 0)
            GameRun.StopShift(100);
        Run.AwaitScene("PayToContinue");
        Run.Wait(1);
        Run.Tap("Keep going");
        Run.Until(static () => !Game.isPaused, 10);
    }
}
