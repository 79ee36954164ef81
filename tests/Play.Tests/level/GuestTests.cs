/*
 * Plays shifts through simulated time and taps, then compares the state of waiting and seated
 * parties with what the scene shows. Begin opens a level and its shift and has to come first in a
 * test, because the properties query the shared game context each time they are read. Parties and
 * States therefore reflect the moment of the call, and an index into them can mean another party
 * once one has left. One test also lowers happiness directly, and another listens for the event
 * that ends the level.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests guests in the diner, with a player who only seats them.</summary>
public sealed class GuestTests : PlayTest
{
    private static GameContext Game => Contexts.sharedInstance.game;

    private static GameEntity[] Parties => Game.GetGroup(GameMatcher.CustomerParty).GetEntities();

    /// <summary>
    /// The states are worked out only while the sequence is enumerated, from the parties present
    /// when the property was read.
    /// </summary>
    private static IEnumerable<CustomerState> States => Parties.Select(CustomerUtils.GetCustomerState);

    /// <summary>
    /// Needs an entered level, since First is taken to exist. It counts guests, not parties.
    /// </summary>
    private static int Lost => Game.GetGroup(GameMatcher.LevelStats).First!.levelStats.customersLost;

    [Fact]
    public void Three_parties_wait_and_move_up_when_a_tap_on_a_free_table_seats_the_first()
    {
        Begin(1);
        Run.Wait(25);
        Assert.Equal([CustomerState.ReadyToTravel, CustomerState.ReadyToSwap, CustomerState.WaitingInLine], States);
        AssertStandsAt("Place1", Parties[0]);
        Picture("guests-line");

        // This tap must change nothing: the first party is still ReadyToTravel afterwards, because
        // table_3 only opens in a later level.
        Run.Tap("table_3");
        Run.Wait(0.2);
        Assert.Equal(CustomerState.ReadyToTravel, States.First());

        Run.Tap("table_1");
        Run.Wait(1);
        // The seated party keeps index 0, so the two behind it move up in state but not in index.
        Assert.Equal(
            [CustomerState.ThinkingAboutRequest, CustomerState.ReadyToTravel, CustomerState.ReadyToSwap], States);
        Assert.True(Run.Sees("table_1/SeatsForOne/Left/Customer_0_0"));
        Assert.True(Run.Sees("table_1/CustomerHappinessMeterLocation/customer_happiness_meter"));
        AssertStandsAt("Place1", Parties[1]);
        AssertStandsAt("Place2", Parties[2]);
        Picture("guests-seated");

        // The seated party still counts, so four means one newcomer behind the two left in line.
        Run.Until(() => Parties.Length == 4, 10);
    }

    [Fact]
    public void A_meter_keeps_just_beside_its_bubble_whether_that_holds_one_dish_or_two()
    {
        Begin(10);
        Run.Wait(7);
        // The order of the taps decides which party sits where, and so which bubble is the narrow
        // one.
        Run.Tap("table_2");
        Run.Tap("table_1");
        Run.Wait(5);
        var (narrow, wide) = (BubbleOf("table_2"), BubbleOf("table_1"));

        // Makes sure the bubbles really differ in width; otherwise both range checks would cover
        // the same case.
        Assert.True(wide.Max.X - wide.Min.X > 1.5f * (narrow.Max.X - narrow.Min.X));
        // The meter is right of the bubble at table_2 and left of it at table_1, hence the swapped
        // operands. With a right edge at 1.0, it may stand from 1.08 to 1.25.
        Assert.InRange(MeterOf("table_2") - narrow.Max.X, 0.08f, 0.25f);
        Assert.InRange(wide.Min.X - MeterOf("table_1"), 0.08f, 0.25f);

        Box BubbleOf(string table) =>
            Run.Await($"{table}/{CustomerRequestLayoutUtils.kBubbleName}").GetComponent<MeshRenderer>()!.Bounds;

        float MeterOf(string table) => Run.Await($"{table}/customer_happiness_meter").Transform.Position.X;
    }

    [Fact]
    public void Whoever_grows_impatient_in_line_shows_it_until_the_party_sits()
    {
        Begin(1);
        Run.Wait(5);
        Assert.False(Run.Sees("MoodInLine"));
        Run.Wait(20);
        Assert.True(Run.Sees("Customer_0/MoodInLine"));

        Run.Tap("table_1");
        Run.Wait(1);
        Assert.False(Run.Sees("Customer_0/MoodInLine"));
        Assert.True(Run.Sees("Customer_1/MoodInLine"));
    }

    [Fact]
    public void A_table_is_pointed_out_when_the_first_shift_begins_in_which_it_is_open()
    {
        Begin(3);
        // Waiting for this sign first means that its absence at table_1 is not merely a matter of
        // looking too early.
        Run.Await("table_3/NewPlace/NewPlaceTextAnim");
        Assert.False(Run.Sees("table_1/NewPlace/NewPlaceTextAnim"));
    }

    [Fact]
    public void A_disappointment_lets_a_heart_slip_off_the_meter()
    {
        Begin(1);
        Run.Wait(3);
        Run.Tap("table_1");
        Run.Wait(2);
        const string Heart = "table_1/CustomerHappinessMeterLocation/customer_happiness_meter/SkippedHeart";
        Assert.False(Run.Sees(Heart));

        EntityHappinessUtils.Add(Parties[0], -15, Game, playAnim: true);
        Run.Wait(0.2);
        // Holds on to the renderer so that both checks read the same object, shown at 0.2 seconds
        // and hidden a second later.
        var heart = Run.Await(Heart).GetComponent<FlashAnimRenderer>()!;
        Assert.True(heart.Visible);
        Picture("guests-disappointed");
        Run.Wait(1);
        Assert.False(heart.Visible);
    }

    [Fact]
    public void A_party_that_is_neglected_at_its_table_grows_angry_storms_out_and_frees_it()
    {
        Begin(1);
        Run.Wait(3);
        Run.Tap("table_2");
        // Kept as a reference, because index 0 passes to the next party when this one is removed.
        var guest = Parties[0];

        Run.Until(() => guest.isAngry, 40);
        Run.Wait(1);
        Assert.Equal("WaitingForRequestAngry", AnimationOf(guest));
        Picture("guests-angry");
        Run.Until(() => CustomerUtils.IsAboutToLeave(guest), 20);
        Run.Wait(0.4);
        Assert.Equal("LeavingAngry", AnimationOf(guest));
        Picture("guests-storming-out");
        // An entity stops being enabled when it is destroyed, so this waits for the party's
        // removal.
        Run.Until(() => !guest.isEnabled, 1);
        Run.Step(2);
        Assert.True(Run.Sees(AssetInBundle.kParticleBurstLostPath.name!));
        Picture("guests-gone");
        Assert.Equal(1, Lost);

        // Seating the next party at the same table proves that it is free again.
        Run.Tap("table_2");
        Run.Wait(0.2);
        Assert.Equal(CustomerState.ThinkingAboutRequest, States.First());
    }

    [Fact]
    public void A_level_ends_when_all_its_parties_have_given_up_in_line()
    {
        var hasEnded = false;
        Begin(5);
        // Sums members because Lost counts people: parties of one, two and two would give 5.
        var people = CustomerPartyUtils.Parties!.Sum(party => party.PartyData.members.Length);
        // Registered before time runs on, so that the event cannot pass unnoticed.
        GameEventManager.AddObserver<VenueLevelEnded>(_ => hasEnded = true);

        Run.Until(() => States.Contains(CustomerState.Leaving), 90);
        Run.Wait(0.4);
        Assert.Equal("LeavingLineAngry", AnimationOf(Parties.First(CustomerUtils.IsAboutToLeave)));
        Picture("guests-giving-up");
        Run.Until(() => hasEnded, 600);

        Assert.Equal((people, 0), (Lost, Parties.Length));
    }

    /// <summary>
    /// Looks at the first member only, who stands for the whole party.
    /// </summary>
    private static string? AnimationOf(GameEntity party) =>
        CustomerUtils.FindFirstMemberEntity(party, Game)!.skeleton.animation!.AnimationName;

    private void Begin(int level)
    {
        Run.StartInTown();
        Run.EnterLevel(level);
        Run.BeginShift();
    }

    private void AssertStandsAt(string place, GameEntity party) =>
        Assert.True(
            (Run.Await(place).Transform.Position - party.view.gameObject!.Transform.Position).Length() < 0.01f);
}
