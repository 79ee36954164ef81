namespace Marrowick.Game.Tests;

public class AddGameTimeTests : LevelTest
{
    [Theory]
    [InlineData(false, 22.5f)]
    [InlineData(true, 12.5f)]
    public void Time_counts_when_it_arrives_also_if_its_party_is_gone_but_not_after_closing(
        bool hasRunOut, float remaining)
    {
        AddingGameTime? flight = null;
        GameEventManager.AddObserver<AddingGameTime>(news => flight = (AddingGameTime)news);
        var (clock, party) = (Game.CreateEntity(), Place("Party"));
        clock.isLevelTimeCountDown = true;
        clock.AddTimeRemaining(12.5f);
        if (!hasRunOut)
            clock.AddCountdown(60);
        party.AddAddGameTime(10);
        Run(new AddGameTimeSystem(Contexts));

        party.isCheckedOut = true;
        Step();
        Assert.Equal(("+10", 12.5f), (flight!.textToShow, clock.timeRemaining.time));
        EntityAssetPoolerUtils.Remove(party);
        flight.onComplete();

        Assert.Equal(remaining, clock.timeRemaining.time);
    }
}
