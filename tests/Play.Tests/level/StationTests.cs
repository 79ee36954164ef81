/*
 * Drives levels of the running game by taps and waits, and checks mostly what can be seen:
 * sprites, animation labels, signs and positions. Most tests open with Begin, which returns once
 * the clock of the level runs. They then move Nell with Visit, which waits for her arrival, or
 * with Tap where she is held or must not walk at all. BeginToast builds on both and returns while
 * a bun is still on the griddle. Tests that need a certain player set Options before they start
 * the run.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests Nell at the diner's counter. What she carries is read from the sprites in her hands.</summary>
public sealed class StationTests : PlayTest
{
    /// <summary>
    /// The order matters: the test of new stations takes the first entries as those a level must
    /// have, so a place that comes in a later level has to stand further back.
    /// </summary>
    private static readonly string[] s_Counter = ["v1_coffee", "v1_bun", "v1_lemonade", "v1_pie", "v1_griddle"];

    private static GameContext Game => Contexts.sharedInstance.game;

    /// <summary>
    /// Looked up at each use and assumed to exist, so read it only once a level has placed her.
    /// </summary>
    private static GameEntity Nell => Game.GetGroup(GameMatcher.PlayerAvatar).First!;

    /// <summary>
    /// Renderers that are switched off count as an empty hand and are skipped. The names keep the
    /// order in which the run finds the dishes, and the tests compare that order too.
    /// </summary>
    private string[] Carried =>
    [
        .. Run.FindAll("avatar/Dish").Select(dish => dish.GetComponent<Engine.SpriteRenderer>()!)
            .Where(dish => dish.IsEnabled).Select(dish => dish.Sprite!.Name),
    ];

    [Fact]
    public void A_new_station_and_the_next_star_are_pointed_out()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 3, 5));
        Run.BeginShift();
        Run.Await("v1_tea_stove/NewPlace/NewPlaceTextAnim");
        Assert.False(Run.Sees("v1_lemonade/NewPlace/NewPlaceTextAnim"));

        Assert.Equal([true, false, false], AreTargetsShown());
        // Changes a clone and hands it over through ReplaceLevelStats, so that the game learns of
        // new stats instead of finding its present ones altered in place.
        var stats = (LevelStatsComponent)LevelStatsUtils.LevelStatsEntity!.levelStats.Clone();
        // Index 1 is the goal of star 2. Coins that reach it cover star 1 as well, so the tag
        // moves from star 1 straight to star 3.
        stats.coinsCollected = LevelSelectionController.Instance.SelectedLevel!.winConditions[1].target;
        LevelStatsUtils.ReplaceLevelStats(LevelStatsUtils.LevelStatsEntity, stats);
        Run.Wait(1);
        Assert.Equal([false, false, true], AreTargetsShown());

        bool[] AreTargetsShown() => [.. new[] { 1, 2, 3 }.Select(star => Run.Sees($"Star {star}/Target/Tag"))];
    }

    [Fact]
    public void Signs_of_new_neighbours_stand_below_each_other()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(11, 1, 3));
        Run.BeginShift();
        Run.Await("NewPlace/NewPlaceTextAnim");
        var rows = Run.FindAll("NewPlace/NewPlaceTextAnim")
            .Select(static sign => sign.Transform.Position.Y).Order().ToArray();
        // Exactly two signs are expected. Their heights are sorted in ascending order, so the
        // difference below is the gap between them whichever was found first.
        Assert.Equal(2, rows.Length);
        Assert.True(rows[1] - rows[0] > 0.3f);
    }

    /// <summary>The cook speaks, or the heroine where there is none.</summary>
    [Theory]
    [InlineData("1-1-9", "v1_griddle", "Bun first!", "bin", "Nothing to throw away!")]
    [InlineData("3-2-4", "pass_1", "I have no order yet!", "bin", "Nothing to throw away!")]
    public void A_click_without_effect_says_why(string level, string first, string why, string second, string whyToo)
    {
        Options = Options with { Player = level };
        Run.StartInTown();
        // The same text names the player's state and the level to enter. It is parsed here, as
        // EnterLevel wants a path.
        Assert.True(GameRun.TryReadLevel(level, out var path));
        Run.EnterLevel(path);
        Run.BeginShift();
        Run.Tap(first);
        Run.Until(() => Run.Texts().Contains(why), 3);
        Run.Tap(second);
        Run.Until(() => Run.Texts().Contains(whyToo), 5);
    }

    [Fact]
    public void Without_a_bun_at_the_griddle_the_basket_hops()
    {
        Begin(9);

        Visit("v1_griddle");

        // The hop is read from the animator below the place, 0.3 after her arrival at the griddle,
        // so the beckoning state must have begun by then and still last.
        var motion = Run.Find("v1_bun")!.FindBelow<PlaceMotion>()!.m_Animator;
        Assert.Equal(PlaceMotion.kBeckoningState, motion.CurrentState()?.Name);
    }

    [Theory]
    [InlineData(1, 1, 2)]
    [InlineData(3, 2, 1)]
    [InlineData(7, 4, 0)]
    [InlineData(8, 5, 0)]
    public void Stations_come_with_their_level_and_tables_lose_their_covers(int level, int stations, int covered)
    {
        Begin(level);

        // Comparing the visible places with the first entries checks both sides: with 2 stations,
        // coffee and bun must be seen, and lemonade, pie and griddle must not.
        Assert.Equal(s_Counter[..stations], s_Counter.Where(place => Run.Sees($"{place}/{place}_1")));
        // Open and covered tables add up to four. Level 3 has 1 covered, so 3 plain ones are
        // expected.
        Assert.Equal((4 - covered, covered), (Run.FindAll("sym-table").Count, Run.FindAll("sym-table-covered").Count));
        Picture($"stations-level-{level}");
    }

    [Fact]
    public void An_empty_place_and_a_covered_table_send_her_nowhere()
    {
        Begin(1);
        var start = Nell.view.gameObject!.Transform.Position;

        // Level 1 has coffee only, so the place of the pie exists but is empty. Tap is used since
        // there is no walk to wait for.
        Tap("v1_pie");
        Tap("table_4");

        Run.Await("StationLockedIndicator");
        // Leaves time for a wrong walk to begin; without it the positions could agree merely
        // because she had not set off yet.
        Run.Wait(1);
        Assert.Equal(start, Nell.view.gameObject.Transform.Position);
    }

    [Fact]
    public void She_carries_two_things_until_the_bin_which_then_hops_takes_one()
    {
        Begin(8);

        Visit("v1_coffee");
        Assert.Equal(["coffee"], Carried);
        Assert.Equal("work", Playing("v1_coffee_1"));
        Visit("v1_pie");
        Assert.Equal(["coffee", "berry_pie"], Carried);
        Assert.Equal("idle", Playing("v1_coffee_1"));
        Picture("stations-two-things");

        // The third thing finds both hands full. The refusal has to show in three ways: the sign,
        // the hopping bin and unchanged hands.
        Visit("v1_lemonade");
        Assert.True(Run.Sees("HandsFull"));
        var motion = Run.Find("bin")!.FindBelow<PlaceMotion>()!.m_Animator;
        Assert.Equal(PlaceMotion.kBeckoningState, motion.CurrentState()?.Name);
        Assert.Equal(["coffee", "berry_pie"], Carried);

        Visit("bin");
        Assert.Single(Carried);
        Visit("v1_lemonade");
        // Only the presence of the lemonade is checked, not its position, so the test does not
        // depend on which of the two things went into the bin.
        Assert.Contains("lemonade", Carried);
        Picture("stations-lemonade");
        // Five visits add up to only three counts of one. The lemonade was visited twice, but the
        // visit with full hands did not raise its count.
        Assert.Equal(new Dictionary<int, int> { [11] = 1, [14] = 1, [13] = 1 },
            LevelStatsUtils.LevelStatsEntity!.levelStats.stationsUsed);
    }

    /// <summary>In a level of the story, of Lantern Nights and of the regatta.</summary>
    [Theory]
    [InlineData("1-3-5", "v1_tea_stove", "bin", "v1_lemonade", "v1_mixer")]
    [InlineData("1-3-5", "v1_mixer", "v1_tea_stove", "v1_pie")]
    [InlineData("1-101-1", "v1_tea_stove", "bin", "v1_pie", "v1_lemonade")]
    [InlineData("1-201-1", "v1_lemonade", "v1_tea_stove", "v1_tea_stove", "v1_mixer")]
    public void The_teapot_makes_room_for_any_second_dish(string level, params string[] places)
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Assert.True(GameRun.TryReadLevel(level, out var path));
        Run.EnterLevel(path);
        Run.BeginShift();
        Run.Until(() => Game.isLevelStarted && !Game.isPaused);
        Run.Wait(6);

        foreach (var place in places)
            Visit(place);

        // In the second case she visits mixer, stove and pie. Three places leave two things in her
        // hands and no sign of full hands, so the pot has given way to the pie.
        Assert.Equal(2, Carried.Length);
        Assert.False(Run.Sees("HandsFull"));
    }

    [Fact]
    public void A_click_on_its_stand_takes_the_teapot_back_unless_it_was_a_double_click()
    {
        const string stand = "v1_tea_stove";
        Options = Options with { Player = "1-3-5" };
        Run.Start();
        Run.Do("level 1-3-5");
        Run.BeginShift();
        Run.Wait(6);

        // Two taps 0.1 apart must act as one. Were the second taken as a click of its own, it
        // would put the pot back; the wait of 1 after she holds it gives that time to show.
        Tap(stand);
        Run.Wait(0.1);
        Tap(stand);
        Run.Until(HoldsPot, 5);
        Run.Wait(1);
        Assert.True(HoldsPot());

        // The same pair of taps in the other direction: the pot goes back and must not be picked
        // up again by the second one.
        Tap(stand);
        Run.Wait(0.1);
        Tap(stand);
        Run.Wait(2);
        Assert.False(HoldsPot());

        // Asks the entities in her hands rather than the sprites. The pattern also passes over
        // empty places, which are null.
        static bool HoldsPot() => Array.Exists(
            ContainerUtils.GetOccupants(Nell, Game), static held => held is { hasRefillableSupply: true });
    }

    [Fact]
    public void The_bin_hops_when_a_dish_that_nobody_wants_fills_a_hand_that_is_needed()
    {
        (int Dish, string Station)[] counter = [(101, "v1_coffee"), (103, "v1_lemonade"), (104, "v1_pie")];
        Begin(10);
        var (waiter, unwanted) = (new Waiter(Run, Pace.Average), "");
        // The condition also plays: each check lets the waiter work for 0.5 and then looks at the
        // tables, so the shift goes on until a fitting moment comes.
        Run.Until(
            () =>
            {
                waiter.Work(0.5);
                int[][] orders = [.. Game.GetGroup(GameMatcher.CustomerStation).GetEntities().Select(OrderAt)];
                // If all three dishes are wanted, FirstOrDefault yields a default tuple whose
                // Station is null, which the next condition rules out.
                unwanted = counter.FirstOrDefault(place => !orders.Any(order => order.Contains(place.Dish))).Station;
                // Waits for empty hands, a dish nobody wants, no table that wants a single dish
                // and at least one that wants more. Orders of 101 and 103 at one table and none
                // elsewhere fit, with the pie unwanted; a further table asking for 101 alone would
                // not.
                return Carried.Length == 0 && unwanted is not null && orders.All(static order => order.Length != 1)
                    && orders.Any(static order => order.Length > 1);
            },
            100, "an order of two dishes");

        // This fills one hand, while the order of two dishes needs both. That is what the bin
        // reacts to.
        Visit(unwanted);

        Run.Until(
            () => Run.Find("bin")!.FindBelow<PlaceMotion>()!.m_Animator.CurrentState()?.Name == PlaceMotion.kBeckoningState,
            3, "the hop");

        static int[] OrderAt(GameEntity table)
        {
            // The call fills this list instead of returning one, so each table gets a fresh list.
            var requests = new List<GameEntity>();
            CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(table, Game, requests);
            return EntitySupplyUtils.GetSupplyIds(requests);
        }
    }

    [Fact]
    public void The_griddle_toasts_one_bun_at_a_time_and_holds_her_meanwhile()
    {
        Begin(8);
        // She comes with empty hands first, so the griddle has nothing to toast and must refuse.
        Visit("v1_griddle");
        Assert.True(Run.Sees("ActionDeniedIndicator"));
        Visit("v1_bun");
        Visit("v1_bun");

        Visit("v1_griddle");
        var stand = Nell.view.gameObject!.Transform.Position;
        // Both taps fall while the griddle holds her. They must not move her now, but the one on
        // the bin is still carried out at the end.
        Tap("v1_griddle");
        Tap("bin");
        Run.Wait(0.3);
        Assert.Equal(["bun"], Carried);
        Assert.Equal(("work", true), (Playing("v1_griddle_1"), Run.Sees("v1_griddle_station_timer")));
        Picture("stations-toasting");

        // By now the first bun is back in her hand and the second lies on the griddle, which is
        // why one toasted bun is seen and no plain one.
        Run.Wait(1.3);
        Assert.Equal(["toasted_bun"], Carried);
        Assert.Equal(0, (Nell.view.gameObject.Transform.Position - stand).Length(), 0.001);

        Run.Until(() => Carried is ["toasted_bun", "toasted_bun"], 1.5);
        Run.Wait(0.3);
        Assert.Equal(("idle", false), (Playing("v1_griddle_1"), Run.Sees("v1_griddle_station_timer")));
        Picture("stations-toasted");
        // The tap on the bin from before takes effect once she is free, and costs her one of the
        // two buns.
        Run.Until(() => Carried is ["toasted_bun"], 3);
    }

    [Fact]
    public void With_full_hands_the_griddle_takes_the_bun_and_leaves_the_rest()
    {
        // Coffee and bun fill both hands. The griddle takes only the bun, and its hand is free
        // again for the toasted one.
        BeginToast("v1_coffee");
        Assert.Equal(["coffee"], Carried);
        Run.Wait(1.5);
        Assert.Equal(["coffee", "toasted_bun"], Carried);

        Visit("v1_griddle");
        Assert.True(Run.Sees("ActionDeniedIndicator"));
        Assert.Equal(["coffee", "toasted_bun"], Carried);
    }

    [Fact]
    public void A_pause_holds_the_griddle_and_does_not_set_her_free_before_it_is_done()
    {
        BeginToast("v1_pie");
        var stand = Nell.view.gameObject!.Transform.Position;
        Tap("bin");
        Run.Press(Engine.Key.Escape);
        Run.AwaitScene("LevelPauseMenu");
        // Longer than the toasting takes. If the griddle went on during the pause, the bun would
        // be back in her hand soon after it.
        Run.Wait(3);
        Run.Press(Engine.Key.Escape);
        Run.Until(() => !Game.isPaused);

        Run.Wait(0.3);
        Assert.Equal(["berry_pie"], Carried);
        Assert.Equal(stand, Nell.view.gameObject.Transform.Position);
        // The order proves the rule: first the bun comes back, which makes two things, and only
        // then does the earlier tap on the bin take one away.
        Run.Until(() => Carried.Length == 2, 1.5);
        Run.Until(() => Carried.Length == 1, 4);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.1f)]
    public void Closing_time_finds_her_at_the_griddle_and_she_still_takes_her_leave(float secondsLeft)
    {
        BeginToast("v1_coffee");
        var stand = Nell.view.gameObject!.Transform.Position;
        Tap("v1_pie");
        // Shortens the rest of the shift, so that time runs out while she is at the griddle:
        // almost at once with 0.1, and late in the toasting with 1.1.
        Game.levelEntity!.ReplaceTimeRemaining(secondsLeft);

        Run.Until(() => Game.hasLevelEndDelay, 2);
        // Leaving her place shows that the griddle no longer holds her, although the level ended
        // in between.
        Run.Until(() => Nell.view.gameObject.Transform.Position != stand, 5);
        Assert.Equal(("idle", false), (Playing("v1_griddle_1"), Nell.hasPausePathing));
        Run.Until(() => Run.TopScene != "Venue_1");
    }

    /// <summary>Places a bun on the griddle while Nell holds something from the given station.</summary>
    private void BeginToast(string station)
    {
        // Level 8 is one that has all five stations. The given station comes before the bun, so
        // its thing is the first in her hands, and the griddle comes last because the hold starts
        // there.
        Begin(8);
        Visit(station);
        Visit("v1_bun");
        Visit("v1_griddle");
    }

    private void Begin(int level)
    {
        Run.StartInTown();
        Run.EnterLevel(level);
        Run.BeginShift();
        // A level can have started and still be paused, so both are checked before anything is
        // tapped.
        Run.Until(() => Game.isLevelStarted && !Game.isPaused);
    }

    /// <summary>Taps slightly above the object's origin.</summary>
    private void Tap(string place) =>
        Run.Tap(Run.PlaceOf(Run.Await(place).Transform.Position + new System.Numerics.Vector3(0, 0.3f, 0)));

    private void Visit(string place)
    {
        Tap(place);
        // She has arrived when neither a destination nor a path is left. A tap that starts no walk
        // passes this too, so Visit alone does not prove that she moved.
        Run.Until(() => !Nell.hasDestination2D && !Nell.hasPath2D, 5);
        // Gives the station time to act on her arrival. Longer work, such as toasting, is still
        // going on when Visit returns.
        Run.Wait(0.3);
    }

    private string Playing(string station) => Run.Await(station).FindBelow<FlashAnimController>()!.LabelName;
}
