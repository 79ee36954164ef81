/*
 * Plays shifts with taps drawn from a seeded Random, so that a failure can be repeated. The first
 * test drums on fixed places of the diner through Drum, while Check examines guests and tables
 * whenever the run reports a step. The second taps whatever is tappable in other venues and asks
 * that each level ends. Both learn of the end through an observer that sets m_HasEnded, which has
 * to be cleared before the taps of a shift begin.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Taps randomly in the diner, shift after shift.</summary>
public sealed class RandomTapTests : PlayTest
{
    private static readonly string[] s_Places =
    [
        "table_1", "table_2", "table_3", "table_4", "v1_coffee", "v1_bun", "v1_lemonade", "v1_pie", "v1_griddle", "bin",
    ];

    /// <summary>Maximum duration in seconds. Other states last as long as the player lets them.</summary>
    private static readonly Dictionary<CustomerState, double> s_Longest = new()
    {
        [CustomerState.ThinkingAboutRequest] = 5,
        [CustomerState.Consuming] = 7,
        [CustomerState.Leaving] = 1.2,
        [CustomerState.Left] = 0.1,
        [CustomerState.None] = 0.1,
    };

    /// <summary>
    /// State of each party at the last check, by its id, and for how many checks in a row it has
    /// been the same.
    /// </summary>
    private readonly Dictionary<int, (CustomerState State, int Frames)> m_States = [];
    /// <summary>
    /// The observer only ever sets it, so it still holds the end of the last shift when the next
    /// one starts.
    /// </summary>
    private bool m_HasEnded;

    private static GameContext Game => Contexts.sharedInstance.game;

    /// <param name="mostFrames">Maximum number of frames between taps.</param>
    [Theory]
    [InlineData(1, 2, "3 5 8")]
    [InlineData(2, 15, "5 9 10")]
    [InlineData(3, 90, "7 9")]
    public void No_guest_gets_stuck_no_table_stays_blocked_and_every_level_ends(int seed, int mostFrames, string levels)
    {
        var chance = new Random(seed);
        Options = Options with { Seed = seed };
        Run.StartInTown();
        GameEventManager.AddObserver<VenueLevelEnded>(_ => m_HasEnded = true);
        foreach (var level in levels.Split(' ').Select(int.Parse))
        {
            Run.EnterLevel(level);
            Run.BeginShift();
            // Fetched while the level runs, as the comparison comes after the return to town.
            var stats = LevelStatsUtils.LevelStatsEntity!.levelStats;
            // Counts heads, not parties: a party of three adds three.
            var people = CustomerPartyUtils.Parties!.Sum(party => party.PartyData.members.Length);

            Drum(chance, mostFrames);
            Run.GoThroughOutro();
            Run.AwaitScene("Map");
            Run.Skip(3600);

            // Each row of the data has at least one of these two levels, so the sum is compared
            // under every seed: each guest was either served or lost.
            if (level is 5 or 9)
                Assert.Equal(people, stats.customersServed + stats.customersLost);
        }
    }

    [Theory]
    [InlineData(4, 6, "1-3-10 1-4-5")]
    [InlineData(5, 20, "2-1-10 2-2-8")]
    [InlineData(6, 12, "3-1-13 3-2-4")]
    [InlineData(7, 6, "11-1-10")]
    public void Kitchens_ovens_rooms_and_lifts_stand_any_taps(int seed, int mostFrames, string levels)
    {
        var chance = new Random(seed);
        Options = Options with { Seed = seed, Player = "all" };
        Run.StartInTown();
        // Shares the generator with the taps, so the seed also settles what this player draws.
        var home = new AutoPlayer(Run, chance);
        GameEventManager.AddObserver<VenueLevelEnded>(_ => m_HasEnded = true);
        foreach (var level in levels.Split(' ').Select(level => level.Split('-').Select(int.Parse).ToArray()))
        {
            Run.EnterLevel(new LevelPath(level[0], level[1], level[2]));
            Run.BeginShift();
            m_HasEnded = false;
            // The limit is 900 seconds of the game's clock, set once per level. Next excludes its
            // upper bound: with mostFrames 6, a round steps 0 to 5 frames.
            for (var end = Runtime.Clock.GameTime + 900; !m_HasEnded; Run.Step(chance.Next(mostFrames)))
            {
                Assert.True(Runtime.Clock.GameTime < end, $"{string.Join('-', level)} does not end.\n{Describe()}");
                // Collected anew in every round, since tappable things come and go. The pattern
                // also drops entities whose linked object is null.
                var places = Game.GetGroup(GameMatcher.Tappable).GetEntities()
                    .Select(GameEntityLink.GetLinkedGameObject)
                    .Where(static place => place is { IsActiveInTree: true })
                    .ToArray();
                // With nothing to tap, the round still steps on, unless the draw is 0.
                if (places.Length > 0)
                    Run.Tap(places[chance.Next(places.Length)]!);
            }
            // The bakery offers its next level over the town, and so does quick play.
            home.PlayUntil(() => SceneManager.Instance.IsSceneInStack(ScenePaths.kMap) && Run.IsAtRest);
            // Gives an offered level time to open. If one does, it is closed, so that the next
            // level is entered from the town.
            Run.Wait(3);
            if (Run.TopScene == ScenePaths.kLevelIntro.name
                || Run.TopScene == ScenePaths.kInfiniteQuickPlayLevelIntro.name)
            {
                Run.Press(Key.Escape);
                Run.AwaitScene("Map");
            }
            Run.Skip(3600);
        }
    }

    /// <summary>
    /// Lists the guests and attendants for the failure message, to show who holds up the level.
    /// </summary>
    private static string Describe() => string.Join(
        '\n', Game.GetGroup(GameMatcher.CustomerState).GetEntities().Concat(Game.GetGroup(GameMatcher.Attendant).GetEntities()));

    /// <summary>
    /// Compares the state of a table with what hangs below it. An occupied table has exactly one
    /// active party and one happiness meter, in any other state it has neither, and loot lies there
    /// just when the state says so.
    /// </summary>
    private static void CheckTable(GameEntity table)
    {
        var seated = GameNodeUtils.FindAlloc(table, Game, CustomerUtils.IsInActiveState);
        var state = table.stationState.value;
        Assert.Equal(state == StationState.Occupied ? 1 : 0, seated.Count);
        Assert.Equal(state == StationState.SpawnedLoot, InventoryFilterUtils.FoundAnySpawnedLoot(table, Game));
        Assert.Equal(seated.Count, GameNodeUtils.NumChildrenFound(table, Game, EntityHappinessUtils.IsHappinessMeter));

        var open = GameNodeUtils.FindAlloc(table, Game, DeliveryUtils.IsPendingSupplyRequest);
        // Open requests must exist exactly when the party might have some: a leftover one fails as
        // much as a missing one.
        Assert.Equal(seated.Exists(DeliveryUtils.CustomerMightRequest), open.Count > 0);
        // While the party waits, each open request must belong to its order and be visible. This
        // makes seated[0] valid in the loop, because Exists has found somebody.
        foreach (var request in seated.Exists(CustomerUtils.IsWaitingForRequest) ? open : [])
        {
            Assert.Contains(request.supply.config!.id, CustomerStationUtils.GetPartyOrder(seated[0])!.supplies);
            Assert.True(request.view.gameObject!.IsActiveInTree);
        }
    }

    /// <summary>
    /// Taps until the level ends. On average one tap in five goes to a random point of the screen,
    /// the others to one of the known places.
    /// </summary>
    private void Drum(Random chance, int mostFrames)
    {
        // Keeps the places that this level has; the list names more than every level needs to
        // offer.
        var places = Run.Host.Scenes.Active!.Roots.Where(root => s_Places.Contains(root.Name)).ToArray();
        var (size, end) = (new Vector2(Options.Size.Width, Options.Size.Height), Runtime.Clock.GameTime + 600);
        m_HasEnded = false;
        // From here on every step is checked, also those within Pause. The handler is removed
        // after the loop, or the next call of Drum would check twice.
        Run.Stepped += Check;
        while (!m_HasEnded)
        {
            Assert.True(Runtime.Clock.GameTime < end, "The level does not end.");
            // Avoids the top of the screen, where the pause button is.
            Run.Tap(chance.Next(5) == 0
                ? size * new Vector2(chance.NextSingle(), 0.85f * chance.NextSingle())
                : Run.PlaceOf(places[chance.Next(places.Length)]));
            Run.Step(chance.Next(mostFrames));
            // Pauses about once in 150 rounds, but not after the end, when there is no shift left
            // to pause.
            if (chance.Next(150) == 0 && !m_HasEnded)
                Pause();
        }
        Run.Stepped -= Check;
    }

    private void Pause()
    {
        Run.Press(Key.Escape);
        Run.Wait(1);
        // The shift may have ended before the key took effect. A second press is due only if the
        // game did pause.
        if (Game.isPaused)
            Run.Press(Key.Escape);
        // Reads as: ended, or else both unpaused and at rest. Without the first part, a shift that
        // ends here would leave the wait hanging.
        Run.Until(() => m_HasEnded || !Game.isPaused && Run.IsAtRest);
    }

    private void Check()
    {
        // Guests stand still in a pause, and counting those frames would make them look stuck.
        if (m_HasEnded || Game.isPaused)
            return;
        foreach (var party in Game.GetGroup(GameMatcher.CustomerParty).GetEntities())
        {
            // A party not seen before gets the default state with 0 frames, so its count starts
            // low either way.
            var (state, before) = (CustomerUtils.GetCustomerState(party), m_States.GetValueOrDefault(party.id.value));
            var frames = before.State == state ? before.Frames + 1 : 0;
            m_States[party.id.value] = (state, frames);
            // States that the table does not list may last 150 seconds. The product turns seconds
            // into frames.
            Assert.True(frames < s_Longest.GetValueOrDefault(state, 150) * Clock.FrameRate, $"Stuck in {state}.");
        }
        Array.ForEach(Game.GetGroup(GameMatcher.CustomerStation).GetEntities(), CheckTable);
    }
}
