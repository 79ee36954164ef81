/*
 * Plays shifts with chosen guests and checks what special guests and boosts do to the line, the
 * tables, the moods and the words on screen. Begin() enters m_Level, puts the named guests at the
 * head of the party list and starts the shift. Seat(), ServeUntil() and AwaitWords() then move the
 * game on, while Find() and the helpers built on it read entities from the shared game context.
 * Options and m_Level have to be set before Begin(), and a test that plays another level replaces
 * both together.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests special guests and boosts against them, in the trial that has them all.</summary>
public sealed class AbilityTests : PlayTest
{
    /// <summary>
    /// Character ids, which Find() and Begin() compare with the first member of a party.
    /// </summary>
    private const int Odette = 1, Milo = 2, Victor = 3, Vera = 4, Pia = 6, Bruno = 7, Mabel = 8, Juno = 9;

    /// <summary>
    /// The refId of the boost, used both to read the player's stock and to find its button among
    /// the Purchasable entities.
    /// </summary>
    private const int KitchenBell = 5;

    private const string CookHasStopped = "I won’t cook until Vera leaves. Serve her fast!";

    /// <summary>
    /// Begin() enters this level. Tests that switch the trial off set a level with the same numbers
    /// as their Player option, such as "2-1-9" and (2, 1, 9).
    /// </summary>
    private LevelPath m_Level = new(1, 900, 1);

    /// <summary>
    /// Runs before each test body, so a test that wants a plain level has to set Trial back to null
    /// itself.
    /// </summary>
    public AbilityTests() => Options = Options with { Trial = "kitchen", Player = "1-2-2" };

    private static GameContext Game => Contexts.sharedInstance.game;

    /// <summary>
    /// Counts down, so a later reading is greater than an earlier one only if time has been added.
    /// </summary>
    private static float Clock => AddGameTimeSystem.GetTimeRemaining(Game.levelTimeCountDownEntity!);

    [Fact]
    public void A_child_finds_her_own_table_and_the_mayor_passes_the_line_and_brings_time()
    {
        Begin(Pia, Odette, Milo, Mabel, Victor, Victor, Victor);
        // Taken before Pia sits down, to show that her choice leaves the colours of the tables as
        // they were.
        var colours = FindColours();

        Run.Until(() => CustomerUtils.IsInSeatedState(Find(Pia)), 20);
        AwaitWords("Pia picks her own table!");
        Assert.Equal(colours, FindColours());
        Run.Until(() => IsIn(Mabel, CustomerState.WaitingInLine), 20);
        // She passes nobody for whom there is a table.
        Run.Wait(4);
        Assert.Same(Find(Odette), First());
        // With each table locked there is none for the guests ahead, which is what makes Mabel
        // move up. The array is kept so that the same tables can be made vacant again below.
        var tables = Game.GetGroup(GameMatcher.CustomerStation).GetEntities();
        Array.ForEach(tables, static table => table.ReplaceStationState(StationState.Locked));
        Run.Until(() => IsIn(Mabel, CustomerState.ReadyToSwap), 20);
        AwaitWords("If they have to wait, I’ll go first!");
        Picture("ability-line");
        // A tap is always for the party that stands in front.
        Assert.Same(Find(Odette), First());
        // ReadyToSwap is the state of the second in line and ReadyToTravel that of the first, so
        // this change means that she has passed Odette.
        Run.Until(() => IsIn(Mabel, CustomerState.ReadyToTravel), 5);
        Assert.Same(Find(Mabel), First());
        SpeechBubbleUtils.Hide(Game, ReactionType.Customer, Find(Mabel)!.id.value);
        Run.Wait(1);
        Assert.DoesNotContain("If they have to wait, I’ll go first!", Run.Texts());
        // A swap would put Odette in front again, so the bell has to be answered with words and
        // leave the order alone.
        Run.Tap("Swap Bell/Bell");
        AwaitWords("The mayor goes first!");
        Assert.Same(Find(Mabel), First());
        Array.ForEach(tables, static table => table.ReplaceStationState(StationState.Vacant));
        foreach (var table in new[] { 1, 2, 3, 4 })
            Run.Tap($"table_{table}");
        Run.Until(() => CustomerUtils.IsInSeatedState(Find(Mabel)), 10);

        // The condition below runs in each frame and moves this value along until the clock jumps.
        // From 100.0 to 99.98 the difference is -0.02, so 99.98 is stored, and the comparison with
        // 0 is false. If the next reading is 104.98, the difference of 5 ends the wait before the
        // assignment, and the old value stays for the check.
        var last = Clock;
        ServeUntil(() => Clock - last > 1 || (last = Clock) == 0);
        // The scripted player reads the clock only at intervals.
        Assert.Equal(5, Clock - last, 0.5);
        // The clock shows it when it has flown there.
        Assert.Equal(TimeFormatUtils.GetFormattedTime(Clock - 5), ShownTime());
        Picture("ability-time");
        Run.Wait(1.5);
        Assert.Equal(TimeFormatUtils.GetFormattedTime(Clock), ShownTime());
        Picture("ability-time-added");
        // The party that was on its way then still arrives.
        var parties = Game.customerCounter.value;
        ServeUntil(() => Game.customerCounter.value > parties);

        static string? ShownTime() =>
            GameEntityLink.GetLinkedMonoBehaviour<CountDownTimerUI>(Game.levelTimeCountDownEntity!)!.remainingText!.Text;

        // Asks the game's own rule for the party that a tap on a table would move, instead of
        // working out the order from positions.
        static GameEntity? First() =>
            CustomerUtils.GetMovableCustomer(Game.GetGroup(GameMatcher.CustomerParty).GetEntities());

        static StationColor[] FindColours() =>
            [.. Game.GetGroup(GameMatcher.CustomerStation).GetEntities().Select(static table => table.color.color)];
    }

    [Fact]
    public void A_critic_spoils_the_mood_of_the_next_table_and_of_no_other()
    {
        Begin(Odette, Milo, Vera, Victor);
        Seat(Odette, "table_1");
        Seat(Milo, "table_2");
        Run.Until(() => Run.Sees("table_2/customer_happiness_meter"), 10);
        var (near, far) = (MoodOf(Odette), MoodOf(Milo));
        var (nearLost, farLost) = (0f, 0f);
        // Look() has to be attached before Vera sits down, because the loss to be measured falls
        // into a single frame. It is detached soon after, so that later changes of mood do not
        // count.
        Run.Stepped += Look;
        Seat(Vera, "table_3");
        Run.Wait(0.2);
        Run.Stepped -= Look;

        // Lost immediately; the rest is normal loss of patience.
        Assert.Equal(15, nearLost, 0.5);
        Assert.True(farLost < 0.5f);
        var warning = StringManager.Instance.GetString("Speech:HelperSpoilsMoods");
        Run.Until(() => Run.Texts().Contains(warning), 10, "a warning");
        // Nobody orders anything from the cook in this level.
        Assert.DoesNotContain(CookHasStopped, Run.Texts());
        Run.Wait(0.5);
        Picture("ability-critic");
        Assert.Equal((true, false), (HasCloud("table_1"), HasCloud("table_2")));
        // Vera is sent away without being served, to show that the warning and the cloud end with
        // her visit.
        CustomerStationUtils.ReplaceCustomerState(Find(Vera)!, CustomerState.Leaving, CustomerState.WaitingForRequest);
        Run.Wait(0.5);
        Assert.DoesNotContain(warning, Run.Texts());
        Assert.False(HasCloud("table_1"));

        bool HasCloud(string table) => Run.Sees($"{table}/customer_happiness_meter/Spoiled");

        // Keeps the greatest loss between two neighbouring frames, not the total. Moods of 80,
        // 79.9 and 64.9 give 15, so slow loss of patience hardly shows, however long it goes on.
        void Look()
        {
            (nearLost, farLost) = (Math.Max(nearLost, near - MoodOf(Odette)), Math.Max(farLost, far - MoodOf(Milo)));
            (near, far) = (MoodOf(Odette), MoodOf(Milo));
        }
    }

    [Fact]
    public void What_the_cloud_of_a_critic_does_is_not_explained_again()
    {
        const string remark = "HelperSpoilsMoods";
        Begin(Vera);
        // Marks the remark as said before Vera sits, so that her cloud finds it already known.
        SpeechBubbleSystem.TreatAsSaid(remark);
        Seat(Vera, "table_3");
        Run.Until(() => IsIn(Vera, CustomerState.WaitingForRequest), 10);
        for (var i = 0; i < 20; i++)
        {
            // Looks ten times a second for two seconds, since one longer wait could miss a bubble
            // that comes and goes.
            Run.Wait(0.1);
            Assert.DoesNotContain(StringManager.Instance.GetString($"Speech:{remark}"), Run.Texts());
        }
    }

    [Fact]
    public void A_critic_first_in_line_wants_no_neighbours_at_each_visit_while_only_some_free_tables_have_any()
    {
        const string request = "No neighbors, please!";
        // Makes three visits by a critic. At the first no table is taken, so she asks for nothing.
        // Odette then sits at table_1, which gives some free tables a neighbour, and the request
        // is due at the second visit and again at the third.
        Begin(Vera, Odette, Vera, Vera);
        Run.Until(() => Find(Vera) is { } critic && CustomerUtils.ReadyToTravelAndInBounds(critic), 20);
        Run.Wait(1);
        Assert.DoesNotContain(request, Run.Texts());
        SeatAndDismiss();
        Seat(Odette, "table_1");
        AwaitWords(request, 20);
        Run.Wait(0.5);
        Picture("ability-critic-in-line");
        SeatAndDismiss();
        Assert.DoesNotContain(request, Run.Texts());
        AwaitWords(request, 20);

        void SeatAndDismiss()
        {
            Seat(Vera, "table_2");
            // Held so that the wait can tell this party from the next Vera, who has the same
            // character id. The wait also ends when no Vera is there at all.
            var critic = Find(Vera)!;
            CustomerUtils.Leave(critic, Game);
            Run.Until(() => Find(Vera) != critic, 20);
        }
    }

    [Fact]
    public void A_table_clicked_while_it_breaks_is_mended_and_one_clicked_while_it_is_mended_takes_the_next_guest()
    {
        (Options, m_Level) = (Options with { Trial = null, Player = "2-1-9" }, new LevelPath(2, 1, 9));
        Begin(Bruno, Milo);
        Seat(Bruno, "table_1");
        // Looked up while Bruno sits there, since the way to the table leads through his party.
        // The waits below then need the table alone.
        var table = CustomerStationUtils.GetStation(Find(Bruno)!, Game);
        Run.Until(() => StationUtils.IsInState(table, StationState.CustomerBreaking), 60);
        Run.Wait(0.2);
        Run.Tap("table_1");
        Run.Until(() => StationUtils.IsInState(table, StationState.CustomerRepairing), 5);
        Run.Wait(1);
        // This tap comes during the repair and is the last one. Milo has to take the table without
        // another, so the game must remember it until the table is mended.
        Run.Tap("table_1");
        Run.Until(() => CustomerUtils.IsInSeatedState(Find(Milo)), 5);
    }

    [Fact]
    public void Nothing_asks_the_player_to_seat_a_child()
    {
        Begin(Odette, Pia);
        // Pia has to have come up the line first, or the single mark expected below would say
        // nothing about her.
        Run.Until(() => Find(Pia) is { } party && CustomerUtils.InsideMovableBounds(party), 30);
        Run.Wait(2);
        Picture("ability-own-way");
        Assert.True(CustomerUtils.IsInLineState(Find(Pia)));
        // Two parties are in line and one mark is shown. A second one would invite the player to
        // seat Pia, who goes by herself.
        Assert.Single(Runtime.Scenes.FindAll<ColourMark>(), static mark => mark is { m_IsForWaiting: true, IsShown: true });
    }

    [Fact]
    public void Who_needs_two_chairs_says_so_at_a_table_with_one()
    {
        (Options, m_Level) = (Options with { Trial = null, Player = "2-1-9" }, new LevelPath(2, 1, 9));
        Begin(Bruno);
        Run.Until(() => Find(Bruno) is { } party && CustomerUtils.ReadyToTravelAndInBounds(party), 20);

        // This table has too few chairs for Bruno. The refusal has to point to tables 1 and 3,
        // first by hopping and then by a ring, and leave out table_5.
        Run.Tap("table_4");

        AwaitWords("Two chairs, please!");
        Run.Until(() => IsHopping("table_1") && IsHopping("table_3") && !IsHopping("table_5"), 1);
        // The next player sees it before the click.
        Run.Until(
            static () => Runtime.Scenes.FindAll<ColourMark>().Exists(static mark =>
                mark is { m_IsForWaiting: true, m_Picture.Sprite: { } sign } && sign == mark.m_TwoChairs), 5);
        Run.Until(() => HasRing("table_1") && HasRing("table_3") && !HasRing("table_5"), 1);
        Run.Wait(0.5);
        Picture("ability-chairs");

        // A mark does not know its table by name, so this climbs from the mark to the scene parent
        // whose entity has a colour and compares that object's name. A ring without a sprite
        // counts as none.
        static bool HasRing(string table) => Runtime.Scenes.FindAll<ColourMark>().Exists(mark =>
            mark.m_Ring is { Sprite: not null }
            && GameEntityLink.GetLinkedGameObject(
                GameNodeUtils.FindLinkedSceneParent(mark.SceneObject, ColorUtils.HasColor))!.Name == table);

        // Reads the state of the table's animator. With no current state the name is null, and the
        // table counts as still.
        static bool IsHopping(string table) => Contexts.sharedInstance.game
            .GetGroup(GameMatcher.CustomerStation).GetEntities()
            .Select(GameEntityLink.GetLinkedGameObject)
            .First(place => place!.Name == table)!
            .FindBelow<PlaceMotion>()!.m_Animator.CurrentState()?.Name == PlaceMotion.kBeckoningState;
    }

    [Fact]
    public void A_tourist_orders_until_her_bar_is_full()
    {
        Begin(Juno, Victor, Victor, Victor);
        Seat(Juno, "table_1");
        AwaitWords("You walk slower near Juno!");
        Run.Wait(1);
        Picture("ability-slow");
        Run.Until(() => IsIn(Juno, CustomerState.WaitingForRequest), 10);
        // Before anything is served.
        AwaitWords("Juno orders until her bar is full!");
        SpeechBubbleUtils.Add(Game, ReactionType.Customer, "IdleReminderServeMe", Find(Juno)!.id.value);
        Run.Wait(0.5);
        Picture("ability-tourist");
        // Both are fetched once and kept, because the condition below still asks about this very
        // party when it is leaving.
        var (juno, link) = (Find(Juno)!, Find(Juno)!.coinMeterTarget.link!);
        // Keeps each fill of the bar once, however many frames it lasts. Four values mean the
        // first one and at least three changes, so at least three deliveries have moved the bar.
        var fillings = new SortedSet<float>();
        var dish = GameEntityLink.GetLinkedGameObject(StationUtils.FindParentStation(juno))!
            .FindAllBelow<OrderSlotInRequestListComponentView>()[0].SceneObject.Children[0].Transform;
        var hasGone = false;
        ServeUntil(() =>
        {
            fillings.Add(link.fillRatio);
            // Two fills mean that the first dish has been credited. If she waits again while the
            // dish in the bubble is shrunk to almost nothing, the old picture went before the next
            // order came. Once seen, this stays true.
            hasGone |= fillings.Count == 2 && IsIn(Juno, CustomerState.WaitingForRequest) && dish.LocalScale.X < 0.01f;
            return CustomerUtils.IsInLeavingState(juno);
        });

        // The guest orders more than one dish.
        Assert.InRange(fillings.Count, 4, 20);
        Assert.Equal(1, fillings.Max);
        Assert.True(hasGone, "a delivered dish leaves the bubble before it is ordered again");
    }

    [Fact]
    public void A_bell_lets_the_first_two_change_places_and_balloons_take_along_whom_the_player_taps()
    {
        Begin(Odette, Milo, Victor);
        // With nobody to take along, the balloons must be refused. The stock is checked only at
        // the end: of the four taps on this button, the last alone leads to a flight, so one piece
        // may be used.
        Run.Tap("microboost_balloons");
        AwaitWords("No new guests yet!");
        // Without a destination Milo has stopped walking, and in ReadyToSwap he is second in line,
        // so the bell can work at once.
        Run.Until(() => Find(Milo) is { hasDestination2D: false } && IsIn(Milo, CustomerState.ReadyToSwap), 20);
        Run.Tap("Swap Bell/Bell");
        Run.Until(() => IsIn(Milo, CustomerState.ReadyToTravel), 5);
        Seat(Milo, "table_1");
        Seat(Odette, "table_2");

        Run.Tap("microboost_balloons");
        Run.Wait(0.3);
        Assert.Contains("Who wants to fly?", Run.Texts());
        Picture("ability-choice");
        // The shift stands still until the player has chosen.
        var (mood, time) = (MoodOf(Odette), Clock);
        // Five seconds would lower both the mood and the clock in a running shift. The values are
        // compared exactly, so even one frame of play would show.
        Run.Wait(5);
        Assert.Equal((mood, time), (MoodOf(Odette), Clock));
        Assert.Contains("Who wants to fly?", Run.Texts());
        // A second click puts the balloons down.
        Run.Tap("microboost_balloons");
        Run.Wait(0.3);
        Assert.DoesNotContain("Who wants to fly?", Run.Texts());
        Run.Tap("microboost_balloons");
        Run.Wait(0.3);
        Run.Tap("table_1/customer_selection_collider");
        Run.Until(() => !CustomerUtils.IsInActiveState(Find(Milo)), 5);
        Run.Wait(0.3);
        Picture("ability-balloons");

        // Odette was not tapped and has to keep her seat, though she sits in the same room and had
        // the same choice offered over her.
        Assert.True(CustomerUtils.IsInSeatedState(Find(Odette)));
        Assert.DoesNotContain("Who wants to fly?", Run.Texts());
        Assert.Equal(19, Player.GetQuantity(AwardableItemType.Boost, 6));
    }

    [Fact]
    public void Guests_stand_in_their_places_after_swaps_in_a_row()
    {
        Begin(Odette, Milo);
        Run.Until(() => Find(Milo) is { hasDestination2D: false } && IsIn(Milo, CustomerState.ReadyToSwap), 20);
        // The members' own place within the party, taken while Milo stands still. It is the
        // measure for the end of the test.
        var members = GameEntityLink.GetLinkedTransform(CustomerStationUtils.GetMembersParent(Find(Milo)!, Game))!;
        var place = members.LocalPosition;

        for (var frame = 0; frame < 100; frame++)
        {
            // Sets the flag on the bell directly in each of 100 frames, so that new swaps are
            // asked for while the last one is still moving the guests. Any offset left by a
            // cut-off movement would then add up.
            Game.GetGroup(GameMatcher.SwapCustomer).First!.isTapped = true;
            Run.Step();
        }
        Run.Wait(1);

        // Guards the check after it: with fewer than two swaps, an unchanged place would prove
        // nothing.
        Assert.True(LevelStatsUtils.LevelStatsEntity!.levelStats.swapsUsed > 1);
        Assert.Equal(place, members.LocalPosition);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_table_clicked_for_the_second_guest_does_not_seat_the_first_if_the_bell_could_not_swap_them(
        bool isOnlyFreeTable)
    {
        Begin(Mabel, Milo);
        Run.Until(() => Find(Milo) is { hasDestination2D: false } && IsIn(Milo, CustomerState.ReadyToSwap), 20);
        // The colour shows whom the click is meant for. Mabel is first and cannot be swapped, so a
        // click on a table in Milo's colour just after the bell is taken as meant for him.
        GiveColourOf(Milo, "table_3");
        foreach (var table in Game.GetGroup(GameMatcher.CustomerStation).GetEntities())
        {
            if (isOnlyFreeTable && GameEntityLink.GetLinkedGameObject(table)!.Name != "table_3")
                table.ReplaceStationState(StationState.Locked);
        }

        Run.Tap("Swap Bell/Bell");
        Run.Wait(1);
        Run.Tap("table_3");
        Run.Wait(0.5);
        // With other tables free, the click was for Milo, and Mabel stays in line. If table_3 is
        // the only free one, she has to go there anyway, so the same click seats her.
        Assert.Equal(isOnlyFreeTable, CustomerUtils.IsInSeatedState(Find(Mabel)));
        if (isOnlyFreeTable)
            return;
        Assert.Contains("The mayor goes first!", Run.Texts());
        Picture("ability-refused-table");
        // Who clicks again wants her there.
        Seat(Mabel, "table_3");
    }

    [Fact]
    public void A_bell_rung_while_the_second_guest_walks_up_swaps_them_once_he_is_there()
    {
        Begin(Odette, Milo);
        // A destination means that Milo is still walking to the second place, so the bell rings
        // too early and has to be remembered.
        Run.Until(() => Find(Milo) is { hasDestination2D: true } && IsIn(Milo, CustomerState.ReadyToSwap), 20);
        Run.Tap("Swap Bell/Bell");
        // Whoever rings again is impatient, and does not want them back.
        Run.Tap("Swap Bell/Bell");

        Run.Until(() => IsIn(Milo, CustomerState.ReadyToTravel), 5);
        // Enough time for a second swap to follow. If the second tap counted as well, Milo would
        // be back behind Odette by now.
        Run.Wait(1.5);
        Assert.True(IsIn(Milo, CustomerState.ReadyToTravel));
    }

    [Fact]
    public void A_bell_and_a_table_clicked_while_the_second_guest_walks_up_seat_him()
    {
        Begin(Odette, Milo);
        Run.Until(() => Find(Milo) is { hasDestination2D: true } && IsIn(Milo, CustomerState.ReadyToSwap), 20);
        Run.Tap("Swap Bell/Bell");
        // Both clicks are made before the swap is possible, so the table has to wait for the bell.
        // Taken at once, it would seat Odette, who is still in front.
        Run.Tap("table_3");

        Run.Until(() => CustomerUtils.IsInSeatedState(Find(Milo)), 5);
        Assert.False(CustomerUtils.IsInSeatedState(Find(Odette)));
    }

    [Fact]
    public void A_table_takes_whoever_is_first_when_the_bell_has_worked_after_a_refusal()
    {
        Begin(Odette, Milo);
        Run.Until(() => Find(Milo) is { hasDestination2D: false } && IsIn(Milo, CustomerState.ReadyToSwap), 20);
        GiveColourOf(Odette, "table_3");

        // Brings about the answer to a refused swap directly, as Odette and Milo can in fact be
        // swapped. The table has her colour, so a refusal that was still remembered after the
        // working bell could turn Milo away.
        RefusedSwap.Answer(Find(Odette), Game);
        Run.Tap("Swap Bell/Bell");
        Run.Until(() => IsIn(Milo, CustomerState.ReadyToTravel), 1);
        Seat(Milo, "table_3");
    }

    [Fact]
    public void A_bell_and_a_table_clicked_while_the_shift_counts_in_seat_the_second_guest()
    {
        Begin(Odette, Milo);
        Run.Until(() => Find(Milo) is { hasDestination2D: false } && IsIn(Milo, CustomerState.ReadyToSwap), 20);
        // The pause is sent as a message instead of being played out, and the flag for counting in
        // is set by hand. Both taps thus fall into a time when nobody may move, and Odette is
        // still in front after them.
        PayToContinueSession.MessagePayToContinueState(PayToContinueState.Started);
        Run.Step(2);
        Game.isCountingIn = true;
        Run.Tap("Swap Bell/Bell");
        Run.Tap("table_3");
        Assert.True(IsIn(Odette, CustomerState.ReadyToTravel));

        // On resuming, the two clicks have to be carried out in the order they were made. With the
        // table before the bell, Odette would be seated in place of Milo.
        PayToContinueSession.MessagePayToContinueState(PayToContinueState.ModalDismissedResume);
        Run.Until(() => CustomerUtils.IsInSeatedState(Find(Milo)), 2);
        Assert.True(CustomerUtils.IsInLineState(Find(Odette)));
    }

    [Fact]
    public void A_cook_who_stops_says_why_and_explains_nothing_else_meanwhile()
    {
        (Options, m_Level) = (Options with { Trial = null, Player = "2-1-4" }, new LevelPath(2, 1, 4));
        Begin(Milo, Vera, Victor);
        Seat(Milo, "table_3");
        Run.Until(() => IsIn(Milo, CustomerState.WaitingForRequest), 10);
        Seat(Vera, "table_1");
        AwaitWords(CookHasStopped);

        // Long enough for bad moods, at which he would explain sugar hearts.
        for (var second = 0; second < 20; second++)
        {
            // One look a second, for twenty seconds. The texts are compared in part, so the
            // remarks are found whatever names or endings they have.
            Run.Wait(1);
            Assert.DoesNotContain(Run.Texts(), static text => text.Contains("grumpy") || text.StartsWith("Sugar heart"));
        }
        // He may just have reminded the player of an order.
        Run.Until(() => Run.Texts().Contains(CookHasStopped), 4, CookHasStopped);
    }

    [Fact]
    public void A_critic_is_explained_when_she_sits_down_whatever_tables_are_free()
    {
        (Options, m_Level) = (Options with { Trial = null, Player = "2-1-4" }, new LevelPath(2, 1, 4));
        Begin(Vera, Victor);
        Run.Until(() => Find(Vera) is { } party && CustomerUtils.ReadyToTravelAndInBounds(party), 20);
        Run.Wait(1);
        // Vera is first in line and can be seated, but the cook still cooks. His words belong to
        // the moment she sits down, not to her arrival.
        Assert.DoesNotContain(CookHasStopped, Run.Texts());

        Seat(Vera, "table_1");
        Run.Wait(0.5);
        Assert.Contains(CookHasStopped, Run.Texts());
        Assert.Contains("No neighbors, please!", Run.Texts());
        Picture("ability-critic-seated");
        Run.Until(() => IsIn(Vera, CustomerState.WaitingForRequest), 10);
        // Vera goes straight to her meal without a waiter. The words awaited next are a whole
        // text, with the blank at its end, so the longer sentence does not match: the plea to
        // serve her has to disappear once she is served.
        CustomerStationUtils.ReplaceCustomerState(Find(Vera)!, CustomerState.Consuming, CustomerState.WaitingForRequest);
        AwaitWords("I won’t cook until Vera leaves. ", 0.5);
        Run.Wait(0.4);
        Picture("ability-critic-served");
    }

    [Fact]
    public void A_cook_who_stops_can_be_read_before_he_answers_clicks_again()
    {
        (Options, m_Level) = (Options with { Trial = null, Player = "2-1-4" }, new LevelPath(2, 1, 4));
        Begin(Milo, Vera);
        Seat(Milo, "table_3");
        Run.Until(() => IsIn(Milo, CustomerState.WaitingForRequest), 10);
        // Shows first that a tap on this table makes the cook name the missing order. Otherwise
        // his silence after the same tap below would prove nothing.
        Run.Tap("table_3");
        Run.Until(IsNamingOrder, 5);
        Seat(Vera, "table_1");
        AwaitWords(CookHasStopped);
        // The same tap must not push his new words away. They are looked for 25 times, a tenth of
        // a second apart, which gives the player two and a half seconds to read them.
        Run.Tap("table_3");
        for (var i = 0; i < 25; i++)
        {
            Run.Wait(0.1);
            Assert.Contains(CookHasStopped, Run.Texts());
        }
        Run.Wait(1);
        // By now three and a half seconds have passed since the last tap, and clicks are answered
        // again.
        Run.Tap("table_3");
        Run.Until(IsNamingOrder, 3);
        Picture("ability-missing");

        bool IsNamingOrder() => Run.Texts().Any(static text => text.StartsWith("Still missing"));
    }

    [Fact]
    public void Who_rings_for_a_cook_who_has_stopped_is_told_why_each_time_and_keeps_the_bell()
    {
        (Options, m_Level) = (Options with { Trial = null, Player = "2-1-4" }, new LevelPath(2, 1, 4));
        Begin(Vera);
        Seat(Vera, "table_1");
        // Her bad mood is no reason to stop saying it.
        Run.Until(() => IsIn(Vera, CustomerState.WaitingForRequest), 10);
        Run.Wait(0.3);
        Assert.Contains(CookHasStopped, Run.Texts());
        // Read before the first ring, so that the comparison after the loop covers all three
        // rings.
        var bells = Player.GetQuantity(AwardableItemType.Boost, KitchenBell);
        // The answer does not wait until another explanation could be read.
        Run.Until(() => Run.Texts().Contains("The cloud? Vera’s neighbors lose patience!"), 15);
        Run.Tap("microboost_bell");
        Run.Wait(0.5);
        Assert.Contains(CookHasStopped, Run.Texts());
        for (var i = 0; i < 2; i++)
        {
            // Takes the words away by hand, so that the next ring has to bring them back and
            // cannot pass on a bubble that is still there. Two rounds show that the answer is not
            // given just once.
            HelperUtils.HideSpeechBubble(Game, "HelperFrozen");
            Run.Wait(0.5);
            Assert.DoesNotContain(CookHasStopped, Run.Texts());
            Run.Tap("microboost_bell");
            AwaitWords(CookHasStopped);
        }
        Picture("ability-bell");
        Assert.Equal(bells, Player.GetQuantity(AwardableItemType.Boost, KitchenBell));

        // Whoever has none left is not asked to buy one.
        var button = Array.Find(
            Game.GetGroup(GameMatcher.Purchasable).GetEntities(), static button => button.itemQuantity.refId == KitchenBell)!;
        for (; bells > 0; bells--)
            Player.BoostConsumer.ConsumeItem(EntityBoostUtils.GetBoost(button)!);
        // Puts the button into the state for an empty stock. The tap has to leave it there,
        // whereas ReadyToPurchase would be the offer to buy.
        button.ReplacePurchasable(button.purchasable.item, PurchasableState.ReadyToRefill);
        Run.Tap("microboost_bell");
        Run.Wait(0.3);
        Assert.Equal(PurchasableState.ReadyToRefill, button.purchasable.state);
    }

    [Fact]
    public void A_kitchen_bell_that_would_not_help_is_grey_and_the_cook_says_why()
    {
        (Options, m_Level) = (Options with { Trial = null, Player = "2-1-4" }, new LevelPath(2, 1, 4));
        Begin(Milo);
        // The first supply in this level's orders that the cook has to make. Requests for other
        // supplies would not give him work.
        var dish = LevelConfigController.Instance.CurrentStartResponse!.GetUniqueSuppliesOrdered()
            .First(SupplyUtils.IsHelperOrder);
        var button = Array.Find(
            Game.GetGroup(GameMatcher.Purchasable).GetEntities(), static button => button.itemQuantity.refId == KitchenBell)!;
        var bells = Player.GetQuantity(AwardableItemType.Boost, KitchenBell);
        Run.Wait(1);
        RingInVain();
        AwaitWords("I have nothing to cook right now!");

        // One more than there is room for.
        Order(3);
        Order(1);
        Run.Until(static () => Game.GetGroup(GameMatcher.VenueHelperProcess).First is { hasCountdown: true }, 5);
        Assert.Equal(PurchasableState.ReadyToUse, button.purchasable.state);
        // The first wait is for cooking to begin, when the bell is of use. This one is for the
        // moment it no longer is, and the extra step lets the button take over the new state.
        Run.Until(static () => !StartHelperBoostSystem.CanStart(Game), 60);
        Run.Step();
        RingInVain();
        AwaitWords("No room! Serve what’s ready first.");
        Picture("ability-bell-full");

        // Ends the shift while dishes are still about, to show that the bell is in vain then as
        // well.
        PerformEndLevelSystem.Finish();
        Run.Until(static () => Game.hasLevelEndDelay, 5);
        Run.Step();
        RingInVain();

        void Order(int amount)
        {
            // Creates the request itself, so that the amounts do not depend on what guests happen
            // to order. The step lets the game take it up before the next one is made.
            var request = Game.CreateEntity();
            request.AddStationHelperRequest(dish);
            request.AddQuantity(amount);
            Run.Step();
        }

        void RingInVain()
        {
            // The state is checked before the tap and the stock after it: the button has to be
            // grey already, and ringing it must cost nothing.
            Assert.Equal(PurchasableState.NoTarget, button.purchasable.state);
            Run.Tap("microboost_bell");
            Assert.Equal(bells, Player.GetQuantity(AwardableItemType.Boost, KitchenBell));
        }
    }

    [Fact]
    public void Nobody_is_asked_to_buy_a_kitchen_bell_once_the_last_order_is_ready()
    {
        (Options, m_Level) = (Options with { Trial = null, Player = "2-1-4" }, new LevelPath(2, 1, 4));
        Begin(Milo);
        var button = Array.Find(
            Game.GetGroup(GameMatcher.Purchasable).GetEntities(), static button => button.itemQuantity.refId == KitchenBell)!;
        var dish = LevelConfigController.Instance.CurrentStartResponse!.GetUniqueSuppliesOrdered()
            .First(SupplyUtils.IsHelperOrder);
        // Two separate orders of one dish, not one order of two, so that there is a gap between
        // them in which the offer could wrongly be withdrawn.
        for (var i = 0; i < 2; i++)
        {
            var request = Game.CreateEntity();
            request.AddStationHelperRequest(dish);
            request.AddQuantity(1);
        }
        Run.Until(() => button.purchasable.state == PurchasableState.ReadyToUse, 5);
        // Empties the stock while there is still something to cook, so that the next tap offers a
        // purchase instead of ringing.
        while (Player.GetQuantity(AwardableItemType.Boost, KitchenBell) > 0)
            Player.BoostConsumer.ConsumeItem(EntityBoostUtils.GetBoost(button)!);
        Run.Tap("microboost_bell");
        Run.Until(() => button.purchasable.state == PurchasableState.ReadyToPurchase, 1);
        // No further tap is made, so the button has to leave the offer by itself. The counts below
        // then show that no order is queued or cooking at that time.
        Run.Until(() => button.purchasable.state != PurchasableState.ReadyToPurchase, 11);
        // Not between the two orders.
        Assert.Equal(0, Game.GetGroup(GameMatcher.TicketQueueConveyor).Count + Game.GetGroup(GameMatcher.VenueHelperProcess).Count);
        Assert.Equal(PurchasableState.ReadyToRefill, button.purchasable.state);
        Run.Wait(0.5);
        Assert.False(Run.Sees("Tap again"));
        Picture("ability-bell-withdrawn");
    }

    [Fact]
    public void The_cook_says_at_once_why_a_child_is_already_at_a_table()
    {
        Begin(Pia, Victor, Victor, Victor);
        Run.Until(() => Find(Pia) is not null, 20);
        // Gives the cook something else to say first. The explanation for Pia has to appear within
        // 0.2 seconds of her sitting down all the same, not after the other bubble has had its
        // time.
        HelperUtils.AddSpeechBubble(Game, "HelperPotInHand");
        Run.Until(() => CustomerUtils.IsInSeatedState(Find(Pia)), 2);
        Run.Wait(0.2);
        Assert.Contains("Pia picks her own table!", Run.Texts());
    }

    [Fact]
    public void The_cook_says_who_has_cheered_up_the_other_guests()
    {
        Begin(Odette, Milo, Pia, Victor);
        Seat(Odette, "table_1");
        Seat(Milo, "table_2");
        AwaitWords("Pia cheers up her neighbors!", 20);
        Assert.True(CustomerUtils.IsInSeatedState(Find(Pia)));
        Picture("ability-cheer");
    }

    [Fact]
    public void A_click_on_a_table_that_a_child_has_just_taken_is_not_for_her()
    {
        Begin(Pia, Victor, Victor, Victor);
        Run.Until(() => CustomerUtils.IsInSeatedState(Find(Pia)), 20);
        // Pia chooses for herself, so the name of her table has to be read from the game.
        var table = GameEntityLink.GetLinkedGameObject(CustomerUtils.GetStation(Find(Pia)!, Game))!.Name;
        var nell = Game.GetGroup(GameMatcher.PlayerAvatar).First!;

        // This click comes just as she sits down and was probably meant for seating someone, so
        // Nell must not set off. The same tap half a second after the first does send her, which
        // shows that the table is not left deaf.
        Run.Tap(table);
        Run.Wait(0.1);
        Assert.False(nell.hasRoute);

        Run.Wait(0.4);
        Run.Tap(table);
        Run.Until(() => nell.hasRoute, 1);
    }

    [Theory]
    [InlineData(Bruno)]
    [InlineData(Pia)]
    public void Who_wants_everything_empties_the_mixer_and_pays_for_it(int guest)
    {
        Begin(guest, Victor, Victor, Victor);
        // Bruno waits for the player to seat him, whereas Pia finds her table alone.
        if (guest == Bruno)
            Seat(guest, "table_1");
        var mixer = Array.Find(Game.GetGroup(GameMatcher.FullRefillStation).GetEntities(), place => place.hasQuantity)!;
        Run.Until(() => IsIn(guest, CustomerState.ThinkingAboutRequest), 20);
        Run.Wait(0.5);
        Picture("ability-drain-before");
        // Nothing looks as if Nell had to bring something.
        var table = GameEntityLink.GetLinkedGameObject(CustomerUtils.GetStation(Find(guest)!, Game))!;
        Assert.True(IsIn(guest, CustomerState.ThinkingAboutRequest));
        Assert.False(table.FindBelow<ThoughtSign>()!.m_Cloud.IsEnabled);
        Assert.Equal(0, table.FindBelow<HappinessMoodView>()!.m_Body.LocalScale.X);
        // Less than a second before the guest takes everything, so that the notice created next is
        // still on show when the mixer is emptied. It has to give way to the guest's own notice.
        Run.Until(() => CountdownSystem.GetTimeRemaining(Find(guest)!) < 1, 20);
        var shelf = GameEntityLink.GetLinkedTransform(mixer)!;
        var refill = Game.CreateEntity();
        refill.AddSpawnLocation(new Position(shelf.Position), shelf);
        refill.AddInGameNotification("Refilled!", AssetInBundle.kRefillTimedDispenserNotificationPath, default);
        AwaitWords("Refilled!");
        Run.Until(() => Game.GetGroup(GameMatcher.DrainedSuppliesIncoming).Count > 0, 20);
        Run.Step(4);
        Picture("ability-drain");
        Assert.DoesNotContain("Refilled!", Run.Texts());
        var notice = guest == Bruno ? "Bruno took it all!" : "Pia took it all!";
        AwaitWords(notice);
        // Ends the notices at once instead of waiting for them to fade, and two steps later the
        // words have to be gone.
        Array.ForEach(Game.GetGroup(GameMatcher.FullRefillStation).GetEntities(), ADrainDispensersFlingSystem.EndNotice);
        Run.Step(2);
        Assert.DoesNotContain(notice, Run.Texts());

        Run.Until(() => IsIn(guest, CustomerState.Consuming), 5);
        // The emptied mixer asks to be filled again. The guest's bill lies between 48 and 64, and
        // at the end the mixer is back at an amount of 3.
        Assert.Equal(StationState.Requesting, mixer.stationState.value);
        Assert.InRange(CustomerUtils.GetPendingEarnings(Find(guest)!), 3 * 16, 3 * 20 + 4);
        Run.Until(() => mixer.quantity.amount == 3, 10);
    }

    /// <summary>
    /// Gives the first party whose first member has this id, or null if there is none. Parties
    /// without a config are passed over, and of several with the same guest the later ones are not
    /// seen.
    /// </summary>
    private static GameEntity? Find(int guest) => Array.Find(
        Game.GetGroup(GameMatcher.CustomerParty).GetEntities(),
        party => CustomerPartyUtils.GetPartyConfig(party)?.members[0].characterId == guest);

    private static bool IsIn(int guest, CustomerState state) => CustomerUtils.HasCustomerState(Find(guest), state);

    /// <summary>
    /// The guest has to be in the game already, because the result of Find() is used without a
    /// check.
    /// </summary>
    private static float MoodOf(int guest) => EntityHappinessUtils.GetHappinessPercentForCustomer(Find(guest)!, Game, 0);

    /// <summary>
    /// Matches a whole text on screen, not a part of one, so punctuation and blanks have to be
    /// exact. The text is also handed on as the name of what was awaited.
    /// </summary>
    private void AwaitWords(string text, double seconds = 3) =>
        Run.Until(() => Run.Texts().Contains(text), seconds, text);

    /// <summary>
    /// Paints the named table in the colour of the guest's first member. Both the table and the
    /// party have to exist.
    /// </summary>
    private static void GiveColourOf(int guest, string name) =>
        Array.Find(
            Game.GetGroup(GameMatcher.CustomerStation).GetEntities(),
            table => GameEntityLink.GetLinkedGameObject(table)!.Name == name)!
            .ReplaceColor(CustomerStationUtils.GetFirstCustomerColor(Find(guest), Game));

    private void Seat(int guest, string table)
    {
        // Waits for the guest to be first in line but does not bring that about. Guests therefore
        // have to be seated in the order of the line, or be swapped with the bell before.
        Run.Until(() => Find(guest) is { } party && CustomerUtils.ReadyToTravelAndInBounds(party), 20);
        Run.Tap(table);
        Run.Until(() => CustomerUtils.IsInSeatedState(Find(guest)), 2);
    }

    /// <param name="isDone">Checked in each frame.</param>
    private void ServeUntil(Func<bool> isDone)
    {
        // One action of the waiter may last many frames, so the condition is watched through
        // Run.Stepped. Once true it is remembered and not asked again, so a state that lasts a
        // single frame is not lost. After 120 seconds of game time without it, the test fails.
        var (waiter, venue, hasHappened) = (new Waiter(Run, Pace.Quick), Run.Host.Scenes.Active!, false);
        Run.Stepped += Look;
        for (var end = Runtime.Clock.GameTime + 120; !hasHappened && Runtime.Clock.GameTime < end;)
            waiter.Act(venue);
        Run.Stepped -= Look;
        Assert.True(hasHappened);

        void Look() => hasHappened = hasHappened || isDone();
    }

    /// <summary>Starts a shift with these guests first, in this order.</summary>
    private void Begin(params int[] guests)
    {
        Run.StartInTown();
        Run.EnterLevel(m_Level);
        // The level has to be entered before this, since its parties are what is put in order
        // here. The copy can lose entries without touching the game's own list.
        var parties = CustomerPartyUtils.Parties!.ToList();
        var first = new List<PartyInstance>();
        foreach (var guest in guests)
        {
            // Each guest named needs a party of their own in the level. As a party is removed once
            // chosen, a repeated name takes the next one: from A, V1, O, V2, asking for V, O, V
            // gives V1, O, V2, A.
            var party = parties.Find(party => party.PartyData.members[0].characterId == guest)!;
            parties.Remove(party);
            first.Add(party);
        }
        PartyInstance[] all = [.. first, .. parties];
        // The ids are set on the new order before the game gets it, and both have to be done
        // before the shift begins.
        CustomerPartyUtils.SetInstanceIds(all);
        CustomerPartyUtils.Parties = all;
        Run.BeginShift();
    }
}
