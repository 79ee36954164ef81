/*
 * Checks how countdowns lose time and how clocks and station timers show it. The first test calls
 * the calculation directly with a chosen step, while those that depend on pauses or on the course
 * of time run the systems and let seconds pass with Wait. The clock tests put a CountDownTimerUI
 * on the object linked to an entity and read its label. Times that result from many frames are
 * compared with a small tolerance.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class CountdownTests : LevelTest
{
    /// <summary>
    /// Looked up by name because attribute arguments must be constants and cannot hold a delegate.
    /// The names also label the cases in the test results.
    /// </summary>
    private static readonly Dictionary<string, Action<GameEntity>> s_Kinds = new()
    {
        ["plain"] = _ => { },
        ["squeezed into five seconds"] = entity => entity.AddTimeOverride(5),
        ["by a step of its own"] = entity => entity.AddDeltaTimeOverride(0.25f),
        ["running back"] = entity => entity.AddDecayTime(1),
        ["decaying twice as fast"] = entity => entity.AddDecayTime(-2),
    };

    /// <summary>
    /// Each case starts at 6 of 10 seconds. Five seconds for ten double the pace, so a step of 1
    /// leaves 4 and a step of 3 leaves 0. A step of its own takes 0.25 whatever is passed in. A
    /// decay of -2 takes 2, and a decay of 1 adds 1, up to the full 10. Time below zero is cut to
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("plain", 1, 5, true, false)]
    [InlineData("plain", 6, 0, false, true)]
    [InlineData("plain", 9, 0, false, true)]
    [InlineData("squeezed into five seconds", 1, 4, true, false)]
    [InlineData("squeezed into five seconds", 3, 0, false, true)]
    [InlineData("by a step of its own", 1, 5.75f, true, false)]
    [InlineData("decaying twice as fast", 1, 4, true, false)]
    [InlineData("running back", 1, 7, true, false)]
    [InlineData("running back", 4, 10, false, false)]
    public void A_step_takes_its_share_of_six_seconds_out_of_ten(
        string kind, float step, float left, bool goesOn, bool hasEnded)
    {
        var entity = Game.CreateEntity();
        entity.AddCountdown(10);
        entity.AddTimeRemaining(6);
        s_Kinds[kind](entity);

        Assert.Equal(left, CountdownSystem.UpdateTimeRemaining(entity, step));

        // Running back to the full time also removes both components, but it must not be marked as
        // an end.
        Assert.Equal(
            (goesOn, goesOn, hasEnded), (entity.hasCountdown, entity.hasTimeRemaining, entity.isCountdownEnded));
        Assert.True(goesOn || !entity.hasTimeOverride);
    }

    [Fact]
    public void What_is_frozen_waits_and_nothing_runs_in_a_pause()
    {
        Run(new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts));
        var (running, frozen) = (Game.CreateEntity(), Game.CreateEntity());
        running.AddCountdown(10);
        frozen.AddCountdown(10);
        frozen.isFrozen = true;

        Wait(2);
        Game.isPaused = true;
        Wait(20);
        Game.isPaused = frozen.isFrozen = false;
        Wait(1);

        // The 20 seconds of the pause count for neither. The running one loses 2 + 1 seconds, and
        // the frozen one only the last.
        Assert.Equal(7, running.timeRemaining.time, 0.05);
        Assert.Equal(9, frozen.timeRemaining.time, 0.05);
    }

    [Fact]
    public void A_clock_that_gets_more_time_during_a_pause_shows_it()
    {
        Run(new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts), new ResetCooldownTimerSystem(Contexts));
        var clock = Place("Clock");
        var face = GameEntityLink.GetLinkedGameObject(clock)!.AddComponent<CountDownTimerUI>();
        face.remainingText = SceneObject.Create("Remaining", face.SceneObject, new CanvasTransform()).AddComponent<Label>();
        clock.AddCountdown(10);
        Wait(1);

        Game.isPaused = true;
        // The new time is given during the pause, when the countdown itself stands still, so the
        // view is updated by hand.
        clock.ReplaceCountdown(15);
        CountDownTimerUtils.UpdateTimeCountDownView(clock, clock, 15, float.MinValue);
        Wait(1);
        Assert.Equal((true, "00 : 15"), (face.remainingText.IsEnabled, face.remainingText.Text));

        Game.isPaused = false;
        // One second more than the 15 on the clock, after which the label must be switched off.
        Wait(16);
        Assert.False(face.remainingText.IsEnabled);
    }

    [Theory]
    [InlineData(false, "00 : 05")]
    [InlineData(true, "00 : 15")]
    public void A_clock_leaves_out_seconds_only_while_they_can_still_arrive(bool wasHidden, string shown)
    {
        var clock = Place("Clock");
        var face = GameEntityLink.GetLinkedGameObject(clock)!.AddComponent<CountDownTimerUI>();
        face.remainingText = SceneObject.Create("Remaining", face.SceneObject, new CanvasTransform()).AddComponent<Label>();
        clock.AddCountdown(15);
        // Ten seconds are held back from the display, which therefore shows 15 - 10 = 5 while the
        // countdown itself stays at 15.
        CountDownTimerUtils.DeferTime(clock, 10);
        if (wasHidden)
        {
            face.SceneObject.IsActive = false;
            // On a hidden clock the held back seconds are dropped, the earlier ten included, so
            // the full 15 is shown afterwards.
            CountDownTimerUtils.DeferTime(clock, 10);
            face.SceneObject.IsActive = true;
        }
        CountDownTimerUtils.UpdateTimeCountDownView(clock, clock, 15, float.MinValue);
        Assert.Equal(shown, face.remainingText.Text);

        // Hands over the ten seconds. Where they were dropped before, this must not raise the
        // display to 25.
        CountDownTimerUtils.DeferTime(clock, -10);
        Assert.Equal("00 : 15", face.remainingText.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_station_timer_follows_its_station_until_the_work_or_the_level_is_over(bool levelEnds)
    {
        Template("StationTimer", face => face.AddComponent<CountDownTimerUI>().countDownFillPercentageImage =
            SceneObject.Draft("Fill", face, new CanvasTransform()).AddComponent<Image>());
        Run(new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts));
        // Gives the timer's view a place in the scene, found by this tag.
        Place("Timers", null, GameEntityTag.StationTimersLocation);
        var griddle = Place("griddle");
        griddle.AddCountdown(4);
        var path = AssetInBundle.kStationTimer;
        var view = CountDownTimerUtils.CreateStationTimer(griddle, Game, path.bundle, path.name!)!;
        var face = view.view.gameObject!;

        Wait(1);
        Assert.Equal("griddle_station_timer", face.Name);
        // One of four seconds has passed, so a quarter is filled.
        Assert.Equal(0.25, face.FindBelow<Image>()!.FillAmount, 0.02);

        if (levelEnds)
            Game.CreateEntity().AddLevelEndDelay(false);
        // The end of a level hides the timer almost at once. Otherwise the remaining 3 seconds
        // have to pass, with a little to spare.
        Wait(levelEnds ? 0.1f : 3.1f);
        Assert.Equal((false, false), (view.isEnabled, face.IsActiveInTree));
    }
}
