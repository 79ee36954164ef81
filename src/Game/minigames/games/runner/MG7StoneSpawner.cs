/*
 * Creates a fixed pool of hidden rocks at the start and shows some of them at randomly chosen
 * points. Each time the strip's trigger meets the mask, the same rocks are hidden and arranged
 * anew. They are also listed in the shared state, where the power spawner looks for rocks that are
 * too near.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Places rocks on a repeating strip, with a new arrangement each time.</summary>
public sealed class MG7StoneSpawner : Component, IMiniGameplayEventsReceiver
{
    public const int PoolSize = 6;

    [Authored] internal SceneObject[] m_StonePrefabs = [];
    [Authored] internal SceneObject[] m_SpawnPoints = [];

    /// <summary>Height below which rocks fade in from the water.</summary>
    [Authored] internal SceneObject m_VisibleHeight = null!;
    [Authored] internal int m_MaxStones = 6;
    [Authored] internal string m_StoneMaskTag = MiniGameTags.Sight;

    private readonly List<SceneObject> m_StonePool = [];

    public void GameStartEvent() { }

    protected override void Started()
    {
        for (var i = 0; i < PoolSize; i++)
        {
            var stone = m_StonePrefabs[Runtime.Random.Range(0, m_StonePrefabs.Length)].CopyUnder(SceneObject);
            stone.IsActive = false;
            m_StonePool.Add(stone);
            MG7Powers.Shared.Stones.Add(stone);
        }
        LayOut();
    }

    protected override void Destroyed() => MG7Powers.Shared.Stones.Clear();

    protected override void TriggerEntered(Collider other)
    {
        if (other.SceneObject.Tag == m_StoneMaskTag)
            LayOut();
    }

    private void LayOut()
    {
        m_StonePool.ForEach(static stone => stone.IsActive = false);
        var free = m_SpawnPoints.ToList();
        // With a maximum of 6 this draws 4 to 6, since the upper bound is excluded. The caps keep
        // both the pool index and the choice of free points in range.
        var count = Math.Min(Runtime.Random.Range(m_MaxStones - 2, m_MaxStones + 1), Math.Min(free.Count, PoolSize));
        for (var i = 0; i < count; i++)
        {
            var place = free[Runtime.Random.Range(0, free.Count)];
            // Keeps two rocks from sharing a point.
            free.Remove(place);
            var stone = m_StonePool[i];
            stone.Transform.Position = place.Transform.Position with { Z = 0 };
            stone.Transform.LocalScale = Vector3.One;
            // The rock is still hidden here, so inactive components must be included; they get
            // their height before it is shown.
            foreach (var look in stone.FindAllBelow<MGAlphaChanger>(withInactive: true))
                look.visibleHeight = m_VisibleHeight.Transform;
            stone.IsActive = true;
        }
    }
}
