using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests shifts in the bakery, played by what is visible.</summary>
public sealed class BakeryTests : PlayTest
{
    private static readonly LevelPath s_Level = new(11, 1, 9);

    public BakeryTests() => Options = Options with { Player = "11-1-1" };

    private static GameContext Game => Contexts.sharedInstance.game;

    [Fact]
    public void Guests_find_their_tables_without_a_tap_which_earns_no_bonus()
    {
        Run.Start();
        Run.EnterLevel(s_Level);
        Run.BeginShift();

        Run.Until(
            () => Game.GetGroup(GameMatcher.CustomerParty).GetEntities().Count(CustomerUtils.IsInSeatedState) == 3, 20);

        var stats = LevelStatsUtils.LevelStatsEntity!.levelStats;
        Assert.Equal((0, 0), (stats.fastServiceBonuses, stats.chainBonuses.Count));
    }

    [Fact]
    public void A_slow_player_meets_a_goal_which_pays_but_gives_no_star()
    {
        Run.Start();
        Run.EnterLevel(s_Level);
        var stars = Player.GetTotalStarBalanceInAllNeighborhoods();
        var hasDrained = false;
        Run.Stepped += Look;

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Run.Stepped -= Look;
        Assert.NotEmpty(answer.winConditionsMet);
        Assert.True(hasDrained);
        Assert.Equal(stars, Player.GetTotalStarBalanceInAllNeighborhoods());

        void Look() => hasDrained |= Game.GetGroup(GameMatcher.DrainedSuppliesIncoming).Count > 0;
    }
}
