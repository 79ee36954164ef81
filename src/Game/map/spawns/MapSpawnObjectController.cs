using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Gives each thing that has turned up in town a free spot: by chance, and yet always the same one, and never close to
/// another.
/// </summary>
public sealed class MapSpawnObjectController : AService<MapSpawnObjectController>
{
    private readonly List<MapSpawnObjectLocation> m_mapSpawnObjectLocations = [];
    private MapSpawnObject[]? m_MapSpawnObjects;

    /// <summary>Something has changed since the last look.</summary>
    private bool m_Dirty = true;

    public MapSpawnObjectController() => ServicesManager.Instance.StartService(this);

    public void RegisterMapSpawnObjects(MapSpawnObject[]? mapSpawnObjects)
    {
        m_MapSpawnObjects = mapSpawnObjects;
        m_Dirty = true;
    }

    public void RegisterMapSpawnObjectLocation(MapSpawnObjectLocation location)
    {
        m_mapSpawnObjectLocations.Add(location);
        location.OnCollected += MapSpawnObjectLocationUpdated;
        location.OnSpawned += MapSpawnObjectLocationUpdated;
        m_Dirty = true;
    }

    public void UnregisterMapSpawnObjectLocation(MapSpawnObjectLocation location)
    {
        m_mapSpawnObjectLocations.Remove(location);
        location.OnCollected -= MapSpawnObjectLocationUpdated;
        location.OnSpawned -= MapSpawnObjectLocationUpdated;
        m_Dirty = true;
    }

    public override void ServiceUpdate()
    {
        if (!m_Dirty || m_mapSpawnObjectLocations.Count == 0)
            return;
        m_Dirty = false;
        SpawnMapSpawnObjects();
    }

    /// <summary>Those whose time has come and that no spot has yet.</summary>
    private List<MapSpawnObject> GetNextMapSpawnObjectCandidates() =>
    [
        .. (m_MapSpawnObjects ?? []).Where(thing => thing.CanSpawn()
            && !m_mapSpawnObjectLocations.Exists(location => location.MapSpawnObject?.id == thing.id)),
    ];

    private List<MapSpawnObjectLocation> GetAvailableMapSpawnObjectLocations() =>
        m_mapSpawnObjectLocations.FindAll(static location => location.CanSpawn);

    private void SpawnMapSpawnObjects()
    {
        var candidates = GetNextMapSpawnObjectCandidates();
        var free = GetAvailableMapSpawnObjectLocations();
        var random = Runtime.Random;
        var stateBefore = random.State;
        foreach (var candidate in candidates)
        {
            if (free.Count == 0)
                break;
            random.Seed(unchecked((int)candidate.timestamp.Ticks));
            var start = random.Range(0, free.Count);
            var found = free.Skip(start).Concat(free.Take(start)).FirstOrDefault(IsValidSpawnLocation);
            if (found == null)
                continue;
            free.Remove(found);
            found.Spawn(candidate);
        }
        random.State = stateBefore;
        // The town takes no taps while rewards are being collected.
        RewardManager.Instance.HurryRequestBatch();
    }

    private bool IsValidSpawnLocation(MapSpawnObjectLocation location) =>
        !m_mapSpawnObjectLocations.Exists(other => !other.CanSpawn
            && Vector3.Distance(other.Transform.Position, location.Transform.Position)
                < Math.Max(other.AntispawnRadius, location.AntispawnRadius));

    private void MapSpawnObjectLocationUpdated(MapSpawnObjectLocation location) => m_Dirty = true;
}
