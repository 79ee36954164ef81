/*
 * Reacts to active boosts by placing one copy of a template at each group that contains the
 * boosted entity. The template is its own or, failing that, the one BoostGroupPrefab holds for the
 * effect, and each group remembers its copy.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows at a location that a boost is active for a group around it.</summary>
public sealed class BoostGroupSpawner : ActiveBoostsObserver
{
    [Authored] internal BoostEffect.Type m_ActivatedEffect;

    /// <summary>Null for the template of <see cref="BoostGroupPrefab"/>.</summary>
    [Authored] internal SceneObject? m_PrefabToSpawn;
    [Authored] internal SpawnGroup[] m_SpawnGroups = [];

    public override void OnActiveBoosts(GameEntity entity, List<Boost> active)
    {
        // Entities at a locked station do not trigger a copy, even if they have the effect.
        if (EntityBoostUtils.HasEffect(entity, m_ActivatedEffect)
            && !StationUtils.IsInState(StationUtils.FindParentStation(entity), StationState.Locked))
            TrySpawnAtEachGroup(GameEntityLink.GetLinkedGameObject(entity));
    }

    /// <summary>Creates a copy for each group that the object belongs to.</summary>
    public void TrySpawnAtEachGroup(SceneObject? child)
    {
        if (child == null || !child.IsActiveInTree)
            return;
        // The shared template is looked up only now because it exists only while a
        // BoostGroupPrefab is enabled. Once found it is kept; if there is none, the next call
        // tries again.
        if (m_PrefabToSpawn == null)
            m_PrefabToSpawn = BoostGroupPrefab.Prefabs.GetValueOrDefault(m_ActivatedEffect);
        if (m_PrefabToSpawn == null)
            return;
        foreach (var group in m_SpawnGroups)
        {
            // A group that still has its copy is skipped, so three boosted guests under the same
            // roots produce one copy, not three.
            if (group.SpawnedInstance != null || group.SpawnLocation == null
                || !SceneNodeView.IsChildOf(
                    child.Transform, Array.ConvertAll(group.EffectedRootEntities, root => root.Transform)))
                continue;
            group.SpawnedInstance = m_PrefabToSpawn.CopyAt(group.SpawnLocation.Position);
        }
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
