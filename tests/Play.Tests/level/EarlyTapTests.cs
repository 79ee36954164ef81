/*
 * Checks that a tap made before the game can act on it is kept and carried out later, and that
 * taps which have lost their purpose are dropped. The tests bring the game to a certain moment
 * with Begin or BeginWithOrder and often a Waiter, tap once or more, and then wait with a time
 * limit for the result without tapping again. AnyIs, Parties and Held read the state from the
 * shared game context. The moment of the tap is the point of each test, so preconditions are often
 * asserted right before it.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests taps that come a moment too early: they wait, and need no repetition.</summary>
public sealed class EarlyTapTests : PlayTest
{
    private static GameContext Game => Contexts.sharedInstance.game;

    [Fact]
    public void Nell_waits_beside_guests_who_are_still_thinking_and_takes_or_serves_their_order()
    {
        Begin(new LevelPath(1, 1, 1));
        Run.Tap("v1_coffee");
        Run.Until(() => AnyIs(CustomerState.ReadyToTravel), 10);
        Run.Tap("table_1");
        Run.Until(() => AnyIs(CustomerState.ThinkingAboutRequest), 2);

        // The guests are still thinking, so there is no order yet. That they eat within 8 seconds,
        // with the coffee fetched beforehand and no further tap, shows that the order was both
        // taken and served.
        Run.Tap("table_1");

        Run.Until(() => AnyIs(CustomerState.Consuming), 8);
    }

    [Fact]
    public void A_click_beside_the_banner_begins_the_shift_and_counts_for_what_lies_there()
    {
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 1, 4));
        Run.Await("Begin");
        Run.Wait(0.5);
        // Makes sure that the banner still holds the level back, or the next tap would be an
        // ordinary one.
        Assert.False(Game.isLevelStarted);

        Run.Tap(Run.Find("v1_coffee")!);
        Run.Wait(0.1);
        Run.Tap(Run.Find("table_1")!);

        // The first tap has to start the level at once, and the two checks after this show that
        // neither tap was used up by doing so.
        Run.Until(() => Game.isLevelStarted, 0.5);
        Run.Until(() => Game.GetGroup(GameMatcher.Attendant).GetEntities().Any(nell => ContainerUtils.GetOccupants(nell, Game).Any()), 4);
        Run.Until(() => AnyIs(CustomerState.ThinkingAboutRequest), 6);
    }

    [Fact]
    public void A_click_counts_while_boosts_are_presented_after_a_new_dish()
    {
        Options = Options with { HasTutorials = true, Player = "2-1-2" };
        Run.StartInTown();
        OpenNextLevel();
        Run.Tap("Boost_Item_1_Slot");
        Run.Tap("LevelIntro/Play");
        Run.AwaitScene("NewItemModal");
        Run.Wait(0.5);
        Run.Tap("NewItemModal/Close");
        Run.AwaitScene("Venue_2");
        Assert.False(Game.isLevelStarted);

        // The level has not started yet. The soda must be in hand within 6 seconds, without a
        // second tap.
        Run.Tap("v2_soda");

        Run.Until(() => Held().Length > 0, 6);
    }

    [Fact]
    public void Guests_whom_Nell_finds_still_eating_pay_without_another_click()
    {
        Begin(new LevelPath(1, 1, 1));
        Run.Tap("v1_coffee");
        Run.Until(() => AnyIs(CustomerState.ReadyToTravel), 10);
        Run.Tap("table_1");
        // The first tap seats the guests, the second serves the coffee already fetched.
        Run.Tap("table_1");
        Run.Until(() => AnyIs(CustomerState.Consuming), 10);

        // These errands lead Nell back to the table while the guests still eat. The coins must
        // then come without another tap.
        Run.Tap("v1_coffee");
        Run.Tap("bin");
        Run.Tap("table_1");

        Run.Until(() => LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected > 0, 8);
    }

    [Fact]
    public void A_table_clicked_while_guests_are_walking_up_is_theirs()
    {
        Begin(new LevelPath(1, 1, 4));
        Run.Until(() => Game.GetGroup(GameMatcher.CustomerState).GetEntities().Any(CustomerUtils.IsInLineState), 10);
        // The guests are in line but cannot be seated yet; otherwise the tap would not be early.
        Assert.False(AnyIs(CustomerState.ReadyToTravel));

        Run.Tap("table_1");

        Run.Until(() => AnyIs(CustomerState.ThinkingAboutRequest), 4);
    }

    [Fact]
    public void Tables_clicked_before_anybody_stands_in_line_take_the_next_guests_one_after_the_other()
    {
        Begin(new LevelPath(1, 1, 10));
        Assert.DoesNotContain(Parties(), CustomerUtils.IsInLineState);

        Run.Tap("table_1");
        Run.Tap("table_2");

        // Both tables must be filled, so the second tap may neither replace the first nor get
        // lost.
        Run.Until(() => Parties().Count(CustomerUtils.IsInSeatedState) == 2, 6);
    }

    [Fact]
    public void A_click_for_guests_who_have_just_lost_patience_does_not_seat_the_next_ones()
    {
        Begin(new LevelPath(1, 1, 4));
        Run.Until(() => AnyIs(CustomerState.ReadyToTravel), 10);
        Run.Tap("table_1");
        // Needs one party waiting at the table and another that could take its place, or a wrong
        // seating could not happen.
        Run.Until(() => AnyIs(CustomerState.WaitingForRequest) && AnyIs(CustomerState.ReadyToTravel), 20);
        var guests = Game.GetGroup(GameMatcher.CustomerParty).GetEntities();
        var seated = guests.First(CustomerUtils.IsWaitingForRequest);
        // Takes away so much happiness that the party leaves at once, just before the tap that was
        // meant for it.
        EntityHappinessUtils.Add(seated, -200, Game, playAnim: false);
        Run.Until(() => CustomerUtils.IsInLeavingState(seated), 1);

        Run.Tap("table_1");
        Run.Wait(0.1);
        Assert.False(AnyIs(CustomerState.ThinkingAboutRequest));

        // After this short time, a tap on the same table counts for the next guests again.
        Run.Wait(0.5);
        Run.Tap("table_1");
        Run.Until(() => AnyIs(CustomerState.ThinkingAboutRequest), 1);
    }

    [Fact]
    public void A_table_clicked_again_on_the_way_with_the_last_dish_gives_its_coins_later()
    {
        BeginWithOrder(new LevelPath(1, 1, 1), "table_1");
        Run.Tap("v1_coffee");
        Run.Tap("table_1");
        // Long enough for Nell to set out, and short enough that she has not delivered yet, so the
        // second tap falls on her way.
        Run.Wait(0.6);
        Run.Tap("table_1");

        Run.Until(() => LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected > 0, 12);
    }

    [Theory]
    [InlineData(CustomerState.Consuming)]
    [InlineData(CustomerState.Sleeping)]
    [InlineData(CustomerState.Leaving)]
    public void A_room_clicked_before_its_guests_have_left_is_cleaned(CustomerState state)
    {
        Begin(new LevelPath(3, 1, 2));
        var waiter = new Waiter(Run, Pace.Quick);
        GameEntity? room = null;
        // Keeps the first room found on any step. Only guests on their last request count, since
        // the others would stay and the room would not need cleaning.
        Run.Stepped += () => room ??= Game.GetGroup(GameMatcher.CustomerParty).GetEntities()
            .Where(guest => CustomerUtils.HasCustomerState(guest, state) && CustomerUtils.IsOnLastRequest(guest))
            .Select(static guest => CustomerUtils.GetLocation(guest, Game))
            .FirstOrDefault();
        // At most 900 rounds of 0.1 seconds, which is 90 seconds of play.
        for (var tries = 0; tries < 900 && room is null; tries++)
            waiter.Work(seconds: 0.1);

        Run.Tap(room!.view.gameObject!.Name);
        Run.Step(2);

        // After they have left, the cleaning begins at once.
        Assert.Equal(
            state != CustomerState.Leaving,
            Run.Sees($"{room.view.gameObject.Name}/{DestinationUtils.CleaningMarkAsset}"));
        Run.Until(() => StationUtils.IsInState(room, StationState.ProcessingVacant), 12);
    }

    [Fact]
    public void A_room_clicked_for_the_suitcase_and_once_more_is_cleaned_after_the_night()
    {
        BeginWithOrder(new LevelPath(3, 1, 1), "room_1");
        Run.Tap("rack_1");
        Run.Tap("room_1");
        Run.Tap("room_1");
        Run.Until(() => AnyIs(CustomerState.Sleeping), 12);
        Run.Wait(0.5);

        // The suitcase is delivered, so its check mark is gone. The remaining tap shows as a
        // cleaning mark while the guest sleeps.
        Assert.Equal(
            (true, false), (Run.Sees(DestinationUtils.CleaningMarkAsset), Run.Sees(DestinationUtils.CheckMarkAsset)));
        Run.Until(
            () => Game.GetGroup(GameMatcher.RoomStyleStation).GetEntities()
                .Any(static room => StationUtils.IsInState(room, StationState.ProcessingVacant)),
            12);
    }

    [Fact]
    public void More_clicks_on_a_room_than_it_needs_add_no_check_marks_and_are_not_refused()
    {
        BeginWithOrder(new LevelPath(3, 1, 1), "room_1");
        Run.Tap("rack_1");
        // One tap for the suitcase and one for the cleaning are useful. The other two must neither
        // raise the count above 2 nor show a refusal.
        for (var i = 0; i < 4; i++)
            Run.Tap("room_1");
        Run.Step(2);

        var marked = Game.GetGroup(GameMatcher.CheckedCountInQueue).GetEntities().Single(static place => place.isRoomStyleStation);
        Assert.Equal((2, false), (marked.checkedCountInQueue.checkedCountInQueue, Run.Sees("ActionDeniedIndicator")));
    }

    [Fact]
    public void Nell_forgets_the_suitcase_and_the_room_of_a_guest_who_leaves()
    {
        BeginWithOrder(new LevelPath(3, 1, 1), "room_1");
        Run.Tap("rack_1");
        Run.Tap("room_1");
        var marked = Game.GetGroup(GameMatcher.CheckedCountInQueue);
        // The rack and the room are both marked, so the zero further down means that both errands
        // were given up.
        Assert.Equal(2, marked.Count);

        CustomerUtils.Leave(Parties().First(CustomerUtils.IsWaitingForRequest), Game);
        Run.Wait(0.1);

        Assert.Equal(0, marked.Count);
        // Forgetting the marks is not enough: Nell must also stop on her way.
        Assert.False(Game.GetGroup(GameMatcher.PlayerAvatar).First!.hasPath2D);
    }

    /// <summary>On the way upstairs, Nell may already be in the lift.</summary>
    [Theory]
    [InlineData(5, "room_3", 0.1, false)]
    [InlineData(5, "room_3", 2.2, false)]
    [InlineData(3, "room_1", 0.1, true)]
    public void A_messy_room_has_no_check_mark_from_an_errand_for_its_last_guests(
        int level, string name, double seconds, bool wantsPillow)
    {
        Options = Options with { Player = "3-1-5" };
        Begin(new LevelPath(3, 1, level));
        Run.Until(() => AnyIs(CustomerState.ReadyToTravel), 10);
        Run.Tap(name);
        var room = Game.GetGroup(GameMatcher.RoomStyleStation).GetEntities()
            .First(room => room.view.gameObject!.Name == name);
        Run.Until(() => AnyIs(CustomerState.WaitingForRequest), 20);
        Run.Tap("rack_1");
        Run.Tap(name);
        // Here the errand belongs to a later wish: the guest gets the suitcase, is content for a
        // while, and then asks again.
        if (wantsPillow)
        {
            Run.Until(() => AnyIs(CustomerState.Consuming), 20);
            Run.Until(() => AnyIs(CustomerState.WaitingForRequest), 20);
            Run.Tap("v3_pillows");
            Run.Tap(name);
        }
        Run.Wait(seconds);
        // The errand must still be open when the guest checks out, or there would be no mark left
        // to clear.
        Assert.True(room.hasCheckedCountInQueue);

        CustomerUtils.Checkout(Parties().First(CustomerUtils.IsWaitingForRequest), Game);
        // The state of the room and not of a guest: the room itself now waits to be cleaned.
        Run.Until(() => StationUtils.IsInState(room, StationState.WaitingForRequest), 10);

        Assert.False(room.hasCheckedCountInQueue);
        // The room must still accept a fresh tap after the old errand has been cleared.
        Run.Tap(name);
        Run.Until(() => StationUtils.IsInState(room, StationState.ProcessingVacant), 2);
    }

    [Fact]
    public void A_room_that_is_being_cleaned_gives_its_coins_as_soon_as_it_is_clean()
    {
        Begin(new LevelPath(3, 1, 1));
        var waiter = new Waiter(Run, Pace.Quick);
        var rooms = Game.GetGroup(GameMatcher.RoomStyleStation);
        for (var tries = 0; tries < 900 && !Rooms(StationState.ProcessingVacant).Any(); tries++)
            waiter.Work(seconds: 0.1);
        var room = Rooms(StationState.ProcessingVacant).First();
        // The waiter may have earned coins before, so only an increase over this number counts.
        var coins = LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected;

        Run.Tap(room.view.gameObject!.Name);

        Run.Until(() => LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected > coins, 8);
        // The one tap is used up by the coins: the room is free, and no mark remains that could
        // seat somebody.
        Assert.Equal((StationState.Vacant, false), (room.stationState.value, room.hasCheckedCountInQueue));

        // Asks for the state anew on each call, so the loop above sees the rooms as they are in
        // that round.
        IEnumerable<GameEntity> Rooms(StationState state) =>
            rooms.GetEntities().Where(room => StationUtils.IsInState(room, state));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Clicks_on_a_room_that_is_being_cleaned_collect_its_coins_and_seat_nobody(int clicks)
    {
        Begin(new LevelPath(3, 1, 5));
        var waiter = new Waiter(Run, Pace.Quick);
        var rooms = Game.GetGroup(GameMatcher.RoomStyleStation);
        GameEntity? room = null;
        for (var tries = 0; tries < 1800 && room is null; tries++)
        {
            waiter.Work(seconds: 0.1);
            // Both must hold at the same moment: a room being cleaned, and a party ready to be
            // seated. Without the party, an empty room at the end would prove nothing.
            room = AnyIs(CustomerState.ReadyToTravel)
                ? Array.Find(rooms.GetEntities(), static room => StationUtils.IsInState(room, StationState.ProcessingVacant))
                : null;
        }
        var coins = LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected;

        for (var i = 0; i < clicks; i++)
            Run.Tap(room!.view.gameObject!.Name);

        Run.Until(() => LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected > coins, 8);
        // Gives a surplus click time to seat somebody wrongly before the room is checked.
        Run.Wait(1);
        Assert.False(CustomerStationUtils.IsOccupied(room!, Game));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Clicks_on_a_table_that_is_about_to_pay_collect_and_only_a_later_one_seats(int clicks)
    {
        Begin(new LevelPath(1, 1, 4));
        Run.Until(() => AnyIs(CustomerState.ReadyToTravel), 10);
        Run.Tap("table_1");
        Run.Until(() => AnyIs(CustomerState.WaitingForRequest) && AnyIs(CustomerState.ReadyToTravel), 20);
        var guest = Parties().First(CustomerUtils.IsWaitingForRequest);
        var table = CustomerUtils.GetLocation(guest, Game)!;
        var waiter = new Waiter(Run, Pace.Quick);
        // The waiter plays on until the table counts as about to pay, for at most 600 rounds of
        // 0.1 seconds.
        for (var tries = 0; tries < 600 && !EarlyTapUtils.IsAboutToPay(table, Game); tries++)
            waiter.Work(seconds: 0.1);
        // Somebody must be ready for the table, as otherwise no click could seat anyone.
        Run.Until(() => AnyIs(CustomerState.ReadyToTravel), 20);
        var coins = LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected;

        for (var i = 0; i < clicks; i++)
            Run.Tap("table_1");
        Run.Step(2);
        // One click or two, the count is 1: the second is neither added nor refused.
        Assert.Equal((1, false), (table.checkedCountInQueue.checkedCountInQueue, Run.Sees("ActionDeniedIndicator")));

        Run.Until(() => LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected > coins, 8);
        // A click right after the coins have been collected is still taken as meant for them. Only
        // the next one, after half a second, seats guests.
        Run.Tap("table_1");
        Run.Wait(0.5);
        Assert.False(CustomerStationUtils.IsOccupied(table, Game));
        Run.Tap("table_1");
        Run.Until(() => CustomerStationUtils.IsOccupied(table, Game), 2);
    }

    /// <summary>
    /// Moves the click by 0 to 3 steps around the moment at which the guests finish, so that it
    /// falls before, on or after the appearance of the coins.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void One_click_just_as_the_coins_appear_seats_nobody(int frames)
    {
        Begin(new LevelPath(1, 1, 10));
        var waiter = new Waiter(Run, Pace.Quick);
        GameEntity? guest = null;
        for (var tries = 0; tries < 1200 && guest is null; tries++)
        {
            // Shorter rounds than elsewhere, so that the last request is noticed before its time
            // has run down.
            waiter.Work(seconds: 0.05);
            guest = AnyIs(CustomerState.ReadyToTravel) ? Array.Find(Parties(), CustomerUtils.IsFinishingLastRequest) : null;
        }
        var table = CustomerUtils.GetLocation(guest!, Game)!;
        Run.Until(() => CountdownSystem.GetTimeRemaining(guest!) < 0.05f, 5);
        Run.Step(frames);

        var place = Run.PlaceOf(Run.Await(table.view.gameObject!.Name));
        // The press lasts 0.1 seconds, so the coins may appear between pressing and releasing.
        // Both must count as one click.
        Run.Do($"press {place.X} {place.Y}", "wait 0.1", "release", "wait 2");

        Assert.Equal(
            (false, false), (InventoryFilterUtils.FoundAnySpawnedLoot(table, Game), CustomerStationUtils.IsOccupied(table, Game)));
    }

    [Fact]
    public void A_plate_clicked_a_moment_before_its_dish_is_ready_is_not_forgotten()
    {
        Begin(new LevelPath(1, 2, 1));
        var (waiter, cooking) = (new Waiter(Run, Pace.Quick), Game.GetGroup(GameMatcher.VenueHelperProcess));
        // Lets the waiter act until the kitchen has begun a dish.
        while (cooking.Count == 0)
            waiter.Act(Run.Host.Scenes.Active!);
        // Less than two seconds of cooking remain, and the check below confirms that the pass is
        // still empty.
        Run.Until(() => CountdownSystem.GetTimeRemaining(cooking.First!) < 2, 20);
        var dish = EntitySupplyUtils.GetSupplyId(cooking.First);
        Assert.False(Run.Sees("pass_1/Dish"));

        Run.Tap("pass_1");

        Run.Until(() => Held().Contains(dish), 8);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(0, false)]
    [InlineData(1, false)]
    public void Nell_does_not_go_for_a_dish_that_vanishes_with_its_guest(double seconds, bool isReady)
    {
        Begin(new LevelPath(1, 2, 1));
        var (waiter, cooking) = (new Waiter(Run, Pace.Quick), Game.GetGroup(GameMatcher.VenueHelperProcess));
        // With isReady the dish already stands on the pass; otherwise it has only begun to cook.
        // Nell must give up her way in both cases.
        while (isReady ? !Run.Sees("pass_1/Dish") : cooking.Count == 0)
            waiter.Act(Run.Host.Scenes.Active!);
        var nell = Game.GetGroup(GameMatcher.PlayerAvatar).First!;
        // Nell must have finished the waiter's errands, so that a path found later can only come
        // from the tap on the pass.
        Run.Until(() => !nell.hasRoute, 10);
        Run.Tap("pass_1");
        Run.Wait(seconds);
        var marked = Game.GetGroup(GameMatcher.CheckedCountInQueue);
        // Confirms that the tap was accepted. The empty count at the end would otherwise say
        // nothing.
        Assert.Contains(marked.GetEntities(), place => SupplyDequeueSystem.IsOnCooksCounter(place, Game));

        foreach (var party in Parties())
            CustomerUtils.Leave(party, Game);
        Run.Wait(0.1);

        Assert.Equal((0, false), (marked.Count, nell.hasPath2D));
    }

    /// <summary>
    /// Each row gives the level, what is tapped to start the making, the place where the result
    /// arrives, and the supply id that Nell must hold in the end.
    /// </summary>
    [Theory]
    [InlineData("2,2,3", "berry_gelato", "v2_freezer", 211)]
    [InlineData("11,1,9", "v11_cake_oven", "v11_rack", 1106)]
    public void Nell_waits_where_something_will_arrive_that_is_still_being_made(
        string level, string maker, string place, int dish)
    {
        Options = Options with { Player = "11-1-1" };
        Begin(LevelPath.ParseFromCSV(level));
        Run.Tap(maker);

        // Tapped right after the maker, when nothing can lie there yet.
        Run.Tap(place);

        Run.Until(() => Held().Contains(dish), 15);
    }

    [Fact]
    public void A_machine_makes_two_things_that_were_clicked_one_after_the_other()
    {
        Options = Options with { Player = "11-1-1" };
        Begin(new LevelPath(2, 2, 3));
        Run.Tap("berry_gelato");
        Run.Tap("lemon_gelato");
        // One tap for each thing. Nell has to hold both at the same time, so neither the second
        // order nor the second tap may be lost.
        Run.Tap("v2_freezer");
        Run.Tap("v2_freezer");

        Run.Until(() => Held().Contains(211) && Held().Contains(210), 25);
    }

    /// <summary>Seats the first guests, and waits for what they want.</summary>
    private void BeginWithOrder(LevelPath level, string place)
    {
        Begin(level);
        // Guests can be seated only once they are ready to travel, so the tap on the place has to
        // wait for that.
        Run.Until(() => AnyIs(CustomerState.ReadyToTravel), 10);
        Run.Tap(place);
        Run.Until(() => AnyIs(CustomerState.WaitingForRequest), 20);
    }

    private static GameEntity[] Parties() => Game.GetGroup(GameMatcher.CustomerParty).GetEntities();

    /// <summary>
    /// The supply ids of what the player's figure carries right now.
    /// </summary>
    private static int[] Held() => EntitySupplyUtils.GetSupplyIds(
        ContainerUtils.GetOccupants(Game.GetGroup(GameMatcher.PlayerAvatar).First, Game));

    private static bool AnyIs(CustomerState state) =>
        Game.GetGroup(GameMatcher.CustomerState).GetEntities().Any(guest => CustomerUtils.HasCustomerState(guest, state));

    private void Begin(LevelPath level)
    {
        Run.Start();
        Run.EnterLevel(level);
        Run.BeginShift();
        // Starting alone is not enough: the game must not be paused either, so that the first tap
        // of a test meets a running shift.
        Run.Until(() => Game is { isLevelStarted: true, isPaused: false });
    }
}
