/*
 * Plays shifts by tapping tables and supplies, and checks that what guests leave reaches the goal
 * counter and the player's balance. EarnPile seats a party at table_2, serves it and returns the
 * table once loot lies on it; the tests then tap the table to collect. The server test instead
 * repeats TakeTurn over all tables until the shift ends. Entities and the statistics come from the
 * shared game context, so they exist only once Begin has entered a level.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Guests who are served, and what they leave.</summary>
public sealed class PayTests : PlayTest
{
    /// <summary>
    /// Maps a supply's id to the object to tap. An order with an id outside this table throws in
    /// Serve, so a level that sells more needs more entries.
    /// </summary>
    private static readonly Dictionary<int, string> s_Stations =
        new() { [101] = "v1_coffee", [102] = "v1_bun", [103] = "v1_lemonade", [104] = "v1_pie" };

    private static GameContext Game => Contexts.sharedInstance.game;

    private static GameEntity[] Tables => Game.GetGroup(GameMatcher.CustomerStation).GetEntities();

    private static LevelStatsComponent Stats => LevelStatsUtils.LevelStatsEntity!.levelStats;

    private static int Shown => int.Parse(LevelStatsUtils.LevelStatsEntity!.view.gameObject!.FindBelow<Label>()!.Text);

    /// <summary>
    /// Each case has its own goal, and so its own flying piece, and its own window size, as the
    /// flight ends at a counter on the screen.
    /// </summary>
    [Theory]
    [InlineData(1, "FlyingCoin", 1600, 1000)]
    [InlineData(5, "flying_heart", 1280, 720)]
    [InlineData(7, "flying_customer_icon", 1200, 900)]
    public void A_pile_waits_for_a_tap_and_the_goal_grows_by_what_flies_to_it(
        int level, string piece, int width, int height)
    {
        Begin(level);
        Run.Resize(width, height);
        var table = EarnPile();
        Run.Wait(0.3);
        Picture($"pay-{level}-drops");
        Run.Wait(3);
        Picture($"pay-{level}-waits");
        var goal = InventoryFilterUtils.SortFiltersByWinConFirst(CustomerLootUtils.Goal).Included[0];
        // Counted before the tap, because the tap empties the table.
        var share = InventoryFilterUtils.CountInventoryIf(goal, table, Game);
        Assert.True(share > 0);

        Run.Tap("table_2");
        Run.Wait(0.25);
        // A quarter of a second after the tap the pile is gone and the piece is in the air, but
        // the counter still shows 0: it may grow only on arrival.
        Assert.Equal((0, false, true), (Shown, HasPile(table), Run.Sees(piece)));
        Assert.Null(CustomerUtils.FindFirstCustomer(table, Game));
        Picture($"pay-{level}-flies");

        Run.Wait(1.2);
        Assert.Equal((share, false, false), (Shown, Run.Sees(piece), Run.Sees("base_loot_collected")));
    }

    [Fact]
    public void Coins_in_the_air_stay_behind_when_the_next_shift_begins()
    {
        Begin(1);
        EarnPile();
        Run.Tap("table_2");

        // No wait after the tap: the level is entered again while the first coins are still
        // flying.
        Run.EnterLevel(1);
        Run.Tap("Begin");
        Assert.Equal(0, Shown);
        EarnPile();
        Run.Tap("table_2");
        Run.Wait(1.5);

        // One customer served shows that the statistics belong to the second shift, and the
        // counter must equal that shift's coins without those of the first.
        Assert.Equal((1, Stats.coinsCollected), (Stats.customersServed, Shown));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    public void The_server_grants_all_that_an_honest_shift_has_collected(int level)
    {
        var warnings = new List<string>();
        var hasEnded = false;
        Begin(level);
        // Taken before the first turn: the balances are the base for the comparison, and the
        // statistics are read through this reference after the shift has ended.
        var (stats, coins, gems) = (Stats, Owned(1), Owned(2));
        GameEventManager.AddObserver<VenueLevelEnded>(_ => hasEnded = true);
        Log.Book.Written += (_, text) => warnings.Add(text);

        // The limit of 1000 turns keeps a shift that never ends from hanging the test.
        for (var turn = 0; !hasEnded && turn < 1000; turn++)
            TakeTurn();
        // The balance grows only some time after the end of the shift, so the comparison waits for
        // it.
        Run.Until(() => Owned(1) > coins, 30);

        Assert.Equal((coins + stats.coinsCollected, gems + 1, 1), (Owned(1), Owned(2), stats.gemsCollected));
        Assert.DoesNotContain(warnings, text => text.Contains("Corrected"));
    }

    private static int Owned(int currency) => Player.GetCurrencyBalance(currency);

    private static string NameOf(GameEntity table) => table.view.gameObject!.Name;

    private static bool IsReady(GameEntity party) => CustomerUtils.GetCustomerState(party) == CustomerState.ReadyToTravel;

    private static bool HasPile(GameEntity table) => InventoryFilterUtils.FoundAnySpawnedLoot(table, Game);

    private static bool IsWaiting(GameEntity table) =>
        CustomerUtils.GetCustomerState(CustomerUtils.FindFirstCustomer(table, Game)) == CustomerState.WaitingForRequest;

    private void Begin(int level)
    {
        Run.StartInTown();
        Run.EnterLevel(level);
        Run.Tap("Begin");
    }

    private GameEntity EarnPile()
    {
        // A table can be given to a party only when one is ready to travel, so the tap has to wait
        // for that.
        Run.Until(() => Game.GetGroup(GameMatcher.CustomerState).GetEntities().Any(IsReady), 10);
        Run.Tap("table_2");
        var table = Tables.Single(table => NameOf(table) == "table_2");
        Run.Until(() => IsWaiting(table), 10);
        Serve(table);
        Run.Until(() => HasPile(table), 15);
        return table;
    }

    private void TakeTurn()
    {
        // Where is lazy, so each table is checked just before its own tap, after the taps on
        // earlier tables. A tap clears a pile or seats a party at a vacant table.
        foreach (var table in Tables.Where(table => HasPile(table) || table.stationState.value == StationState.Vacant))
            Run.Tap(table.view.gameObject!);
        if (Tables.FirstOrDefault(IsWaiting) is { } waiting)
            Serve(waiting);
        Run.Wait(0.2);
    }

    private void Serve(GameEntity table)
    {
        var party = CustomerUtils.FindFirstCustomer(table, Game)!;
        // Taps one station for each supply ordered, then the table to deliver: an order of 101 and
        // 104 taps v1_coffee, v1_pie and the table.
        foreach (var supply in CustomerStationUtils.GetPartyOrder(party)!.supplies)
            Run.Tap(Run.Await(s_Stations[supply]));
        Run.Tap(table.view.gameObject!);
        Run.Until(() => !IsWaiting(table), 30);
    }
}
