using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests shifts in the pizzeria, played by what is visible.</summary>
public sealed class PizzeriaTests : PlayTest
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 9)]
    [InlineData(2, 6)]
    public void A_slow_player_wins_a_star_between_ovens_olives_salad_and_gelato(int chapter, int level)
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(2, chapter, level));

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Assert.NotEmpty(answer.winConditionsMet);
    }

    [Fact]
    public void Who_sits_at_the_window_wants_a_soda_too()
    {
        const int soda = 201;
        const int windowTable = 260;
        Run.Start();
        Run.EnterLevel(new LevelPath(2, 2, 4));
        var orders = new Dictionary<bool, List<int[]>> { [true] = [], [false] = [] };
        var game = Contexts.sharedInstance.game;
        Run.Stepped += () =>
        {
            foreach (var guest in game.GetEntities())
            {
                if (guest is { hasRequestSequenceData: true, hasLocationEntity: true }
                    && StationUtils.GetStation(CustomerUtils.GetStation(guest, game)) is { } station)
                    orders[station.id == windowTable].Add([.. guest.requestSequenceData.partyOrders[0].supplies]);
            }
        };

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Assert.NotEmpty(answer.winConditionsMet);
        Assert.NotEmpty(orders[true]);
        Assert.All(orders[true], static order => Assert.Contains(soda, order));
        Assert.Contains(orders[false], static order => !order.Contains(soda));
    }

    [Fact]
    public void Nell_can_keep_the_ice_cream_that_fills_the_freezer_and_fetch_the_next_one_too()
    {
        Options = Options with { Player = "2-2-2" };
        Run.Start();
        Run.Do("level 2-2-2");
        Run.BeginShift();

        Run.Do("tap berry_gelato", "wait 6", "tap lemon_gelato", "wait 4", "tap lemon_gelato");
        Run.Until(() => Run.Texts().Contains("Freezer full! Serve what’s in it or trash it."), 3);
        Run.Do("tap v2_freezer", "wait 5", "tap v2_freezer", "wait 1");

        var game = Contexts.sharedInstance.game;
        Assert.Equal(
            [211, 210],
            EntitySupplyUtils.GetSupplyIds(
                ContainerUtils.GetOccupants(game.GetGroup(GameMatcher.PlayerAvatar).First, game)));
    }
}
