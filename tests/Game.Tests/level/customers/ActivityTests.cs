/*
 * Checks how a seated party is sent to an activity station, plays there and is released again. The
 * constructor builds a station with a single slot and gives it a component with the sign, the
 * message for a full station and the state effects. A test may alter that component; it then calls
 * SeatAndOrder, which seats one party and waits for its order, and goes on with taps, departures
 * or a finished activity. Progress is read from IsAway, the sign, the party's customer state and
 * the station's customerEntityIds.
 */
using Marrowick.Engine;
using ActivityEffect = Marrowick.Game.ActivityStationAnimator.StateEffect;

namespace Marrowick.Game.Tests;

/// <summary>Tests a table whose guests ask for a game of pinball.</summary>
public sealed class ActivityTests : GuestTest
{
    private readonly SceneObject m_Sign;
    private readonly GameEntity m_Place;
    private readonly GameEntity m_Pinball;

    public ActivityTests()
    {
        m_Sign = SceneObject.Create("Sign");
        Template(AssetInBundle.CustomerRequestList, TestBubble.Furnish);
        Place("Bubble", Table, GameEntityTag.CustomerRequestLocation);
        Place("Meter", Table, GameEntityTag.CustomerHappinessMeterLocation);
        Waitress.isAttendant = Waitress.isMoveToTap = true;
        m_Pinball = StationOf(Machine);
        var slots = Place("Slots", m_Pinball);
        slots.AddCustomerStationSlotList();
        // The slot list gets one child, so there is room for one guest; m_Place is where his
        // figure turns up.
        m_Place = Place("Slot", slots);
        // Coffee has to match the dish that SeatAndOrder orders, or a tap on the table would not
        // lead to this station. The two effects use different customer states, so a test can tell
        // a guest who waits for the start from one who plays.
        m_Pinball.ReplaceComponent(GameComponentsLookup.ActivityStation, new ActivityStationComponent
        {
            supplyIdToServe = Coffee, customerStationAwaySign = m_Sign, notEnoughSpaceLocId = "FULL",
            activityAnimator = new ActivityStationAnimator
            {
                m_StateEffects =
                [
                    new ActivityEffect
                    {
                        m_Trigger = ActivityState.Waiting, m_CustomerState = CustomerState.PhotoBoothActivityWaiting,
                    },
                    new ActivityEffect
                    {
                        m_Trigger = ActivityState.Processing, m_CustomerState = CustomerState.PlayingArcade,
                        m_PlayerAnimationOverride = "Point",
                    },
                ],
            },
        });
    }

    /// <summary>
    /// A guest who is away has his figure under the slot, so a child there means that somebody
    /// plays or waits to play. It needs the slot's object, which Without_room_the_tap_is_refused
    /// destroys; that test checks the customer state instead.
    /// </summary>
    private bool IsAway => m_Place.view.gameObject!.Children.Count > 0;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_sends_guests_to_what_they_want_to_do_and_they_come_back_by_themselves(bool isWaitedFor)
    {
        m_Pinball.activityStation.waitsToProcess = isWaitedFor;
        SeatAndOrder();

        Tap();
        // Within the one step of Tap the guest is moved, the sign goes up and the table's tap is
        // used up.
        Assert.Equal((true, true, false), (IsAway, m_Sign.IsActive, Table.isTapped));
        // With waitsToProcess the activity does not start by itself: three seconds later the party
        // still waits, and the visit starts it. Without it the party plays from the tap on.
        if (isWaitedFor)
        {
            Wait(3);
            Assert.Equal(CustomerState.PhotoBoothActivityWaiting, Parties[0].customerState.state);
            Visit(m_Pinball);
            Assert.Equal("Point", Waitress.playerAnimationOverride.overrideAnimationName);
        }
        Assert.Equal(CustomerState.PlayingArcade, Parties[0].customerState.state);
        Assert.Equal(1, Stats.stationsUsed[Machine]);
        // The activity lasts about one second: the guest is still away after 0.9 s and back after
        // 1.1 s. Both waits count from the start of play, so a step added before them shifts the
        // window.
        Wait(0.9f);
        Assert.True(IsAway);
        Wait(0.2f);

        Assert.Equal((false, false), (IsAway, m_Sign.IsActive));
        // Playing was the whole order, so the party does not take up its seat again but is on its
        // way out.
        Assert.DoesNotContain(Parties, CustomerUtils.IsInActiveState);
        Assert.Empty(m_Pinball.activityStation.customerEntityIds);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_on_the_place_sends_whoever_wishes_to_go_there(bool isWaitedFor)
    {
        m_Pinball.activityStation.waitsToProcess = isWaitedFor;
        SeatAndOrder();

        TapPlace();
        Assert.Equal((true, false), (IsAway, WasDenied(m_Pinball)));

        // The heroine starts what waits for her.
        TapPlace();
        // The second tap finds the guest already there. If he waits for the start, the tap has a
        // use and is accepted; if he already plays, nothing is left to do and the station refuses.
        Assert.Equal(!isWaitedFor, WasDenied(m_Pinball));

        void TapPlace()
        {
            m_Pinball.isTapped = true;
            Step();
        }
    }

    [Fact]
    public void Without_room_the_tap_is_refused()
    {
        // Destroying the slot's object takes away the station's only place. The tap on the table
        // is still consumed, but the party keeps waiting, its request shows the refusal and one
        // notification appears.
        m_Place.view.gameObject!.Destroy();
        SeatAndOrder();

        Tap();

        Assert.Equal((false, CustomerState.WaitingForRequest), (Table.isTapped, Parties[0].customerState.state));
        var requests = CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(
            CustomerRequestLayoutUtils.FindList(Table, Game), Game);
        Assert.True(WasDenied(Assert.Single(requests)));
        Assert.Single(InGameNotificationUtils.GetCurrentNotifications());
    }

    [Fact]
    public void Who_is_sent_while_others_are_there_goes_when_they_leave()
    {
        m_Pinball.activityStation.oneCustomerReservesAllTheSpace = true;
        // The waitress's id fills the station's list, and with oneCustomerReservesAllTheSpace a
        // single entry blocks it although the slot itself is empty.
        m_Pinball.activityStation.customerEntityIds.Add(Waitress.id.value);
        SeatAndOrder();
        Tap();
        Assert.Equal((false, CustomerState.WaitingForRequest), (IsAway, Parties[0].customerState.state));
        Assert.True(CustomerActivityUtils.IsAnnounced(Parties[0], Game));

        // Ending the occupant's activity sends the announced party at once; no step runs between
        // this call and the check.
        CustomerActivityUtils.EndActivity(Waitress, Game);

        Assert.Equal((true, CustomerState.PlayingArcade), (IsAway, Parties[0].customerState.state));
    }

    [Fact]
    public void The_wish_lights_up_when_whoever_was_there_leaves()
    {
        m_Pinball.activityStation.oneCustomerReservesAllTheSpace = true;
        m_Pinball.activityStation.customerEntityIds.Add(Waitress.id.value);
        SeatAndOrder();
        Assert.NotEqual(CustomerRequestListState.TransitToHighLight, FindLook());

        m_Pinball.activityStation.customerEntityIds.Clear();
        // Clearing the list changes it in place. The new entity that enters Leaving gives the next
        // step a change of customer state, upon which the wish is highlighted.
        Game.CreateEntity().AddCustomerState(CustomerState.Leaving);
        Step();

        Assert.Equal(CustomerRequestListState.TransitToHighLight, FindLook());

        CustomerRequestListState FindLook() => GameNodeUtils.FindFirst(
            CustomerRequestLayoutUtils.FindList(Table, Game)!, Game, static entity => entity.hasCustomerRequestListState)!
            .customerRequestListState.state;
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_it_says_goodbye_at_his_table()
    {
        SeatAndOrder();
        Tap();
        Assert.True(IsAway);

        // The party leaves during the activity, so its figure has to be taken out of the slot and
        // the sign lowered without the activity running to its end.
        CustomerUtils.Leave(Parties[0], Game);
        Step();

        Assert.Equal((false, false), (IsAway, m_Sign.IsActive));
    }

    private void SeatAndOrder()
    {
        // No decay keeps the party from losing patience during the waits, and the delay of 600
        // seconds keeps a second party away, so Parties[0] is the guest under test.
        Open(Party(decay: 0, delay: 600000, dish: Coffee));
        Wait(0.5f);
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts),
            new OnAttendantVisitedEndCustomerActivitySystem(Contexts),
            new OnCountdownRemovedEndCustomerActivitySystem(Contexts), new OnCustomerLeavingEndActivitySystem(Contexts),
            new CustomerLeavesAfterConsumingSystem(Contexts), new HandleTapSystem(Contexts),
            new AddCustomerRequestListSystem(Contexts), new CustomerRequestListSystem(Contexts),
            new StartWaitingForCustomerRequestSystem(Contexts), new LayoutRequestsOnCustomerStateSystem(Contexts),
            new HighlightCustomerRequestListSystem(Contexts));
        Assert.True(TapTable());
        // One second covers the order delay of 500 ms that Party sets for a guest with a dish. The
        // tests rely on WaitingForRequest as their starting point.
        Wait(1);
        Assert.Equal(CustomerState.WaitingForRequest, Parties[0].customerState.state);
    }

    /// <summary>
    /// Leaves the tap to the systems and runs one step, whereas TapTable calls the seating code
    /// directly and runs none.
    /// </summary>
    private void Tap()
    {
        Table.isTapped = true;
        Step();
    }
}
