/*
 * Follows the player through the town hall: looking at mementos, trying on and buying looks,
 * completing a set, and entering by the sign, the door, a link or a call of the game. Most tests
 * open the hall through Enter or OpenHall, and read the result from the texts on the screen, from
 * Shown for the mementos and from LookOf for the parts of the building. LookOf tells what the town
 * shows at the moment, which includes a look that is just being tried on.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests mementos, and the looks of the town hall.</summary>
public sealed class TownHallTests : PlayTest
{
    private const string Hall = "TownHallModal";

    [Fact]
    public void A_keepsake_earned_since_the_last_visit_comes_first_and_is_called_new_until_the_player_has_seen_it()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        var earned = StaticConfigController.Instance.GetMementos().FindAll(MementoDisplay.IsComplete);
        // Leaves the first one as the only earned memento that has not been seen, so that exactly
        // one badge is expected.
        foreach (var memento in earned.Skip(1))
            LocalSaveManager.Instance.MarkCompletedMementoAsViewed(memento.id);
        OpenHall();
        Run.Until(HasMark);
        // Shown goes from top to bottom and from left to right, so index 0 is the first place in
        // the list.
        Assert.Equal(earned[0], Shown()[0].Memento);
        Assert.Single(Shown(), static shown => shown.m_NewBadge!.IsActiveInTree);
        Run.Tap("Memento");
        Run.Until(() => Run.Texts().Exists(text => text.StartsWith("Yours since", StringComparison.Ordinal)));
        Run.Wait(0.5);
        Run.Tap("MementoDetails/Card");
        Run.Wait(0.5);

        Run.Tap("Looks tab");
        // The badge must be gone after the player has seen the card and come back, and not just
        // while the hall stays open.
        LeaveAndReturn();
        Assert.False(HasMark());

        static bool HasMark() => Shown().Exists(static shown => shown.m_NewBadge!.IsActiveInTree);
    }

    [Fact]
    public void On_the_first_visit_no_keepsake_is_new_and_on_the_second_all_are_in_the_same_places()
    {
        Enter();
        // Pairs each id with its badge, in the order on the screen. The same list on the second
        // visit therefore proves that the places are unchanged and that nothing has become new.
        var first = Shown().ConvertAll(static shown => (shown.Memento!.id, shown.m_NewBadge!.IsActiveInTree));
        Assert.NotEmpty(first);
        Assert.DoesNotContain(first, static shown => shown.IsActiveInTree);
        LeaveAndReturn();
        Assert.Equal(first, Shown().ConvertAll(static shown => (shown.Memento!.id, shown.m_NewBadge!.IsActiveInTree)));
    }

    [Fact]
    public void Keepsakes_promise_the_sweet_hall_only_until_all_of_it_is_unlocked()
    {
        const string promise = "Keepsakes unlock the “Sweet hall”. It costs stars.";
        Enter();
        Assert.Contains(promise, Run.Texts());
        // The mementos are changed while another tab is open, so that going back to theirs has to
        // show the new state.
        Run.Tap("Looks tab");
        var mementos = StaticConfigController.Instance.GetMementos();
        // Raises each memento to its target, which completes them all and leaves nothing for the
        // promise to offer.
        foreach (var memento in mementos)
            memento.progress = memento.target;
        Player.AddUpdatedMementos([.. mementos]);
        Run.Tap("Mementos tab");
        Run.Await("Memento");
        Assert.DoesNotContain(promise, Run.Texts());
    }

    [Fact]
    public void The_door_leads_into_the_hall_and_beside_its_window_only_the_hall_answers()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Run.Tap("Hall walls");
        Run.AwaitScene(Hall);
        Run.Settle();
        Run.Wait(2);
        // The characters are away while the hall is open, and the check at the end of the test
        // expects them back.
        Assert.False(IsAnybodyAbout());

        var bakery = MapVenueButton.Find(11)!.SceneObject;
        // The place before the drag, to measure how far the town moves with it.
        var before = Run.PlaceOf(bakery);
        Run.Drag(new Vector2(1300, 600), new Vector2(1300, 450));
        Run.Wait(1);
        // The drag goes 150 pixels down, and the bakery has to follow by 50 to 200 pixels. The
        // town can thus be moved beside the window.
        Assert.InRange(before.Y - Run.PlaceOf(bakery).Y, 50, 200);
        Run.Tap(bakery);
        Run.Wait(1);
        Assert.Equal(Hall, Run.TopScene);
        var roof = MapSceneManager.Instance.GetGroupSelectors("ts_townhall_top")![0].SceneObject;
        // Begins and ends at the same place and takes 1.5 seconds, so it is a long press on the
        // roof and not a move. It has to bring up the looks for that part.
        Run.Drag(roof, roof, seconds: 1.5);
        Run.Await("MapItemButton301");

        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(2);
        Assert.True(IsAnybodyAbout());
        Run.Tap("Venue 1");
        Run.Until(() => Run.TopScene != "Map", what: "the diner");
    }

    /// <summary>
    /// A look that the player does not own yet is shown on the building but cannot be bought, and
    /// leaving its tab brings the old one back.
    /// </summary>
    [Fact]
    public void A_locked_look_can_be_seen_and_goes_when_the_player_leaves_it()
    {
        Enter();
        Run.Tap("Looks tab");
        Run.Tap("MapItemButton402");
        Run.Until(() => LookOf("yard") == "sweet");
        Run.Await("Missing");
        Assert.False(Run.Sees("Buy"));

        // Changing the tab is enough to end the trial. The hall itself stays open.
        Run.Tap("Venues tab");
        Run.Until(() => LookOf("yard") == "default");
        Assert.Contains("90/90", Run.Texts());
        Run.Tap("HallVenue");
        Run.Tap("Go");
        Run.AwaitScene("Map");
    }

    [Fact]
    public void A_bought_look_is_counted_at_once_and_shown_whole_in_its_set()
    {
        Enter();
        Run.Tap("Looks tab");
        Run.Tap("MapItemButton401");
        Run.Until(() => LookOf("yard") == "harbour");
        // Trying on the look has not changed the number of owned ones. It rises to 2/4 after the
        // purchase.
        Assert.Equal("1/4", Run.Text("Filter"));
        Run.Tap("Buy/Buy");
        Run.Until(() => Run.Text("Filter") == "2/4", what: "the new number");
        var yard = MapSceneManager.Instance.GetGroupSelectors("ts_townhall_yard")![0].SceneObject;
        // The purchase is celebrated with particles on the part that was bought.
        Assert.NotEmpty(yard.FindAllBelow<ParticleEmitter>());

        Run.Tap("Sets tab");
        Run.Await("MapSetItemButton401");
        // The number on the template, while the reward is loading.
        Assert.DoesNotContain("3", Run.Texts());
        // Gives the reward time to load before the text "New" is ruled out.
        Run.Wait(0.5);
        Assert.DoesNotContain("New", Run.Texts());
    }

    [Fact]
    public void A_whole_set_costs_what_is_shown_and_pays_its_reward_once()
    {
        Enter();
        // Both balances are noted first, because the set costs coins and its reward is paid in
        // pearls.
        var (coins, pearls) = (Player.GetCurrencyBalance(1), Player.GetCurrencyBalance(2));
        Run.Tap("Sets tab");
        // Chooses the first look of all four parts, with the buttons 101, 201, 301 and 401.
        foreach (var part in new[] { 1, 2, 3, 4 })
        {
            Run.Tap($"MapSetItemButton{part}01");
            Run.Wait(0.3);
        }
        Run.Until(() => Run.Texts().Exists(text => text.Contains("1,600", StringComparison.Ordinal)));
        Run.Tap("Buy/Buy");
        // The amount taken must be the 1,600 that was shown, neither more nor less.
        Run.Until(() => Player.GetCurrencyBalance(1) == coins - 1600, what: "the hall in its new colours");
        Run.Until(() => new[] { "base", "middle", "top", "yard" }.All(part => LookOf(part) == "harbour"));

        Assert.True(Run.Sees("Sets tab/Badge"));
        Run.Tap("Collect");
        Run.AwaitScene("RewardsModal");
        // The hall has to be back on top before the balance and the badge are checked, since the
        // rewards lie over it.
        Run.AwaitScene(Hall);
        Assert.Equal(pearls + 5, Player.GetCurrencyBalance(2));
        // With the button and the badge gone, the reward cannot be collected here a second time.
        Assert.False(Run.Sees("Collect"));
        Assert.False(Run.Sees("Sets tab/Badge"));
        Run.Tap("Take off");
        Run.Until(() => LookOf("top") == "default");
    }

    [Fact]
    public void A_keepsake_earned_in_town_is_announced_there_and_marked_until_the_player_has_seen_it()
    {
        Options = Options with { Player = "diner" };
        // Opens the town at the moment when the message about a new memento is shown.
        Stop.Find("ProgressToaster.Memento")!.Open(Run);
        Assert.Contains("Keepsake earned!", Run.Texts());
        Assert.True(Run.Sees("hall-news"));

        // Opening the hall shows the mementos, which counts as having seen the new one. The mark
        // in town must then be gone.
        OpenHall();
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(3);
        Assert.False(Run.Sees("hall-news"));
        Assert.False(Run.Sees("Progress Toaster Canvas/Banner"));
    }

    [Fact]
    public void The_sign_and_the_tab_say_that_a_whole_set_has_a_reward()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Assert.False(Run.Sees("Hall sign/icon-gift"));
        var item = StaticConfigController.Instance.GetMapItemById(401)!;
        // Gives the player the looks 101, 201 and 301 directly in the state of their groups. Look
        // 401 is then the only one missing from the set.
        foreach (var part in new[] { 1, 2, 3 })
        {
            var look = StaticConfigController.Instance.GetMapItemById(part * 100 + 1)!;
            var state = MapManager.GetGroupState(look.mapItemGroup!.id)!;
            state.ownedMapItemIds = [.. state.ownedMapItemIds, look.id];
        }
        // Opens the hall with look 401 chosen, so the purchase below completes the set.
        SceneUtils.DisplayTownHall(1, -1, item);
        Run.AwaitScene(Hall);
        // Three of four parts earn no badge yet, so the badge that follows comes from the
        // purchase.
        Assert.False(Run.Sees("Sets tab/Badge"));

        Run.Tap("Buy/Buy");
        Run.Until(() => Run.Sees("Sets tab/Badge"), what: "the badge");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Await("icon-gift");
        Run.Wait(2);
        Picture("hall-gift");
        // The gift on the sign is itself a way in, and must lead to the reward.
        Run.Tap("Hall sign/icon-gift");
        Run.AwaitScene(Hall);
        Run.Until(() => Run.Texts().Contains("Collect"), what: "the reward");
    }

    [Fact]
    public void On_his_first_visit_he_tries_on_a_look()
    {
        Options = Options with { Player = "1-3-5", HasTutorials = true };
        Run.StartInTown();
        Run.Tap("hall-sign");
        // Follows the steps of the tutorial as a player would. At its end the top of the hall
        // wears the new look.
        new Pupil(Run).Follow("kTownHall");
        Assert.Equal("harbour", LookOf("top"));
    }

    [Fact]
    public void A_keepsake_that_runs_out_takes_its_look_along()
    {
        Options = Options with { Trial = "mementos" };
        Enter();
        Run.Until(() => Run.Texts().Contains("Soon"));
        Run.Tap("Looks tab");
        // This look was locked for the player in the test above. Here the memento that unlocks it
        // is still valid, but only for a short time.
        Run.Tap("MapItemButton402");
        Run.Until(() => LookOf("yard") == "sweet");

        // Lets the time of the memento run out while its look is on the building and the hall is
        // open.
        Run.Skip(120);
        Run.Until(() => LookOf("yard") == "default", what: "the old yard");
        Run.Until(() => Run.Texts().Contains("Over"));
        // Another click on the look must not bring it back after the memento is over.
        Run.Tap("MapItemButton402");
        Run.Wait(1);
        Assert.Equal("default", LookOf("yard"));
    }

    [Fact]
    public void A_link_leads_into_the_hall()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        DeepLinkManager.HandleUrl("marrowick://townhall");
        Run.AwaitScene(Hall);
        Run.Until(() => Run.Texts().Contains("Keepsakes"));
    }

    /// <summary>
    /// The hall is opened for one look, which must be on the building and for sale without another
    /// click.
    /// </summary>
    [Fact]
    public void Whoever_comes_for_a_look_finds_it_chosen()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        SceneUtils.DisplayTownHall(1, -1, StaticConfigController.Instance.GetMapItemById(401));
        Run.AwaitScene(Hall);
        Run.Until(() => LookOf("yard") == "harbour");
        Run.Await("Buy/Buy");
    }

    [Fact]
    public void A_look_names_the_quest_that_asks_for_it()
    {
        Options = Options with { Player = "2-1-3" };
        Run.StartInTown();
        SceneUtils.DisplayTownHall(1, -1, null);
        Run.AwaitScene(Hall);
        Run.Until(() => Run.Texts().Contains("Quest: Buy 2 harbor-style parts for the town hall"));
    }

    /// <summary>
    /// Starts the game with the player "diner" and goes straight into the hall. Other options have
    /// to be set before, as this keeps them.
    /// </summary>
    private void Enter()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        OpenHall();
    }

    /// <summary>
    /// Needs the town on top, where the sign can be clicked. It returns when the mementos are there
    /// and the window is at rest.
    /// </summary>
    private void OpenHall()
    {
        Run.Tap("hall-sign");
        Run.AwaitScene(Hall);
        Run.Await("Memento");
        Run.Settle();
    }

    /// <summary>
    /// Needs the hall on top, and ends with it open again on the tab of the mementos.
    /// </summary>
    private void LeaveAndReturn()
    {
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // The camera zooms out first.
        Run.Wait(2);
        OpenHall();
    }

    /// <summary>Returns the visible keepsakes, from the upper left corner.</summary>
    private static List<MementoDisplay> Shown() =>
    [
        .. Runtime.Scenes.FindAll<MementoDisplay>().Where(static shown => shown.SceneObject.IsActiveInTree && shown.Memento is not null)
            .OrderByDescending(static shown => MathF.Round(shown.Transform.Position.Y)).ThenBy(static shown => shown.Transform.Position.X),
    ];

    /// <summary>Ducks don't count.</summary>
    private static bool IsAnybodyAbout() => MapCharacterManager.Instance!.GetActiveCharacters().Exists(
        static person => person.SceneObject.IsActive && person.pathingLayer != PathingChunk.LayerType.Swim);

    /// <summary>
    /// Adds the part to the name of the group, so "yard" asks for "ts_townhall_yard".
    /// </summary>
    private static string? LookOf(string part) => MapSceneManager.Instance.GetGroupState($"ts_townhall_{part}");
}
