/*
 * Checks the remarks that answer a useless click, remind an idle player or explain something new.
 * Each test starts a level, taps places by name and looks for the exact sentence among the texts
 * on the screen, so a change of wording in the game has to be repeated here. Remarks come and go,
 * so the tests either wait until one appears or watch each step of the run and remember that it
 * was seen.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests what is said about clicks that can do nothing.</summary>
public sealed class RemarkTests : PlayTest
{
    /// <summary>
    /// Looked up at each access; null until some party is seated.
    /// </summary>
    private static GameEntity? Guest => Array.Find(
        Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerParty).GetEntities(), CustomerUtils.IsInSeatedState);

    /// <summary>The party that the next click seats.</summary>
    private static GameEntity? First => CustomerUtils.GetMovableCustomer(
        Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerParty).GetEntities());

    /// <summary>
    /// The clicks follow the course of one visit, first while the guests choose and then while they
    /// wait. Rows must stay in that order, since the awaited state cannot be reached once it has
    /// passed.
    /// </summary>
    [Fact]
    public void A_click_that_can_do_nothing_is_answered_with_the_reason_until_the_next_one()
    {
        (string Place, CustomerState Awaited, string Answer)[] clicks =
        [
            ("table_1", CustomerState.ThinkingAboutRequest, "They’re still choosing!"),
            ("bin", CustomerState.ThinkingAboutRequest, "Nothing to throw away!"),
            ("table_1", CustomerState.WaitingForRequest, "Still missing: Coffee"),
            ("table_3", CustomerState.WaitingForRequest, "This opens in level 3 of chapter 1!"),
        ];
        Run.Start();
        Run.EnterLevel(new LevelPath(1, 1, 1));
        // Waits for the greeting to come and go before the first click, so that it does not mix
        // with the answers.
        Run.Until(() => Run.Texts().Contains("Here they come!"), 10);
        Run.Until(() => !Run.Texts().Contains("Here they come!"), 10);
        Run.Tap("table_1");
        Run.Until(() => Guest is not null, 10);

        var last = "";
        foreach (var (place, awaited, answer) in clicks)
        {
            Run.Until(() => CustomerUtils.HasCustomerState(Guest, awaited), 10, $"{awaited}");
            Run.Tap(place);
            Run.Until(() => Run.Texts().Contains(answer), 3, answer);
            // The previous answer must be gone by the time the new one is visible; two remarks may
            // not stand side by side.
            Assert.DoesNotContain(last, Run.Texts());
            last = answer;
            // Besides the words, the coffee machine itself must beckon within a second.
            if (answer == "Still missing: Coffee")
                Run.Until(() => Run.Find("v1_coffee")!.FindBelow<PlaceMotion>()!.m_Animator.CurrentState()?.Name
                    == PlaceMotion.kBeckoningState, 1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_cook_says_what_a_boost_does_again_until_the_player_has_used_it(bool isKnown)
    {
        const int sugarHeart = 4;
        Options = Options with { Player = "2-1-4" };
        Run.Start();
        var isSaid = false;
        // Keeps the value true once the sentence has been seen, as it may vanish again long before
        // the assertion.
        Run.Stepped += () => isSaid = isSaid || Run.Texts().Contains("Sugar heart: Cheers up all guests.");
        Run.Do("level 2-1-4");
        // Marked as used after the level is entered but before the shift begins. The first shift
        // still explains the boost in both cases, and only the second one tells them apart.
        if (isKnown)
            LocalSaveManager.Instance.SetBoostUsed(sugarHeart);
        Run.BeginShift();
        Run.Wait(40);
        Assert.True(isSaid);

        Run.EndShift(1);
        Run.GoThroughOutro();
        // Cleared so that only the second shift counts: a known boost must then stay unexplained,
        // and an unused one must be explained again.
        isSaid = false;
        Run.Do("level 2-1-4");
        Run.BeginShift();
        Run.Wait(40);
        Assert.Equal(!isKnown, isSaid);
    }

    /// <summary>
    /// The last two cases share a level and differ in progress: after room_1 alone the suitcase is
    /// missing, and after the rack and the room again the reminder moves on to the messy room.
    /// </summary>
    [Theory]
    [InlineData("1-1-1", "table_1", "Still missing: Coffee")]
    [InlineData("3-1-1", "room_1", "Still missing: Suitcase for room 1")]
    [InlineData("3-1-1", "room_1 rack_1 room_1", "Click the messy room!")]
    public void Whoever_does_nothing_for_a_while_hears_what_is_next(string level, string places, string reminder)
    {
        Options = Options with { Player = level };
        Run.Start();
        Run.Do($"level {level}");
        Run.BeginShift();
        Run.Wait(4);

        // Places are tapped in turn with 4 seconds between them, so that each action can finish
        // before the next.
        foreach (var place in places.Split(' '))
        {
            Run.Tap(place);
            Run.Wait(4);
        }

        // No more taps follow, so the reminder has to come from idleness, within 20 seconds.
        Run.Until(() => Run.Texts().Contains(reminder), 20, reminder);
    }

    /// <summary>
    /// Places are separated by spaces and tapped in turn; the answer expected is the one after the
    /// last tap. Repeating a place sets up the situation first: two coffees fill both hands, so the
    /// bin can empty one and offer to empty the other.
    /// </summary>
    [Theory]
    [InlineData("1-1-9", "v1_griddle", "Bun first!")]
    [InlineData("1-1-9", "v1_bun v1_griddle v1_griddle", "Already picked up! For another: Bun first!")]
    [InlineData("1-1-9", "v1_coffee v1_coffee bin", "Click again to empty your other hand, too.")]
    [InlineData("1-3-5", "v1_tea_stove", "The teapot goes back when you need both hands.")]
    [InlineData("1-3-5", "v1_tea_stove bin", "The teapot goes back when you need both hands.")]
    [InlineData("1-2-3", "Bell", "The bell swaps the first two groups!")]
    [InlineData("2-1-2", "pass_1", "I have no order yet!")]
    [InlineData("2-1-2", "table_5", "This opens in level 8 of chapter 5!")]
    [InlineData("3-1-1", "room_3", "This opens in level 3 of chapter 7!")]
    [InlineData("3-1-3", "v3_pillows v3_pillows v3_pillows", "Serve, or click the trash!")]
    [InlineData("11-1-8", "v11_icing_bag", "Sponge cake first!")]
    public void What_is_of_no_use_at_the_start_of_a_shift_says_why(string level, string places, string answer)
    {
        Options = Options with { Player = level };
        Run.Start();
        Run.Do($"level {level}");
        Run.BeginShift();

        foreach (var place in places.Split(' '))
            Run.Tap(place);

        Run.Until(() => Run.Texts().Contains(answer), 6, answer);
    }

    [Theory]
    [InlineData("1-2-2", "table_1", true, "The table takes on their color!")]
    [InlineData("3-1-2", "room_1", false, "The bed takes on their color!")]
    public void The_cook_explains_the_colour_when_a_place_first_takes_it_on(
        string level, string name, bool hasOwn, string remark)
    {
        Options = Options with { Player = level };
        Run.Start();
        Run.Do($"level {level}");
        Run.BeginShift();
        // The guests' colour is read below, so a party that can be seated must exist first.
        Run.Until(static () => First is not null, 10);
        var game = Contexts.sharedInstance.game;
        var place = Array.Find(
            game.GetGroup(GameMatcher.CustomerStation).GetEntities(),
            station => GameEntityLink.GetLinkedGameObject(station)!.Name == name)!;
        // A place with a colour of its own gets one that differs from the guests', or there would
        // be no change to explain: red guests find a blue table, and others a red one. Otherwise
        // the place starts without a colour.
        var isRed = CustomerStationUtils.GetFirstCustomerColor(First, game) == StationColor.kRed;
        place.ReplaceColor(!hasOwn ? StationColor.kNone : isRed ? StationColor.kBlue : StationColor.kRed);
        // First he explains a boost.
        Run.Wait(5);

        Run.Tap(name);

        Run.Until(() => Run.Texts().Contains(remark), 5, remark);
        Run.Wait(0.5);
        Picture($"remark-colour-{name}");
    }

    [Fact]
    public void The_offer_to_empty_the_other_hand_ends_when_Nell_has_something_else_to_do()
    {
        const string offer = "Click again to empty your other hand, too.";
        Options = Options with { Player = "1-1-9" };
        Run.Start();
        Run.Do("level 1-1-9");
        Run.BeginShift();
        // Two coffees fill both hands and the bin takes one, which brings up the offer.
        foreach (var place in (string[])["v1_coffee", "v1_coffee", "bin"])
            Run.Tap(place);
        Run.Until(() => Run.Texts().Contains(offer), 6, offer);

        Run.Tap("v1_coffee");
        // Checked after only 0.3 seconds, so the offer has to end because of the new task and not
        // by running out later.
        Run.Wait(0.3);

        Assert.DoesNotContain(offer, Run.Texts());
    }

    [Fact]
    public void The_first_pearl_that_a_guest_leaves_is_explained()
    {
        Options = Options with { Player = "1-1-3" };
        Run.Start();
        Run.Do("level 1-1-3");
        var isSaid = false;
        // Must be attached before the shift is played, because PlayShift returns only when it is
        // over, and the sentence may be gone by then.
        Run.Stepped += () => isSaid = isSaid || Run.Texts().Contains("Every few shifts, a guest leaves a pearl!");

        new Waiter(Run, Pace.Average).PlayShift();

        Assert.True(isSaid);
    }
}
