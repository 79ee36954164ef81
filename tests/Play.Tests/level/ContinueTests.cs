/*
 * Checks what a player gets for boosts chosen before a shift and for going on after its end. The
 * tests about the offer bring a shift close to a goal, end it, and then accept the offer, decline
 * it or close the game. Tickets, pearls, coins and stars are compared before and after, often
 * across a restart, to show that each price is paid once and each shift is settled once. Pay still
 * lying on tables counts towards the goal, so some tests put it there or subtract it.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests choosing boosts, and continuing shifts after their end.</summary>
public sealed class ContinueTests : PlayTest
{
    private const string Offer = "PayToContinue";
    private const string Venue = "Venue_1";

    private static GameContext Game => Contexts.sharedInstance.game;

    private static int Tickets => Player.GetInventoryBalance(AwardableItemType.LevelContinue, 0);

    private static int Pearls => Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kGold);

    private static int Coins => Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kCoins);

    /// <summary>Coins with which the first star of level 10 is just missed.</summary>
    private static int AlmostAStar =>
        StaticConfigController.Instance.GetLevelById(new LevelPath(1, 1, 10))!.winConditions[0].target - 15;

    /// <summary>Coins on the tables.</summary>
    private static IEnumerable<int> Pay => Game.GetGroup(GameMatcher.InventoryItem).GetEntities()
        .Where(static item => item.inventoryItem.type == InventoryType.Currency)
        .Select(static item => item.inventoryItem.quantity);

    /// <summary>
    /// Needs a level that has been entered, since it reads the countdown of the level's entity.
    /// </summary>
    private static float TimeLeft => CountdownSystem.GetTimeRemaining(Game.levelEntity!);

    [Fact]
    public void Chosen_boosts_go_along_and_add_to_the_pay()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Assert.Equal((2, 2), (Owned(1), Owned(2)));
        Run.Tap("Boost_Item_1_Slot");
        // Each chosen boost adds ten percent: one gives 10%, two give 20%.
        Assert.StartsWith("10%", Run.Text("More loot"));
        Run.Tap("Boost_Item_2_Slot");
        Assert.StartsWith("20%", Run.Text("More loot"));
        Run.Tap("Boost_PackageIndex_2");
        // A second tap takes the boost out again, so just the first one goes along.
        Run.Tap("Boost_Item_2_Slot");

        Run.Tap("LevelIntro/Play");
        Run.AwaitScene(Venue);

        Assert.Equal([1], Player.BoostConsumer.ActiveItems!.Select(boost => boost.id));
        // The boost that was taken out is still there twice; the other has been used up once.
        Assert.Equal((1, 2, 1), (Owned(1), Owned(2), WinConditionLootBonus.Instance.LootMultiplierIndex));
        Run.Restart();
        Run.StartInTown();
        Assert.Equal((1, 2), (Owned(1), Owned(2)));

        static int Owned(int boost) => Player.GetQuantity(AwardableItemType.Boost, boost);
    }

    [Fact]
    public void A_shift_that_just_missed_a_star_goes_on_for_tickets_and_then_ends_as_ever()
    {
        Options = Options with { Player = "1-1-10" };
        Run.StartInTown();
        Run.EnterLevel(10);
        Run.RunOutOfTime(AlmostAStar);
        // Coins on the tables count already.
        Owe(4);
        // These clicks were meant for a table.
        Run.Until(() => Run.TopScene == Offer);
        // Five taps within half a second of the offer's appearance must not give up the shift.
        for (var i = 0; i < 5; i++)
        {
            Run.Wait(0.1);
            Run.Tap(Run.Find("Give up")!);
        }
        Run.AwaitScene(Offer);
        Assert.Equal(
            ("Keep going?", "+20s", "1"),
            (Run.Text("Title"), Run.Text("Timer"), Run.Text("With a ticket")));
        Assert.Contains($"{AlmostAStar + 4}", Run.Texts());
        Owe(2);
        Run.Wait(1);
        // The offer follows the pay as it comes in: first 4 and then 2 more make 6.
        Assert.Contains($"{AlmostAStar + 6}", Run.Texts());
        Assert.False(Run.Sees("Closed"));

        Run.Tap("Keep going");
        Run.Wait(1.5);
        // A countdown runs before play goes on, and the clock must already show the added time.
        Assert.True(Game.isPaused);
        var clock = GameEntityLink.GetLinkedMonoBehaviour<CountDownTimerUI>(Game.levelTimeCountDownEntity!);
        Assert.Equal(TimeFormatUtils.GetFormattedTime(20), clock!.remainingText!.Text);
        Assert.Equal(1, Runtime.Scenes.Find<StarProgressUI>()!.m_Group!.Alpha);
        // Taps during the countdown wait for its end.
        Run.Tap("v1_coffee");
        Run.Until(() => !Game.isPaused);

        Assert.Equal((Venue, 1), (Run.TopScene, Tickets));
        // The twenty seconds may have lost a little by now, but less than one.
        Assert.InRange(TimeLeft, 19, 20);
        // The coffee tapped during the countdown must reach her hands, which shows that the tap
        // was kept.
        Run.Until(() => GameNodeUtils.FoundAny(Game.GetGroup(GameMatcher.PlayerAvatar).First, Game, DeliveryUtils.HasSupply), 5);
        new Waiter(Run, Pace.Quick).Work(seconds: 4);
        Assert.Contains(Game.GetGroup(GameMatcher.CustomerState).GetEntities(), CustomerUtils.IsInSeatedState);
        Run.AwaitScene(Offer, 30);
        Run.Wait(1);
        // Guests who stay pay later.
        var texts = Run.Texts();
        // Earnings that are merely pending must not change any text of the offer.
        CustomerUtils.AddPendingEarnings(Game.GetGroup(GameMatcher.CustomerState).First!, 5);
        Run.Wait(1);
        Assert.Equal(texts, Run.Texts());
        Run.Press(Key.Escape);
        Run.AwaitScene("LevelOutro");
        // One ticket has gone for the one continuation; declining the second offer cost nothing
        // and earned no star.
        Assert.Equal((1, 0), (Tickets, Player.GetNumWinConditionsMet(1, 1, 10)));

        // Puts coins into the game as an item of currency, the same kind that Pay adds up.
        static void Owe(int coins) => Game.CreateEntity().AddInventoryItem(
            InventoryType.Currency, InventoryFilterUtils.CoinFilter.id, coins, InventoryBonusType.Undefined, 0);
    }

    [Fact]
    public void Pay_that_the_offer_has_counted_does_not_seem_to_come_again()
    {
        Options = Options with { Player = "1-1-10" };
        Run.StartInTown();
        Run.EnterLevel(10);
        new Waiter(Run, Pace.Quick).Work(seconds: 10);
        Run.Until(() => Pay.Any(), 40);
        // What lies on the tables is counted on top, so it is subtracted here. If 200 are wanted
        // and 12 lie there, the shift stops at 188.
        GameRun.StopShift(AlmostAStar - Pay.Sum());
        Run.AwaitScene(Offer);
        Run.Wait(1);
        Run.Tap("Keep going");
        Run.Until(() => !Game.isPaused);
        // Looks at thirty single steps, so that even a brief text such as +12 would be caught.
        for (var i = 0; i < 30; i++)
        {
            Run.Step();
            Assert.DoesNotContain(Run.Texts(), text => text.StartsWith('+'));
        }
    }

    [Fact]
    public void A_star_that_is_too_far_for_the_additional_time_is_not_promised()
    {
        Options = Options with { Player = "1-1-10" };
        Run.StartInTown();
        Run.EnterLevel(10);
        // The sum in brackets is the target itself, and the shift ends at 82 percent of it. For a
        // target of 1000 that is 820, and the missing 180 are too many.
        Run.RunOutOfTime((AlmostAStar + 15) * 82 / 100);
        // Waits for either scene, so an offer made by mistake shows up in the check below by its
        // name.
        Run.Until(() => Run.TopScene is "LevelOutro" or Offer, 30);
        Assert.Equal("LevelOutro", Run.TopScene);
    }

    [Fact]
    public void A_shift_that_counts_parties_gets_three_more()
    {
        Options = Options with { Player = "1-1-10" };
        Run.StartInTown();
        Run.EnterLevel(9);
        var parties = LevelStateUtils.NumParties;
        Run.BeginShift();
        Run.Until(() => Game.isLevelStarted && !Game.isPaused);
        // All guests have left, and one heart is missing for the last star.
        var stats = LevelStatsUtils.LevelStatsEntity!.levelStats;
        // The third goal is the one for the last star, and one heart less than its target just
        // misses it.
        stats.heartsCollected = LevelSelectionController.Instance.SelectedLevel!.winConditions[2].target - 1;
        LevelStatsUtils.ReplaceLevelStats(LevelStatsUtils.LevelStatsEntity!, stats);
        // Ends the shift by its flag instead of waiting for guests to come and go.
        Game.levelEntity!.isLevelTimerEnded = true;
        Run.AwaitScene(Offer);
        Assert.Equal("+3", Run.Text("Customers"));

        Run.Tap("Keep going");
        // Too late: the shift is being settled.
        Run.Press(Key.Escape);
        Run.Until(() => Run.TopScene == Venue && !Game.isPaused);
        // The number alone could be raised without effect, so a new guest has to appear as well.
        Run.Until(() => Run.FindAll("Customer_0").Count > 0, 30);

        Assert.Equal(parties + 3, LevelStateUtils.NumParties);
    }

    [Fact]
    public void Closing_the_game_on_the_offer_pays_the_shift_as_it_stood()
    {
        Options = Options with { Player = "1-1-10" };
        Run.StartInTown();
        var coins = Coins;
        Run.EnterLevel(10);
        Run.RunOutOfTime(AlmostAStar);
        Run.AwaitScene(Offer);
        // Changes the state of the guests while the offer is open; the pay must still be as the
        // offer found it.
        GameRun.CountEverybodyAsServed();

        Run.Restart();
        Run.StartInTown();

        Assert.Equal(coins + AlmostAStar, Coins);
        // Being paid for the shift does not bring the star that it missed.
        Assert.Equal(0, Player.GetNumWinConditionsMet(1, 1, 10));
    }

    [Fact]
    public void A_call_that_fails_leaves_the_offer_open_and_each_of_two_prices_is_paid_once()
    {
        Options = Options with { Player = "1-1-10" };
        Run.StartInTown();
        // Uses up the tickets first, one shift for each, because pearls are asked for when none is
        // left. The restart drops the rest of the continued shift.
        for (var ticket = Tickets; ticket > 0; ticket--)
        {
            Run.EnterLevel(10);
            Run.RunOutOfTime(AlmostAStar);
            Run.AwaitScene(Offer);
            Run.Tap("Keep going");
            Run.Until(() => Run.TopScene == Venue && !Game.isPaused);
            Run.Restart();
            Run.StartInTown();
        }
        var pearls = Pearls;
        Run.EnterLevel(10);
        Run.RunOutOfTime(AlmostAStar);
        Run.AwaitScene(Offer);
        Run.Wait(1);
        Assert.Equal("5", Run.Text("Price"));

        // The next tap cannot reach the server, so it must neither continue the shift nor cost
        // anything.
        Run.StopServer();
        Run.Tap("Keep going");
        // The button can be pressed again once the call has been given up.
        Run.Until(() => Run.Find("Keep going")!.GetComponent<Button>()!.IsInteractable, 90);
        Assert.Equal((Offer, pearls), (Run.TopScene, Pearls));
        Run.StartServer();
        Run.Tap("Keep going");
        Run.Until(() => Run.TopScene == Venue && !Game.isPaused, 60);

        // Two taps were made but one call went through, so the price of 5 is paid once.
        Assert.Equal(pearls - 5, Pearls);
        Run.AwaitScene(Offer, 60);
        Run.Wait(1);
        // Going on a second time in the same shift costs more.
        Assert.Equal("8", Run.Text("Price"));
        Run.Tap("Keep going");
        Run.Until(() => Run.TopScene == Venue && !Game.isPaused, 60);
        Run.AwaitScene("LevelOutro", 60);
        Run.Restart();
        Run.StartInTown();
        // 5 and 8 make 13, and the restart shows that the stored balance agrees.
        Assert.Equal(pearls - 13, Pearls);
    }
}
