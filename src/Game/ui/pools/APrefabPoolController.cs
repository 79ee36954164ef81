using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pools by key. Each step leads one of them towards the size that it is to have.</summary>
public abstract class APrefabPoolController<T> where T : notnull
{
    private readonly Dictionary<T, PrefabPool> m_Pools = [];
    private readonly List<T> m_Keys = [];
    private int m_KeyToUpdateIndex = -1;
    private Scene? m_InstantiateInScene;

    public IReadOnlyDictionary<T, PrefabPool> Pools => m_Pools;

    /// <summary>For the pools made from now on; nothing changes when no such scene is loaded.</summary>
    public void SetInstantiateInScene(string sceneName)
    {
        if (Runtime.Scenes.All.FirstOrDefault(scene => scene.Name == sceneName && scene.IsLoaded) is { } found)
            m_InstantiateInScene = found;
    }

    /// <summary>Makes the pool when there is none yet.</summary>
    /// <param name="minLater">Idle clones to be made one by one, with <see cref="Update"/>.</param>
    public PrefabPool SetCapacity(
        T key, int min, int max, SceneObject prefab, int minLater, bool putOffscreen = false)
    {
        if (!m_Pools.TryGetValue(key, out var pool))
        {
            pool = new PrefabPool(putOffscreen) { InstantiateInScene = m_InstantiateInScene };
            m_Pools.Add(key, pool);
            m_Keys.Add(key);
        }
        pool.Prefab = prefab;
        pool.Pool.SetCapacity(min, max);
        pool.Pool.SetMinLater(minLater);
        return pool;
    }

    /// <summary>False, and nothing happens, without a pool for the key.</summary>
    public bool Put(T key, SceneObject clone)
    {
        if (!m_Pools.TryGetValue(key, out var pool))
            return false;
        pool.Put(clone);
        return true;
    }

    public void Update()
    {
        while (m_Keys.Count > 0)
        {
            m_KeyToUpdateIndex = (m_KeyToUpdateIndex + 1) % m_Keys.Count;
            if (m_Pools.TryGetValue(m_Keys[m_KeyToUpdateIndex], out var pool))
            {
                pool.Pool.Update();
                return;
            }
            m_Keys.RemoveAt(m_KeyToUpdateIndex--);
        }
    }

    /// <param name="includesDontDestroyOnLoad">Also those whose clones outlive changes of the scene.</param>
    public void TearDown(bool includesDontDestroyOnLoad)
    {
        foreach (var (key, pool) in m_Pools.ToArray())
        {
            if (pool.DontDestroyOnLoad && !includesDontDestroyOnLoad)
                continue;
            pool.TearDown();
            m_Pools.Remove(key);
        }
    }

    public override string ToString() => $"PrefabPoolController[{string.Join(", ", m_Pools.Keys)}]";
}
