/*
 * Plays shifts in the pizzeria levels and checks orders, recipes, carried items and the room that
 * drawings take up. Some tests let a Waiter play the whole shift and look at its answer, while
 * others send scripted taps and inspect the scene or the game's entities afterwards. The tests
 * that set a player do so before Run.Start, and the two recipe tests share BeginWithOrder, which
 * starts the shift and puts a chosen dish on the first table's order.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests shifts in the pizzeria, played by what is visible.</summary>
public sealed class PizzeriaTests : PlayTest
{
    /// <summary>
    /// Even at the slow pace, at least one win condition must be met.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 9)]
    [InlineData(2, 6)]
    public void A_slow_player_wins_a_star_between_ovens_olives_salad_and_gelato(int chapter, int level)
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(2, chapter, level));

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Assert.NotEmpty(answer.winConditionsMet);
    }

    [Fact]
    public void Who_sits_at_the_window_wants_a_soda_too()
    {
        const int soda = 201;
        const int windowTable = 260;
        Run.Start();
        Run.EnterLevel(new LevelPath(2, 2, 4));
        var orders = new Dictionary<bool, List<int[]>> { [true] = [], [false] = [] };
        var game = Contexts.sharedInstance.game;
        // Samples the orders at each step, so one order is recorded many times. That does no harm,
        // because the assertions look at what the orders contain and not at how many there are.
        Run.Stepped += () =>
        {
            foreach (var guest in game.GetEntities())
            {
                // Guests without a request or a location, or whose station cannot be found, are
                // passed over.
                if (guest is { hasRequestSequenceData: true, hasLocationEntity: true }
                    && StationUtils.GetStation(CustomerUtils.GetStation(guest, game)) is { } station)
                    orders[station.id == windowTable].Add([.. guest.requestSequenceData.partyOrders[0].supplies]);
            }
        };

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Assert.NotEmpty(answer.winConditionsMet);
        // Assert.All passes on an empty list, so someone must have been seen at the window. The
        // last assertion needs an order without soda elsewhere, or else a soda in every order
        // would satisfy the test.
        Assert.NotEmpty(orders[true]);
        Assert.All(orders[true], static order => Assert.Contains(soda, order));
        Assert.Contains(orders[false], static order => !order.Contains(soda));
    }

    [Fact]
    public void Nell_can_keep_the_ice_cream_that_fills_the_freezer_and_fetch_the_next_one_too()
    {
        Options = Options with { Player = "2-2-2" };
        Run.Start();
        Run.Do("level 2-2-2");
        Run.BeginShift();

        Run.Do("tap berry_gelato", "wait 6", "tap lemon_gelato", "wait 4", "tap lemon_gelato");
        // This remark shows that the freezer is full before the two taps that empty it into Nell's
        // hands. The text must match to the character, including its curly apostrophe.
        Run.Until(() => Run.Texts().Contains("Freezer full! Serve what’s in it or trash it."), 3);
        Run.Do("tap v2_freezer", "wait 5", "tap v2_freezer", "wait 1");

        var game = Contexts.sharedInstance.game;
        // Compares the ids in sequence, so the order in which the items are held matters too.
        Assert.Equal(
            [211, 210],
            EntitySupplyUtils.GetSupplyIds(
                ContainerUtils.GetOccupants(game.GetGroup(GameMatcher.PlayerAvatar).First, game)));
    }

    [Fact]
    public void A_recipe_above_an_order_leaves_the_bin_visible()
    {
        const int olivePizza = 205;
        var order = BeginWithOrder("2-2-10", olivePizza);
        // The area is null as long as no recipe is shown.
        Run.Until(() => order.FindShownArea() is not null, 5);

        // The recipe's top has to lie below the bin's lower edge; being clear of it sideways is
        // not enough.
        Assert.True(order.FindShownArea()!.Value.Max.Y < Run.Find("bin")!.FindBelow<Renderer>()!.Bounds.Min.Y);
    }

    [Fact]
    public void Lettuce_is_for_an_empty_salad_bar_and_otherwise_returns_to_its_crate()
    {
        const int salad = 207;
        const int lettuce = 206;
        const string crate = "v2_lettuce_crate";
        var order = BeginWithOrder("2-1-7", salad);
        var game = Contexts.sharedInstance.game;
        var bar = GameEntityLink.GetLinkedEntity(Run.Find("v2_salad_bar")!)!;
        Run.Wait(0.5);
        // The bar still holds salad, so the order shows no recipe.
        Assert.Null(order.FindShownArea());

        // Two quick taps leave a single lettuce in hand, and the next two return it, because the
        // bar has no use for it yet.
        Run.Do($"tap {crate}", "wait 0.1", $"tap {crate}", "wait 3");
        Assert.Equal([lettuce], Carried());
        Run.Do($"tap {crate}", "wait 0.1", $"tap {crate}", "wait 2");
        Assert.Empty(Carried());

        // Emptying the bar by hand makes the recipe appear. From here a second tap on the crate no
        // longer puts the lettuce back.
        bar.ReplaceQuantity(0);
        Run.Wait(0.1);
        Assert.NotNull(order.FindShownArea());
        Picture("lettuce-recipe");
        Run.Do($"tap {crate}", "wait 2", $"tap {crate}", "wait 2");
        Assert.Equal([lettuce], Carried());
        Run.Do("tap v2_salad_bar", "wait 4");
        Assert.Empty(Carried());
        // One lettuce refills the bar to 4 portions, and the recipe disappears again.
        Assert.Equal((4, true), (bar.quantity.amount, order.FindShownArea() is null));

        // Leaves out ids that are not positive, so that only real supplies are compared.
        int[] Carried() =>
        [
            .. EntitySupplyUtils.GetSupplyIds(ContainerUtils.GetOccupants(game.GetGroup(GameMatcher.PlayerAvatar).First, game))
                .Where(static id => id > 0),
        ];
    }

    [Fact]
    public void A_full_line_stays_clear_of_the_pinball_machine()
    {
        // Both drawings have transparent edges.
        const float edge = 0.1f;
        Options = Options with { Player = "all" };
        Run.Start();
        Run.Do("level 2-2-8");
        Run.BeginShift();
        var parties = Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerParty);
        var pinball = Run.Find("v2_pinball")!.FindBelow<SkeletonAnimation>()!.Bounds;
        var longest = 0;
        // Watches for 120 × 0.5 = 60 seconds of play, so that the line has time to fill.
        for (var i = 0; i < 120; i++)
        {
            Run.Wait(0.5);
            var line = Array.FindAll(parties.GetEntities(), CustomerUtils.IsInLineState);
            longest = Math.Max(longest, line.Length);
            // A guest fails only when reaching more than the edge past the machine's left side and
            // also above its bottom. With the left side at 5.0, a guest ending at 5.08 passes, and
            // one ending at 5.2 passes only if no taller than the machine's bottom.
            foreach (var guest in line.SelectMany(static party =>
                GameEntityLink.GetLinkedGameObject(party)!.FindAllBelow<SkeletonAnimation>()))
                Assert.False(guest.Bounds.Max.X > pinball.Min.X + edge && guest.Bounds.Max.Y > pinball.Min.Y);
        }
        // Proves that the line really reached three parties; the check above would pass easily on
        // a shorter one.
        Assert.Equal(3, longest);
    }

    [Fact]
    public void Rings_around_small_tables_do_not_meet()
    {
        Options = Options with { Player = "2-2-10" };
        Run.Start();
        Run.Do("level 2-2-10");
        Run.BeginShift();
        var rings = new[] { "table_4", "table_5" }.Select(name => Run.Find(name)!.FindBelow<ColourMark>()!).ToArray();
        // The bounds mean something only once both rings have a sprite. The names are in order
        // from left to right, as the comparison takes the right edge of the first and the left
        // edge of the second.
        Run.Until(() => Array.TrueForAll(rings, static mark => mark.m_Ring!.Sprite != null), 20);

        // The face on a coloured ring makes it no wider.
        Assert.True(rings[0].m_Ring!.Bounds.Max.X < rings[1].m_Ring!.Bounds.Min.X);
    }

    /// <summary>Begins a shift in which the first guests order the dish.</summary>
    private DishSteps BeginWithOrder(string level, int dishId)
    {
        Options = Options with { Player = level };
        Run.Start();
        Run.Do($"level {level}");
        Run.BeginShift();
        Run.Do("wait 4", "tap table_1");
        var table = Run.Find("table_1")!;
        // The dish must be linked to its entity before its supply can be replaced.
        Run.Until(
            () => table.FindBelow<DishSteps>() is { } steps && GameEntityLink.GetLinkedEntity(steps.m_Dish) is not null, 10);
        var order = table.FindBelow<DishSteps>()!;
        // Overwrites whatever the guests chose, so the test does not depend on their order. The
        // recipe may not be visible yet when this returns.
        GameEntityLink.GetLinkedEntity(order.m_Dish)!.ReplaceSupply(StaticConfigController.Instance.GetSupplyById(dishId));
        return order;
    }
}
