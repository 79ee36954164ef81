/*
 * Matches due objects with free locations whenever something has changed. Registrations and the
 * events of locations only set m_Dirty, and the next ServiceUpdate does the work in one pass. That
 * pass first clears objects that are no longer in the registered list, then offers each remaining
 * candidate a location through Spawn, which finishes loading on its own.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Assigns collectable objects to free locations in town. The choice is random but repeatable, and keeps a distance
/// between objects.
/// </summary>
public sealed class MapSpawnObjectController : AService<MapSpawnObjectController>
{
    private readonly List<MapSpawnObjectLocation> m_MapSpawnObjectLocations = [];
    private MapSpawnObject[]? m_MapSpawnObjects;

    /// <summary>True when something has changed since the last update.</summary>
    private bool m_Dirty = true;

    public MapSpawnObjectController() => ServicesManager.Instance.StartService(this);

    /// <summary>
    /// Null counts as an empty list, so the next pass clears the objects that stand in town.
    /// </summary>
    public void RegisterMapSpawnObjects(MapSpawnObject[]? mapSpawnObjects)
    {
        m_MapSpawnObjects = mapSpawnObjects;
        m_Dirty = true;
    }

    public void RegisterMapSpawnObjectLocation(MapSpawnObjectLocation location)
    {
        m_MapSpawnObjectLocations.Add(location);
        location.OnCollected += MapSpawnObjectLocationUpdated;
        location.OnSpawned += MapSpawnObjectLocationUpdated;
        m_Dirty = true;
    }

    public void UnregisterMapSpawnObjectLocation(MapSpawnObjectLocation location)
    {
        m_MapSpawnObjectLocations.Remove(location);
        location.OnCollected -= MapSpawnObjectLocationUpdated;
        location.OnSpawned -= MapSpawnObjectLocationUpdated;
        m_Dirty = true;
    }

    public override void ServiceUpdate()
    {
        // Without locations the flag stays set, so the pass runs once the first one registers.
        if (!m_Dirty || m_MapSpawnObjectLocations.Count == 0)
            return;
        // Reset before the pass, because clearing or spawning can raise events that set it again.
        // Those changes then get a pass of their own.
        m_Dirty = false;
        SpawnMapSpawnObjects();
    }

    /// <summary>Returns objects that are due and have no location yet.</summary>
    private List<MapSpawnObject> GetNextMapSpawnObjectCandidates() =>
    [
        .. (m_MapSpawnObjects ?? []).Where(thing => thing.CanSpawn()
            && !m_MapSpawnObjectLocations.Exists(location => location.MapSpawnObject?.id == thing.id)),
    ];

    private List<MapSpawnObjectLocation> GetAvailableMapSpawnObjectLocations() =>
        m_MapSpawnObjectLocations.FindAll(static location => location.CanSpawn);

    private void SpawnMapSpawnObjects()
    {
        m_MapSpawnObjectLocations.ForEach(location => location.ClearIfCollected(m_MapSpawnObjects ?? []));
        var candidates = GetNextMapSpawnObjectCandidates();
        var free = GetAvailableMapSpawnObjectLocations();
        var random = Runtime.Random;
        var stateBefore = random.State;
        foreach (var candidate in candidates)
        {
            if (free.Count == 0)
                break;
            // Seeding with the object's own timestamp gives it the same start index as long as the
            // number of free locations is the same.
            random.Seed(unchecked((int)candidate.timestamp.Ticks));
            var start = random.Range(0, free.Count);
            // Tries each free location once, from the start index and round the end: with 5 free
            // and start 3, the order is 3, 4, 0, 1, 2.
            var found = free.Skip(start).Concat(free.Take(start)).FirstOrDefault(IsValidSpawnLocation);
            // The object stays a candidate for a later pass.
            if (found == null)
                continue;
            free.Remove(found);
            found.Spawn(candidate);
        }
        // The generator is shared, so its other users must not notice the seeding.
        random.State = stateBefore;
        // Send the request soon, since input in town is blocked until the rewards are collected.
        RewardManager.Instance.HurryRequestBatch();
    }

    /// <summary>
    /// The larger radius of the two decides: with 5 and 8, a distance of 6 is too close and exactly
    /// 8 is enough. Locations that are still loading count as taken.
    /// </summary>
    private bool IsValidSpawnLocation(MapSpawnObjectLocation location) =>
        !m_MapSpawnObjectLocations.Exists(other => !other.CanSpawn
            && Vector3.Distance(other.Transform.Position, location.Transform.Position)
                < Math.Max(other.AntispawnRadius, location.AntispawnRadius));

    private void MapSpawnObjectLocationUpdated(MapSpawnObjectLocation location) => m_Dirty = true;
}
