/*
 * Plays the fish van with the "vanSwap" trial, in which punch, soup, griddles and a waiting line
 * take the place of the usual kitchen. `Begin` sets the options, enters the level and begins the
 * shift; the test of the store opens the van from the town instead. The tests tap places by name
 * in repeated rounds, since guests and their wishes vary, and compare the game's entities before
 * and after. A limit on the rounds turns a kitchen that gets nowhere into a failure with a
 * message.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the fish van with replaced stations, whose features its own kitchen does not use.</summary>
public sealed class VanTrialTests : PlayTest
{
    private const int FishRoll = 1021, Lemonade = 1007, Punch = 1029;

    /// <summary>Places to tap repeatedly until a guest is served with fish, soup and punch.</summary>
    private static readonly string[] s_Serving =
    [
        "v10_punch_barrel_1", "v10_pad_1", "v10_tureen_1", "v10_crate_1", "v10_left_griddle_1", "v10_left_slate_1",
        "v10_cucumber_1", "v10_right_slate_1",
    ];

    private static GameContext Game => Contexts.sharedInstance.game;

    [Fact]
    public void Two_full_boards_take_nothing_more_and_chopped_potatoes_are_a_ticket_for_the_cook()
    {
        Begin();
        Run.Tap("v10_crate_1");
        Run.Tap("v10_crate_1");
        Run.Wait(5);
        Run.Tap("v10_left_griddle_1");
        Run.Tap("v10_right_griddle_1");
        // `Boards` has one entry per board, so this demands exactly two boards with a fish roll on
        // each.
        Run.Until(() => Boards().SequenceEqual([FishRoll, FishRoll]), 5, "two rolls");
        Run.Tap("v10_cucumber_1");
        Run.Wait(1.5);
        // The cucumber had 1.5 seconds to land, yet both rolls are still plain.
        Assert.Equal([FishRoll, FishRoll], Boards());
        Picture("van-trial");

        Run.Tap("v10_sack_1");
        Run.Wait(1);
        for (var i = 0; i < 3; i++)
        {
            Run.TryTap("v10_soup_block_1");
            Run.Wait(0.5);
        }
        // Nobody taps the soup any more. Once the potatoes are chopped, the chowder has to arrive
        // in the tureen by itself.
        Run.Until(() => AmountAt("v10_tureen_1") > 0, 12, "chowder");
    }

    [Fact]
    public void Who_wants_two_things_takes_the_first_and_waits_for_the_other()
    {
        Begin();
        var barrel = Find("v10_punch_barrel");
        for (var (i, isHalfDone) = (0, false); !isHalfDone; i++)
        {
            Assert.True(i < 40, "Nobody has taken a part of his order.");
            // Taken before the taps of each round, so that a wish fulfilled within the round shows
            // as a difference.
            var before = Wanted();
            Run.Drag(barrel, barrel, 1);
            Run.TryTap("v10_punch_barrel_1");
            Run.TryTap("v10_pad_1");
            Run.TryTap("v10_tureen_1");
            Run.Wait(0.5);
            // Compares the wishes place by place. From fish and punch to punch alone counts; from
            // one wish to none does not, nor does a single wish that was not among the two, which
            // belongs to a new guest.
            isHalfDone = before.Zip(Wanted()).Any(static order =>
                order is { First.Length: 2, Second: [var left] } && order.First.Contains(left));
        }
    }

    [Fact]
    public void Guests_wait_in_a_line_and_order_at_its_head()
    {
        Begin();
        var places = Game.GetGroup(GameMatcher.CustomerWaitStation).GetEntities();
        Run.Until(() => Array.TrueForAll(places, HasGuest), 30, "a full line");
        Picture("van-trial-line");
        // Holds in both directions: whoever stands at the head has wishes, and whoever stands
        // behind has none yet.
        Assert.All(places, place => Assert.Equal(place.isCustomerServicePoint, HasWishes(place)));

        var (stats, barrel) = (LevelStatsUtils.LevelStatsEntity!.levelStats, Find("v10_punch_barrel"));
        for (var i = 0; stats.customersServed < 1; i++)
        {
            Assert.True(i < 60, "Nobody is served.");
            Run.Drag(barrel, barrel, 1);
            foreach (var station in s_Serving)
                Run.TryTap(station);
        }
        // Serving a guest frees a place, so the line is full again only when others have moved up
        // and come to rest.
        Run.Until(() => Array.TrueForAll(places, HasGuest), 20, "the others to move up");

        // A guest who is still walking has a destination and does not count; neither does an empty
        // place.
        static bool HasGuest(GameEntity place) => CustomerUtils.FindFirstCustomer(place, Game) is { hasDestination2D: false };

        static bool HasWishes(GameEntity place) =>
            CustomerServicePointUtils.HasCustomerServicePointAnyRequestedSupplies(Game, place);
    }

    [Fact]
    public void The_store_lists_what_is_not_in_use_below_the_rest()
    {
        Options = Options with { Player = "2-1-7", Trial = "vanSwap" };
        Run.StartInTown();
        Run.OpenVan();
        Run.Tap("To the store");
        Run.Tap("CookingStore/Food");
        var chapter = new ChapterPath(10, 1);
        var items = CookingStoreTab_UpgradesBrowser.BuildDisplayItemLists(
            chapter, CookingStoreTab_UpgradesBrowser.ListType.Supplies);
        Assert.Contains(items.activeItems, static item => item.id == Punch);
        // Lemonade must be the only inactive item, while punch is merely one of the active ones.
        Assert.Equal([Lemonade], items.inactiveItems.Select(static item => item.id));
        Picture("van-trial-store");
    }

    /// <summary>
    /// Needs the exact name: "v10_punch_barrel" does not match "v10_punch_barrel_1". `Single`
    /// throws if there is none or more than one.
    /// </summary>
    private SceneObject Find(string place) => Run.Host.Scenes.Active!.Roots.Single(root => root.Name == place);

    private static int[] Boards() =>
    [
        .. Game.GetGroup(GameMatcher.SupplyOutputStation).GetEntities().Select(static board =>
            EntitySupplyUtils.GetSupplyId(GameNodeUtils.FindFirst(board, Game, InputStationUtils.IsStationarySupply))),
    ];

    /// <summary>
    /// Adds up the amounts of all objects whose name begins with the given one. Entities without a
    /// linked object are skipped, and no match gives 0.
    /// </summary>
    private static int AmountAt(string station) => Game.GetGroup(GameMatcher.Quantity).GetEntities()
        .Where(entity => GameEntityLink.GetLinkedGameObject(entity)?.Name.StartsWith(station, StringComparison.Ordinal) == true)
        .Sum(static entity => entity.quantity.amount);

    /// <summary>Missing orders of each guest.</summary>
    private static int[][] Wanted() =>
    [
        .. Game.GetGroup(GameMatcher.CustomerServicePoint).GetEntities().Select(static place =>
        {
            var ids = new List<int>();
            CustomerServicePointUtils.GetRequestedSupplyIdsForServicePoint(Game, place, ids);
            return ids.ToArray();
        }),
    ];

    private void Begin()
    {
        Options = Options with { Player = "2-1-7", Trial = "vanSwap" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(10, 1, 1));
        Run.BeginShift();
    }
}
