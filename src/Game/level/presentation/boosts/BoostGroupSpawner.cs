using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows at a location that a boost is active for a group around it.</summary>
public sealed class BoostGroupSpawner : Component, IActiveBoostsListener
{
    [Authored] internal BoostEffect.Type m_ActivatedEffect;

    /// <summary>Null for the template of <see cref="BoostGroupPrefab"/>.</summary>
    [Authored] internal SceneObject? m_PrefabToSpawn;
    [Authored] internal SpawnGroup[] m_SpawnGroups = [];

    private GameContextPublisher? m_Publisher;

    public void OnActiveBoosts(GameEntity entity, List<Boost> active)
    {
        if (EntityBoostUtils.HasEffect(entity, m_ActivatedEffect))
            TrySpawnAtEachGroup(GameEntityLink.GetLinkedGameObject(entity));
    }

    /// <summary>Creates a copy for each group that the object belongs to.</summary>
    public void TrySpawnAtEachGroup(SceneObject? child)
    {
        if (child == null || !child.IsActiveInTree)
            return;
        if (m_PrefabToSpawn == null)
            m_PrefabToSpawn = BoostGroupPrefab.Prefabs.GetValueOrDefault(m_ActivatedEffect);
        if (m_PrefabToSpawn == null)
            return;
        foreach (var group in m_SpawnGroups)
        {
            if (group.SpawnedInstance != null || group.SpawnLocation == null
                || !SceneNodeView.IsChildOf(
                    child.Transform, Array.ConvertAll(group.EffectedRootEntities, root => root.Transform)))
                continue;
            group.SpawnedInstance = m_PrefabToSpawn.CopyAt(group.SpawnLocation.Position);
        }
    }

    protected override void Enabled()
    {
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        if (!listener.hasActiveBoostsListener)
            listener.AddActiveBoostsListener(this);
    }

    protected override void Disabled()
    {
        if (m_Publisher?.Get() is { hasActiveBoostsListener: true } listener)
            listener.RemoveActiveBoostsListener(this);
    }

    public sealed class SpawnGroup
    {
        [Authored] internal Transform? m_SpawnLocation;
        [Authored] internal SceneObject[] m_EffectedRootEntities = [];

        public Transform? SpawnLocation => m_SpawnLocation;

        public SceneObject[] EffectedRootEntities => m_EffectedRootEntities;

        public SceneObject? SpawnedInstance { get; set; }

        public override string ToString() =>
            $"SpawnGroup({m_SpawnLocation}, {DataUtils.ToString(m_EffectedRootEntities, ", ")})";
    }
}
