/*
 * Enters its template into a dictionary shared through GameState while it is enabled, keyed by
 * effect. If two components name the same effect, the one enabled last provides the template.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Default template for every <see cref="BoostGroupSpawner"/> with the same effect.</summary>
public sealed class BoostGroupPrefab : Component
{
    [Authored] internal BoostEffect.Type m_ActivatedEffect;
    [Authored] internal SceneObject m_PrefabToSpawn;

    public static Dictionary<BoostEffect.Type, SceneObject> Prefabs => GameState.Of<Shared>().Prefabs;

    protected override void Enabled() => Prefabs[m_ActivatedEffect] = m_PrefabToSpawn;

    protected override void Disabled() => Prefabs.Remove(m_ActivatedEffect);

    private sealed class Shared
    {
        public readonly Dictionary<BoostEffect.Type, SceneObject> Prefabs = [];
    }
}
