/*
 * Plays shifts in venue 11 through Run and checks both what the scenes show and what the entities
 * of the game context hold. A typical test calls Start, EnterLevel and BeginShift in that order,
 * then taps places itself or lets a waiter work, and waits with Until. Orders and parties are
 * changed between EnterLevel and BeginShift. Rules that must hold throughout a shift hang on
 * Run.Stepped, so they are checked while the later waits go by, and counters beside them prove
 * that the situation came up at all.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests shifts in the bakery, played by what is visible.</summary>
public sealed class BakeryTests : PlayTest
{
    private static readonly LevelPath s_Level = new(11, 1, 9);

    /// <summary>
    /// xUnit makes a new instance for each test, so each starts from this player without sharing
    /// Options with the others.
    /// </summary>
    public BakeryTests() => Options = Options with { Player = "11-1-1" };

    private static GameContext Game => Contexts.sharedInstance.game;

    /// <summary>
    /// Finds the parties anew at each call. One in the Requesting state, which still has to be
    /// asked, does not count until IsWaitingForRequest holds for it.
    /// </summary>
    private static GameEntity[] Ordering() => Array.FindAll(
        Game.GetGroup(GameMatcher.CustomerParty).GetEntities(), CustomerUtils.IsWaitingForRequest);

    /// <summary>
    /// Ids of zero or less are dropped, so empty hands give an empty array. The order is kept, and
    /// a pattern such as [1101, 1102] therefore checks number, kind and sequence at once.
    /// </summary>
    private static int[] Hands() =>
    [
        .. EntitySupplyUtils.GetSupplyIds(
            ContainerUtils.GetOccupants(Game.GetGroup(GameMatcher.PlayerAvatar).First, Game)).Where(static id => id > 0),
    ];

    [Fact]
    public void Guests_find_their_tables_without_a_tap_which_earns_no_bonus()
    {
        Run.Start();
        Run.EnterLevel(s_Level);
        Run.BeginShift();
        // Both rules are attached before the wait below, or the walk to the tables would go by
        // unchecked.
        Run.Stepped += OrdersComeFromTheTable;
        Run.Stepped += MetersFollowTheirGuests;
        // Counts how often a guest was close enough to Nell to be compared. Without it, the test
        // would also pass if nobody ever came near her.
        var crossing = 0;
        Run.Stepped += WhoCrossesTheRoomPassesBehindNell;

        // Nothing has been tapped up to here, so three ordering parties must have found their
        // tables by themselves.
        Run.Until(() => Ordering().Length == 3, 30);

        var stats = LevelStatsUtils.LevelStatsEntity!.levelStats;
        Assert.Equal((0, 0), (stats.fastServiceBonuses, stats.chainBonuses.Count));
        Assert.True(crossing > 0);

        void WhoCrossesTheRoomPassesBehindNell()
        {
            // Nell's place is read again at each step, as she may move between two of them.
            var nell = GameEntityLink.GetLinkedTransform(Game.GetGroup(GameMatcher.PlayerAvatar).First)!.Position;
            foreach (var guest in Run.Find("table_2")!.FindAllBelow<CustomerFigureMotion>())
            {
                // Guests who are more than half a unit to her side are passed over. With Nell at X
                // 2.0, a guest at 2.4 is compared and one at 2.6 is not.
                if (MathF.Abs(guest.m_Body.Position.X - nell.X) > 0.5f)
                    continue;
                crossing++;
                // The sorting offset counts towards the height that decides who is in front, and
                // the higher sum is behind. A guest at Y 1.0 with an offset of 0.5 comes to 1.5
                // and so passes behind Nell at 1.2.
                Assert.True(guest.Transform.Position.Y + guest.m_Sorting.SortingOffset.Y > nell.Y);
            }
        }

        static void OrdersComeFromTheTable()
        {
            // As soon as a party waits for its order, all figures below its object must have
            // arrived; one guest still walking fails the test.
            foreach (var party in Ordering())
            {
                Assert.All(
                    GameEntityLink.GetLinkedGameObject(party)!.FindAllBelow<CustomerFigureMotion>(),
                    static guest => Assert.True(guest.HasArrived));
            }
        }

        void MetersFollowTheirGuests()
        {
            foreach (var meter in Run.Host.Scenes.FindAll<HappinessMoodView>())
            {
                // A meter counts as visible when its fill is enabled and its body has grown beyond
                // a tenth of its size. One that has no customer station above it in the scene
                // belongs to no table and is passed over.
                if (meter.m_Fill.IsEnabled && meter.m_Body.LocalScale.X > 0.1f
                    && GameNodeUtils.FindLinkedSceneParent(meter.SceneObject, static entity => entity.hasCustomerStation) is { } table)
                    Assert.All(CustomerFigureMotion.FindAt(table), static guest => Assert.True(guest.HasArrived));
            }
        }
    }

    [Fact]
    public void Who_orders_at_once_does_not_cover_what_the_last_guests_paid()
    {
        const int espresso = 2;
        // Both count once per step and party while the last guests' pay still shows on the table:
        // covered if the new order is visible there, waited if it is not.
        var (covered, waited) = (0, 0);
        Run.Start();
        Run.EnterLevel(s_Level, espresso);
        Run.BeginShift();
        Run.Stepped += () =>
        {
            foreach (var party in Ordering())
            {
                // A party without a table, or at a table where no pay shows, cannot cover anything
                // and is left out of both counts.
                if (CustomerUtils.GetStation(party, Game) is not { } table || !CustomerLootUtils.ShowsPay(table, Game))
                    continue;
                var order = GameEntityLink.GetLinkedGameObject(table)!.FindBelow<ArrivingOrder>();
                // An order that is scaled down to a tenth or less counts as not yet shown, just
                // like one that does not exist.
                if (order != null && order.m_Order.LocalScale.X > 0.1f)
                    covered++;
                else
                    waited++;
            }
        };

        // The shift has to go on long enough for guests to pay and for others to order at the same
        // table.
        ShiftPlayer.For(Run, Pace.Quick).Work(40);

        // Proves that an order did have to wait for pay. If that had never come up, zero covered
        // tables would mean nothing.
        Assert.True(waited > 0);
        Assert.Equal(0, covered);
    }

    [Fact]
    public void With_espresso_orders_appear_at_once_but_not_before_their_guests()
    {
        const int espresso = 2;
        Run.Start();
        Run.EnterLevel(s_Level, espresso);
        Run.BeginShift();
        var (hidden, shown) = (0, 0);
        Run.Stepped += () =>
        {
            foreach (var order in Run.Host.Scenes.FindAll<ArrivingOrder>())
            {
                // The order object can exist before it is shown; until then it is scaled to almost
                // nothing and is counted as hidden.
                if (order.m_Order.LocalScale.X < 0.1f)
                {
                    hidden++;
                    continue;
                }
                var table = GameNodeUtils.FindLinkedSceneParent(order.SceneObject, static entity => entity.hasCustomerStation);
                var guests = GameEntityLink.GetLinkedGameObject(table)!.FindAllBelow<CustomerFigureMotion>();
                Assert.All(guests, static guest => Assert.True(guest.HasArrived));
                // Adds guests and not orders, so a visible order at a table for two adds 2 at each
                // step. An order shown over a table without figures adds nothing and cannot
                // satisfy the check at the end.
                shown += guests.Count();
            }
        };

        Run.Until(() => Ordering().Length == 3, 30);
        // Lets the handler watch the third order for a while after its party has begun to wait.
        Run.Wait(1);

        Assert.True(hidden > 0 && shown > 0, $"{hidden} hidden, {shown} shown");
    }

    [Fact]
    public void The_free_boost_slot_names_the_level_with_the_oven()
    {
        Stop.Find("PooledChapterMenu.Bakery")!.Open(Run);
        Run.Tap("LevelButton_1_2/Number");
        Run.AwaitScene("LevelIntro");
        Run.Tap("Boost_PackageIndex_2");
        Run.Until(() => Run.Texts().Contains("Comes free with level 7."));
    }

    [Fact]
    public void Nobody_in_line_asks_for_a_table()
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(11, 1, 1));
        Run.BeginShift();
        // The remark is looked up by its key, so the test keeps working when the wording changes.
        var (waiter, remark) = (new Waiter(Run, Pace.Average), StringManager.Instance.GetString("Speech:CustomerEitherColor"));
        var hasLine = false;
        // Sixty turns of one second each. The texts and figures are looked at between the turns,
        // not at each step.
        for (var seconds = 0; seconds < 60; seconds++)
        {
            waiter.Work(1);
            Assert.DoesNotContain(remark, Run.Texts());
            // Stays true once any party has been seen in line, so the two checks for absence are
            // known to have had something to look at.
            hasLine |= Array.Exists(
                Game.GetGroup(GameMatcher.CustomerParty).GetEntities(),
                static party => CustomerUtils.HasCustomerState(party, CustomerState.ReadyToTravel));
            // The name of the state would also be the name of the animation, so no figure may be
            // playing one called ReadyToTravel.
            Assert.DoesNotContain(
                nameof(CustomerState.ReadyToTravel),
                Run.Host.Scenes.FindAll<SkeletonAnimation>().Select(static figure => figure.AnimationName));
        }
        Assert.True(hasLine);
    }

    [Fact]
    public void Nell_comes_back_for_a_croissant_that_was_clicked_on_the_empty_tray()
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(11, 1, 1));
        Run.BeginShift();
        Run.Until(() => Game.isLevelStarted);
        // The tray is tapped first and the coffee second, yet the coffee must be in her hands
        // first.
        Run.Tap("v11_croissant_tray");
        Run.Tap("v11_coffee");

        // The pattern matches coffee alone. Had she stood waiting at the tray, the croissant would
        // come first and this would never hold.
        Run.Until(() => Hands() is [1101], 4, "coffee, while the croissants are in the oven");
        // No further tap is made, so the croissant in second place shows that the first click was
        // remembered.
        Run.Until(() => Hands() is [1101, 1102], 6, "the croissant");
    }

    [Fact]
    public void Nell_waits_at_an_empty_stand_before_a_table_that_wants_something_from_it()
    {
        const int coffee = 1101, cupcake = 1103;
        Run.Start();
        Run.EnterLevel(new LevelPath(11, 1, 2));
        // The order is replaced before the shift begins, so that the first party asks for both
        // things from the start.
        var order = CustomerPartyUtils.Parties![0].PartyData.orders[0];
        order.SetSupplies([cupcake, coffee]);
        Run.BeginShift();
        Run.Until(() => Ordering().Length > 0, 30);
        // Keeps the entity itself, so the last check follows this party even if others begin to
        // order.
        var guest = Ordering()[0];
        // Single throws unless exactly one stand gives cupcakes. Its stock is set to zero just
        // before the taps, so she finds it empty.
        Game.GetGroup(GameMatcher.FullRefillStation).GetEntities()
            .Single(static stand => StationUtils.GetSupplyForStationOutputOrAssert(stand)?.id == cupcake).ReplaceQuantity(0);

        // The three taps follow one another without a wait and make up her route: stand, coffee,
        // table.
        Run.Tap("v11_cupcake_stand");
        Run.Tap("v11_coffee");
        Run.Tap(GameEntityLink.GetLinkedGameObject(CustomerUtils.GetStation(guest, Game))!.Name);

        // The guest wants cupcake and coffee, so she has to wait at the stand until it has filled
        // up again before the table can be served.
        Run.Until(() => CustomerUtils.HasCustomerState(guest, CustomerState.Consuming), 15);
    }

    [Fact]
    public void The_cook_answers_for_the_cocoa_that_he_makes_and_serves_himself()
    {
        const int cocoa = 1105;
        Run.Start();
        Run.EnterLevel(new LevelPath(11, 1, 5));
        // Without the critic, who keeps the cook from his work.
        CustomerPartyUtils.Parties = CustomerPartyUtils.Parties![..1];
        CustomerPartyUtils.Parties[0].PartyData.orders[0].SetSupplies([cocoa]);
        Run.BeginShift();
        GameEntity? guest = null;
        // The condition also stores the party it finds, so guest is set as soon as the wait has
        // ended.
        Run.Until(() => (guest = FindOrdering()) is not null, 30);
        // The party has not been asked yet, so the cook has no cocoa to make and must say so.
        Run.Tap("station-cocoa_pot-1");
        Run.Until(() => Run.Texts().Contains("I have no order yet!"), 3);
        var table = GameEntityLink.GetLinkedGameObject(CustomerUtils.GetStation(guest!, Game))!.Name;
        // This tap takes the order; the same tap further down comes when the order is known and
        // makes the cook answer.
        Run.Tap(table);
        Run.Until(() => CustomerUtils.IsWaitingForRequest(guest!), 10, "the order");
        // A click just after the order needs no answer.
        Run.Wait(1.6);
        Run.Tap(table);

        Run.Until(() => Run.Texts().Contains("I’ll serve it myself!"), 1);
        // His answer replaces the usual list of what is missing, so the two must not show
        // together.
        Assert.DoesNotContain(Run.Texts(), static text => text.StartsWith("Still missing"));
        Run.Until(() => CustomerUtils.HasCustomerState(guest!, CustomerState.Consuming), 10, "the cocoa");
        // His promise has to vanish soon after the guest has been served.
        Run.Until(() => !Run.Texts().Contains("I’ll serve it myself!"), 0.5);

        // Requesting comes before WaitingForRequest: the party has decided but nobody has taken
        // its order.
        static GameEntity? FindOrdering() => Array.Find(
            Game.GetGroup(GameMatcher.CustomerParty).GetEntities(),
            static party => CustomerUtils.HasCustomerState(party, CustomerState.Requesting));
    }

    [Fact]
    public void A_cook_who_has_stopped_does_not_promise_to_serve_his_cocoa()
    {
        const int cocoa = 1105, vera = 4;
        Run.Start();
        Run.EnterLevel(new LevelPath(11, 1, 5));
        // The critic is known by the character of the first member of her party, not by her place
        // in the list.
        var critic = Array.Find(CustomerPartyUtils.Parties!, static party => party.PartyData.members[0].characterId == vera)!;
        var first = Array.Find(CustomerPartyUtils.Parties!, party => party != critic)!;
        // The other party goes first, so that it sits and wants its cocoa before the critic stops
        // the cook.
        CustomerPartyUtils.Parties = [first, critic];
        first.PartyData.orders[0].SetSupplies([cocoa]);
        Run.BeginShift();
        GameEntity? guest = null;
        Run.Until(() => (guest = Array.Find(
            Game.GetGroup(GameMatcher.CustomerParty).GetEntities(),
            static party => CustomerUtils.HasCustomerState(party, CustomerState.Requesting))) is not null, 30);
        // The helper's frozen flag tells that he has stopped; the table must not be tapped for the
        // order before that.
        Run.Until(() => Game.venueHelperEntity is { isFrozen: true }, 30, "the critic");
        var table = GameEntityLink.GetLinkedGameObject(CustomerUtils.GetStation(guest!, Game))!.Name;
        Run.Tap(table);
        Run.Until(() => CustomerUtils.IsWaitingForRequest(guest!), 10, "the order");
        // Until he answers clicks again.
        Run.Wait(4);
        // The pot and the table are two ways to ask for the cocoa, and both must get the same
        // answer.
        foreach (var place in new[] { "station-cocoa_pot-1", table })
        {
            Run.Tap(place);
            // Ten looks a tenth of a second apart make sure that the sentence stays for a second
            // and is not replaced by a promise.
            for (var i = 0; i < 10; i++)
            {
                Run.Wait(0.1);
                Assert.Contains("I won’t cook until Vera leaves. Serve her fast!", Run.Texts());
            }
        }
    }

    [Fact]
    public void Nell_kneads_one_pretzel_before_she_goes_on_to_the_next_stop()
    {
        const int pretzel = 1104, coffee = 1101;
        Run.Start();
        Run.EnterLevel(new LevelPath(11, 1, 3));
        Run.BeginShift();
        Run.Until(() => Game.isLevelStarted);
        var stand = SupplyGeneratorStationCountdownSystem.GetSupplyQuantityStations(Game).GetEntities()
            .Single(static entity => StationUtils.GetSupplyForStationOutputOrAssert(entity)?.id == pretzel);
        // The stock is read before the bench is tapped, as it is what the end is compared with.
        var before = stand.quantity.amount;
        Run.Tap("v11_kneading_bench");
        Run.Tap("v11_coffee");

        // Coffee in her hands means that she has left the bench for the next stop.
        Run.Until(() => Hands().Contains(coffee), 10, "coffee");
        // Exactly one more: no change would mean that she left too early, two that she kneaded on.
        Assert.Equal(before + 1, stand.quantity.amount);
    }

    [Fact]
    public void The_result_lists_all_that_the_goals_pay_and_leads_to_the_next_level()
    {
        Run.StartInTown();
        // Taken before the shift, so that the difference at the end is what the shift and its
        // goals have paid.
        var coins = Player.GetCurrencyBalance(1);
        Run.EnterLevel(new LevelPath(11, 1, 1));
        Run.EndShift(stars: 3);
        Run.Await("Stars/Tap to continue");
        Run.Wait(0.5);
        // The prompt can be tapped anywhere, so the middle of the screen will do.
        Run.Tap(Run.Host.Display.SafeArea.Size / 2);
        Run.Await("Rewards/Next");
        Run.Wait(1);
        Picture("bakery-rewards");
        // The energy flies there.
        Assert.True(Run.Sees("LevelOutro/energy/Chip"));
        // The tiles are compared in the order they are found. The coins are worked out from the
        // balance, so the tile must show what was really paid.
        Assert.Equal(
            [StringUtils.FormatNumber(Player.GetCurrencyBalance(1) - coins), "1", "5"],
            Run.FindAll("Tiles/Count").Select(static count => count.FindBelow<Label>()!.Text));
        Run.Tap("Rewards/Next");
        Run.AwaitScene("LevelIntro", 30);
        Assert.Equal(new LevelPath(11, 1, 2), LevelSelectionController.Instance.SelectedLevel!.Path);
        // As a level of the story, it would promise stars.
        Assert.Equal(Level.LevelType.episode, LevelSelectionController.Instance.SelectedLevelType);
    }

    [Fact]
    public void After_the_story_goals_lead_to_a_new_level_here()
    {
        Run.StartInTown();
        // Follows the link of the daily goals directly instead of tapping through the town.
        DailyGoalDeepLinkHelper.GotoBestLevelToEarnStarsIn();
        Run.AwaitScene("LevelIntro");
        Assert.Equal(11, LevelSelectionController.Instance.SelectedLevel!.Path.venueId);
    }

    [Fact]
    public void A_slow_player_meets_a_goal_which_pays_but_gives_no_star()
    {
        Run.Start();
        Run.EnterLevel(s_Level);
        var stars = Player.GetTotalStarBalanceInAllNeighborhoods();
        // Becomes true when any step shows supplies on their way that were drained, and stays true
        // after they are gone.
        var hasDrained = false;
        Run.Stepped += Look;

        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        // The handler belongs to the shift and is removed before the results are checked.
        Run.Stepped -= Look;
        Assert.NotEmpty(answer.winConditionsMet);
        Assert.True(hasDrained);
        // A goal was met, as the answer shows, and still the total of stars must be the same as
        // before the shift.
        Assert.Equal(stars, Player.GetTotalStarBalanceInAllNeighborhoods());

        void Look() => hasDrained |= Game.GetGroup(GameMatcher.DrainedSuppliesIncoming).Count > 0;
    }
}
