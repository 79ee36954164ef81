/*
 * Tests episodes directly on turns, without a server: lanterns earned by goals, the rewards they
 * unlock, the passes and the change of season. Each call goes through Do, which begins a turn,
 * acts and saves, so later calls build on what earlier ones stored. A refused call throws before
 * the save and leaves nothing behind. The constructor stores a new player, and as xUnit creates
 * the class anew for each test, no test sees another's progress.
 */
namespace Marrowick.Server.Tests;

public sealed class EpisodeTests : IDisposable
{
    /// <summary>
    /// Ids of currencies, as Count and Give expect them.
    /// </summary>
    private const int Coins = 1, Gems = 2, Lanterns = 10;
    /// <summary>
    /// Both are in seconds, the unit of the test clock.
    /// </summary>
    private const double Day = 24 * 60 * 60, Season = 28 * Day;

    /// <summary>
    /// Two levels of the same chapter that differ in the last number; the second stays closed until
    /// the first is won.
    /// </summary>
    private static readonly LevelPath s_First = new(1, 101, 1), s_Second = new(1, 101, 2);

    private readonly TestTurns m_Turns = new(player: "diner");

    public EpisodeTests() => m_Turns.Save(m_Turns.BeginAsNewPlayer());

    public void Dispose() => m_Turns.Dispose();

    /// <summary>
    /// A goal pays once: two goals bring 40 lanterns, and winning again with three adds just the
    /// third goal's 20. The second level then brings its full 60, which makes 120.
    /// </summary>
    [Fact]
    public void Goals_of_an_evening_pay_lanterns_once_and_no_stars()
    {
        var stars = Do(turn => VenueProgress.Read(turn)[0].TotalStarsEarned);

        Assert.Throws<RefusedException>(() => Do(turn => Shifts.Start(turn, s_Second)));
        Win(s_First, goals: 2);
        Assert.Equal(40, Count(Lanterns));
        Win(s_First, goals: 3);
        Assert.Equal(60, Count(Lanterns));
        Win(s_Second, goals: 3);

        Assert.Equal(120, Count(Lanterns));
        Assert.Equal(stars, Do(turn => VenueProgress.Read(turn)[0].TotalStarsEarned));
    }

    [Fact]
    public void Other_rewards_bring_the_currency_of_the_season_or_nothing_before_episodes_open()
    {
        // The first 10 count singly, and the 10 granted once the totem is held count double: 10 +
        // 20 = 30.
        Do(turn => turn.Grant(new ItemQuantity("currency", Episodes.AnyCurrency, 10), new ItemQuantity("totem", 4, 1)));
        Do(turn => turn.Grant(new ItemQuantity("currency", Episodes.AnyCurrency, 10)));
        Assert.Equal(30, Count(Lanterns));

        // This player has no episodes yet, so the same grant must neither fail nor leave lanterns
        // behind.
        using var beginner = new TestTurns(player: "first");
        var turn = beginner.BeginAsNewPlayer();
        turn.Grant(new ItemQuantity("currency", Episodes.AnyCurrency, 10));
        Assert.Equal(0, Inventory.Count(turn, "currency", Lanterns));
        Assert.Empty(DashboardCalls.Show(turn).FreeCurrencyMeter);
    }

    /// <summary>
    /// The boundary lies at 450 lanterns: with 449 the reward at 100 is still a totem, with 450 it
    /// is 300 coins.
    /// </summary>
    [Theory]
    [InlineData(449, 0)]
    [InlineData(450, 300)]
    public void Double_lanterns_become_coins_once_only_the_last_free_reward_is_left(int lanterns, int expected)
    {
        Give(Lanterns, lanterns);
        var coins = Count(Coins);

        Claim(100, paid: false);

        Assert.Equal(coins + expected, Count(Coins));
        // The dashboard has to show the same replacement that the claim paid out.
        var shown = Do(DashboardCalls.Show).FreeCurrencyMeter.Single(static node => node.Threshold == 100).Reward;
        Assert.Equal(expected > 0 ? "currency" : "totem", shown.Contents[0].Type);
    }

    [Fact]
    public void Rewards_wait_for_their_lanterns_and_their_pass_and_are_given_once()
    {
        Give(Lanterns, 30);
        Give(Gems, 100);
        var (coins, gems) = (Count(Coins), Count(Gems));

        // Two different reasons for refusal: 600 lies beyond the 30 lanterns held, whereas the
        // paid reward at 30 is reached but needs the pass.
        Assert.Throws<RefusedException>(() => Claim(600, paid: false));
        Assert.Throws<RefusedException>(() => Claim(30, paid: true));
        var answer = Claim(30, paid: false);
        Assert.Equal([ItemQuantity.Coins(200)], answer.Rewards);
        Assert.True(answer.FreeCurrencyMeter[0].IsCollected);
        // A repeated claim is answered with no rewards instead of a refusal, so a request sent
        // twice does no harm.
        Assert.Empty(Claim(30, paid: false).Rewards);
        Assert.Equal(coins + 200, Count(Coins));

        var menu = Do(DashboardCalls.Show);
        // The larger package is offered once the pass is owned, and not before.
        Assert.Null(menu.SmpAvailableSecretMenuPackage);
        var pass = menu.AvailableSecretMenuPackage!;
        Do(turn => Packages.Buy(turn, new(pass.Id)));
        Assert.Throws<RefusedException>(() => Do(turn => Packages.Buy(turn, new(pass.Id))));
        Assert.Equal([new ItemQuantity("boost", 1, 5)], Claim(30, paid: true).Rewards);
        // The pass costs 60 gems; the refused second purchase must not have taken any.
        Assert.Equal(gems - 60, Count(Gems));
        // The paid reward at threshold 0 needs no lanterns and raises the cap of both energies to
        // 40.
        var bonuses = Claim(0, paid: true);
        Assert.Equal(40, bonuses.UpdatedStandardEnergy!.RegularEnergyCap);
        Assert.True(bonuses.UpdatedNipEnergy is { Energy: 40, RegularEnergyCap: 40 });

        var premium = Do(DashboardCalls.Show).SmpAvailableSecretMenuPackage!;
        Do(turn => Packages.Buy(turn, new(premium.Id)));
        var after = Do(DashboardCalls.Show);
        Assert.True(after is { PaidUnlocked: true, SmpUnlocked: true, AvailableSecretMenuPackage: null });
        Assert.Null(after.SmpAvailableSecretMenuPackage);
    }

    [Fact]
    public void What_is_missing_for_the_next_reward_can_be_bought()
    {
        Give(Lanterns, 75);
        Give(Gems, 10);
        var gems = Count(Gems);

        // The next reward is at 100, so 25 lanterns are missing. They cost 3 gems and bring the
        // count to exactly 100.
        var answer = Do(DashboardCalls.BuyMissing);

        Assert.Equal([ItemQuantity.Gems(3)], answer.Costs);
        Assert.Equal((gems - 3, 100), (Count(Gems), Count(Lanterns)));
    }

    /// <summary>
    /// Beyond 750 the last reward returns every 100 lanterns. With 860 the claims at 750 and 850
    /// succeed, while 950 is not reached yet.
    /// </summary>
    [Fact]
    public void The_last_reward_comes_again_for_each_further_hundred()
    {
        Give(Lanterns, 860);
        Give(Gems, 60);
        Do(turn => Packages.Buy(turn, new(Do(DashboardCalls.Show).AvailableSecretMenuPackage!.Id)));

        Assert.NotEmpty(Claim(750, paid: true).Rewards);
        Assert.NotEmpty(Claim(850, paid: true).Rewards);
        Assert.Throws<RefusedException>(() => Claim(950, paid: true));
    }

    [Fact]
    public void After_the_season_a_fresh_episode_runs_and_what_was_reached_is_handed_out_once()
    {
        Win(s_First, goals: 3);
        Claim(30, paid: false);
        // Together with the 60 from the win this makes 200 lanterns, enough for the rewards at 30,
        // 100 and 200, of which the first is already claimed.
        Give(Lanterns, 140);
        var ended = Do(turn => turn.State<EpisodeState>().Running!.Id);

        m_Turns.Clock.Advance(65 * Season);
        LogIn();

        Assert.Equal(0, Count(Lanterns));
        // Progress through the levels starts over with the new episode, so the second level is
        // closed again.
        Assert.Throws<RefusedException>(() => Do(turn => Shifts.Start(turn, s_Second)));
        var dashboard = Do(DashboardCalls.Show);
        Assert.Equal(ended, dashboard.ExpiredEpisodeWithUnviewedOutro);
        Assert.All(dashboard.FreeCurrencyMeter, node => Assert.False(node.IsCollected));
        Assert.Equal([ended, Do(turn => turn.State<EpisodeState>().Running!.Id)], EpisodesOfLogin());

        var (coins, espressos) = (Count(Coins), CountEspressos());
        // Hands out the two unclaimed rewards and 100 coins for taking part. The reward at 30 is
        // missing, as it was claimed during the season.
        var left = Do(turn => DashboardCalls.CollectLeftOver(turn, new(ended)));
        Assert.Equal([100, 200], left.Milestones.Select(node => node.Threshold));
        Assert.Equal([ItemQuantity.Coins(100)], left.ParticipationRewards);
        Assert.Equal((coins + 100, espressos + 5), (Count(Coins), CountEspressos()));

        // A second call gives nothing, and from then on neither the dashboard nor the login
        // mentions the ended episode.
        Assert.Empty(Do(turn => DashboardCalls.CollectLeftOver(turn, new(ended))).ParticipationRewards);
        Assert.Equal(coins + 100, Count(Coins));
        Assert.Null(Do(DashboardCalls.Show).ExpiredEpisodeWithUnviewedOutro);
        Assert.Single(EpisodesOfLogin());
    }

    /// <summary>
    /// Reads the ids from the JSON form of the description, in the order in which the episodes are
    /// listed.
    /// </summary>
    private int[] EpisodesOfLogin() => Do(turn => JsonFormat.ToObject(Episodes.Describe(turn))["episodes"]!.AsArray()
        .Select(episode => (int)episode!["id"]!).ToArray());

    private DashboardAnswer Claim(int threshold, bool paid) =>
        Do(turn => DashboardCalls.Claim(turn, new(threshold, paid, SmPlus: false)));

    private void Give(int currency, int quantity) =>
        Do(turn => turn.Grant(new ItemQuantity("currency", currency, quantity)));

    private int Count(int currency) => Do(turn => Inventory.Count(turn, "currency", currency));

    private int CountEspressos() => Do(turn => Inventory.Count(turn, "boost", 2));

    /// <summary>
    /// Goals count from 1, so goals - 1 picks the win condition whose target is scored exactly; 0
    /// would be out of range.
    /// </summary>
    private void Win(LevelPath path, int goals) => Do(turn =>
    {
        var play = Shifts.Start(turn, path);
        var points = turn.Rules.Get<LevelTable>().FindLevel(path)!.WinConditions[goals - 1].Target;
        Shifts.Finish(turn, play, new LevelResult(points, points, points, [], []));
    });

    private void LogIn() => Do(Players.Welcome);

    private void Do(Action<Turn> act) => Do(turn =>
    {
        act(turn);
        return true;
    });

    /// <summary>
    /// Saves after the action has returned. An exception skips the save, which is why tests can
    /// expect a refusal and go on with the state from before.
    /// </summary>
    private T Do<T>(Func<Turn, T> act)
    {
        var turn = m_Turns.Begin();
        var result = act(turn);
        m_Turns.Save(turn);
        return result;
    }
}
