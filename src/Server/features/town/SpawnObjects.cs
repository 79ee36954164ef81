/*
 * Keeps a queue of timed objects for each kind whose level the player has passed. Begin fills an
 * empty queue at login and after a finished level; Collect takes an object that is due, may
 * schedule a successor and pays the reward. Both use Add to space the times, and share the list
 * and the id counter in MapState.
 */
namespace Marrowick.Server;

/// <summary>Objects that wash up in town, one after another up to a limit.</summary>
internal static class SpawnObjects
{
    private const int MillisecondsPerMinute = 60_000;

    [AddsTo(AnswerPart.AfterShift)]
    public static object Describe(Turn turn) => new { MapSpawnObjects = turn.State<MapState>().SpawnObjects };

    [Listener]
    public static void Begin(Turn turn, PlayerLoggedIn login) => Begin(turn);

    [Listener]
    public static void Begin(Turn turn, LevelFinished finished) => Begin(turn);

    /// <summary>Repeated calls return the current state.</summary>
    [Call("game/player/map/spawn/object")]
    public static SpawnAnswer Collect(Turn turn, SpawnRequest request)
    {
        var objects = turn.State<MapState>().SpawnObjects;
        var kind = Array.Find(turn.Rules.Get<MapTable>().MapSpawnObjects, kind => kind.Id == request.ConfigId);
        var found = objects.Find(thing => thing.Id == request.SpawnId && thing.ConfigId == request.ConfigId);
        if (kind is null || found is null)
            return new SpawnAnswer(objects, []);
        if (turn.Now < found.Timestamp)
            throw new RefusedException($"spawn object {found.Id} is still to come");
        // Removal comes before the count, so a full queue has room for a successor. With a cap of
        // 3, three objects become two and one is added; five become four and none is.
        objects.Remove(found);
        // Earlier versions let more of them wait.
        if (objects.Count(thing => thing.ConfigId == kind.Id) < kind.SpawnCap)
            Add(turn, kind);
        turn.Grant(Rewards.ById(kind.RewardId));
        return new SpawnAnswer(objects, turn.Granted);
    }

    private static void Begin(Turn turn)
    {
        var objects = turn.State<MapState>().SpawnObjects;
        var open = turn.Rules.Get<MapTable>().MapSpawnObjects
            .Where(kind => turn.State<LevelState>().IsPassed(LevelPath.Parse(kind.Server.After)));
        // Kinds that still have an object are left alone, so repeated logins do not add more.
        foreach (var kind in open.Where(kind => !objects.Exists(thing => thing.ConfigId == kind.Id)))
        {
            // The first object is due at once. A cap of 3 and 10 minutes give now, now + 10 and
            // now + 20.
            objects.Add(new MapState.SpawnObject(++turn.State<MapState>().LastSpawnId, kind.Id, turn.Now));
            for (var i = 1; i < kind.SpawnCap; i++)
                Add(turn, kind);
        }
    }

    /// <summary>Schedules an object, some time after now or after the last one.</summary>
    private static void Add(Turn turn, MapTable.SpawnKind kind)
    {
        var state = turn.State<MapState>();
        // Appending the present time keeps Max from failing on an empty queue and keeps new times
        // out of the past. If the last object was due 30 minutes ago, the next is counted from
        // now.
        var last = state.SpawnObjects
            .Where(thing => thing.ConfigId == kind.Id)
            .Select(thing => thing.Timestamp)
            .Append(turn.Now)
            .Max();
        state.SpawnObjects.Add(new MapState.SpawnObject(
            ++state.LastSpawnId, kind.Id, last + (long)kind.SpawnTimeInMinutes * MillisecondsPerMinute));
    }

    internal sealed record SpawnRequest(int SpawnId, int ConfigId);

    internal sealed record SpawnAnswer(List<MapState.SpawnObject> MapSpawnObjects, ItemQuantity[] Rewards);
}
