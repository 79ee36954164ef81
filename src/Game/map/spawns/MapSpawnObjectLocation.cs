/*
 * Takes one collectable object at a time through loading, display and collection. Spawn reserves
 * the location, then loads the reward and after it the prefab, each through a callback that may
 * find this component gone. A tap hides the object and requests the collection, and the answer
 * either clears the location or shows the object again. OnSpawned and OnCollected tell
 * MapSpawnObjectController to look for work.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Location in town for collectable objects.</summary>
public sealed class MapSpawnObjectLocation : Component
{
    private static readonly AssetPath s_MapSpawnObjectCollectNotificationPrefab =
        new("bundle_common_ui", "MapSpawnObjectCollectNotification");

    /// <summary>World units. No other object appears within this distance.</summary>
    [Authored] internal float m_AntispawnRadius = 5;

    private MapSpawnObjectDoober? m_SpawnObjectDoober;
    /// <summary>
    /// Reserves the location while the reward and prefab load, when there is no doober yet to show
    /// that it is taken.
    /// </summary>
    private bool m_Spawning;
    /// <summary>
    /// Kept from loading until the tap, when its contents supply the names for the notice.
    /// </summary>
    private RewardForClient? m_Reward;

    public event Action<MapSpawnObjectLocation>? OnCollected;

    public event Action<MapSpawnObjectLocation>? OnSpawned;

    public float AntispawnRadius => m_AntispawnRadius;

    /// <summary>Object at this location, or about to appear.</summary>
    public MapSpawnObject? MapSpawnObject { get; private set; }

    public bool CanSpawn => m_SpawnObjectDoober == null && !m_Spawning;

    /// <summary>
    /// Expects a location whose CanSpawn is true, since it overwrites the current object without
    /// removing it.
    /// </summary>
    public void Spawn(MapSpawnObject? mapSpawnObject)
    {
        if (mapSpawnObject is null)
        {
            DebugUtils.LogError("null MapSpawnObject passed to Spawn");
            return;
        }
        (MapSpawnObject, m_Spawning) = (mapSpawnObject, true);
        if (FindConfig(mapSpawnObject) is not { } config)
        {
            Fail("Could not find map spawn object config for map spawn object with config id "
                + mapSpawnObject.configId);
            return;
        }
        // Being out of season is a normal case, so the location is freed without logging an error.
        if (!IsInSeason(config))
        {
            Free();
            return;
        }
        RewardManager.Instance.GetRewardAsync(config.rewardId, reward =>
        {
            if (this != null)
                OnRewardLoaded(config.rewardId, reward);
        });
    }

    /// <summary>Removes an object that the server has paid for, although its response was lost.</summary>
    /// <param name="remaining">Objects that the player can still collect.</param>
    public void ClearIfCollected(MapSpawnObject[] remaining)
    {
        // A location that is still loading has no doober and is left alone.
        if (m_SpawnObjectDoober != null && !Array.Exists(remaining, thing => thing.id == MapSpawnObject?.id))
            Clear();
    }

    protected override void Enabled() => MapSpawnObjectController.Instance.RegisterMapSpawnObjectLocation(this);

    protected override void Disabled() =>
        MapSpawnObjectController.InstanceOrNull?.UnregisterMapSpawnObjectLocation(this);

    private static MapSpawnObjectConfig? FindConfig(MapSpawnObject thing) =>
        StaticConfigController.Instance.Config?.mapSpawnObjects.GetValueOrDefault(thing.configId);

    /// <summary>
    /// Tags without a time limit are always in season. Otherwise at least one tag must be active by
    /// the server's clock.
    /// </summary>
    private static bool IsInSeason(MapSpawnObjectConfig config) => !TagUtils.AreTagsTimeLimited(config.tags)
        || TagUtils.AreAnyTagsActive(config.tags, ServerTimeController.Instance.GetServerDateTime());

    private void OnRewardLoaded(int rewardId, RewardForClient? reward)
    {
        if (reward is null)
        {
            Fail("Unable to load RewardForClient from RewardManager using GetRewardAsync for reward with id "
                + rewardId);
            return;
        }
        m_Reward = reward;
        if (reward.GetPrefab(MapSpawnObjectConfig.GetMapDooberPrefabTag()) is not { } asset)
        {
            Fail("Null assetInfo returned from MapSpawnObjectConfig.GetMapDooperPrefab().");
            return;
        }
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            asset.Path,
            (path, made) =>
            {
                // If the location has gone meanwhile, nobody else would remove the new object.
                if (this != null)
                    OnDooberLoaded(path, made);
                else if (made != null)
                    made.Destroy();
            },
            instantiateIfPrefab: true);
    }

    private void OnDooberLoaded(AssetPath path, SceneObject? made)
    {
        if (made == null)
        {
            Fail($"Could not load the map spawn object {path.bundle}:{path.name}");
            return;
        }
        Place(made);
        var doober = made.GetComponent<MapSpawnObjectDoober>();
        if (doober == null)
        {
            // The object already hangs below this location, and Free would not destroy it.
            made.Destroy();
            Fail("Attempting to spawn a MapSpawnObjectDoober without a MapSpawnObjectDoober Component");
            return;
        }
        (m_SpawnObjectDoober, m_Spawning) = (doober, false);
        // The doober is stored and the loading flag reset by now, so handlers of OnSpawned see a
        // finished location.
        doober.OnCollected += OnDooberCollected;
        InvokeUtils.ProtectedInvoke(OnSpawned, this);
    }

    private void OnDooberCollected()
    {
        if (m_SpawnObjectDoober == null || MapSpawnObject is not { } thing || m_Reward is not { } reward)
        {
            DebugUtils.LogError(
                $"OnDooberCollected has detected an invalid state of SpawnObjectDoober:{Describe(m_SpawnObjectDoober)}, "
                + $"MapSpawnObject:{Describe(MapSpawnObject?.id)}, Reward:{Describe(m_Reward)}");
            Clear();
            return;
        }
        // Hidden at once but not destroyed, so that a failed collection can bring it back for
        // another tap.
        m_SpawnObjectDoober.SceneObject.IsActive = false;
        // Checked again, because the season can end while the object stands in town.
        if (FindConfig(thing) is not { } config || !IsInSeason(config))
        {
            // The object has expired, so free the location.
            Clear();
            return;
        }
        // Shown before the answer arrives. The notice hangs below the location, not the doober, so
        // hiding the doober does not hide it.
        ShowNotification(reward);
        MapManager.Instance.CollectMapSpawnObject(thing.id, thing.configId, success =>
        {
            if (this == null)
                return;
            if (success)
                Clear();
            else if (m_SpawnObjectDoober != null)
                m_SpawnObjectDoober.SceneObject.IsActive = true;
        });
    }

    private void ShowNotification(RewardForClient reward) =>
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            s_MapSpawnObjectCollectNotificationPrefab,
            (_, made) =>
            {
                if (made == null)
                    return;
                if (this == null)
                {
                    made.Destroy();
                    return;
                }
                Place(made);
                var names = reward.contents.Select(static item => item.GetItemName(true));
                var notification = made.GetComponent<MapSpawnObjectCollectNotification>();
                if (notification != null)
                    notification.Populate(string.Join(", ", names));
            },
            instantiateIfPrefab: true);

    private void Place(SceneObject made)
    {
        // Dropping the world placement and zeroing the local position puts the object exactly at
        // the location.
        made.SetParent(SceneObject, keepWorld: false);
        made.Transform.LocalPosition = Vector3.Zero;
    }

    private void Fail(string problem)
    {
        DebugUtils.LogError(problem);
        Free();
    }

    /// <summary>
    /// Raises no event, unlike Clear, so a failed spawn does not by itself make the controller try
    /// the same object again.
    /// </summary>
    private void Free() => (MapSpawnObject, m_SpawnObjectDoober, m_Spawning) = (null, null, false);

    /// <summary>Removes the object and frees the location.</summary>
    private void Clear()
    {
        if (m_SpawnObjectDoober != null)
        {
            m_SpawnObjectDoober.OnCollected -= OnDooberCollected;
            m_SpawnObjectDoober.SceneObject.Destroy();
        }
        // Comes before the event, so that handlers find CanSpawn true even though the destroyed
        // doober may linger.
        Free();
        InvokeUtils.ProtectedInvoke(OnCollected, this);
    }

    private static string Describe(object? part) => part?.ToString() ?? "null";
}
