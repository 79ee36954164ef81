/*
 * Checks what can be bought, what an upgrade does to payouts, and what the store recommends. The
 * constructor leaves a saved player at 1-1-4 with extra coins, and tests that need more progress
 * set up their own TestTurns. A test changes levels by a purchase, by Upgrades.Raise or by writing
 * UpgradeState directly, then reads the result from the answer, the store or the advice. Calls
 * that share one Turn see each other's changes at once, while a new turn needs the earlier one
 * saved.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests upgrades of dishes and stations, and their effects.</summary>
public sealed class UpgradeTests : IDisposable
{
    // Ids of dishes and stations.
    private const int Coffee = 101;
    private const int Bun = 102;
    private const int Pie = 104;
    private const int Table = 10;
    private const int CoffeeMachine = 11;

    /// <summary>Level 4 is next.</summary>
    private readonly TestTurns m_Turns = new(player: "1-1-4");

    /// <summary>
    /// The test framework creates the class anew for each case, so no purchase or coin carries over
    /// from one case to another.
    /// </summary>
    public UpgradeTests()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        turn.Grant(ItemQuantity.Coins(5000));
        m_Turns.Save(turn);
    }

    private static LevelPath Next => TestClient.Level(4);

    public void Dispose() => m_Turns.Dispose();

    /// <summary>
    /// Coffee starts at level 1, so only level 2 is for sale: 3 would skip a level and 1 is already
    /// reached. The other rows are refused for the wrong venue, for a dish that is not open yet,
    /// and for a station's id passed to the call for dishes.
    /// </summary>
    [Theory]
    [InlineData(Coffee, 2, 1, true)]
    [InlineData(Coffee, 3, 1, false)]
    [InlineData(Coffee, 1, 1, false)]
    [InlineData(Coffee, 2, 2, false)]
    [InlineData(Pie, 2, 1, false)]
    [InlineData(Table, 2, 1, false)]
    public void Only_the_next_level_can_be_bought_and_only_when_it_is_open(int id, int level, int venue, bool isSold)
    {
        var turn = m_Turns.Begin();

        if (isSold)
            Assert.Equal(3, Buy(turn, id, level, venue).NextLevel!.Level);
        else
            Assert.Throws<RefusedException>(() => Buy(turn, id, level, venue));
    }

    [Fact]
    public void Guests_pay_for_what_is_better_and_the_server_believes_it()
    {
        var turn = m_Turns.Begin();
        Buy(turn, Coffee, 2);
        UpgradeCalls.BuyStation(turn, new("story", 1, Table, 2));

        var play = Shifts.Start(turn, TestClient.Level(1), []);

        var orders = play.Parties.SelectMany(party => party.Orders).SelectMany(order => order.SupplyValues);
        var coffee = m_Turns.Rules.Get<PartyTable>().Supplies.Single(supply => supply.Id == Coffee);
        // Holds only because each dish ordered in level 1 is worth what coffee is; another dish
        // there with its own price would fail this.
        Assert.All(orders, supply => Assert.Equal(coffee.PayoutAt(2), supply.Value));
        var honest = PlayedShift.Of(play.Parties, 8);
        // One more coin for each party's seat.
        var report = honest with { Coins = honest.Coins + 8 };
        var result = new ReportCheck(m_Turns.Rules, play, report).Run(play.StartedAt + 61_000);
        Assert.Empty(result.Corrections);
    }

    /// <summary>The level of an olive pizza is that of its pizza.</summary>
    [Fact]
    public void What_is_put_together_gets_better_with_its_parts_and_is_not_sold()
    {
        const int pizza = 202, olivePizza = 205;
        var turn = m_Turns.Begin();

        Upgrades.Raise(turn, UpgradeKind.Supply, pizza, 3);

        // Dish 201 stays at 1, which shows that raising one dish does not lift its neighbours.
        Assert.Equal((3, 1), (Upgrades.LevelOfDish(turn, olivePizza), Upgrades.LevelOfDish(turn, 201)));
        Assert.DoesNotContain(Upgrades.ThingsOf(turn, 2, UpgradeKind.Supply), dish => dish.Id == olivePizza);
    }

    [Fact]
    public void The_store_names_what_helps_in_the_next_level()
    {
        var turn = m_Turns.Begin();

        var store = VenueStore.Show(turn, new(Next));

        Assert.Equal([Coffee], Ids(store.Design));
        // Sorted by id, so this checks which things are recommended and not in what order.
        Assert.Equal([Table, Coffee, Bun], Ids(store.Slots[0]).Order());
        // Nothing gets faster yet.
        Assert.Equal(Ids(store.Slots[0]), Ids(store.Slots[1]));
        Assert.Equal(0, store.NumberOfUpgradesCompleted);
        // The last milestone needs 30 upgrades, so the venue must offer at least that many for it
        // to be within reach.
        Assert.True(store.TotalNumberOfUpgrades >= store.Milestones[^1].UpgradesRequired);
        Assert.Equal([3, 8, 14, 22, 30], store.Milestones.Select(milestone => milestone.UpgradesRequired));
        Assert.Empty(store.Supplies);
        Assert.Equal("1-1-3", $"{store.SupplyUpgrades.Single(upgrade => upgrade.Id == Coffee).Unlock}");
        Assert.DoesNotContain(store.StationUpgrades, upgrade => upgrade.Id == CoffeeMachine);
    }

    /// <summary>
    /// The player at 1-2-2 is past both levels, so the difference comes from the level asked about
    /// and not from progress: 1-1-7 lacks the griddle, 1-1-9 lists it.
    /// </summary>
    [Theory]
    [InlineData(1, 7, false)]
    [InlineData(1, 9, true)]
    public void The_store_recommends_only_stations_that_the_level_has(int chapter, int level, bool isListed)
    {
        const int griddle = 15;
        using var turns = new TestTurns(player: "1-2-2");
        turns.Save(turns.BeginAsNewPlayer());

        var store = VenueStore.Show(turns.Begin(), new(new LevelPath(1, chapter, level)));

        Assert.Equal(isListed, Ids(store.Slots[1]).Contains(griddle));
    }

    [Fact]
    public void Where_guests_count_the_store_first_recommends_what_serves_more_of_them()
    {
        const int pretzelStand = 1155;
        using var turns = new TestTurns(player: "11-1-4");
        turns.Save(turns.BeginAsNewPlayer());

        var turn = turns.Begin();
        var first = Ids(VenueStore.Show(turn, new(new LevelPath(11, 1, 4))).Slots[0]);

        Assert.Contains(pretzelStand, first);
        // The check above is needed because IndexOf gives -1 for a missing id, which would pass as
        // coming first. FindIndex gives -1 too if no id from 1101 to 1149 is listed, and then this
        // fails, as no index is below -1.
        Assert.True(Array.IndexOf([.. first], pretzelStand) < Array.FindIndex([.. first], id => id is > 1100 and < 1150));
    }

    [Fact]
    public void Near_the_end_of_a_chapter_the_store_first_names_what_the_next_one_has_too()
    {
        int[] inNextChapter = [Table, 104, 106, 107];
        using var turns = new TestTurns(player: "1-2-4");
        turns.Save(turns.BeginAsNewPlayer());

        var turn = turns.Begin();
        turn.Grant(ItemQuantity.Coins(5000));

        var isInNext = Ids(new UpgradeAdvice(turn, new LevelPath(1, 2, 4), isAllOpen: false).ForCoins())
            .Select(id => inNextChapter.Contains(id)).ToArray();

        // True sorts before false here, so the list equals its sorted self only if all things of
        // the next chapter come first: true, true, false passes, but true, false, true does not.
        Assert.Equal(isInNext.OrderDescending(), isInNext);
        // Both kinds must be present, or a list of one kind would pass the check above without
        // proving any order.
        Assert.Equal([true, false], isInNext.Distinct());
    }

    [Fact]
    public void The_store_recommends_flowers_for_what_a_party_leaves_at_once()
    {
        const int posy = 113;
        using var turns = new TestTurns(player: "2-1-2");
        turns.Save(turns.BeginAsNewPlayer());

        var turn = turns.Begin();
        // Clears the dish levels this advanced player came with, so that flowers are still there
        // to recommend.
        turn.State<UpgradeState>().Supplies = new();

        Assert.Contains(posy, Ids(VenueStore.Show(turn, new(new LevelPath(1, 4, 5))).Slots[0]));
    }

    [Fact]
    public void The_reward_for_three_upgrades_is_given_once()
    {
        var turn = m_Turns.Begin();
        turn.State<UpgradeState>().Supplies = new() { [Coffee] = 2 };
        Assert.Throws<RefusedException>(() => VenueStore.Collect(turn, new(Next, 3)));
        turn.State<UpgradeState>().Supplies = new() { [Coffee] = 3 };
        // Levels count from 1, so coffee at 3 gives two upgrades and the table at 2 gives the
        // third. With coffee at 2 there was just one, hence the refusal above.
        UpgradeCalls.BuyStation(turn, new("story", 1, Table, 2));
        m_Turns.Save(turn);

        var first = Collect();
        var second = Collect();

        Assert.Equal([new ItemQuantity("energy", 0, 10)], first.Rewards);
        Assert.Empty(second.Rewards);
        Assert.Equal("[3]", second.VenueProgress["upgradeMilestonesCollected"]!.ToJsonString());
        Assert.Equal("""[{"id":101,"level":3}]""", second.VenueProgress["supplies"]!.ToJsonString());

        VenueStore.MilestoneAnswer Collect()
        {
            // Each collection runs in a turn of its own and is saved, so the second one meets the
            // stored milestone.
            var next = m_Turns.Begin();
            var answer = VenueStore.Collect(next, new(Next, 3));
            m_Turns.Save(next);
            return answer;
        }
    }

    /// <summary>
    /// The cast throws if the store recommends something that is not an upgrade, so such an item
    /// fails the test instead of being skipped.
    /// </summary>
    private static IEnumerable<int> Ids(RecommendedItem[] items) =>
        items.Select(item => ((RecommendedItem.Upgrade)item.Item.Data).RefId);

    private static UpgradeCalls.UpgradeAnswer Buy(Turn turn, int id, int level, int venue = 1) =>
        UpgradeCalls.BuySupply(turn, new("story", venue, id, level));
}
