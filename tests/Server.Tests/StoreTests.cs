/*
 * Plays the customer of the shop on TestTurns, without HTTP. Buy and the other changes go through
 * Do, which runs each action in a turn of its own and saves it, while Show and Balance read from a
 * turn that is dropped. Time stands still until a test advances the clock, which starts on a
 * Monday; offers bound to weekdays rely on that. Tests that need another stage of the story or
 * other tables create their own TestTurns. Draws depend on the position in ChanceState, which some
 * tests set to repeat or fix them.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests the shop's offers and contents, and random draws.</summary>
public sealed class StoreTests : IDisposable
{
    /// <summary>
    /// In seconds, the unit of the clock's Advance.
    /// </summary>
    private const double Day = 24 * 60 * 60;

    // Ids of packages.
    private const int Purse = 3101;
    private const int CaptainsChest = 3202;
    private const int FreeGems = 3301;
    private const int SaturdayCatch = 3402;
    private const int GrillKit = 3403;

    /// <summary>Starts on a Monday, with a player who has completed the diner and unlocked its features.</summary>
    private readonly TestTurns m_Turns = new(player: "diner");

    /// <summary>
    /// xUnit creates the class anew for each test case, so every case begins with this fresh save.
    /// The money is added on top of what the prepared player has, to pay for the purchases.
    /// </summary>
    public StoreTests()
    {
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
        Do(turn => turn.Grant(ItemQuantity.Coins(5000), ItemQuantity.Gems(500)));
    }

    /// <summary>
    /// Makes one case of each reward in the table, so that a reward added to the rules is tested
    /// without a change here.
    /// </summary>
    public static TheoryData<int> Rewards =>
        [.. RuleTests.Rules.Get<RewardTable>().Rewards.Select(reward => reward.Id)];

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void A_package_costs_its_price_and_gives_what_is_in_it()
    {
        // Compared as a difference, because the prepared player's own money is not known here.
        var before = Balance();

        var answer = Buy(Purse);

        Assert.Equal([ItemQuantity.Gems(5)], answer.Costs);
        Assert.Equal([ItemQuantity.Coins(300)], answer.Rewards);
        Assert.Equal((before.Coins + 300, before.Gems - 5), Balance());
        Assert.Throws<RefusedException>(() => Buy(99));
        // Without any items the player has no gems left, so the purse that was sold a moment ago
        // is refused.
        Do(turn => turn.State<InventoryState>().Items = []);
        Assert.Throws<RefusedException>(() => Buy(Purse));
    }

    [Fact]
    public void A_deal_is_sold_once_a_day_and_stays_in_the_shop_until_midnight()
    {
        Buy(FreeGems);

        Assert.Throws<RefusedException>(() => Buy(FreeGems));
        // The free gems are the first of the day's three deals.
        Assert.Equal([true, false, false], Show(DailyDeals.Tile).Select(deal => deal.IsPurchased));
        m_Turns.Clock.Advance(Day);
        Assert.Equal([false, false, false], Show(DailyDeals.Tile).Select(deal => deal.IsPurchased));

        // The system clock was a day ahead.
        Do(turn => turn.State<StoreState>().Bought[FreeGems] = new(Calendar.DayOf(turn.Now) + 1, 1));
        Assert.Throws<RefusedException>(() => Buy(FreeGems));
        // The recorded purchase lies one day ahead, and blocks the deal today. Two days later that
        // day has passed, and the deal can be bought again.
        m_Turns.Clock.Advance(2 * Day);
        Buy(FreeGems);
    }

    [Fact]
    public void The_deals_of_a_day_stay_although_the_player_goes_on_with_the_story()
    {
        // Show runs in a new turn whenever it is called, so the deals have to stay the same from
        // turn to turn. The unlock is the progress made between two looks at the shop on one day.
        using var turns = new TestTurns(player: "1-3-2");
        turns.Save(turns.BeginAsNewPlayer());
        turns.Clock.Advance(Day);
        var morning = Show();

        turns.Do(turn => Grant(turn, new("featureUnlock", 13, 1)));
        Assert.Equal(morning, Show());
        turns.Clock.Advance(Day);
        Assert.NotEqual(morning, Show());

        int[] Show() => turns.Do(turn => DailyDeals.FindAt(turn, turn.Now).Select(deal => deal.Id).ToArray());
    }

    [Fact]
    public void What_has_ended_a_moment_ago_is_sold_as_it_was_shown()
    {
        Assert.Throws<RefusedException>(() => Buy(SaturdayCatch));
        // Five days after Monday is Saturday; before that the package was refused.
        m_Turns.Clock.Advance(5 * Day);
        var shown = Show("offerBundle").Single(static package => package.Id == SaturdayCatch);
        // Dates are in milliseconds, so this is one minute after the end. The package can still be
        // bought then, but just once.
        GoTo(shown.EndDate + 60_000);
        Buy(SaturdayCatch);
        Assert.Throws<RefusedException>(() => Buy(SaturdayCatch));

        m_Turns.Clock.Advance(3 * Day);
        var sale = Assert.Single(Assert.Single(Show("specialBundle")).Sales);
        GoTo(sale.EndDate + 60_000);
        // The price of the sale still holds a minute after its end, although the player pays later
        // than the shop promised.
        Assert.Equal(sale.Cost, Buy(GrillKit).Costs);
        Assert.Empty(Show("specialBundle"));
    }

    [Fact]
    public void An_upgrade_that_the_player_has_already_becomes_gems()
    {
        var grill = new ItemQuantity("upgrade", 17, 1, """{"category":"station","venue":1,"level":2}""");

        // The two grants need separate turns, because Granted collects what a whole turn has
        // given. The same upgrade is given the first time and replaced by 3 gems the second time.
        var first = Do(turn => Grant(turn, grill));
        var second = Do(turn => Grant(turn, grill));

        Assert.Equal([grill], first);
        Assert.Equal([ItemQuantity.Gems(3)], second);
        Assert.Throws<RefusedException>(() => Buy(GrillKit));
    }

    [Theory]
    [InlineData("1-2-3", false)]
    [InlineData("1-4-1", true)]
    public void A_better_grill_is_sold_from_the_time_on_when_the_diner_has_it_too(string player, bool isSold)
    {
        // Both cases ask at the same moment, the start of a new clock, so the stage of the story
        // alone decides.
        using var turns = new TestTurns(player: player);
        turns.Save(turns.BeginAsNewPlayer());
        var turn = turns.Begin();

        Assert.Equal(isSold, Packages.IsOffered(turn, turn.Rules.Get<PackageTable>().Find(GrillKit)!, turn.Now));
    }

    [Theory]
    [MemberData(nameof(Rewards))]
    public void Every_reward_can_be_given(int id) => Assert.NotNull(Do(turn => Grant(turn, new("reward", id, 1))));

    [Fact]
    public void Whoever_starts_anew_draws_the_same_again()
    {
        Do(turn => turn.State<ChanceState>().Position = 7);

        // This purchase uses a turn that is not saved, as if the server had stopped before saving.
        // The position stays at 7, so the next purchase draws the same, and saves a later
        // position.
        var lost = Packages.Buy(m_Turns.Begin(), new(CaptainsChest)).Rewards;

        Assert.Equal(lost, Buy(CaptainsChest).Rewards);
        Assert.NotEqual(7UL, Do(turn => turn.State<ChanceState>().Position));
    }

    /// <summary>
    /// The player cannot use the first entry, and gets the last one with the fifth draw at the latest. Full energy changes
    /// nothing.
    /// </summary>
    [Fact]
    public void Tables_give_what_they_show_and_keep_their_promises()
    {
        using var turns = new TestTurns(tables => tables["server"]!["lootTables"]!.AsArray().Add(
            JsonNode.Parse("""
                {
                  "id": 1, "contents": [
                    { "type": "boost", "refId": 1, "quantity": 1, "quality": "common", "percentChance": 0.5 },
                    { "type": "energy", "refId": 0, "quantity": 1, "quality": "common", "percentChance": 0.499 },
                    { "type": "currency", "refId": 2, "quantity": 1, "quality": "epic", "percentChance": 0.001,
                      "maxRollsGuarantee": 5 }
                  ]
                }
                """)));
        turns.Save(turns.BeginAsNewPlayer());
        var turn = turns.Begin();

        var entries = LootTables.FindEntries(turn, 1);
        // Without the boost, which the player cannot use, the chances 0.499 and 0.001 are left.
        // Divided by their sum of 0.5 they become 0.998 and 0.002.
        Assert.Equal([0.998, 0.002], entries.Select(entry => Math.Round(entry.PercentChance, 6)));
        turn.Grant(new ItemQuantity("lootTable", 1, 20));

        Assert.Equal(20, turn.Granted.Sum(item => item.Quantity));
        // With at most five draws from one to the next, 20 draws bring the last entry at least 20
        // / 5 = 4 times. Lucky draws at 0.002 each can add a few, for which the limit of 6 leaves
        // room.
        Assert.InRange(turn.Granted.Single(static item => item.Type == "currency").Quantity, 4, 6);
    }

    /// <summary>Until a guest can use hearts, one of the draws can only bring energy.</summary>
    [Fact]
    public void A_chest_adds_a_draw_with_one_possible_result_to_what_it_always_holds()
    {
        const int otisCrate = 3201, surpriseCrate = 3203;
        using var turns = new TestTurns(player: "1-1-7");
        turns.Save(turns.BeginAsNewPlayer());
        var turn = turns.Begin();

        // The name is qualified because plain Rewards would mean the theory data of this class.
        var lines = Server.Rewards.Describe(turn, otisCrate)!.Contents;

        Assert.Equal([("energy", 20), ("lootTable", 2)], lines.Select(static line => (line.Type, line.Quantity)));
        Assert.Equal("lootTable", Assert.Single(Server.Rewards.Describe(turn, surpriseCrate)!.Contents).Type);

        // One more draw brings 20 or 30 energy, which the player receives in one sum.
        var chest = Server.Rewards.Describe(turn, CaptainsChest)!.Contents;
        Assert.Equal(["currency", "lootTable", "lootTable"], chest.Select(static line => line.Type));
        // Both results of the draw include the 10 energy that the chest holds in any case: 10 + 20
        // = 30 and 10 + 30 = 40.
        Assert.Equal([30, 40], chest[^1].NestedReward!.Contents.Select(static line => line.Quantity));
    }

    /// <summary>Guaranteed entries come more often than their probability.</summary>
    [Fact]
    public void A_chest_holds_things_as_often_as_it_says()
    {
        const int draws = 100_000;
        // The share of an entry in 100,000 draws has a standard deviation of at most 0.0016, so
        // 0.01 is more than six of them.
        const double tolerance = 0.01;
        var turn = m_Turns.Begin();
        // A set position makes the draws the same in each run of the test.
        turn.State<ChanceState>().Position = 1;
        var chest = Show("gacha").Single(static package => package.Id == CaptainsChest);

        // Lines without a table have no nested reward and drop out, as do tables with a guaranteed
        // entry, whose shares differ from the stated chances.
        foreach (var table in chest.Reward.Contents.Select(static line => line.NestedReward).OfType<RewardAnswer>()
            .Where(static table => Array.TrueForAll(table.Contents, static line => line.MaxRollsGuarantee == 0)))
        {
            var counts = Enumerable.Range(0, draws)
                .CountBy(_ => LootTables.Draw(turn, new("lootTable", table.Id, 1)).First())
                .ToDictionary();
            // Each entry must have been drawn at least once, and nothing that the table does not
            // show.
            Assert.Equal(table.Contents.Length, counts.Count);
            Assert.All(table.Contents, line => Assert.Equal(
                line.PercentChance, counts[line.Item] / (double)draws, tolerance));
        }
    }

    /// <summary>
    /// The purse with its 300 coins comes first when 10 are missing, but last when 1500 or 4000
    /// are. No package is shown for currency 7.
    /// </summary>
    [Theory]
    [InlineData(1, 10, new[] { 3101, 3102, 3103, 3104 })]
    [InlineData(1, 1500, new[] { 3103, 3104, 3102, 3101 })]
    [InlineData(1, 4000, new[] { 3104, 3103, 3102, 3101 })]
    [InlineData(2, 10, new[] { 3301, 3302 })]
    [InlineData(7, 10, new int[0])]
    public void Whoever_lacks_money_is_shown_what_helps_most(int currency, int amount, int[] packages)
    {
        var answer = GlobalStore.ShowMore(m_Turns.Begin(), new([new("currency", currency, amount)]));

        Assert.Equal(packages, answer.Tiles.SelectMany(tile => tile.Packages).Select(package => package.Id));
    }

    [Fact]
    public void The_first_refill_is_free_and_costs_less_on_Sundays()
    {
        int[] prices = [.. Enumerable.Range(0, 8).Select(_ =>
        {
            // Uses up the whole energy before each refill; the cast drops a started unit.
            Do(turn => Energy.Use(turn, (int)Energy.Read(turn).Energy));
            var costs = Do(turn => EnergyCalls.Refill(turn, new(0))).Costs;
            m_Turns.Clock.Advance(Day);
            return costs.Sum(cost => cost.Quantity);
        })];

        // One price a day from Monday on: the first is free, the seventh falls on Sunday and costs
        // 6, and the eighth is back at 10.
        Assert.Equal([0, 10, 10, 10, 10, 10, 6, 10], prices);
    }

    private static ItemQuantity[] Grant(Turn turn, ItemQuantity item)
    {
        turn.Grant(item);
        return turn.Granted;
    }

    /// <summary>
    /// A refused purchase throws before Do saves, so it leaves the save as it was.
    /// </summary>
    private Packages.PurchaseAnswer Buy(int package) => Do(turn => Packages.Buy(turn, new(package)));

    /// <summary>
    /// A tile that the shop does not show gives an empty array, not an error.
    /// </summary>
    private PackageAnswer[] Show(string tile) =>
        GlobalStore.Show(m_Turns.Begin()).Tiles.FirstOrDefault(row => row.Name == tile)?.Packages ?? [];

    private (int Coins, int Gems) Balance()
    {
        var turn = m_Turns.Begin();
        return (Inventory.Count(turn, "currency", 1), Inventory.Count(turn, "currency", 2));
    }

    /// <summary>
    /// Turns tell the time in milliseconds and the clock advances in seconds, hence the division.
    /// </summary>
    private void GoTo(long moment) => m_Turns.Clock.Advance((moment - m_Turns.Begin().Now) / 1000.0);

    private void Do(Action<Turn> act) => Do(turn =>
    {
        act(turn);
        return 0;
    });

    private T Do<T>(Func<Turn, T> act) => m_Turns.Do(act);
}
