/*
 * Plays shifts of the cooking level `s_Quay` in a running game and checks both what stands on the
 * screen and what the game entities hold. A test sets `Options` before the game starts, then
 * enters the level through `Begin`, `BeginFirstShift` or the same steps written out.
 * `BeginFirstShift` also begins the shift; after `Begin` a test calls `Run.BeginShift` itself or
 * leaves the start to `PlayShift`. From there a test acts through `Run` or a scripted player and
 * lets game time pass before it looks, since the results of a tap take time to arrive. The private
 * helpers at the end turn the shared `Game` context into ids of supplies, trays and stations.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests shifts in the fish van by taps, swipes and long presses.</summary>
public sealed partial class VanTests : PlayTest
{
    private const int RawFish = 1002, FriedFish = 1003, Cucumber = 1005, Mustard = 1006, Lemonade = 1007;
    /// <summary>
    /// The toppings turn one roll into another: cucumber and mustard on a `FishRoll` give a
    /// `FullRoll`, in either order, as one test adds cucumber first and another mustard. The ids
    /// must be those of the game's supplies, because `GetSupplyById` is called with them.
    /// </summary>
    private const int FishRoll = 1021, CucumberRoll = 1022, MustardRoll = 1023, FullRoll = 1024;

    private static readonly LevelPath s_Quay = new(10, 1, 1);

    /// <summary>
    /// Set by event handlers and read by the test body. One test uses it for "a note has just
    /// appeared" and clears it each round, another for "the level has ended". xUnit makes a new
    /// instance for each test case, so nothing carries over.
    /// </summary>
    private bool m_HasEnded;

    /// <summary>
    /// Looked up anew at each use, which also lets static lambdas reach the context without
    /// capturing anything.
    /// </summary>
    private static GameContext Game => Contexts.sharedInstance.game;

    [Theory]
    [InlineData(Pace.Slow, 15)]
    [InlineData(Pace.Quick, 25)]
    public void A_player_who_looks_at_the_bubbles_serves_most_guests(Pace pace, int least)
    {
        Begin();
        var notes = new HashSet<string>();
        // Gathered at each step, because a notification that has come and gone before the end of
        // the shift would escape a single look afterwards.
        Run.Stepped += () => notes.UnionWith(
            Game.GetGroup(GameMatcher.InGameNotification).GetEntities()
                .Select(static note => note.inGameNotification.message));

        ShiftPlayer.For(Run, pace).PlayShift();

        // Both bounds are inclusive: a slow player must serve 15 to 40 guests, a quick one 25 to
        // 40.
        Assert.InRange(LevelStatsUtils.LevelStatsEntity!.levelStats.customersServed, least, 40);
        Assert.DoesNotContain("+0", notes);
    }

    [Fact]
    public void In_brisko_mode_only_a_finished_order_is_said_to_pay_double_and_the_share_of_boosts_is_not_named()
    {
        Begin();
        Run.BeginShift();
        WinConditionLootBonus.Instance.SetLootMultiplierIndex(1);
        var (notes, early, named) = (0, 0, new HashSet<bool>());
        // The handler runs at the moment a notification enters the group, so the states of guests
        // and pay are those at its appearance. Looking after `Work` returns could find them
        // changed.
        Game.GetGroup(GameMatcher.InGameNotification).Entered += (_, note, _, _) =>
        {
            // A missing prefab name makes the left side null, which is not equal to true, so such
            // a note is passed over.
            if (note.inGameNotification.prefabPath.name?.EndsWith(CollectLootSystem.kForBoosts, StringComparison.Ordinal) == true)
                named.Add(BriskoModeUtils.IsPayIncreased());
            if (note.inGameNotification.message != "×2")
                return;
            notes++;
            // Counts a "×2" as early when no guest is consuming at that moment. The test demands
            // zero of them.
            early += Game.GetGroup(GameMatcher.CustomerState).GetEntities()
                .Any(static guest => guest.customerState.state == CustomerState.Consuming) ? 0 : 1;
            // Only leaves word for the loop below, which takes the picture once `Work` has
            // returned. Two notes within one round give one picture, numbered after the later
            // note.
            m_HasEnded = true;
        };

        var player = ShiftPlayer.For(Run, Pace.Quick);
        for (var seconds = 0; seconds < 60 && notes < 4; seconds++)
        {
            player.Work(1);
            if (m_HasEnded)
                Picture($"van-double-{notes}");
            m_HasEnded = false;
        }

        Assert.NotEqual(0, notes);
        Assert.Equal(0, early);
        // The set holds one value for each distinct answer. Exactly `[false]` means that at least
        // one boost note appeared and that the pay was not increased at any of them; an empty set
        // would fail too.
        Assert.Equal([false], named);
    }

    [Fact]
    public void A_dish_that_was_sent_before_brisko_mode_ended_still_pays_double()
    {
        Begin();
        Run.BeginShift();
        var player = ShiftPlayer.For(Run, Pace.Quick);
        // Plays only until the mode starts. From then on nobody serves, so the mode runs out
        // during the wait that follows.
        for (var seconds = 0; seconds < 60 && !BriskoModeUtils.IsFrenzyEnabled; seconds++)
            player.Work(1);
        Run.Until(static () => !BriskoModeUtils.IsFrenzyEnabled, 20);

        // Right after the mode has ended, a payout of 10 still becomes 20; 1.1 seconds later it
        // stays 10. Any wait put before this line would eat into that short time and could make
        // the test fail.
        Assert.Equal(20, BriskoModeUtils.MultiplySupplyPayoutInCookingLevel(10));
        Run.Wait(1.1);
        Assert.Equal(10, BriskoModeUtils.MultiplySupplyPayoutInCookingLevel(10));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("van")]
    public void Whoever_only_follows_the_rings_serves_guests_and_is_never_refused(string? trial)
    {
        Options = Options with { Player = "2-1-7", Trial = trial };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        Run.EnterLevel(s_Quay);
        Run.BeginShift();
        // Keeps each text seen in any step, so that a refusal shown only briefly is still found at
        // the end.
        var said = new HashSet<string>();
        Run.Stepped += () => said.UnionWith(Run.Texts());
        var player = new KitchenHand(Run, Pace.Slow) { FollowsHints = true };
        // Otherwise each ring would take six seconds.
        var hints = new CookflowHighlightSystem(Contexts.sharedInstance);
        for (var i = 0; i < 70; i++)
        {
            // The player goes by the hints, so the ring has to be there before `Work` starts. It
            // is ended afterwards and three frames pass, so that each round begins with a freshly
            // chosen ring instead of the last one.
            hints.TriggerHighlight();
            player.Work(1);
            hints.EndHighlight();
            Run.Step(3);
        }

        Assert.InRange(LevelStatsUtils.LevelStatsEntity!.levelStats.customersServed, 12, 40);
        Assert.DoesNotContain("Fried fish first!", said);
    }

    [Theory]
    [InlineData(1, 4)]
    [InlineData(2, 12)]
    [InlineData(3, 40)]
    public void Any_taps_and_strokes_leave_nothing_in_the_air_and_no_station_stuck(int seed, int mostFrames)
    {
        // The same seed goes into the choice of taps and into the options of the game, so that a
        // failing case can be repeated.
        var chance = new Random(seed);
        Options = Options with { Seed = seed };
        Begin();
        Run.BeginShift();
        GameEventManager.AddObserver<CookingLevelEnded>(_ => m_HasEnded = true);

        var places = Run.Host.Scenes.Active!.Roots
            .Where(static root => root.Name.StartsWith("v10_", StringComparison.Ordinal)).ToArray();
        // The upper bound of `Next` is exclusive: with `mostFrames` 4 there are 0 to 3 frames
        // between two actions, with 40 up to 39. The three cases thus range from hasty to
        // leisurely tapping.
        for (var end = Runtime.Clock.GameTime + 70; Runtime.Clock.GameTime < end; Run.Step(chance.Next(mostFrames)))
        {
            var (from, to) = (Any(), Any());
            // One action in four is a stroke of 0.02 to 0.62 seconds. Of the others, one in twenty
            // is a press of up to 2 seconds on the spot. The rest try the bin first; if it could
            // not be tapped, a random place is tapped for certain, otherwise in half of the cases.
            if (chance.Next(4) == 0)
                Run.Drag(from, to, 0.02 + 0.6 * chance.NextDouble());
            else if (chance.Next(20) == 0)
                Run.Drag(from, from, 2 * chance.NextDouble());
            else if (!Run.TryTap("Trashcan") || chance.Next(2) == 0)
                Run.Tap(from);
        }
        // Gives flights and stations time to finish. The checks below demand that nothing flies or
        // is processing, which would be wrong to ask right after the last tap.
        Run.Wait(12);

        Assert.False(m_HasEnded);
        Assert.Empty(Game.GetGroup(GameMatcher.FlyTo).GetEntities());
        foreach (var station in Game.GetGroup(GameMatcher.ModStation).GetEntities())
            AssertGoesOn(station);
        // Has to come last, because `CanCook` plays on for 25 seconds and so changes the state
        // that the other checks look at.
        Assert.True(CanCook(), "Nothing can be cooked any more.");

        // Draws independently each time, so a stroke may also start and end at the same place.
        SceneObject Any() => places[chance.Next(places.Length)];
    }

    [Fact]
    public void Whoever_only_clicks_the_barrel_is_told_to_hold_it_unless_a_glass_is_full()
    {
        const string hint = "Hold it until it’s full!";
        Begin();
        Run.BeginShift();
        var (_, barrel, _) = FindBarrel();
        Run.Wait(4);
        Run.Drag(barrel, barrel, 0.1);
        Run.Until(IsSaid, 2);
        Run.Wait(0.5);
        Picture("van-hold");

        // Long enough to fill the glasses. Without a full glass the later short presses would
        // bring the hint back.
        Run.Drag(barrel, barrel, 5);
        Run.Until(() => !IsSaid(), 5);
        // A short press can only send lemonade to somebody who asks for it, so the test waits for
        // such a request first.
        Run.Until(static () => SupplyUtils.GetRequestGroup(Game).GetEntities()
            .Any(static request => request.supply.config?.id == Lemonade), 60);
        Run.Drag(barrel, barrel, 0.1);
        Run.Until(static () => Game.GetGroup(GameMatcher.FlyTo).Count == 0, 5);
        Run.Wait(0.5);
        // The press that sent a glass must not have left a countdown running at the barrel.
        Assert.False(Game.GetGroup(GameMatcher.FullRefillStationTapHoldFill).GetSingleEntity()!.hasCountdown);
        // The second glass is still full.
        Run.Drag(barrel, barrel, 0.1);
        Run.Wait(0.5);
        Assert.False(IsSaid());

        // Compares whole texts, not parts of them: the hint has to stand on the screen exactly as
        // written.
        bool IsSaid() => Run.Texts().Contains(hint);
    }

    [Fact]
    public void Whoever_holds_the_barrel_to_fill_it_serves_nothing()
    {
        BeginFirstShift();
        Run.Wait(4);
        var (_, barrel, seconds) = FindBarrel();
        // Half a second more than the filling takes, so that the glass is full for certain when
        // the press ends.
        Run.Drag(barrel, barrel, seconds + 0.5);
        AwaitThirst();
        Run.Drag(barrel, barrel, 0.1);
        Run.Until(static () => CountServed() == 1, 10);
        // Somebody must want lemonade during the long press. Otherwise an unchanged count would
        // only show that there was nobody to serve.
        AwaitThirst();

        Run.Drag(barrel, barrel, seconds + 0.5);
        Run.Wait(1);
        Assert.Equal(1, CountServed());
        // The same barrel and the same guest, but a short press: now the count must rise to 2.
        // This shows that the length of the press made the difference.
        Run.Drag(barrel, barrel, 0.1);

        Run.Until(static () => CountServed() == 2, 10);

        void AwaitThirst() => Run.Until(
            static () => Game.GetGroup(GameMatcher.NextDishes).GetEntities()
                .Any(static guest => guest.nextDishes.supplyIds.Contains(Lemonade)),
            60, "somebody who wants lemonade");

        static int CountServed() => LevelStatsUtils.LevelStatsEntity!.levelStats.customersServed;
    }

    [Fact]
    public void A_guest_is_marked_only_when_the_fish_roll_is_ready()
    {
        BeginFirstShift();
        Run.Wait(5);

        Run.Tap("v10_crate_1");
        Run.Until(static () => InPans().Contains(RawFish), 5);
        // A few frames let the marks follow the new content of the pan before the test looks at
        // them.
        Run.Step(3);
        Assert.Empty(Game.GetGroup(GameMatcher.NextDishes).GetEntities());
        Run.Until(static () => InPans().Contains(FriedFish), 10);
        Run.Tap("v10_left_pan_1");
        Run.Until(static () => OnBoards().Contains(FishRoll), 10);
        Run.Step(3);

        // `Assert.Single` returns the only element, so this demands exactly one marked guest and
        // the fish roll among the dishes marked for him.
        Assert.Contains(FishRoll, Assert.Single(Game.GetGroup(GameMatcher.NextDishes).GetEntities()).nextDishes.supplyIds);
    }

    [Fact]
    public void Whoever_lets_the_barrel_go_too_early_can_go_on_later()
    {
        Begin();
        Run.BeginShift();
        Run.Wait(4);
        var (station, barrel, seconds) = FindBarrel();

        // Each press lasts 0.6 of the filling time. One alone is too short, while both make 1.2,
        // so the station is filled only if the first part outlasts the five seconds between them.
        Run.Drag(barrel, barrel, 0.6 * seconds);
        Run.Wait(5);
        Assert.True(StationUtils.IsStationDepleted(station, Game));
        Assert.True(Run.Sees("glass-fill"));
        Run.Drag(barrel, barrel, 0.6 * seconds);

        Assert.False(StationUtils.IsStationDepleted(station, Game));
    }

    [Fact]
    public void Whoever_ends_the_shift_early_keeps_what_was_earned_and_is_offered_nothing_more()
    {
        Options = Options with { Player = "2-1-7", Trial = "van" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        Run.EnterLevel(s_Quay);
        Run.BeginShift();
        var player = ShiftPlayer.For(Run, Pace.Quick);
        // Stops at the first coin, so that there is something to keep while the shift is far from
        // over.
        for (var seconds = 0; seconds < 60 && LevelStatsUtils.LevelStatsEntity!.levelStats.coinsCollected == 0; seconds++)
            player.Work(1);
        Run.Press(Key.Escape);
        Run.Tap("LevelPauseMenu/Finish");
        // Nothing is tapped between `Finish` and the outro, so an offer that waited for an answer
        // would keep this scene from coming.
        Run.AwaitScene("LevelOutro", 30);
        // The event is read only after a forced refresh has reported that it is done, so the score
        // below is not one from before the shift.
        Run.Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));

        Assert.InRange(
            LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking)!.GetOverallScore(), 1, int.MaxValue);
    }

    /// <summary>
    /// The pairs pin down where the face changes: 100 and 70 share one, 70 and 60 do not, 64 and 52
    /// do, 52 and 48 do not. One change therefore lies between 64 and 70, another between 48 and
    /// 52. In the last pair the first guest is the unhappier one anyway.
    /// </summary>
    [Theory]
    [InlineData(100, 70, true)]
    [InlineData(70, 60, false)]
    [InlineData(64, 52, true)]
    [InlineData(52, 48, false)]
    [InlineData(40, 80, true)]
    public void Who_ordered_first_is_served_first_unless_another_face_is_less_happy(
        int happinessOfFirst, int happinessOfLast, bool isFirstServed)
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        Run.EnterLevel(s_Quay);
        Run.BeginShift();
        var wish = 0;
        // The condition also stores the dish it finds. `Array.Find` returns 0 when no dish is
        // wanted at two trays, so a value above 0 means success.
        Run.Until(
            () => (wish = Array.Find([Lemonade, FishRoll, CucumberRoll, MustardRoll], dish => FindTrays(dish).Length > 1)) > 0,
            60, "two guests with the same wish");
        var trays = FindTrays(wish);
        // Sorted with the latest party in front. Together with the order times below, the guest
        // who came last has ordered first, so arrival and order contradict each other and the test
        // can tell which one counts.
        var guests = trays.Select(static tray => OrderCollectorStationUtils.GetOrderCollectorStationTargetCustomer(tray)!)
            .OrderByDescending(static guest => guest.customerParty.partyIndex).ToArray();
        // Whoever came last needed the least time to choose.
        for (var i = 0; i < guests.Length; i++)
        {
            guests[i].ReplaceOrderTime(i);
            // Guests between the first and the last get 100, so that they cannot be the unhappiest
            // and disturb the comparison.
            SetHappiness(guests[i], i == 0 ? happinessOfFirst : i == guests.Length - 1 ? happinessOfLast : 100);
        }

        // Called directly, with no frame in between, so that the game cannot change the times and
        // happiness just set.
        var next = OrderCollectorStationUtils.FindNextDishes(Game, trays, [wish]);

        Assert.Same(isFirstServed ? guests[0] : guests[^1], Assert.Single(next).Key);

        static void SetHappiness(GameEntity guest, int percent) =>
            CustomerUtils.GetHappinessEntity(guest, Game)!.ReplaceHappiness(percent, true);
    }

    [Fact]
    public void What_lies_on_a_tray_is_ticked_off_in_the_bubble()
    {
        Begin();
        Run.BeginShift();
        var player = ShiftPlayer.For(Run, Pace.Average);

        for (var seconds = 0; seconds < 60 && !IsAnythingOnATray(); seconds++)
            player.Work(1);
        // One more frame lets the bubble take up what has just landed on the tray.
        Run.Step();

        Assert.True(IsAnythingOnATray() && Run.Sees("Mark"));
    }

    [Fact]
    public void An_order_that_is_ready_at_once_grows_with_its_bubble()
    {
        const float small = 0.7f;
        Begin();
        Run.BeginShift();
        var (opening, early) = (0, 0);
        Run.Stepped += () =>
        {
            foreach (var order in Run.Host.Scenes.FindAll<OrderedDishesMotion>())
            {
                // Only bubbles that are still opening matter, which here means visible and below
                // 0.7 of their height.
                if (!order.m_Tip.SceneObject.IsActive || order.m_Tip.LocalScale.Y >= small)
                    continue;
                opening++;
                // With a bubble at 0.4, a visible dish at 1.0 counts as early and one at 0.4 does
                // not. A bubble counts once per frame, however many of its dishes are too large.
                early += order.m_Dishes.Any(static dish =>
                    Glimpse.Of(dish.m_Picture) is not null && dish.Transform.LocalScale.Y > small) ? 1 : 0;
            }
        };

        ShiftPlayer.For(Run, Pace.Average).Work(60);

        // Without this check the test would also pass if no opening bubble had ever been seen.
        Assert.NotEqual(0, opening);
        Assert.Equal(0, early);
    }

    [Theory]
    [InlineData(1600, 1000)]
    [InlineData(1280, 720)]
    public void A_roll_that_nobody_wants_can_be_thrown_away(int width, int height)
    {
        Options = Options with { Size = (width, height) };
        Begin();
        Run.BeginShift();
        // The condition itself taps the crate, so the tap is repeated until a fish lies in the
        // pan.
        Run.Until(() => Run.TryTap("v10_crate_1") && InPans().Length > 0, what: "a fish in the pan");
        Run.Until(static () => InPans().Contains(FriedFish), 10);
        Run.Tap("v10_left_pan_1");
        Run.Wait(1);
        Run.Tap("v10_cucumber_1");
        Run.Wait(1);
        Run.Tap("v10_mustard_1");
        Run.Wait(1);
        Click("v10_left_board_1");
        Run.Wait(1);
        Picture($"van-bin-{height}");
        Click("v10_cucumber_1");
        Run.Wait(2);
        // The roll must have survived the clicks on the board and on the cucumber. Only then does
        // its absence further down prove that the bin took it.
        Assert.Contains(FullRoll, OnBoards());

        Click("Trashcan");
        Run.Wait(0.5);

        Assert.DoesNotContain(FullRoll, OnBoards());

        // The button of a mouse stays down for several frames.
        void Click(string name)
        {
            var place = Run.PlaceOf(Run.Await(name));
            Run.Drag(place, place, 0.1);
        }
    }

    [Fact]
    public void A_click_in_the_middle_of_a_locked_cupboard_says_how_to_open_it()
    {
        BeginFirstShift();
        Run.Wait(4);

        // Locked because `BeginFirstShift` starts without bought recipes.
        Run.Tap("v10_mat_0");

        Run.Until(() => Run.Texts().Contains("Buy this under “Upgrades”!"), 2);
    }

    [Fact]
    public void The_cook_says_why_a_fish_stays_in_the_pan()
    {
        BeginFirstShift();

        // The two rolls take one fish each, so the third has nowhere to go and stays in the pan.
        // That leaves no room for the fourth, taken from the crate below.
        for (var fish = 0; fish < 3; fish++)
        {
            Run.Tap("v10_crate_1");
            Run.Until(static () => InPans().Contains(FriedFish), 10);
            Run.Tap("v10_left_pan_1");
            Run.Wait(0.8);
        }

        Assert.Contains("Both rolls are full!", Run.Texts());
        Run.Tap("v10_crate_1");
        Run.Wait(0.3);
        Assert.Contains("No room in the pan!", Run.Texts());

        // Somebody gets the roll, or nobody wants it.
        Run.Tap("v10_left_board_1");
        Run.Wait(0.5);
        // May find no bin if a guest got the roll, hence the attempt without a demand.
        Run.TryTap("Trashcan");
        Run.Wait(0.5);
        Run.Tap("v10_crate_1");
        Run.Wait(0.2);
        Run.Tap("v10_left_pan_1");
        Run.Wait(0.5);
        Assert.DoesNotContain("No room in the pan!", Run.Texts());
    }

    [Fact]
    public void A_click_on_the_pan_before_the_fish_is_done_takes_it_out_in_time()
    {
        Begin();
        Run.BeginShift();
        Run.Until(() => Run.TryTap("v10_crate_1") && IsAnythingInAPan(), what: "a fish in the pan");
        Run.Wait(0.5);
        Run.Tap("v10_left_pan_1");
        Run.Wait(0.5);
        // The fish is still raw after the click. When it reaches the roll later without another
        // tap, the click must have been remembered.
        Assert.Contains(RawFish, InPans());

        Run.Until(static () => OnBoards().Contains(FishRoll), 10, "a roll with the fish");
        // The click counts only once.
        Run.Until(() => Run.TryTap("v10_crate_1") && IsAnythingInAPan(), what: "another fish in the pan");
        Run.Until(static () => InPans().Contains(FriedFish), 10);
        // Leaves a remembered click time to act on the second fish. Were it still in force, the
        // pan would be empty now.
        Run.Wait(0.5);

        Assert.Contains(FriedFish, InPans());
    }

    [Fact]
    public void A_fish_clicked_before_the_pan_is_emptied_follows_then()
    {
        Begin();
        Run.BeginShift();
        // A second click would already be refused.
        Run.Wait(1);
        // Tapped once instead of within a repeated condition, because a further tap would itself
        // be a click with consequences here.
        Run.Tap("v10_crate_1");
        Run.Until(IsAnythingInAPan, what: "a fish in the pan");
        Run.Wait(0.5);
        Run.Tap("v10_left_pan_1");
        Run.Wait(0.3);
        Run.Tap("v10_crate_1");
        Run.Wait(0.3);
        Assert.DoesNotContain("No room in the pan!", Run.Texts());

        Run.Until(static () => OnBoards().Contains(FishRoll), 10, "a roll with the fish");
        Run.Until(IsAnythingInAPan, 2, "the next fish in the pan");

        // Whoever clicks again in that moment did not see it coming.
        Run.Tap("v10_crate_1");
        Run.Wait(0.3);
        Assert.DoesNotContain("No room in the pan!", Run.Texts());
        Run.Wait(1);
        // The same tap as 1.3 seconds before, which was forgiven. By now the player can see the
        // fish, so it is refused.
        Run.Tap("v10_crate_1");
        Run.Wait(0.3);
        Assert.Contains("No room in the pan!", Run.Texts());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(1)]
    public void Toppings_for_one_order_go_onto_the_same_roll_however_quickly_they_are_clicked(double pause)
    {
        Begin();
        Run.BeginShift();
        // Each try does the next useful thing, taking a fried fish out or fetching another, until
        // a plain roll lies on both boards.
        for (var tries = 0; tries < 60 && OnBoards().Count(static dish => dish == FishRoll) < 2; tries++)
        {
            Run.TryTap(InPans().Contains(FriedFish) ? "v10_left_pan_1" : "v10_crate_1");
            Run.Wait(0.5);
        }
        // Nobody may want a single topping, or the two clicks could rightly go to different rolls.
        Run.Until(
            static () => FindTrays(FullRoll).Length > 0 && FindTrays(CucumberRoll).Length + FindTrays(MustardRoll).Length == 0,
            60, "a guest who wants both toppings");

        Run.Tap("v10_mustard_1");
        Run.Wait(pause);
        Run.Tap("v10_cucumber_1");
        Run.Wait(1);

        // Sorted, because the order of the boards does not matter. Toppings spread over both rolls
        // would give 1022 and 1023 instead of 1021 and 1024.
        Assert.Equal([FishRoll, FullRoll], OnBoards().Order());
    }

    [Fact]
    public void Whoever_serves_a_roll_too_early_reads_what_is_missing()
    {
        Begin();
        Run.BeginShift();
        Run.Until(() => Run.TryTap("v10_crate_1") && IsAnythingInAPan(), what: "a fish in the pan");
        Run.Until(static () => InPans().Contains(FriedFish), 10);
        Run.Tap("v10_left_pan_1");
        Run.Until(static () => OnBoards().Contains(FishRoll), 10, "a roll with the fish");
        // Nobody may want the plain roll, or the tap below would serve it instead of explaining
        // what is missing.
        Run.Until(
            static () => FindTrays(CucumberRoll).Length > 0 && FindTrays(FishRoll).Length == 0, 60,
            "a guest who wants cucumber");

        Run.Tap("v10_left_board_1");
        Run.Wait(0.5);

        Picture("van-missing");
        Assert.Contains("Still missing: Cucumber", Run.Texts());
    }

    /// <summary>The player only fries fish.</summary>
    [Fact]
    public void With_helping_hands_and_flying_plates_toppings_and_rolls_fly_by_themselves()
    {
        const int helpingHands = 10, flyingPlates = 11;
        Begin(helpingHands, flyingPlates);
        Run.BeginShift();
        var flown = new HashSet<int>();

        // Looks ten times a second for 100 seconds of game time, because a flight can only be seen
        // while it lasts.
        for (var end = Runtime.Clock.GameTime + 100; Runtime.Clock.GameTime < end; Run.Wait(0.1))
        {
            var fish = Game.GetGroup(GameMatcher.ModStation).GetEntities().Select(Find).ToArray();
            // These taps are all the player does. Toppings and finished rolls seen in the air must
            // therefore have been sent by the two boosts.
            if (fish.Contains(FriedFish))
                Run.TryTap("v10_left_pan_1");
            else if (!fish.Contains(RawFish))
                Run.TryTap("v10_crate_1");
            flown.UnionWith(Game.GetGroup(GameMatcher.FlyTo).GetEntities().Select(EntitySupplyUtils.GetSupplyId));
        }

        Assert.True(flown.Overlaps([Cucumber, Mustard]));
        Assert.True(flown.Overlaps([CucumberRoll, MustardRoll, FullRoll]));

        static int Find(GameEntity pan) => EntitySupplyUtils.GetSupplyId(
            GameNodeUtils.FindFirst(pan, Game, static entity => entity.hasSupply));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Helping_hands_put_nothing_on_a_roll_that_somebody_who_ordered_earlier_wants_plain(bool isPlainFirst)
    {
        const int helpingHands = 10, coolPan = 12;
        // The cool pan keeps the fish from burning while the test waits up to a minute for two
        // orders.
        Begin(helpingHands, coolPan);
        Run.BeginShift();
        Run.Until(() => Run.TryTap("v10_crate_1") && IsAnythingInAPan(), what: "a fish in the pan");
        GameEntity[] trays = [];
        Run.Until(
            () => InPans().Contains(FriedFish) && (trays = Array.FindAll(
                Game.GetGroup(GameMatcher.OrderCollectorStation).GetEntities(),
                static tray => OrderCollectorStationUtils.DoesOrderCollectorStationHaveAServableCustomer(Game, tray))).Length > 1,
            60, "two orders");
        // A smaller time means an earlier order. The plain roll gets 1 against 2 for the others,
        // or the reverse, so only the order of the wishes differs between the two cases.
        var plain = Order(trays[0], FishRoll, isPlainFirst ? 1 : 2);
        foreach (var tray in trays[1..])
            Order(tray, CucumberRoll, isPlainFirst ? 2 : 1);

        Run.Tap("v10_left_pan_1");
        Run.Wait(2);
        Assert.Contains(isPlainFirst ? FishRoll : CucumberRoll, OnBoards());

        // Once nobody wants it plain, it is free for the others.
        CustomerUtils.GetHappinessEntity(plain, Game)!.ReplaceHappiness(0, true);
        // If the plain roll was not first, cucumber already lies on it and this holds at once.
        Run.Until(static () => OnBoards().Contains(CucumberRoll), 1, "cucumber on the roll");

        static GameEntity Order(GameEntity tray, int dish, double time)
        {
            var requests = new List<GameEntity>();
            CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(
                tray.orderCollectorStation.servicePoint, Game, requests);
            // Replaces each wish of the guest, so that no other dish of his can influence the
            // choice.
            foreach (var request in requests)
                request.ReplaceSupply(StaticConfigController.Instance.GetSupplyById(dish));
            var guest = OrderCollectorStationUtils.GetOrderCollectorStationTargetCustomer(tray)!;
            guest.ReplaceOrderTime(time);
            return guest;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Fish_burns_in_a_hot_pan_only(bool isCool)
    {
        const int coolPan = 12, burntFish = 1004;
        Begin(isCool ? [coolPan] : []);
        Run.BeginShift();
        Run.Until(() => Run.TryTap("v10_crate_1") && IsAnythingInAPan(), what: "a fish in the pan");

        // Far longer than the frying takes, so a fish that can burn has done so by then.
        Run.Wait(30);
        Picture($"van-pan-{isCool}");

        Assert.Contains(isCool ? FriedFish : burntFish, InPans());
    }

    /// <returns>With its place on the screen, and how long it fills a glass.</returns>
    private (GameEntity Station, Vector2 Place, double FillTime) FindBarrel()
    {
        // Entitas throws here if several entities match, so this only suits a kitchen with one
        // such barrel.
        var station = Game.GetGroup(GameMatcher.FullRefillStationTapHoldFill).GetSingleEntity()!;
        return (station, Run.PlaceOf(station.view.gameObject!), StationUtils.GetProcessingTimeForStation(station));
    }

    /// <summary>
    /// Sees raw fish only. A fried one left in the pan does not count, which lets a test wait for
    /// the next fish while the last is on its way out.
    /// </summary>
    private static bool IsAnythingInAPan() => InPans().Contains(RawFish);

    /// <summary>
    /// One id for each filled pan. Empty pans yield null, which `OfType` drops, so the length tells
    /// how many are in use.
    /// </summary>
    private static int[] InPans() =>
    [
        .. Game.GetGroup(GameMatcher.ModStation).GetEntities()
            .Select(static pan => GameNodeUtils.FindFirst(pan, Game, InputStationUtils.IsStationarySupply))
            .OfType<GameEntity>().Select(EntitySupplyUtils.GetSupplyId),
    ];

    /// <summary>
    /// Takes every supply below a board, without asking whether it is at rest as `InPans` does, and
    /// in no promised order.
    /// </summary>
    private static int[] OnBoards() =>
    [
        .. Game.GetGroup(GameMatcher.OrderCollectorFeederStation).GetEntities()
            .SelectMany(static board => GameNodeUtils.FindAlloc(board, Game, static entity => entity.hasSupply))
            .Select(EntitySupplyUtils.GetSupplyId),
    ];

    /// <summary>Returns the trays whose guests want the dish now.</summary>
    private static GameEntity[] FindTrays(int dish) => Array.FindAll(
        Game.GetGroup(GameMatcher.OrderCollectorStation).GetEntities(),
        tray => OrderCollectorStationUtils.CanOrderCollectorStationAcceptSupplyId(Game, tray, dish)
            == OrderCollectorSendSupplyResult.Acceptable);

    /// <summary>
    /// Dishes that are still flying to a tray are left out.
    /// </summary>
    private static bool IsAnythingOnATray()
    {
        var lying = new List<int>();
        foreach (var tray in Game.GetGroup(GameMatcher.OrderCollectorStation).GetEntities())
            OrderCollectorStationUtils.GetStationSupplyIdsExcludingFlyTo(Game, tray, lying);
        return lying.Count > 0;
    }

    /// <summary>
    /// A station at rest holds one supply at most, is not processing, and calls itself vacant
    /// exactly when it is empty. Only ask this after waiting, as a working station would fail.
    /// </summary>
    private static void AssertGoesOn(GameEntity station)
    {
        var lying = GameNodeUtils.FindAlloc(station, Game, static entity => entity.hasSupply);
        Assert.InRange(lying.Count, 0, 1);
        var state = station.stationState.value;
        Assert.NotEqual(StationState.Processing, state);
        Assert.Equal(state == StationState.Vacant, lying.Count == 0);
    }

    /// <summary>Returns whether a scripted player can still serve guests, whatever state the kitchen is in.</summary>
    private bool CanCook()
    {
        var stats = LevelStatsUtils.LevelStatsEntity!.levelStats;
        // Guests may have been served before, so only the increase counts.
        var before = stats.customersServed;
        ShiftPlayer.For(Run, Pace.Quick).Work(25);
        return stats.customersServed > before;
    }

    private void Begin(params List<int> boosts)
    {
        // Changes only these two options, so a size or seed set before the call is kept. It must
        // precede `StartInTown`.
        Options = Options with { Player = "2-1-7", Trial = "van" };
        Run.StartInTown();
        Run.EnterLevel(s_Quay, boosts);
    }

    /// <summary>Without bought recipes. Guests order one or two dishes.</summary>
    private void BeginFirstShift()
    {
        Options = Options with { Player = "2-1-7" };
        Run.StartInTown();
        Run.AwaitCookingEvent();
        Run.EnterLevel(s_Quay);
        Run.BeginShift();
    }
}
