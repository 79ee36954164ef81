/*
 * Plays hotel levels with a Waiter working at a chosen pace, and checks that rooms show what their
 * guests are doing or want. Each test starts the game, enters a level and, unless PlayShift takes
 * over, begins the shift itself. Changes to Options come before the start. Checks run either in a
 * Run.Stepped handler on every frame or between one-second portions of work, and tests that
 * collect cases assert at the end that the cases really occurred.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests shifts in the hotel, played by what is visible.</summary>
public sealed class HotelTests : PlayTest
{
    private static GameContext Level => Contexts.sharedInstance.game;

    private static GameEntity[] Parties => Level.GetGroup(GameMatcher.CustomerParty).GetEntities();

    private static GameEntity[] Rooms => Level.GetGroup(GameMatcher.RoomStyleStation).GetEntities();

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 12)]
    [InlineData(2, 4)]
    public void A_slow_player_wins_a_star_between_suitcases_and_robes_on_two_floors(int chapter, int level)
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(3, chapter, level));

        // BeginShift is not called here, as PlayShift carries the entered level through to its
        // answer. A single win condition met is enough.
        var answer = new Waiter(Run, Pace.Slow).PlayShift();

        Console.WriteLine($"{chapter}-{level} {string.Join(',', answer.winConditionsMet)}");
        Assert.NotEmpty(answer.winConditionsMet);
    }

    [Fact]
    public void The_light_goes_out_as_soon_as_guests_have_everything_and_their_meter_leaves()
    {
        // These sets gather parties over all frames: those whose room was dark while they were not
        // Sleeping, those seen Sleeping, those whose meter had gone, and those whose meter came
        // back.
        var (dark, asleep) = (new HashSet<GameEntity>(), new HashSet<GameEntity>());
        var (calm, disturbed) = (new HashSet<GameEntity>(), new HashSet<GameEntity>());
        Run.Start();
        Run.EnterLevel(new LevelPath(3, 1, 2));
        Run.BeginShift();
        Run.Stepped += () =>
        {
            foreach (var party in Level.GetGroup(GameMatcher.CustomerParty).GetEntities())
            {
                // A party still in line may have no station, so room can be null; a Sleeping party
                // is taken to have one.
                var room = GameEntityLink.GetLinkedGameObject(CustomerUtils.GetStation(party, Level));
                if (CustomerUtils.HasCustomerState(party, CustomerState.Sleeping))
                {
                    asleep.Add(party);
                    // A scale of 0 means that the meter has left. Any other scale counts as a
                    // disturbance only after that, so the time it takes to shrink is allowed.
                    if (room!.FindBelow<HappinessMoodView>()!.m_Body.LocalScale.X == 0)
                        calm.Add(party);
                    else if (calm.Contains(party))
                        disturbed.Add(party);
                }
                else if (room?.FindBelow<BedtimeView>()?.m_Animator.CurrentState()?.Name == BedtimeView.kAsleepState)
                {
                    dark.Add(party);
                }
            }
        };

        new Waiter(Run, Pace.Quick).Work(seconds: 30);

        // Guards the next check, which would pass trivially if no meter had ever left.
        Assert.NotEmpty(calm);
        Assert.Empty(disturbed);
        // The first argument is the superset: each party that slept must also have been seen in a
        // dark room while not yet Sleeping.
        Assert.Subset(dark, asleep);
    }

    [Fact]
    public void A_room_that_is_free_after_the_shift_was_extended_does_not_ask_for_cleaning()
    {
        Options = Options with { Player = "3-1-3" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(3, 1, 2));
        Run.BeginShift();
        new Waiter(Run, Pace.Quick).Work(seconds: 50);
        Run.Until(() => Rooms.Any(IsDirty), 30, "a guest to leave");
        // Keeps the entity, so that the same room is examined after the shift is extended.
        var dirty = Rooms.First(IsDirty);

        // Ends the shift 200 coins short of the last win condition, for example 800 of 1000, so
        // that the offer to continue comes up.
        GameRun.StopShift(coins: LevelSelectionController.Instance.SelectedLevel!.winConditions[^1].target - 200);
        Run.AwaitScene("PayToContinue");
        Run.Tap("Keep going");
        Run.Wait(5);

        Assert.True(StationUtils.IsInState(dirty, StationState.Vacant));
        Assert.Empty(CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(
            CustomerRequestLayoutUtils.FindList(dirty, Level), Level));
    }

    [Fact]
    public void While_enjoying_one_thing_guests_show_whether_they_will_want_another_or_sleep()
    {
        Options = Options with { Player = "3-1-5" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(3, 1, 5));
        Run.BeginShift();
        var waiter = new Waiter(Run, Pace.Quick);
        // Holds at most true and false; the loop ends once both have been seen or after 90 rounds.
        var seen = new HashSet<bool>();
        for (var second = 0; second < 90 && seen.Count < 2; second++)
        {
            waiter.Work(seconds: 1);
            foreach (var party in Level.GetGroup(GameMatcher.CustomerParty).GetEntities())
            {
                if (!CustomerUtils.HasCustomerState(party, CustomerState.Consuming))
                    continue;
                var isTired = CustomerStationUtils.GetNextPartyOrder(party)!.customerState == CustomerState.Sleeping;
                var room = GameEntityLink.GetLinkedGameObject(CustomerUtils.GetStation(party, Level)!)!;
                // The moon must show exactly when sleep comes next. Inactive signs are searched
                // too, and count as showing no moon.
                Assert.Equal(isTired, room.FindAllBelow<ThoughtSign>(withInactive: true).Any(static sign => sign.m_Moon.IsActiveInTree));
                seen.Add(isTired);
            }
        }
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void Guests_who_order_what_Nell_holds_beside_them_ask_for_it_until_she_is_sent_to_them_again()
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(3, 1, 2));
        Run.BeginShift();
        Run.Until(() => Parties.Any(static party => CustomerUtils.HasCustomerState(party, CustomerState.ReadyToTravel)), 10);
        Run.Tap("room_1");
        Run.Wait(2);
        // The pillows are picked up before anyone asks for them, so she already stands in the room
        // with them when the order comes.
        Run.Tap("v3_pillows");
        Run.Tap("Suitcase");
        Run.Tap("room_1");
        var motion = Run.Find("room_1")!.FindBelow<PlaceMotion>()!.m_Animator;

        // She has what they want but does not hand it over: the room beckons and a reminder is
        // spoken until the next tap.
        Run.Until(() => motion.CurrentState()?.Name == PlaceMotion.kBeckoningState, 8);
        Run.Until(() => SpeechBubbleSystem.HasBeenSaid("IdleReminderServeMe"), 1.5);
        Run.Tap("room_1");

        Run.Until(() => Parties.Any(static party => CustomerUtils.HasCustomerState(party, CustomerState.Sleeping)), 5);
    }

    [Fact]
    public void Guests_ask_for_a_bathrobe_in_the_colour_of_their_room()
    {
        const int bathrobe = 307;
        Run.Start();
        Run.EnterLevel(new LevelPath(3, 1, 11));
        Run.BeginShift();
        var waiter = new Waiter(Run, Pace.Quick);
        var paints = Run.Host.Scenes.Find<StationColorListener>()!.m_StationColorLinks;
        // These count sightings, not separate wishes: one robe that stays pending for five rounds
        // adds 5.
        var (robes, others) = (0, 0);
        for (var second = 0; second < 90 && (robes < 5 || others < 5); second++)
        {
            waiter.Work(seconds: 1);
            foreach (var room in Rooms)
            {
                foreach (var wish in CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(
                    CustomerRequestLayoutUtils.FindList(room, Level), Level))
                {
                    var isRobe = wish.supply.config!.id == bathrobe;
                    // Only robes take the colour linked to their room; anything else must be drawn
                    // in plain white.
                    Assert.Equal(
                        isRobe ? StationColorListener.GetLink(paints, room.color.color).color : Colour.White,
                        wish.sprite.renderer!.Colour);
                    (robes, others) = isRobe ? (robes + 1, others) : (robes, others + 1);
                }
            }
        }
        // The loop aims for five of each but may run out of time, so one of each is the least that
        // makes the comparison meaningful.
        Assert.True(robes > 0 && others > 0);
    }

    /// <summary>
    /// Asks for the state of the room itself, which it takes on after its guests have left.
    /// </summary>
    private static bool IsDirty(GameEntity room) => StationUtils.IsInState(room, StationState.WaitingForRequest);
}
