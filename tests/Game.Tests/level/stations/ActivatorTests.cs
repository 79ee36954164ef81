/*
 * Checks the systems and components that show or hide parts of a venue. Most tests run a single
 * activator system, give a part the matching component, step once and ask whether the object is
 * active. Start stands in for the server: it parses an answer from text and makes it the current
 * one, and the tests of parties and station swaps read their data through it.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>
/// Tests what is shown in a venue, by the player's levels, the server's answer and a station's state.
/// </summary>
public sealed class ActivatorTests : KitchenTest
{
    private const string Guests =
        "{'id':1, 'happiness':80, 'queueDelayInMilliseconds':0, 'happinessDecayInMilliseconds':0}";

    /// <summary>
    /// Coffee is upgraded to level 2 and Bun is not, so Bun shows at level 1 and Coffee does not. A
    /// supply id of 0 means what the part's own station makes; for Machine that is Coffee, so level
    /// 2 shows and level 1 does not.
    /// </summary>
    [Theory]
    [InlineData(Bun, 1, true)]
    [InlineData(Coffee, 1, false)]
    [InlineData(0, 1, false)]
    [InlineData(0, 2, true)]
    public void A_part_shows_at_one_level_of_the_supply_that_it_names_or_its_station_makes(
        int supplyId, int level, bool isShown)
    {
        Run(new SupplyLevelActivatorSystem(Contexts));
        PlayerDataController.Instance.GetCurrentVenueProgress()!.supplies[Coffee] = new PlayerUpgrade(Coffee, 2);
        var part = Place("Part", StationOf(Machine));
        var trim = Place("Trim", part);
        // The trim starts in the opposite state, so the check passes only if the change reaches
        // the children of the part too.
        EntityGameObjectUtils.SetActive(trim, !isShown);
        part.AddSupplyLevelActivator(supplyId, level);

        Step();

        Assert.Equal([isShown, isShown], new[] { part, trim }.Select(EntityGameObjectUtils.IsObjectActive));
    }

    /// <summary>
    /// The only party orders Coffee. With ifOrdered false the rule is turned round: a Bun part
    /// shows because nobody orders one.
    /// </summary>
    [Theory]
    [InlineData(Coffee, true, true)]
    [InlineData(Coffee, false, false)]
    [InlineData(Bun, true, false)]
    [InlineData(Bun, false, true)]
    public void A_part_shows_by_whether_anybody_will_order_its_supply(int supplyId, bool ifOrdered, bool isShown)
    {
        Run(new SupplyOrderActivatorSystem(Contexts));
        var party = Start($"'parties':[{Guests}]").GetPartiesFromResponse()[0].PartyData;
        // Put in after parsing, since the text of the guests has no orders.
        party.orders = [SupplyUtils.CreateOrderFromSupplyId(Coffee)];
        var part = Place("Part");
        part.AddSupplyOrderActivator(supplyId, ifOrdered);

        Step();

        Assert.Equal(isShown, EntityGameObjectUtils.IsObjectActive(part));
    }

    /// <summary>
    /// Machine is in the chapter, so Lobby takes its place. Station 98 is not, so its swap does
    /// nothing and 99 does not appear either. Of the four ids tested, Griddle and Lobby remain.
    /// </summary>
    [Fact]
    public void A_swap_puts_a_station_in_the_place_of_one_that_the_chapter_has()
    {
        const int stranger = 98, guest = 99;
        Start($"'stationSwaps':[{Swap(Machine, Lobby)}, {Swap(stranger, guest)}]");
        var chapter = LevelSelectionController.Instance.SelectedChapter;

        Assert.Equal(
            [Griddle, Lobby],
            new[] { Machine, Griddle, Lobby, guest }.Where(id => StationUtils.ChapterIncludesStationId(chapter, id)));

        static string Swap(int id, int swapId) => $"{{'id':{id}, 'swapId':{swapId}, 'tags':[]}}";
    }

    [Fact]
    public void A_lamp_follows_the_changes_of_its_station_that_its_map_knows()
    {
        Run(new StationStateEventSystem(Game));
        var (station, lamp) = (StationOf(Machine), SceneObject.Create("Lamp"));
        Step();
        var activator = station.view.gameObject!.AddComponent<StationStateActivator>();
        activator.m_ActivatedObjects = [lamp];
        // Only two states are in the map. WaitingForRequest has no value set and so means false,
        // and Processing means true.
        activator.m_ActiveMap = new StationStateActiveMap
        {
            m_StateMap =
                [new() { Key = StationState.WaitingForRequest }, new() { Key = StationState.Processing, Value = true }],
        };
        // Adding the activator alone changes nothing; the lamp stays lit until the station's state
        // changes.
        Step();
        Assert.True(lamp.IsActive);

        StationState[] states =
            [StationState.WaitingForRequest, StationState.Ruined, StationState.Processing, StationState.Ruined];
        // Ruined is not in the map, so the lamp keeps its last look: dark after WaitingForRequest,
        // lit after Processing. ConvertAll goes through the states in order, which matters because
        // each call builds on the one before.
        Assert.Equal([false, false, true, true], Array.ConvertAll(states, IsLitIn));

        bool IsLitIn(StationState state)
        {
            station.ReplaceStationState(state);
            Step();
            return lamp.IsActive;
        }
    }

    /// <summary>
    /// Both stations hold 4. The limits are inclusive, so 2 to 4 and 4 to 6 show the part, while 1
    /// to 3 and 5 to 6 do not.
    /// </summary>
    [Theory]
    [InlineData(1, 3, false)]
    [InlineData(2, 4, true)]
    [InlineData(4, 6, true)]
    [InlineData(5, 6, false)]
    public void A_part_shows_by_what_its_station_can_hold(int least, int most, bool isShown)
    {
        Run(new StationCapacityActivatorSystem(Contexts));
        var parts = new[] { Place("Part", StationOf(Machine)), Place("Elsewhere") };
        // An id of 0 means the station that the part belongs to. The other part stands outside any
        // station and has to name one.
        parts[0].AddStationCapacityActivator(0, least, most);
        parts[1].AddStationCapacityActivator(Griddle, least, most);

        Step();

        Assert.Equal([isShown, isShown], parts.Select(EntityGameObjectUtils.IsObjectActive));
    }

    /// <summary>
    /// Machine is at level 1, so that level and EveryLevel show the part, but 2 does not.
    /// EveryLevel does not help Oven, as the station itself must be available.
    /// </summary>
    [Theory]
    [InlineData(Machine, 1, true)]
    [InlineData(Machine, 2, false)]
    [InlineData(Machine, StationLevelActivatorSystem.EveryLevel, true)]
    [InlineData(Oven, StationLevelActivatorSystem.EveryLevel, false)]
    [InlineData(Oven, 1, false)]
    [InlineData(Kiln, 1, false)]
    public void A_part_shows_at_one_or_every_level_of_a_station_of_the_chapter_that_is_open(int station, int level, bool isShown)
    {
        Run(new StationLevelActivatorSystem(Contexts));
        var part = Place("Part");
        part.AddStationLevelActivator(station, level);

        Step();

        Assert.Equal(isShown, EntityGameObjectUtils.IsObjectActive(part));
    }

    /// <summary>
    /// Parses the given members as part of a level start answer, and both stores and returns the
    /// result. The response has to be current before the code under test reads it.
    /// </summary>
    private static LevelStartResponse Start(string members)
    {
        var answer = new LevelStartResponse();
        var fields = Rows.Object(LevelAnswers.Start("shift", members));
        answer.ParseResponse(new DictParser(fields, typeof(LevelStartResponse)));
        return LevelConfigController.Instance.CurrentStartResponse = answer;
    }
}
