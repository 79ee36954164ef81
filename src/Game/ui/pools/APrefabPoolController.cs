using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pools by key. Each update moves one of them towards its target size.</summary>
public abstract class APrefabPoolController<T> where T : notnull
{
    private readonly Dictionary<T, PrefabPool> m_Pools = [];
    private readonly List<T> m_Keys = [];
    private int m_KeyToUpdateIndex = -1;
    private Scene? m_InstantiateInScene;

    public IReadOnlyDictionary<T, PrefabPool> Pools => m_Pools;

    /// <summary>Affects only new pools. Does nothing when the scene is not loaded.</summary>
    public void SetInstantiateInScene(string sceneName)
    {
        if (Runtime.Scenes.All.FirstOrDefault(scene => scene.Name == sceneName && scene.IsLoaded) is { } found)
            m_InstantiateInScene = found;
    }

    /// <summary>Creates the pool if necessary.</summary>
    /// <param name="minLater">Number of idle clones that <see cref="Update"/> creates one by one.</param>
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

    /// <summary>Returns false and does nothing when there is no pool for the key.</summary>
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

    /// <param name="includesDontDestroyOnLoad">Includes pools whose clones survive scene changes.</param>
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
