/*
 * Checks how places in town change their look, what a look costs, and how map requests and quest
 * states are kept. The constructor builds a small configuration, sets the server time and starts
 * the game, since prices and owned looks are read from shared controllers. MakeStall supplies
 * scene objects for the tests of transitions, while ServerDouble answers the requests by hand.
 * Callbacks write to a list or a counter, so the tests can check their order and number as well as
 * the final state.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests places in town and their looks.</summary>
public sealed class PlaceTests : GameTest
{
    /// <summary>
    /// The stall costs 100 at the first purchase. Coral adds 50 and 5 of its own, teal adds
    /// nothing, and the pond has its default look only.
    /// </summary>
    private const string Tables =
        "'costs':[], 'currencies':[], 'mapItemGroups':["
        + "{'id':5, 'name':'stall', 'firstTimeBuyCost':[{'type':'currency', 'refId':1, 'quantity':100}], 'items':["
        + "{'id':50, 'name':'default', " + Nobody + "},"
        + "{'id':51, 'name':'coral', " + Nobody + ", 'isFirstTimeFree':false, 'cost':["
        + "{'type':'currency', 'refId':1, 'quantity':50}, {'type':'currency', 'refId':2, 'quantity':5}]},"
        + "{'id':52, 'name':'teal', " + Nobody + "}]},"
        + "{'id':6, 'name':'pond', 'items':[{'id':60, 'name':'default', " + Nobody + "}]}]";

    private const string Nobody =
        "'prerequisiteCharacterId':0, 'prerequisiteCharacterLevel':0, 'prerequisiteQuestId':0";

    public PlaceTests()
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1", Tables);
        ServerTimeController.Instance.SetServerTime(1_000_000);
        Town.Play("1.1.1:0");
    }

    /// <summary>
    /// A leading exclamation mark shows the part in the states other than the named one. The word
    /// notdefault covers neither the default state nor construction.
    /// </summary>
    [Theory]
    [InlineData("shop", "shop", true)]
    [InlineData("ruins", "shop", false)]
    [InlineData("!ruins", "shop", true)]
    [InlineData("!ruins", "ruins", false)]
    [InlineData("!construction", "construction", false)]
    [InlineData("notdefault", "shop", true)]
    [InlineData("notdefault", "default", false)]
    [InlineData("notdefault", "construction", false)]
    [InlineData("", "", true)]
    public void Names_tell_in_which_states_a_part_of_a_place_shows(string name, string state, bool isShown) =>
        Assert.Equal(isShown, GroupSelector.StateNameShouldBeActive(name, state));

    [Fact]
    public void All_parts_of_a_place_change_and_whoever_waits_hears_once()
    {
        var (one, other) = (MakeStall(), MakeStall());
        // Both stalls share one name, so a change addressed to that name has to reach both.
        Assert.Equal(("default", "default"), (one.StateName, other.StateName));
        var told = new List<string>();

        Change("coral", GroupTransition.TransitionSpeed.Instant);
        // Two places changed, yet the callback ran once.
        Assert.Equal(["coral"], told);
        Change("teal", GroupTransition.TransitionSpeed.Short);
        Change("coral", GroupTransition.TransitionSpeed.Full);
        // Starting the change to coral finishes the one to teal, so its callback comes before a
        // frame has passed.
        Assert.Equal(["coral", "teal"], told);
        // While a transition runs, the group still reports the state that it is leaving.
        Assert.Equal("teal", MapSceneManager.Instance.GetGroupState("stall"));
        // Two overlapping changes: the last one wins.
        Change("default", GroupTransition.TransitionSpeed.InstantOverlapped);
        Step(120);

        Assert.Equal(["coral", "teal", "coral", "default"], told);
        Assert.Equal(("default", "default"), (one.StateName, other.StateName));
        // The transition component exists only during a change and has to be gone at the end.
        Assert.Null(one.GetComponent<GroupTransition>());

        void Change(string state, GroupTransition.TransitionSpeed speed) =>
            MapSceneManager.Instance.SetGroupState("stall", state, speed, () => told.Add(state));
    }

    [Fact]
    public void A_transition_that_cannot_be_made_still_answers()
    {
        var stall = MakeStall();
        var answers = 0;

        ExpectError("unknown transition speed!");
        // The callback also runs on an error, because a caller that waits for it would otherwise
        // never go on. The state stays as it was.
        stall.SelectState("coral", GroupTransition.TransitionSpeed.None, () => answers++);
        ExpectError("unknown new state");
        stall.SelectState("castle", GroupTransition.TransitionSpeed.Fade, () => answers++);

        Assert.Equal((2, "default"), (answers, stall.StateName));
    }

    [Fact]
    public void The_price_joins_that_of_the_place_and_of_its_first_look()
    {
        // Nothing is owned yet, so the 100 for the stall joins the 50 for coral. Teal costs just
        // the 100.
        Assert.Equal("1:150 2:5", PriceOf(51));
        Assert.Equal("1:100", PriceOf(52));

        Own("{'group':5, 'owned':[50, 52], 'state':52}");

        // With a look owned, the price of the stall no longer applies, and an owned look costs
        // nothing.
        Assert.Equal("1:50 2:5", PriceOf(51));
        Assert.Equal("", PriceOf(52));
        Assert.False(MapManager.IsGroupInDefaultState(5));
        Assert.True(MapManager.IsGroupInDefaultState(6));
        // The pond has no state from the server, for which the id is -1.
        Assert.Equal((-1, 0), (MapManager.GetCurrentStateIdForGroup(6), MapManager.GetGroupBuildTimeInPercent(6)));
    }

    [Fact]
    public void Calls_for_one_place_go_out_one_after_the_other_also_after_a_failure()
    {
        var server = new ServerDouble();
        var calls = new MapHttpController();
        var answers = new List<string>();
        foreach (var item in new[] { 51, 52, 50 })
        {
            calls.IssueMapUpdateRequest(5, item, (success, _) =>
                answers.Add($"{item} {success} {calls.GroupHasIssuedRequests(5)}"));
        }

        // Three requests are queued but one is sent; the next has to wait for its answer.
        Assert.Equal(["game/player/map"], server.Paths);
        server.Answer("{'success':true, 'mapState':{'group':5, 'owned':[51]}}");
        server.Fail(-1);
        HttpUtils.Ignore();
        server.Answer("{'success':true, 'mapState':{'group':5, 'owned':[51]}}");

        // The callback asks about open requests while it runs. The last answer finds none, so a
        // request must leave the queue before its callback is called.
        Assert.Equal(["51 True True", "52 False True", "50 True False"], answers);
    }

    [Fact]
    public void What_a_scene_says_of_a_quest_holds_until_the_server_tells_of_it()
    {
        var quests = MapQuestStateManager.Instance;
        var told = new List<string>();
        quests.OnMapQuestStateChanged += (id, state) => told.Add($"{id} {state}");

        quests.OverrideMapQuestState(3, MapQuestState.Default);
        quests.OverrideMapQuestState(3, MapQuestState.Active);
        quests.OverrideMapQuestState(3, MapQuestState.Active);
        quests.HandleQuestFinished(4, [], []);
        // Setting the default state for an unknown quest changes nothing, and neither does
        // repeating Active, so no event is raised for them.
        Assert.Equal(["3 Active", "4 Complete"], told);
        Assert.Equal(MapQuestState.Active, quests.GetMapQuestState(3));

        quests.HandleQuestsAdded([new Quest(
            Rows.Read(QuestConfig.Parse, "{'id':3, 'venueId':1, 'chapterId':1, 'priority':1, 'type':'watchAd'}"),
            Rows.Read(QuestStatus.Parse, "{'id':3, 'state':'Started'}"))]);
        // The quest from the server replaces the state set by the scene. This happens without an
        // event, so listeners are not told of the return to the default.
        Assert.Equal(["3 Active", "4 Complete"], told);
        Assert.Equal(MapQuestState.Default, quests.GetMapQuestState(3));
    }

    /// <summary>
    /// The states and their drawings are drafted first and enter the scene together, so the
    /// selector finds its children when it starts.
    /// </summary>
    private static GroupSelector MakeStall()
    {
        var stall = SceneObject.Draft("stall");
        foreach (var state in new[] { "default", "coral", "teal" })
            SceneObject.Draft("Drawing", SceneObject.Draft(state, stall)).AddComponent<SpriteRenderer>();
        stall.AddComponent<GroupSelector>();
        stall.Enter();
        return stall.GetComponent<GroupSelector>()!;
    }

    /// <summary>
    /// Gives the cost lines as currency and quantity, such as "1:150 2:5", and an empty text when
    /// there is nothing to pay.
    /// </summary>
    private static string PriceOf(int item) => string.Join(
        ' ', MapManager.GetCurrentCostOfMapItem(5, item).Select(line => $"{line.refId}:{line.quantity}"));

    private static void Own(string state) => PlayerDataController.Instance.UpdateMapItemGroupState(
        new() { [5] = Rows.Read(MapItemGroupState.Parse, state) });
}
