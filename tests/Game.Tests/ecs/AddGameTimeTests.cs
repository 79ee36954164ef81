namespace Marrowick.Game.Tests;

public class AddGameTimeTests : LevelTest
{
    [Theory]
    [InlineData(false, 22.5f)]
    [InlineData(true, 12.5f)]
    public void Time_counts_when_it_arrives_also_if_its_party_is_gone_but_not_after_closing(
        bool hasRunOut, float remaining)
    {
        var clock = MakeClock();
        clock.AddCountdown(60);
        var party = Place("Party");
        var flight = CheckOut(party);
        Assert.Equal(("+10", 12.5f), (flight.textToShow, clock.timeRemaining.time));
        EntityAssetPoolerUtils.Remove(party);
        if (hasRunOut)
            clock.RemoveCountdown();
        flight.onComplete();

        Assert.Equal(remaining, clock.timeRemaining.time);
    }

    [Fact]
    public void None_flies_to_a_clock_that_has_run_out()
    {
        MakeClock();

        Assert.Null(CheckOut(Place("Party")));
    }

    [Fact]
    public void A_clock_that_runs_slower_keeps_its_pace()
    {
        var clock = MakeClock();
        clock.AddCountdown(60);
        clock.AddTimeOverride(75);
        CheckOut(Place("Party")).onComplete();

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
        GameEventManager.AddObserver<AddingGameTime>(news => flight = (AddingGameTime)news);
        party.AddAddGameTime(10);
        Run(new AddGameTimeSystem(Contexts));
        party.isCheckedOut = true;
        Step();
        return flight!;
    }
}
