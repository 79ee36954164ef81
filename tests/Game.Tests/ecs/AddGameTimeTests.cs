/*
 * Checks how the seconds won at a party's checkout reach the level clock. MakeClock leaves 12.5
 * seconds on it, and CheckOut then runs AddGameTimeSystem for one step and hands back the
 * AddingGameTime news it caught, or null if none was sent.
 */
namespace Marrowick.Game.Tests;

public class AddGameTimeTests : LevelTest
{
    [Fact]
    public void Time_counts_at_once_so_the_shift_cannot_end_while_it_flies()
    {
        var clock = MakeClock();
        clock.AddCountdown(60);
        var flight = CheckOut(Place("Party"));
        Assert.Equal(("+10", 22.5f), (flight.textToShow, clock.timeRemaining.time));

        flight.onComplete();

        Assert.Equal(22.5f, clock.timeRemaining.time);
    }

    [Fact]
    public void None_flies_to_a_clock_that_has_run_out()
    {
        // Without AddCountdown this clock counts as run out, although it still holds 12.5 seconds.
        MakeClock();

        Assert.Null(CheckOut(Place("Party")));
    }

    [Fact]
    public void A_clock_that_runs_slower_keeps_its_pace()
    {
        var clock = MakeClock();
        clock.AddCountdown(60);
        clock.AddTimeOverride(75);
        CheckOut(Place("Party"));

        // The override stretches 60 seconds to 75, so 1.25 seconds cost the clock 1: 12.5 + 10 - 1
        // = 21.5.
        Assert.Equal(21.5f, CountdownSystem.UpdateTimeRemaining(clock, 1.25f), 0.001f);
    }

    private GameEntity MakeClock()
    {
        var clock = Game.CreateEntity();
        clock.isLevelTimeCountDown = true;
        clock.AddTimeRemaining(12.5f);
        return clock;
    }

    /// <returns>The ten seconds that fly to the clock.</returns>
    private AddingGameTime CheckOut(GameEntity party)
    {
        AddingGameTime? flight = null;
        // Observing has to begin before the step, because the news is sent during it.
        GameEventManager.AddObserver<AddingGameTime>(news => flight = (AddingGameTime)news);
        party.AddAddGameTime(10);
        Run(new AddGameTimeSystem(Contexts));
        party.isCheckedOut = true;
        Step();
        return flight!;
    }
}
