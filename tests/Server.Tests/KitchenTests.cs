/*
 * Tests the kitchen event: its stages and daily plays, the store for recipes and upgrades, and its
 * daily goals. The constructor saves a new player on a Monday at noon, and nearly all tests move
 * the clock on from there, because what is open depends on the day. The helpers at the end wrap
 * server calls in Do, and what one call changes is seen by the next. A test usually takes a run id
 * from List, passes it to Start or Play, and reads the effect with Count, Store or List.
 */
namespace Marrowick.Server.Tests;

public sealed class KitchenTests : IDisposable
{
    /// <summary>
    /// The first three are ids of the inventory type "currency". Cucumber is a recipe, like the
    /// bare numbers passed to Buy.
    /// </summary>
    private const int Coins = 1, Gems = 2, SandDollars = 15, Cucumber = 1005;
    private const double Day = 24 * 60 * 60;

    private static readonly DateTimeOffset s_Monday = new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);
    private static readonly LevelPath s_Quay = new(10, 1, 1);

    private readonly TestTurns m_Turns = new(player: "all");

    public KitchenTests()
    {
        // The clock has to be set before the player begins. Hours in the tests count from this
        // noon, so one Day later is Tuesday noon.
        m_Turns.Clock.Advance((s_Monday - m_Turns.Clock.Date).TotalSeconds);
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
    }

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void Three_shifts_a_day_pay_sand_dollars_and_more_cost_pearls()
    {
        var stages = List();
        Assert.Equal([1, 2], stages.Select(stage => stage.StageOrder));
        // On Monday the first stage is listed but cannot be started. A day later it can.
        Assert.Throws<RefusedException>(() => Start(stages[0].Id));
        m_Turns.Clock.Advance(Day);
        var energy = Do(turn => Energy.Read(turn).Energy);
        var coins = Count(Coins);

        // Tuple elements are evaluated from left to right, so the shift is over before the sand
        // dollars are counted.
        Assert.Equal((300, 300), (Play(stages[0].Id, 300), Count(SandDollars)));
        Play(stages[0].Id, 200);
        Play(stages[0].Id, 100);
        // 300 + 200 + 100 sand dollars, while coins and energy stay as they were before the three
        // shifts.
        Assert.Equal((600, coins, energy), (Count(SandDollars), Count(Coins), Do(turn => Energy.Read(turn).Energy)));
        // The score of the level stays at 300 after the shifts with 200 and 100.
        Assert.Equal(300, List()[0].Levels[0].Score);
        Assert.Throws<RefusedException>(() => Start(stages[0].Id));

        var gems = Count(Gems);
        Assert.Equal(3, Refresh(stages[0].Id));
        // A second refresh with all three plays unused is accepted but costs nothing, so only 5
        // gems are gone in total.
        Assert.Equal(3, Refresh(stages[0].Id));
        Assert.Equal(gems - 5, Count(Gems));
    }

    [Fact]
    public void The_menu_pass_adds_a_shift_on_the_same_day()
    {
        m_Turns.Clock.Advance(Day);
        Play(List()[0].Id, 100);

        Do(static turn =>
        {
            turn.Grant(new ItemQuantity("secretMenu", 0, 1));
            return 0;
        });

        // One of three plays was used, which left 2, and the pass adds one at once. The next day
        // starts with the full 4.
        Assert.Equal(3, List()[0].Plays!.Remaining);
        m_Turns.Clock.Advance(Day);
        Assert.Equal(4, List()[0].Plays!.Remaining);
    }

    [Fact]
    public void A_shift_with_takings_counts_as_won()
    {
        const int winShifts = 901;
        m_Turns.Clock.Advance(Day);
        // Puts the quest straight into the player's state as started, so that its progress can
        // only come from the shift below.
        Do(static turn => turn.State<QuestRecord>().Open[winShifts] = new() { Stage = QuestRecord.Stage.Started });

        Play(List()[0].Id, 100);

        Assert.Equal(1, Do(static turn => turn.State<QuestRecord>().Open[winShifts].Progress));
    }

    [Fact]
    public void A_lost_answer_gives_the_play_back()
    {
        m_Turns.Clock.Advance(Day);
        var run = List()[0].Id;
        Start(run);
        Assert.Equal(2, List()[0].NumPlaysRemaining);

        // Start took one play, 3 to 2. Telling the turn that the answer was lost must undo that.
        Do(turn =>
        {
            turn.Tell(new AnswerLost("call"));
            return 0;
        });

        Assert.Equal(3, List()[0].NumPlaysRemaining);
    }

    [Fact]
    public void Recipes_are_learned_in_their_order_and_guests_order_only_what_can_be_cooked()
    {
        m_Turns.Clock.Advance(Day);
        Give(10_000);
        var run = List()[0].Id;
        var parties = Start(run).Parties;
        // Before any recipe is bought, guests may order only these two dishes.
        Assert.All(parties.SelectMany(party => party.Orders).SelectMany(order => order.SupplyValues),
            dish => Assert.Contains(dish.SupplyId, new[] { 1007, 1021 }));
        Assert.Equal(1021, parties[0].Orders[0].SupplyValues[0].SupplyId);
        // The player has 10,000 sand dollars, so this refusal is about the order: 1012 comes after
        // Cucumber.
        Assert.Throws<RefusedException>(() => Buy(1012));

        foreach (var recipe in new[] { Cucumber, 1012, 1006, 1015 })
            Buy(recipe);

        Assert.Equal(10_000 - 150 - 300 - 450 - 600, Count(SandDollars));
        // After four recipes the store is blocked. 8,500 sand dollars are left, so the refusal of
        // 1017 is not about money.
        Assert.True(Store().SupplyPurchaseBlocked);
        Assert.Throws<RefusedException>(() => Buy(1017));
        Assert.Contains(Start(run).Parties.SelectMany(party => party.Orders).SelectMany(order => order.SupplyValues),
            dish => dish.SupplyId is 1022 or 1024);
    }

    [Fact]
    public void Boosts_for_toppings_are_offered_once_there_are_any()
    {
        int[] Offer() => Do(static turn => Boosts.FindForIntro(turn, s_Quay).Select(static boost => boost.Id).ToArray());
        Assert.Equal([11, 12], Offer());

        // Adds the recipe to the state directly, without the store, because only its presence
        // matters for boost 10.
        Do(static turn =>
        {
            turn.State<CookingState>().Recipes.Add(Cucumber);
            return 0;
        });

        Assert.Equal([10, 11, 12], Offer());
    }

    [Fact]
    public void Who_is_a_minute_late_may_still_cook_and_buy_but_gets_no_place()
    {
        const double sixDaysAndAHalf = 6.5 * Day, minute = 60;
        Give(1000);
        var stage = List()[1].Id;
        // Monday noon plus six and a half days is the next Monday at 0:00, and the extra minute
        // makes it 0:01. The id of the second stage is taken before, because List no longer
        // contains it then.
        m_Turns.Clock.Advance(sixDaysAndAHalf + minute);

        Buy(Cucumber);
        Assert.Equal(100, Play(stage, 100));
        Assert.DoesNotContain(List(), run => run.Id == stage);

        // Now it is 0:03, and both buying and starting are refused.
        m_Turns.Clock.Advance(2 * minute);
        Assert.Throws<RefusedException>(() => Buy(1012));
        Assert.Throws<RefusedException>(() => Start(stage));
    }

    [Fact]
    public void Takings_count_for_no_other_event()
    {
        m_Turns.Clock.Advance(Day);
        // A run of another kind that is on at the same time. Its id must not be accepted for a
        // kitchen level.
        var other = Do(static turn => Calendar.RunAround(RunKind.MapEvent, turn.Now).Id);

        Assert.Throws<RefusedException>(() => Start(other));
    }

    [Fact]
    public void A_surprise_box_raises_one_of_those_that_it_lists()
    {
        m_Turns.Clock.Advance(Day);
        Give(600);
        // The candidates are read before the purchase, since buying changes what the store shows.
        var before = Store();

        var box = Do(turn => KitchenStore.BuySupplyBox(turn, new(10, 1)));

        Assert.Contains(before.WeightedSuppyUpgrades, candidate => candidate.Object.Id == box.RefId);
        Assert.Equal((2, 400), (box.Level, Count(SandDollars)));
        // The first box cost 200 and the next costs 240. That leaves 160 of the 600, too little
        // for the station box.
        Assert.Equal(240, Store().SupplyUpgradeBoxCosts[0].Quantity);
        Do(turn => KitchenStore.BuySupplyBox(turn, new(10, 1)));
        Assert.Throws<RefusedException>(() => Do(turn => KitchenStore.BuyStationBox(turn, new(10, 1))));
    }

    [Fact]
    public void Goals_of_the_kitchen_are_about_the_special_and_last_over_tuesday()
    {
        var goals = Do(turn => GoalCalls.ShowAll(turn)).CookingDailyGoals!;
        m_Turns.Clock.Advance(Day);

        Assert.Equal(goals.Expires, Do(turn => GoalCalls.ShowAll(turn)).CookingDailyGoals!.Expires);
        // The goals were read on Monday, yet the first one names the dish that the level shows as
        // its special on Tuesday.
        Assert.Equal(
            goals.Goals[0].RefId, Do(turn => LevelCalls.Show(turn, new(s_Quay, List()[0].Id))).DailySpecial);
    }

    [Fact]
    public void Goals_of_the_kitchen_only_ask_for_what_the_player_can_pay()
    {
        string[] improvements = ["levelSupply", "levelStation"];
        var types = Do(static turn => new KitchenGoals(turn).FindTypes());
        Assert.Contains("levelSupply", types);
        Assert.DoesNotContain("levelStation", types);
        Give(300);
        // The first argument of Subset is the larger set: with 300 sand dollars both improvements
        // have to be among the types.
        Assert.Subset(Do(static turn => new KitchenGoals(turn).FindTypes()).ToHashSet(), improvements.ToHashSet());
    }

    [Fact]
    public void Only_upgrades_of_the_kitchen_count_for_its_goals()
    {
        const int coffee = 101;
        // Replaces the wish of the third goal, so that the test does not depend on which goals the
        // player was given.
        Do(static turn => DailyGoals.Open(turn, DailyGoals.Kitchen)!.Goals[2].Wish = new("levelSupply", 2));

        Assert.Equal(0, Upgrade(coffee));
        Assert.Equal(1, Upgrade(Store().WeightedSuppyUpgrades[0].Object.Id));
        // Players buy a recipe as an upgrade, too.
        Assert.Equal(2, Do(static turn =>
        {
            turn.Tell(new RecipeLearned(Cucumber));
            return DailyGoals.Open(turn, DailyGoals.Kitchen)!.Goals[2].Progress;
        }));

        int Upgrade(int dish) => Do(turn =>
        {
            turn.Tell(new Upgraded(UpgradeKind.Supply, dish, 2));
            return DailyGoals.Open(turn, DailyGoals.Kitchen)!.Goals[2].Progress;
        });
    }

    private T Do<T>(Func<Turn, T> act) => m_Turns.Do(act);

    /// <summary>
    /// Keeps only runs of template 2. Tests rely on the order: index 0 is the first stage, index 1
    /// the second.
    /// </summary>
    private EventAnswer[] List() => [.. Do(EventCalls.Show).Events.Where(run => run.TemplateId == 2)];

    private int Count(int currency) => Do(turn => Inventory.Count(turn, "currency", currency));

    private void Give(int sandDollars) => Do(turn =>
    {
        turn.Grant(Kitchens.SandDollars(sandDollars));
        return 0;
    });

    private KitchenStore.StoreAnswer Store() => Do(turn => KitchenStore.Show(turn, new(s_Quay)));

    private void Buy(int recipe) => Do(turn => KitchenStore.BuyRecipe(turn, new(recipe, 10, 1)));

    private int Refresh(int run) => Do(turn => EventPlays.Refresh(turn, new(run)).NumPlaysRemaining);

    private StartAnswer Start(int run) => Do(turn => LevelCalls.Start(turn, new(s_Quay, EventId: run)));

    /// <summary>
    /// Plays a whole shift: one call starts it, and another finds it by its instance id and
    /// finishes it with the takings. Returns the project points, and uses up one play of the run.
    /// </summary>
    private int Play(int run, int takings)
    {
        var id = Start(run).LevelInstanceId;
        return Do(turn => Shifts.Finish(
            turn, LevelPlay.Find(turn, id), new LevelResult(takings, 0, 0, [], []))).ProjectPoints;
    }
}
