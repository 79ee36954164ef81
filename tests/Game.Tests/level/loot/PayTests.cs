/*
 * Follows the money and hearts of a party from its bill to the level statistics. Seat creates a
 * party with given tips and happiness, CheckOut turns its bill into loot on the party, and Collect
 * steps the loot systems, taps the table and steps again. The statistics component is created here
 * and attached to an entity, so the tests read the totals straight from it. Furnish swaps the
 * station config of the one shared table to change its multiplier.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests payment, from the bill of a party to the statistics of the level.</summary>
public class PayTests : LevelTest
{
    private const int PlainTable = 1;
    private const int FineTable = 2;
    /// <summary>
    /// Its multiplier of 1.04 turns 10 coins into 10.4, which plain rounding would leave at 10.
    /// </summary>
    private const int BarelyBetterTable = 3;

    private readonly GameEntity m_Table;
    private readonly LevelStatsComponent m_Stats = new();

    public PayTests()
    {
        // Plays the unlock of feature 1, which the tables below name CharacterHeartsGain.
        Town.Play("1.1.1:0", "{'type':'featureUnlock', 'refId':1, 'quantity':1}");
        Template("Loot");
        Game.CreateEntity().ReplaceComponent(GameComponentsLookup.LevelStats, m_Stats);
        m_Table = Place("Table");
        m_Table.AddStationState(StationState.Occupied);
        // The table refers to its loot place by entity id. Tests that remove this link change
        // where, or whether, a pile appears.
        m_Table.AddLootSpawn(Place("Spot", m_Table).id.value);
        Furnish(PlainTable);
        Run(new LootSystems(Contexts));
    }

    protected override string Tables => $$"""
        'featureUnlocks':[{'id':1, 'name':'CharacterHeartsGain'}],
        'characters':[{{Character(1)}}, {{Character(2)}}, {{Character(3)}}],
        'stations':[{{Table(PlainTable, "1")}}, {{Table(FineTable, "1.2")}}, {{Table(BarelyBetterTable, "1.04")}}],
        'constants':[{'id':'winConditionLootBonus1', 'value':0.25}, {'id':'winConditionLootBonus2', 'value':0.01}]
        """;

    /// <summary>
    /// For the first row, tips of 10 and 20 percent on 40 coins make 6, times 0.8 for happiness is
    /// 4.8, rounded to 5, hence 45 coins. Hearts are 2 guests * 5 * 0.8 = 8. Happiness above 100
    /// brings no more than 100 does, as the row with 120 shows.
    /// </summary>
    [Theory]
    [InlineData(40, 80, "10 20", 45, 8)]
    [InlineData(10, 100, "25", 12, 5)] // A tip of 2.5 is rounded down,
    [InlineData(14, 100, "25", 18, 5)] // one of 3.5 up,
    [InlineData(20, 50, "50", 25, 3)] // and 2.5 hearts become 3.
    [InlineData(20, 120, "50", 30, 5)]
    [InlineData(20, 0, "50", 20, 0)]
    public void Tip_and_hearts_go_by_happiness(int bill, float happiness, string tips, int coins, int hearts)
    {
        CheckOut(Seat(tips, happiness), bill);
        Collect();

        var guests = tips.Split(' ').Length;
        Assert.Equal(
            (coins, hearts, guests, happiness >= 100 ? guests : 0),
            (m_Stats.coinsCollected, m_Stats.heartsCollected, m_Stats.customersServed,
                m_Stats.customersServedAtMaxHappiness));
    }

    /// <summary>
    /// The boost comes first, then the table: 45 * 1.25 = 56.25 gives 56, and 56 * 1.2 = 67.2 gives
    /// 67. Two boosts use the second constant alone, so 10 * 1.01 = 10.1 is raised to 11 by the
    /// minimum of one extra coin. A bill of 0 gets no such coin.
    /// </summary>
    [Theory]
    [InlineData(45, 0, PlainTable, 45)]
    [InlineData(45, 1, PlainTable, 56)]
    [InlineData(45, 1, FineTable, 67)]
    [InlineData(10, 2, PlainTable, 11)]
    [InlineData(10, 0, BarelyBetterTable, 11)]
    [InlineData(0, 1, FineTable, 0)]
    public void Boosts_and_then_the_table_add_at_least_one_coin_each(int bill, int boosts, int table, int coins)
    {
        WinConditionLootBonus.Instance.SetNumBoostsSelected(boosts);
        Furnish(table);
        var party = Seat("0", happiness: 0);

        CheckOut(party, bill);

        // Until the loot is collected, the base coins on the party still equal the bill, with no
        // bonus mixed in.
        Assert.Equal(bill, InventoryFilterUtils.CountInventoryIf(InventoryFilterUtils.BaseCoinFilter, party, Game));
        Assert.Equal(0, CustomerUtils.GetTotalHeartsForCustomer(party, Game));
        Collect();
        Assert.Equal(coins, m_Stats.coinsCollected);
    }

    /// <summary>
    /// A consuming party is predicted to tip: 40 + 5 = 45, boosted to 56, then 67 at the fine
    /// table. While it still waits for a request the tip is left out: 40, 50, 60.
    /// </summary>
    [Theory]
    [InlineData(CustomerState.Consuming, 40, 67)]
    [InlineData(CustomerState.WaitingForRequest, 40, 60)]
    [InlineData(CustomerState.Consuming, 0, 0)]
    public void What_a_party_would_leave_now_has_all_bonuses_but_a_tip_only_when_it_is_served(
        CustomerState state, int bill, int coins)
    {
        WinConditionLootBonus.Instance.SetNumBoostsSelected(1);
        Furnish(FineTable);
        var party = Seat("10 20", happiness: 80);
        party.AddCustomerState(state);
        CustomerUtils.AddPendingEarnings(party, bill);

        Assert.Equal(coins, CustomerUtils.PredictCoins(party, Game));
        // 10 hearts * 0.8 = 8, times the table's 1.2 is 9.6, which counts as 10. The state of the
        // party makes no difference.
        Assert.Equal(10, CustomerUtils.GetTotalHeartsForCustomer(party, Game));
    }

    /// <summary>
    /// The fine table applies here too: 10 * 1.2 = 12 coins, and 2 * 1.2 = 2.4 hearts count as 3.
    /// Passing the table instead of a party drops the hearts, and with no coins either the call
    /// returns null.
    /// </summary>
    [Theory]
    [InlineData(true, 10, 2, 12, 3)]
    [InlineData(true, 0, 0, 0, 0)]
    [InlineData(false, 10, 2, 12, 0)]
    [InlineData(false, 0, 2, 0, 0)]
    public void Instant_loot_counts_at_once_and_only_a_party_gives_hearts(
        bool isOfParty, int baseCoins, int baseHearts, int coins, int hearts)
    {
        Furnish(FineTable);
        var party = Seat("0");

        var loot = CustomerLootUtils.TryAddInstantLoot(isOfParty ? party : m_Table, Game, baseCoins, baseHearts);
        Step();

        Assert.Equal((coins, hearts, coins > 0), (m_Stats.coinsCollected, m_Stats.heartsCollected, loot is not null));
        // Instant loot leaves no pile, so the table keeps its state and needs no tap.
        Assert.Equal(StationState.Occupied, m_Table.stationState.value);
        Assert.False(InventoryFilterUtils.FoundAnySpawnedLoot(m_Table, Game));
    }

    /// <summary>
    /// Two piles wait on one table, and time alone collects neither. The first tap takes the 7
    /// coins and is used up, while the second brings the total to 12 and frees the table.
    /// </summary>
    [Fact]
    public void A_pile_keeps_its_table_until_a_tap_takes_it_and_each_tap_takes_one()
    {
        CheckOut(Seat("0"), 7);
        Step();
        CheckOut(Seat("0"), 5);
        Wait(5);
        Assert.Equal((StationState.SpawnedLoot, 0), (m_Table.stationState.value, m_Stats.coinsCollected));

        Collect();
        Assert.Equal((7, true, false), (m_Stats.coinsCollected, IsTaken(), m_Table.isTapped));

        Collect();
        Assert.Equal((12, false, StationState.Vacant), (m_Stats.coinsCollected, IsTaken(), m_Table.stationState.value));

        bool IsTaken() => InventoryFilterUtils.FoundAnySpawnedLoot(m_Table, Game);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_tap_is_needed_where_a_pile_has_no_place_or_the_level_ends(bool hasPlace)
    {
        if (!hasPlace)
            m_Table.RemoveLootSpawn();
        CheckOut(Seat("0"), 7);
        Step();
        // The level end is signalled only after a step has spawned the pile, so this row covers a
        // pile that is already waiting for a tap.
        if (hasPlace)
            Game.CreateEntity().ReplaceComponent(GameComponentsLookup.LevelEndDelay, new LevelEndDelayComponent());
        Step();

        Assert.Equal(7, m_Stats.coinsCollected);
    }

    /// <summary>
    /// The loot place moves to a child and the table becomes the interceptor, yet the pile is still
    /// found through the table. Once the offer to continue has collected it, a later tap must stay
    /// set, because no loot is left to use it up.
    /// </summary>
    [Fact]
    public void A_room_answers_taps_again_after_an_offer_to_continue_has_collected_its_pile()
    {
        var spot = m_Table.lootSpawn.locationId;
        m_Table.RemoveLootSpawn();
        m_Table.isLootSpawnInterceptor = true;
        Place("Pay Place", m_Table).AddLootSpawn(spot);
        CheckOut(Seat("0"), 7);
        Step();
        Assert.True(InventoryFilterUtils.FoundAnySpawnedLoot(m_Table, Game));

        Game.CreateEntity().AddPayToContinue(default);
        Step();
        m_Table.isTapped = true;
        Step();

        Assert.Equal((7, false), (m_Stats.coinsCollected, InventoryFilterUtils.FoundAnyLootRoot(m_Table, Game)));
        Assert.True(m_Table.isTapped);
    }

    [Fact]
    public void A_gift_is_counted_and_named_to_the_server_by_its_party()
    {
        Template(new AssetPath("bundle_common_ui", "DropGem"));
        var party = Seat("0", loot: "{'type':'currency', 'refId':2, 'quantity':3}");

        CheckOut(party, 1);
        Collect();

        Assert.Equal(3, m_Stats.gemsCollected);
        Assert.Equal([0], m_Stats.droppedLootPartyIndexes);
        Assert.Equal([0], m_Stats.servedPartyIndexes);
    }

    /// <summary>
    /// 7 / 3 gives 2 hearts to each guest, and the remaining 1 goes to the first. The dictionary is
    /// keyed by character id, which Seat numbers from 1.
    /// </summary>
    [Fact]
    public void Hearts_that_do_not_come_out_even_go_to_the_first_guest()
    {
        var hearts = new Dictionary<int, int>();

        IncreaseLevelStatsOnLootCollectedSystem.CollectHeartsForPartyId(Seat("0 0 0").customerParty.partyId, 7, hearts);

        Assert.Equal((3, 2, 2), (hearts[1], hearts[2], hearts[3]));
    }

    /// <summary>
    /// Order matters: earnings and hearts are put on the party before they are multiplied, and the
    /// lootable is in place before the last two calls fill it.
    /// </summary>
    private static void CheckOut(GameEntity party, int bill)
    {
        CustomerUtils.AddPendingEarnings(party, bill);
        CustomerUtils.AddCustomerTokenLoot(party, Game);
        CustomerUtils.AddCustomerPendingHeartsLoot(party, Game);
        CustomerUtils.MultiplyBaseEarnings(party, Game);
        party.ReplaceLootable(newIsSpawning: true);
        CustomerLootUtils.AddCustomerEarningsLootToLootable(party, Game);
        CustomerLootUtils.AddCustomerLootDropsFromLevelQueueToLootable(party, Game);
    }

    /// <summary>
    /// The tip is 0 here, so tips in the tests come from the party members alone. The space between
    /// the last two braces is needed, because a raw string with two dollar signs reads a doubled
    /// brace as the end of an interpolation.
    /// </summary>
    private static string Character(int id) => $$"""
        {'id':{{id}}, 'type':'Speedy', 'locIdName':'', 'locIdBio':'', 'initialMood':0, 'tipPercent':0,
         'processingTimeModifier':1, 'orderDelayModifier':1, 'defaultSkin':{'id':{{id}}, 'characterId':{{id}} } }
        """;

    /// <summary>
    /// The multiplier is text because it is pasted into the JSON as it stands, for coins and hearts
    /// alike.
    /// </summary>
    private static string Table(int id, string multiplier) => $$"""
        {'id':{{id}}, 'locIdName':'', 'venueId':1, 'isLockPlayerWhileActive':false, 'isAutoStart':false,
         'isAllowQueueRecipes':false, 'isBoundToParty':false, 'isRetroactiveUnlock':false,
         'levels':[{'level':1, 'payout':0, 'unlockChapterId':0, 'unlockLevelId':0, 'initialCapacity':1, 'maxCapacity':1,
          'taps':1, 'coinMultiplier':{{multiplier}}, 'heartMultiplier':{{multiplier}}, 'instantCoins':0,
          'instantHearts':0, 'numColorMatchesToUnlock':0}]}
        """;

    private void Furnish(int stationId) =>
        m_Table.ReplaceStationConfig(StaticConfigController.Instance.GetStationById(stationId), null, null);

    /// <param name="tips">Percent, one for each guest.</param>
    private GameEntity Seat(string tips, float happiness = 100, string loot = "")
    {
        var members =
            tips.Split(' ').Select((tip, i) => $"{{'characterId':{i + 1}, 'maxHeartsDropped':5, 'tipPercent':{tip}}}");
        TutorialManager.Instance.Parties = CustomerPartyUtils.CreatePartyInstances([Rows.Read(Party.Parse, $$"""
            {'id':7, 'members':[{{string.Join(',', members)}}], 'loot':[{{loot}}], 'happiness':80,
             'happinessDecayInMilliseconds':1, 'queueDelayInMilliseconds':1, 'orders':[]}
            """)]);
        var party = Place("Party", m_Table);
        party.AddCustomerParty(0, 7, 0, []);
        party.AddHappiness(happiness, newIsVisible: true);
        return party;
    }

    /// <summary>
    /// The first step lets the pile appear, and only then can the tap and the second step take it.
    /// One call takes one pile.
    /// </summary>
    private void Collect()
    {
        Step();
        m_Table.isTapped = true;
        Step();
    }
}
