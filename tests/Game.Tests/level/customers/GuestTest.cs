/*
 * Builds the scene that the customer tests share, writes their parties as table rows and starts
 * the systems that bring guests in. A test writes rows with Party and passes them to Open, which
 * hands them to Deal, runs the systems and sets isLevelStarted. TapTable then seats whoever waits,
 * while Parties, Stats and WhoWaits read the outcome from the game state. Tests of later stages
 * pass a further list of systems to Run, or call Deal without Open when they run a whole level.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>
/// Base class of tests with a door, a queue of three places and a table. Character 1 has a figure; that of character 2
/// is missing.
/// </summary>
public abstract class GuestTest : KitchenTest
{
    protected GuestTest()
    {
        SceneObject.Create("Camera").AddComponent<Camera>().SceneObject.Tag = "MainCamera";
        Place("Door").AddCustomerSpawnStation(false);
        var line = Place("Line");
        line.isCustomerWaitStationsCluster = true;
        Line = [Place("First", line), Place("Second", line), Place("Third", line)];
        foreach (var place in Line)
            place.isCustomerWaitStation = true;
        Table = Place("Table");
        Table.AddCustomerStation("Table", newAlwaysInLayout: true);
        // The table starts with seats for a party of one. A larger party is refused until AddSeats
        // adds a list of its size.
        AddSeats(1, Table);

        // The template at index i gets i + 1 members, so the first name in the list serves parties
        // of one, the second parties of two, and so on.
        foreach (var (i, name) in AssetInBundle.kCustomerPartyNames.Index())
            Template(name, party => AddMembers(party, i + 1));
        Template("figure_1", figure => figure.AddComponent<SkeletonComponentView>());
        Template("customer_happiness_meter", meter => meter.AddComponent<HappinessFillComponentView>());
        Template(AssetInBundle.kParticleBurstEnterExitPath, burst => burst.AddComponent<ParticleEmitter>());
        Template(AssetInBundle.kParticleBurstLostPath, burst => burst.AddComponent<ParticleEmitter>());
    }

    protected GameEntity[] Line { get; }

    protected GameEntity Table { get; }

    /// <summary>
    /// Reads the group anew on each access, so an index can mean another party once one has gone.
    /// Keep a party in a local variable to follow it beyond that point.
    /// </summary>
    protected static GameEntity[] Parties => Game.GetGroup(GameMatcher.CustomerParty).GetEntities();

    protected static LevelStatsComponent Stats => Game.GetGroup(GameMatcher.LevelStats).First!.levelStats;

    /// <summary>
    /// Adds four characters and three constants to the tables of the base class. Character 3 cuts
    /// in line and character 4 breaks his table. The constants decide expected numbers elsewhere:
    /// 20 caps happiness at 120, 5 is gained on sitting down, and 3 is the repair time in seconds.
    /// </summary>
    protected override string Tables => $$"""
        {{base.Tables}},
        'characters':[{{Character(1)}}, {{Character(2)}}, {{Character(3, "{'type':'cutsInLine'}")}},
            {{Character(4, "{'type':'breakCustomerStation'}")}}],
        'constants':[{'id':'happinessMeterOverflowPercent', 'value':20},
            {'id':'happinessChangeOccupyStation', 'value':5}, {'id':'customerStationRepairSeconds', 'value':3}]
        """;

    /// <summary>Creates a party with a patience of ten seconds. The next party follows after one second.</summary>
    /// <param name="dish">Null for a guest who never orders.</param>
    protected static string Party(
        string characters = "1", int happiness = 80, int decay = 10000, int delay = 1000, int? dish = null) => $$"""
        'members':[{{string.Join(',', characters.Select(Member))}}],
        'happiness':{{happiness}}, 'happinessDecayInMilliseconds':{{decay}}, 'queueDelayInMilliseconds':{{delay}},
        'orders':[{'supplies':[{{dish}}], 'orderDelayInMilliseconds':{{(dish is null ? 600000 : 500)}} }]
        """;

    /// <summary>Starts the level; the first party arrives immediately.</summary>
    protected void Open(params string[] parties)
    {
        // The parties have to be in place before the level starts, because the first one is taken
        // from the list right away.
        Deal(parties);
        Run(
            new DeltaTimeSystem(Contexts), new CustomerLostTrackerSystem(Contexts), new CountdownSystem(Contexts),
            new SpawnCustomerSystem(Contexts), new CustomerLeavesAfterConsumingSystem(Contexts),
            new GeneratePath2DSystem(Contexts), new FollowPath2DSystem(Contexts),
            new CustomerWaitingSystem(Contexts), new CustomerCutsInLineSystem(Contexts),
            new FullHouseCustomerDelaySystem(Contexts),
            new HappinessDegradeSystem(Contexts), new HappinessChangeSystem(Contexts),
            new HappinessViewUpdateSystem(Contexts), new HappinessExhaustedSystem(Contexts),
            new CustomerCounterSystem(Contexts), new CustomerStopSpawningSystem(Contexts),
            new DelayedDestroySystem(Contexts));
        Game.isLevelStarted = true;
        Step(2);
    }

    protected static void Deal(params string[] parties)
    {
        LevelConfigController.Instance.CurrentStartResponse = new LevelStartResponse();
        // The position in the arguments becomes the id of the row, so tests can count on ids 0, 1,
        // 2 in the order they wrote the parties.
        CustomerPartyUtils.Parties = CustomerPartyUtils.CreatePartyInstances(
            [.. parties.Select((party, i) => Rows.Read(Marrowick.Game.Party.Parse, $"{{'id':{i}, {party}}}"))]);
    }

    /// <returns>Whether the tap was handled.</returns>
    protected bool TapTable()
    {
        // Calls the seating code directly, so the result is there without a step. If nobody takes
        // the tap, the flag stays set on the table and the method returns false; a refused party
        // still counts as handled.
        Table.isTapped = true;
        CustomerStationUtils.ConsumeTappedIfWillOccupy([Table], Parties, Game);
        return !Table.isTapped;
    }

    /// <summary>Lets parties of this size sit at the table.</summary>
    protected static void AddSeats(int count, GameEntity table)
    {
        // Each call adds a separate list whose number of children is the party size it serves. A
        // table may carry several, and the size in the seat names shows which list was used.
        var seats = Place($"Seats{count}", table);
        seats.AddCustomerStationSlotList();
        for (var i = 0; i < count; i++)
            Place($"Seat{i + 1}of{count}", seats);
    }

    /// <summary>Numbers of the waiting parties from the head of the queue; a dash for a gap.</summary>
    protected string WhoWaits() => string.Concat(Line.Select(place =>
        CustomerUtils.FindFirstCustomer(place, Game)?.customerParty.instanceId.ToString() ?? "-"));

    /// <summary>
    /// Party calls this for each character of its string, so "11" gives two members with character
    /// 1 and an empty string gives a party without members.
    /// </summary>
    private static string Member(char id) => $"{{'characterId':{id}, 'maxHeartsDropped':5, 'tipPercent':50}}";

    /// <summary>
    /// Characters 3 and 4 share figure_1 with character 1; figure_2 has no template, which makes
    /// character 2 impossible to show.
    /// </summary>
    private static string Character(int id, string ability = "") => $$"""
        {'id':{{id}}, 'type':'Speedy', 'locIdName':'', 'locIdBio':'', 'initialMood':0, 'tipPercent':0,
         'processingTimeModifier':1, 'orderDelayModifier':1, 'abilities':[{{ability}}],
         'defaultSkin':{'id':{{id}}, 'characterId':{{id}}, 'assets':[
            {'bundle':'{{AssetInBundle.kInGameBundle}}', 'name':'figure_{{(id == 2 ? 2 : 1)}}',
             'assetTypeTags':'prefab,default'}]} }
        """;

    private static void AddMembers(SceneObject party, int count)
    {
        var members = SceneObject.Draft("Members", party);
        // The party's node names its children explicitly, and the member nodes hang below that one
        // child.
        party.AddComponent<NodeComponentView>().m_Children = [members];
        members.AddComponent<CustomerPartyMembersParentComponentView>();
        for (var i = 0; i < count; i++)
            SceneObject.Draft("Member", members).AddComponent<NodeComponentView>();
    }
}
