/*
 * Plays shifts through the driver and checks what guests pay: a served party leaves a pile of loot
 * at its table, a tap on the table sends the pile flying to the goal counter, and coins end up in
 * the player's balance. Many of the tests call Begin and then EarnPile, which seats a party,
 * serves it and hands back the table with its pile still lying there. The helpers depend on that
 * order, because Serve needs a seated party that has ordered, and Seat needs a running shift. The
 * tests act through taps and waits, but read results partly from the screen and partly from the
 * shared game context.
 */
using System.Globalization;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests serving guests and being paid.</summary>
public sealed class PayTests : PlayTest
{
    private const int SandDollars = 15;

    /// <summary>
    /// Maps a supply id in an order to the name of the object that is tapped for it. Serve indexes
    /// it directly, so a level whose guests order any other supply makes Serve throw; add the id
    /// here before using such a level.
    /// </summary>
    private static readonly Dictionary<int, string> s_Stations =
        new() { [101] = "v1_coffee", [102] = "v1_bun", [103] = "v1_lemonade", [104] = "v1_pie" };

    private static GameContext Game => Contexts.sharedInstance.game;

    /// <summary>
    /// Queried again at each access, so that it follows the game when a test enters a second level.
    /// </summary>
    private static GameEntity[] Tables => Game.GetGroup(GameMatcher.CustomerStation).GetEntities();

    private static GameEntity[] Parties => Game.GetGroup(GameMatcher.CustomerState).GetEntities();

    private static LevelStatsComponent Stats => LevelStatsUtils.LevelStatsEntity!.levelStats;

    /// <summary>
    /// Reads the counter as the player sees it, which can lag behind the statistics while loot is
    /// in the air. NumberStyles.Number accepts group separators, so a text such as "1,200" parses
    /// in a culture that groups with commas.
    /// </summary>
    private static int Shown => int.Parse(LevelStatsUtils.LevelStatsEntity!.view.gameObject!.FindBelow<Label>()!.Text, NumberStyles.Number);

    /// <summary>
    /// Each case pairs a level with the sprite that flies for that level's goal, and with a window
    /// size of another shape.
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
        // The goal differs by level, so the filter that counts towards winning comes from the
        // game. The share has to be counted before the tap, because the pile is gone from the
        // table right after it.
        var goal = InventoryFilterUtils.SortFiltersByWinConFirst(CustomerLootUtils.Goal).Included[0];
        var share = InventoryFilterUtils.CountInventoryIf(goal, table, Game);
        Assert.True(share > 0);

        Run.Tap("table_2");
        Run.Wait(0.25);
        // A quarter of a second after the tap the pile has left the table and its pieces are
        // flying, yet the counter still shows 0: it grows on landing, not on the tap.
        Assert.Equal((0, false, true), (Shown, HasPile(table), Run.Sees(piece)));
        Assert.Null(CustomerUtils.FindFirstCustomer(table, Game));
        Picture($"pay-{level}-flies");

        // Both conditions must hold in the same step, which ties the burst to the moment the
        // number changes.
        Run.Until(() => Shown > 0 && Run.Sees("Burst"), 1);
        Run.Wait(0.2);
        Picture($"pay-{level}-lands");
        Run.Wait(1);
        Assert.False(Run.Sees("Burst"));
        // By now everything has landed, so the counter must equal the share exactly, with no piece
        // or note left over.
        Assert.Equal((share, false, false), (Shown, Run.Sees(piece), Run.Sees("base_loot_collected")));
    }

    [Fact]
    public void Each_number_over_a_pile_stands_beside_the_picture_of_its_item()
    {
        Begin(1);
        var table = EarnPile();
        var pile = InventoryFilterUtils.GetLootRoots(table, Game)[0];
        var sandDollars =
            InventoryFilterUtils.Filter(InventoryType.Currency, SandDollars, InventoryBonusType.Bonus);
        // Adds a second kind of item to the same pile, so that one tap has to produce two notes.
        InventoryFilterUtils.IncreaseInventoryInChild(pile, Game, sandDollars, 2);
        // At closing time, two parties may pay at one table within a second.
        var place = Run.Await("table_2").FindBelow<FlyToUIManager>()!.Transform;
        // Plays the part of another party's note at the same spot, 0.2 seconds before the tap. The
        // comparison below is exact, so any surplus note with a quantity sprite would fail it.
        var earlier = Game.CreateEntity();
        earlier.AddSpawnLocation(new Position(place.Position), place);
        earlier.AddInGameNotification("+50", AssetInBundle.InGame("base_loot_collected"), default);
        Run.Wait(0.2);

        Run.Tap("table_2");
        Run.Wait(0.6);
        Picture("pay-notes");
        Assert.Equal(
            ["coins +9", "truck_bucks +2"],
            Run.Host.Scenes.FindAll<ItemQuantitySprite>().Select(static note =>
                $"{note.SceneObject.FindBelow<SpriteRenderer>()!.Sprite!.Name} {note.SceneObject.FindBelow<WorldLabel>()!.Text}")
                .Order());
    }

    /// <summary>
    /// The caption is checked in German, set before Begin starts the game.
    /// </summary>
    [Fact]
    public void The_reason_of_a_bonus_stays_on_the_screen_beside_its_edge()
    {
        Options = Options with { Language = "de" };
        Begin(1);
        var table = Run.Await("table_2").Transform;
        var note = Game.CreateEntity();
        note.AddSpawnLocation(new Position(table.Position), table);
        note.AddInGameNotification(
            "+120", AssetInBundle.InGame("bonus_loot_collected1" + CollectLootSystem.kForTable), default);

        Run.Wait(0.6);
        Picture("pay-reason");

        // Single also fails when there are several notes or none. The far corner of the caption's
        // text block is taken from local to world to view coordinates, where X must lie between
        // 0.9 and 1: close to the edge, but not beyond it.
        var words = Run.Host.Scenes.FindAll<ItemQuantitySprite>().Single().m_Caption!;
        var end = words.Transform.ToWorld(new(words.Block.Bounds.Max, 0));
        Assert.InRange(Runtime.Drawing.MainCamera!.WorldToView(end).X, 0.9f, 1);
    }

    [Fact]
    public void Praise_for_the_next_guests_waits_until_what_the_last_ones_paid_has_been_read()
    {
        Begin(1);
        var table = EarnPile();
        // The next party must be in line before the table is tinted, because the table gets that
        // party's colour. Seating it then counts as a colour match, which is what triggers the
        // praise.
        Run.Until(() => Parties.Any(IsReady), 20);
        table.ReplaceColor(ColorUtils.GetCustomerColor(Parties.First(IsReady), Game, ColorUtils.HasColor));
        var matches = Stats.colorMatches;

        // The first tap only collects the pile. The wait makes sure that the table is free, so
        // that the second tap seats the next party.
        Run.Tap("table_2");
        Run.Until(() => !HasPile(table), 5);
        Run.Tap("table_2");
        Run.Until(() => Stats.colorMatches > matches, 5);
        // The match is already counted while the payment note is still visible; the praise may
        // appear only once that note has gone.
        Assert.True(Run.Sees("base_loot_collected"));
        Run.Until(() => Run.Sees("ColorMatchTextAnim"), 3);

        Assert.False(Run.Sees("base_loot_collected"));
    }

    [Fact]
    public void A_long_press_on_coins_seats_nobody()
    {
        Begin(1);
        var table = EarnPile();
        // With nobody ready to be seated, the empty table at the end would prove nothing, so the
        // press waits for a party.
        Run.Until(() => Parties.Any(IsReady), 20);

        var place = Run.PlaceOf(Run.Await("table_2"));
        Run.Do($"press {place.X} {place.Y}", "wait 0.5", "release", "wait 0.5");

        Assert.Equal((false, null), (HasPile(table), CustomerUtils.FindFirstCustomer(table, Game)));
    }

    [Fact]
    public void Coins_in_the_air_stay_behind_when_the_next_shift_begins()
    {
        Begin(1);
        EarnPile();
        Run.Tap("table_2");

        // Enters the level directly while the coins are still flying; Begin would go through the
        // town first.
        Run.EnterLevel(1);
        Run.BeginShift();
        Assert.Equal(0, Shown);
        EarnPile();
        Run.Tap("table_2");
        Run.Wait(1.5);

        // Coins carried over from the first shift would push the counter above what this shift's
        // statistics have collected.
        Assert.Equal((1, Stats.coinsCollected), (Stats.customersServed, Shown));
    }

    [Fact]
    public void A_guest_who_is_served_at_once_tips_more_than_one_who_has_nearly_given_up()
    {
        Begin(1);
        // This party is seated first and left waiting while the other table is served. Neither
        // pile is collected, so both can be counted at the end.
        var neglected = Seat("table_1");
        var party = CustomerUtils.FindFirstCustomer(neglected, Game)!;
        var quick = EarnPile();
        // The neglected party is served only when its reward fraction is below a fifth, which
        // costs it one coin: 8 instead of 9.
        Run.Until(() => CustomerUtils.CalculateRewardFractionForHappiness(party, Game) < 0.2f, 40);
        Serve(neglected);
        Run.Until(() => HasPile(neglected));

        Assert.Equal((9, 8), (CoinsOn(quick), CoinsOn(neglected)));
    }

    [Fact]
    public void A_party_that_is_satisfied_at_a_stroke_pays_as_if_it_had_been_served()
    {
        Begin(1);
        var table = Seat("table_2");
        var party = CustomerUtils.FindFirstCustomer(table, Game)!;

        // Skips the order altogether and still expects the 9 coins of a party served promptly. The
        // party's entity must also be disabled afterwards, so it has left the game.
        CustomerUtils.Satisfy(party, Game);
        CustomerUtils.Checkout(party, Game);
        Run.Wait(2);

        Assert.Equal((9, false), (CoinsOn(table), party.isEnabled));
    }

    [Fact]
    public void Guests_leave_more_coins_and_hearts_at_the_improved_table_than_at_another_one()
    {
        const int windowTable = 260;
        Options = Options with { Player = "2-2-8" };
        Run.StartInTown();
        LevelSelectionController.Instance.SelectLevelPath(new LevelPath(2, 2, 8));
        // The upgrade is bought in town, and its level awaited, before the shift begins.
        Player.UpgradeStation(windowTable);
        Run.Until(() => Player.GetStationLevel(windowTable) == 2, 5, "a better table");
        Run.EnterLevel(new LevelPath(2, 2, 8));
        Run.BeginShift();

        var (better, usual) = (Satisfy("window_table"), Satisfy("table_3"));

        Assert.Equal((0, 0), (usual.BonusCoins, usual.BonusHearts));
        // The bonus is a tenth of the base coins. Math.Round takes halves to the even number, so
        // 25 coins would give 2, not 3.
        Assert.Equal(Math.Round(0.1 * better.Coins), better.BonusCoins);
        Assert.True(better.BonusHearts > 0);
        Run.Tap("window_table");
        Run.Wait(0.6);
        Picture("pay-bonus");
        Assert.Contains("upgrade", Run.Texts());

        (int Coins, int BonusCoins, int BonusHearts) Satisfy(string name)
        {
            Run.Until(() => Parties.Any(IsReady), 10);
            Run.Tap(name);
            var table = Tables.Single(table => NameOf(table) == name);
            Run.Until(() => CustomerUtils.FindFirstCustomer(table, Game) is not null, 5);
            Run.Wait(2);
            var party = CustomerUtils.FindFirstCustomer(table, Game)!;
            CustomerUtils.Satisfy(party, Game);
            CustomerUtils.Checkout(party, Game);
            Run.Until(() => HasPile(table), 5);
            return (
                Count(InventoryFilterUtils.BaseCoinFilter), Count(InventoryFilterUtils.BonusCoinFilter),
                Count(InventoryFilterUtils.Filter(InventoryType.Heart, 0, InventoryBonusType.Bonus)));

            int Count(InventoryItemComponent sort) => InventoryFilterUtils.CountInventoryIf(sort, table, Game);
        }
    }

    /// <summary>
    /// Compares three accounts of one shift: what the observer below adds up, what the balance
    /// gains and what the final answer reports. Slow play is excused from the gem, while the other
    /// paces must collect exactly one.
    /// </summary>
    [Theory]
    [InlineData(3, Pace.Average)]
    [InlineData(9, Pace.Quick)]
    [InlineData(7, Pace.Slow)]
    public void What_lay_on_the_tables_or_was_due_at_closing_time_is_what_bar_and_server_count(int level, Pace pace)
    {
        Run.Start();
        Run.EnterLevel(level);
        var (stats, coins, gems) = (Stats, Owned(1), Owned(2));
        var (piles, warnings) = (new Dictionary<int, int>(), new List<string>());
        // A score of 0 is possible, so -1 marks a shift that has not ended yet.
        var (due, shown) = (0, -1);
        Log.Book.Written += (_, text) => warnings.Add(text);
        PerformEndLevelSystem.OnLevelEnd += () => shown = Shown;
        // Runs at each step until closing. Piles are keyed by entity id, so one that grows is
        // counted once, at its latest value, and one that is collected stays in the sum. The
        // amount due is overwritten each time and ends as the last prediction before closing.
        // Piles of 9 and 8 with 9 still due make 26.
        Run.Stepped += () =>
        {
            if (shown >= 0 || Game.hasLevelEndDelay)
                return;
            foreach (var pile in Tables.SelectMany(table => InventoryFilterUtils.GetLootRoots(table, Game)))
                piles[pile.id.value] = CoinsOn(pile);
            due = Parties.Where(party => !CustomerUtils.IsInLeavingState(party))
                .Sum(party => CustomerUtils.PredictCoins(party, Game));
        };

        var answer = new Waiter(Run, pace).PlayShift();

        Assert.Equal((piles.Values.Sum() + due, stats.gemsCollected), (Owned(1) - coins, Owned(2) - gems));
        Assert.Equal(shown, answer.score);
        Assert.True(pace == Pace.Slow || stats.gemsCollected == 1);
        Assert.DoesNotContain(warnings, text => text.Contains("Corrected"));
    }

    [Fact]
    public void Who_quits_stops_the_clock_and_leaves_his_piles_behind_but_new_guests_leave_none()
    {
        Begin(1);
        var table = EarnPile();
        // Gives the shift a second party that has ordered but not been served; it must leave no
        // pile when the player quits.
        Seat("table_1");

        Run.Press(Key.Escape);
        Run.Tap("Quit");
        Run.Tap("LevelQuitConfirm/Quit");
        Run.Until(() => Game.hasLevelEndDelay);
        var clock = Game.levelTimeCountDownEntity!.timeRemaining.time;
        Run.Wait(1.5);
        Assert.Equal(0, Shown);
        Assert.Equal([table], Tables.Where(HasPile));
        Assert.Equal(clock, Game.levelTimeCountDownEntity!.timeRemaining.time);
        Run.AwaitScene("Map");
        Run.EnterLevel(1);

        // The balance is still the 100 of the start, so quitting credits nothing for the pile.
        Assert.Equal((100, false), (Owned(1), Run.Sees("DropLootAnim")));
        Assert.DoesNotContain(Tables, HasPile);
    }

    /// <summary>
    /// The balance starts at 100 and the pile is worth 9, which is credited only if the shift had
    /// reached closing time.
    /// </summary>
    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, 109)]
    public void Who_closes_the_window_is_paid_at_the_next_start_if_his_time_was_up(bool isClosingTime, int coins)
    {
        Begin(1);
        EarnPile();
        // In the first case the condition holds at once, and the game is closed in the middle of
        // the shift; in the second it waits for closing time.
        Run.Until(() => !isClosingTime || Game.hasLevelEndDelay, 60);
        Run.Wait(0.2);

        Run.Restart();
        Run.StartInTown();

        Assert.Equal(coins, Owned(1));
    }

    private static int Owned(int currency) => Player.GetCurrencyBalance(currency);

    /// <summary>
    /// Takes a table or a single loot root, and counts base and bonus coins as CoinFilter defines
    /// them.
    /// </summary>
    private static int CoinsOn(GameEntity place) =>
        InventoryFilterUtils.CountInventoryIf(InventoryFilterUtils.CoinFilter, place, Game);

    private static string NameOf(GameEntity table) => table.view.gameObject!.Name;

    private static bool IsReady(GameEntity party) =>
        CustomerUtils.GetCustomerState(party) == CustomerState.ReadyToTravel;

    private static bool HasPile(GameEntity table) => InventoryFilterUtils.FoundAnySpawnedLoot(table, Game);

    private static bool IsWaiting(GameEntity table) =>
        CustomerUtils.GetCustomerState(CustomerUtils.FindFirstCustomer(table, Game)) == CustomerState.WaitingForRequest;

    private void Begin(int level)
    {
        Run.StartInTown();
        Run.EnterLevel(level);
        Run.BeginShift();
    }

    /// <summary>Seats the first party in line, and waits until it has ordered.</summary>
    private GameEntity Seat(string name)
    {
        // A tap before any party is ready would seat nobody.
        Run.Until(() => Parties.Any(IsReady), 10);
        Run.Tap(name);
        var table = Tables.Single(table => NameOf(table) == name);
        // Serve reads the order, so the table is returned only once the party is waiting for it.
        Run.Until(() => IsWaiting(table), 10);
        return table;
    }

    /// <summary>
    /// Uses table_2, the name that callers tap to collect. The pile is left lying.
    /// </summary>
    private GameEntity EarnPile()
    {
        var table = Seat("table_2");
        Serve(table);
        Run.Until(() => HasPile(table), 15);
        return table;
    }

    /// <summary>
    /// Needs a seated party with an order. Returns when the party stops waiting, which can be
    /// before its pile appears, so callers wait for HasPile themselves.
    /// </summary>
    private void Serve(GameEntity table)
    {
        var party = CustomerUtils.FindFirstCustomer(table, Game)!;
        foreach (var supply in CustomerStationUtils.GetPartyOrder(party)!.supplies)
            Run.Tap(Run.Await(s_Stations[supply]));
        Run.Tap(table.view.gameObject!);
        Run.Until(() => !IsWaiting(table), 30);
    }
}
