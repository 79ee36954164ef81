/*
 * Plays shifts through the test driver and checks how tables, rooms, stations and guests answer
 * taps. Most tests go through Begin, which chooses the player's level, enters it, rewrites the
 * list of parties before the shift opens and returns once the game runs. After that Seat brings a
 * named guest to a place, and Visit sends Nell somewhere and waits until she has stopped. Results
 * are read from the live entity context or from objects in the scene, so a check has to follow the
 * wait that lets the game get there.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests what restaurants of the story allow and refuse, tap by tap.</summary>
public sealed class HouseRuleTests : PlayTest
{
    /// <summary>
    /// Character ids. Begin and Find compare them with the characterId of a party's member.
    /// </summary>
    private const int Odette = 1, Milo = 2, Bruno = 7;
    /// <summary>
    /// Supply ids, as SetSupplies and GetSupplyById take them.
    /// </summary>
    private const int Burger = 107, Pizza = 202, Pillow = 304;
    private const int Hotel = 3;

    private static GameContext Game => Contexts.sharedInstance.game;

    /// <summary>
    /// The exclamation mark only silences the compiler, so this needs a shift in which the avatar
    /// exists.
    /// </summary>
    private static GameEntity Nell => Game.GetGroup(GameMatcher.PlayerAvatar).First!;

    /// <summary>Names of the drawings, without the dishes' levels.</summary>
    private string[] Carried =>
    [
        .. Run.FindAll("avatar/Dish").Select(dish => dish.GetComponent<SpriteRenderer>()!)
            .Where(dish => dish.IsEnabled).Select(dish => dish.Sprite!.Name.Split('_')[0]),
    ];

    [Fact]
    public void Cheese_goes_only_on_a_burger_that_is_wanted_so_and_a_posy_waits_for_the_next_party()
    {
        // Milo is invited but not seated in this test, so Odette's table is the one that orders.
        Begin(new LevelPath(1, 4, 2), (Odette, [Burger]), (Milo, [Burger]));
        Seat(Odette, "table_1");
        // The call has to be up before Nell goes there, because this visit takes the order that
        // puts a dish on the pass.
        Run.Await($"table_1/{CustomerRequestLayoutUtils.kCallName}", 20);
        Visit("table_1");
        Run.Until(() => Run.Sees("pass_1/Dish"), 20);
        Visit("pass_1");
        Assert.Equal(["burger"], Carried);
        // It was the only order.
        Visit("pass_1");
        Assert.DoesNotContain("It isn’t ready yet!", Run.Texts());
        Visit("v1_cheese_board");
        // Still exactly one name: the cheese has neither joined the burger in her hands nor
        // changed what its drawing is called.
        Assert.Equal(["burger"], Carried);
        Visit("table_1");
        Assert.Empty(Carried);

        Visit("v1_flower_stand");
        Run.Wait(2);
        Picture("rules-posy");
        Assert.Single(Game.GetGroup(GameMatcher.CustomerPlacementBonus).GetEntities());
    }

    [Fact]
    public void Who_comes_to_the_pass_too_early_keeps_what_she_carries()
    {
        // Odette is not seated, so no order has been taken and the pass holds nothing for Nell
        // when she comes with the coffee.
        Begin(new LevelPath(1, 4, 2), (Odette, [Burger]));
        Visit("v1_coffee");
        Visit("pass_1");
        Assert.Equal(["coffee"], Carried);
    }

    [Fact]
    public void Two_plates_clicked_in_advance_are_for_the_next_two_dishes_wherever_the_cook_puts_them()
    {
        Begin(new LevelPath(1, 4, 2), (Odette, [Burger]), (Milo, [Burger]));
        foreach (var (guest, table) in new[] { (Odette, "table_1"), (Milo, "table_2") })
        {
            Seat(guest, table);
            Run.Await($"{table}/{CustomerRequestLayoutUtils.kCallName}", 20);
            // A bare tap instead of Visit: the test goes on while Nell is still under way, so the
            // taps on the pass can follow before a dish is there.
            Run.Tap(table);
        }

        Run.Tap("pass_1");
        Run.Tap("pass_2");

        // Two dishes in hand mean that both early taps were honoured. Which plate held which dish
        // is left open on purpose of the check, as the cook may choose.
        Run.Until(() => Carried.Length == 2, 20);
        Assert.DoesNotContain("It isn’t ready yet!", Run.Texts());
    }

    [Fact]
    public void A_posy_is_not_seen_in_the_room_before_a_table_is_free()
    {
        Begin(new LevelPath(1, 4, 2), (Odette, [Burger]));
        var (table, stations) = (0, Game.GetGroup(GameMatcher.CustomerStation));
        Run.Until(
            () =>
            {
                // The captured counter lives on between polls and walks round the tables: 0 gives
                // table_1, 3 gives table_4, 4 gives table_1 again. TryTap is used since a table
                // may not take a tap at that moment.
                Run.TryTap($"table_{table++ % 4 + 1}");
                Run.Wait(1);
                return !CustomerStationUtils.IsAnyOccupiable(stations.GetEntities(), Game);
            },
            30, "a full house");
        Visit("v1_flower_stand");
        Run.Wait(2);
        var posy = Game.GetGroup(GameMatcher.CustomerPlacementBonus).First;
        // The entity of the posy exists already while its object is inactive, so the check has to
        // look at the object and not at the group.
        Assert.False(EntityGameObjectUtils.IsObjectActive(posy));
        // Nobody is helped along here. The posy has to appear by itself when a party leaves, hence
        // the long limit.
        Run.Until(() => EntityGameObjectUtils.IsObjectActive(posy), 90, "a free table");
    }

    [Theory]
    [InlineData("1-2-2")]
    [InlineData("2-1-2")]
    [InlineData("2-2-2")]
    [InlineData("3-1-2")]
    [InlineData("11-1-1")]
    public void No_order_hides_what_Nell_carries_at_a_station(string level)
    {
        // Pixels from her feet to the middle of a dish, and from the tip of a bubble to the edges of the widest one.
        const int handX = 86, dishY = 142, halfWidth = 130, bottom = 16, top = 106;
        const string order = "CustomerRequestLocation";
        Options = Options with { Player = level };
        Run.Start();
        Run.Do($"level {level}");
        Run.BeginShift();
        var tips = Run.FindAll(order).Select(Run.PlaceOf).ToList();
        // A station is the parent of a waypoint. Places that have a bubble of their own among
        // their children are left out, so what remains is where Nell stops without being at a
        // table.
        var stations = Run.FindAll("Waypoint").Select(static stand => stand.Parent!)
            .Where(static place => !place.Children.Any(static part => part.Name == order)).ToList();

        // Without these two checks the last one would pass on empty lists and prove nothing.
        Assert.NotEmpty(tips);
        Assert.NotEmpty(stations);
        Assert.DoesNotContain(stations, station =>
        {
            var feet = Run.PlaceOf(station.Children.First(static part => part.Name == "Waypoint"));
            // A dish may be in either hand, so both sides of her feet are tried. With feet at
            // (500, 100) and a tip at (450, 150) the height is 100 + 142 − 150 = 92, between 16
            // and 106, and the left hand is |500 − 86 − 450| = 36 away, less than 130: that bubble
            // would hide the dish.
            return tips.Exists(tip => feet.Y + dishY - tip.Y is > bottom and < top
                && (Math.Abs(feet.X - handX - tip.X) < halfWidth || Math.Abs(feet.X + handX - tip.X) < halfWidth));
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_forgotten_pizza_burns_unless_there_is_a_mitt(bool hasMitt)
    {
        Options = Options with { Player = "2-1-9" };
        // Goes through the intro by taps instead of EnterLevel, because the slot of the mitt is
        // there and has to be tapped before Play.
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        if (hasMitt)
            Run.Tap("Boost_Item_7_Slot");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("Venue_2");
        Run.BeginShift();
        Run.Until(() => Game.isLevelStarted && !Game.isPaused);

        Run.Tap("v2_left_oven");
        // It looks done before it looks as if it burnt.
        Run.Until(() => Oven == OvenView.kReady, 10);
        Run.Wait(12);

        // Both cases wait equally long after the pizza is ready, so the mitt alone decides between
        // the two labels.
        Assert.Equal(hasMitt ? OvenView.kReady : OvenView.kBurnt, Oven);
        Picture($"rules-oven-{hasMitt}");
    }

    [Fact]
    public void One_click_fetches_a_pizza_that_would_burn()
    {
        Options = Options with { Player = "2-1-9" };
        Run.Start();
        Run.EnterLevel(new LevelPath(2, 1, 9));
        Run.BeginShift();
        Run.Tap("v2_left_oven");
        Run.Until(() => Oven == OvenView.kReady, 10);
        // The first tap set the oven to work, this one fetches the pizza.
        Run.Tap("v2_left_oven");

        // The label also changes when the pizza burns. That it was fetched in time shows only in
        // Nell's hands, which the next line looks at.
        Run.Until(() => Oven != OvenView.kReady, 5);
        Assert.Contains(Pizza, EntitySupplyUtils.GetSupplyIds(ContainerUtils.GetOccupants(Nell, Game)));
    }

    [Fact]
    public void Bruno_refuses_a_small_table_and_breaks_a_large_one_which_a_tap_mends()
    {
        Begin(new LevelPath(2, 1, 9), (Bruno, [Pizza]));
        Run.Until(() => Find(Bruno) is { } party && CustomerUtils.ReadyToTravelAndInBounds(party), 20);
        // Not Seat, which would wait for the guest to sit down and fail, while here he must stay
        // on his feet.
        Run.Tap("table_4");
        Run.Wait(1);
        Assert.False(CustomerUtils.IsInSeatedState(Find(Bruno)));
        Seat(Bruno, "table_1");

        Run.Await("table_1/sym-table-broken", 60);
        Picture("rules-broken");
        Tap("table_1");
        Run.Wait(1);
        Picture("rules-mending");
        Run.Await("table_1/sym-table", 3);
    }

    [Fact]
    public void In_a_hotel_Bruno_gets_up_and_breaks_the_door()
    {
        Begin(new LevelPath(3, 1, 13), (Bruno, []));
        Seat(Bruno, "room_3");
        // Takes away enough happiness at once for him to lose his temper, without the animation
        // that would go with it.
        EntityHappinessUtils.Add(Find(Bruno)!, -200, Game, playAnim: false);

        Run.Until(() => CustomerUtils.HasCustomerState(Find(Bruno), CustomerState.BreakDoor), 2);
        var figure = CustomerUtils.FindFirstMemberEntity(Find(Bruno)!, Game);
        // At the door the figure stands beside its usual place, so its local X is no longer zero.
        Assert.NotEqual(0, GameEntityLink.GetLinkedTransform(figure)!.LocalPosition.X);
        Run.Wait(1);
        Picture("rules-door");
        Run.Await("room_3/room-broken", 5);
    }

    [Fact]
    public void A_room_gets_its_own_suitcase_by_lift_and_shows_its_money_once_it_is_clean()
    {
        Begin(new LevelPath(3, 1, 5), (Odette, []));
        Seat(Odette, "room_3");
        Run.Wait(4);
        Run.Tap("Luggage Rack");
        // The case must bear the number of the room whose guest it belongs to, here 3 for room_3.
        Run.Until(() => NumberInHands() == 3, 5);
        Run.Tap("room_3");

        Run.Await("room_3/room-night", 30);
        // The letters of who sleeps take the place of the meter.
        var meter = Run.Await("room_3").FindBelow<HappinessMoodView>()!.m_Body;
        var letters = Run.Await("room_3/Dreams").Children.Single().Transform;
        // Steps frame by frame up to the first one in which the letters have a size. In that frame
        // the meter must be gone already, so a longer wait here could miss an overlap.
        for (var hasBegun = false; !hasBegun; Run.Step())
        {
            hasBegun = letters.LocalScale.X > 0;
            Assert.False(hasBegun && meter.LocalScale.X > 0);
        }

        Run.Await("room_3/room-untidy", 30);
        Picture("rules-untidy");
        // The money must stay hidden while the room is untidy. The tap below has it cleaned, and
        // then the pile may show.
        Assert.False(HasPile());
        Run.Tap("room_3");
        Run.Until(HasPile, 10);

        bool HasPile() => Run.Find("room_3/Spot")!.Children.Any(static pile => pile.IsActive);
        // Frames count from zero, so frame 2 reads as 3. Without a label the result is null, which
        // equals no number, and the wait goes on.
        int? NumberInHands() => Run.Find("avatar")!.FindBelow<StationLabelComponentView>() is var label && label != null
            ? label.textAnimationObject!.GetComponent<FlashAnimController>()!.Renderer!.CurrentFrame + 1
            : null;
    }

    [Fact]
    public void A_suitcase_on_top_of_the_rack_moves_down_once_the_shelf_is_empty_but_not_while_Nell_comes_for_it()
    {
        Begin(new LevelPath(3, 1, 5), (Odette, []));
        Seat(Odette, "room_3");
        var (shelf, top) = (Place("rack_1"), Place("rack_4"));
        Run.Until(() => ContainerUtils.IsOccupied(shelf), 10);
        // With this count the top place passes for one that Nell is coming to, so the case put
        // there must stay although the shelf below is empty.
        top.ReplaceCheckedCountInQueue(1);
        ContainerUtils.GiveChild(shelf, top, Game);
        Run.Wait(0.5);
        Assert.True(ContainerUtils.IsOccupied(top));

        top.RemoveCheckedCountInQueue();
        // Down and up again repeats the same move, now without the count, so this time the case
        // has to fall.
        ContainerUtils.GiveChild(top, shelf, Game);
        ContainerUtils.GiveChild(shelf, top, Game);
        Run.Step(5);
        Picture("rules-falling-suitcase");
        Run.Wait(0.5);
        Picture("rules-suitcase");
        Assert.True(ContainerUtils.IsOccupied(shelf) && ContainerUtils.IsEmpty(top));

        // Taps the place that the case has just left. Nell must still find it and empty the shelf.
        Run.Tap("rack_4");
        Run.Until(() => ContainerUtils.IsEmpty(shelf), 10);

        GameEntity Place(string name) => GameEntityLink.GetLinkedEntity(Run.Await(name))!;
    }

    [Fact]
    public void Who_clicks_a_room_twice_brings_both_the_suitcase_and_the_pillow_for_it()
    {
        Begin(new LevelPath(Hotel, 1, 3), (Odette, [Pillow]));
        Seat(Odette, "room_2");
        Run.Wait(4);

        // One tap on the room for each thing she fetches. All four are given without waiting, so
        // they have to be worked off in order.
        foreach (var place in (string[])["Luggage Rack", "v3_pillows", "room_2", "room_2"])
            Run.Tap(place);

        Run.Until(() => CustomerUtils.HasCustomerState(Find(Odette), CustomerState.Sleeping), 15);
    }

    private string Oven => Run.Await("v2_left_oven").FindBelow<FlashAnimController>()!.CurrentLabelName;

    /// <summary>
    /// Looks the party up anew at each call and gives null while it is not there. Only the first
    /// member counts, which is enough for the single guests whom Begin invites.
    /// </summary>
    private static GameEntity? Find(int guest) => Array.Find(
        Game.GetGroup(GameMatcher.CustomerParty).GetEntities(),
        party => CustomerPartyUtils.GetPartyConfig(party)?.members[0].characterId == guest);

    /// <summary>
    /// Waits until the guest has arrived and can be moved, since a tap before that would seat
    /// nobody, then taps and waits until he sits. It fails if either takes too long.
    /// </summary>
    private void Seat(int guest, string table)
    {
        Run.Until(() => Find(guest) is { } party && CustomerUtils.ReadyToTravelAndInBounds(party), 20);
        Run.Tap(table);
        Run.Until(() => CustomerUtils.IsInSeatedState(Find(guest)), 2);
    }

    /// <summary>Taps slightly above the object's origin.</summary>
    private void Tap(string place) =>
        Run.Tap(Run.PlaceOf(Run.Await(place).Transform.Position + new Vector3(0, 0.3f, 0)));

    private void Visit(string place)
    {
        Tap(place);
        // She has arrived when both the destination and the path are gone. The short wait after it
        // leaves time for what the station does.
        Run.Until(() => !Nell.hasDestination2D && !Nell.hasPath2D, 10);
        Run.Wait(0.3);
    }

    /// <summary>Starts a shift in which these guests come first, each alone, with only these orders.</summary>
    /// <param name="first">
    /// Without dishes they keep their first and last order. In a hotel they want the dishes between these.
    /// </param>
    private void Begin(LevelPath level, params (int Guest, int[] Dishes)[] first)
    {
        // The options have to be set before the game starts, which reads the player's progress
        // from them.
        Options = Options with { Player = $"{level.venueId}-{level.chapterId}-{level.levelId}" };
        Run.StartInTown();
        Run.EnterLevel(level);
        // A copy, so that taking parties out does not disturb the game's list before the new one
        // is ready.
        var parties = CustomerPartyUtils.Parties!.ToList();
        var invited = new List<PartyInstance>();
        foreach (var (guest, dishes) in first)
        {
            // The list pattern matches parties of exactly one member: a couple with Odette in it
            // is passed over.
            var party = parties.Find(party => party.PartyData.members is [var only] && only.characterId == guest)!;
            Assert.NotNull(party);
            var orders = party.PartyData.orders;
            // In a hotel the first order stays in use, so the one in between is a clone of it.
            // Elsewhere the last order itself is rewritten.
            var order = level.venueId == Hotel ? orders[0].DeepClone() : orders[^1];
            // With Pillow in the hotel a guest has three orders: first, pillow, last. With Burger
            // in venue 1 there is just the burger, and with no dishes the first and the last
            // remain.
            party.PartyData.orders = dishes.Length == 0 ? [orders[0], orders[^1]]
                : level.venueId == Hotel ? [orders[0], order, orders[^1]]
                : [order];
            if (dishes is [var dish, ..])
            {
                order.SetSupplies(dishes);
                // The whole order takes this flag from its first dish, so dishes of both kinds
                // should not be mixed in one call.
                order.isRemote = StaticConfigController.Instance.GetSupplyById(dish)!.isHelperOrder;
            }
            // Taken out so that the party does not come a second time with the others.
            parties.Remove(party);
            invited.Add(party);
        }
        PartyInstance[] all = [.. invited, .. parties];
        // The ids are set on the new sequence before the game gets it, and both must happen before
        // BeginShift lets guests in.
        CustomerPartyUtils.SetInstanceIds(all);
        CustomerPartyUtils.Parties = all;
        Run.BeginShift();
        Run.Until(() => Game.isLevelStarted && !Game.isPaused);
    }
}
