/*
 * Deactivates the active root objects of the listed scenes while enabled and reactivates exactly
 * those afterwards.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides other scenes while it is active.</summary>
public sealed class DeactivateScenesRootGameObjects : Component
{
    [Authored] internal string[] m_ScenesToDisable = [];

    /// <summary>Excludes objects that were already inactive.</summary>
    private readonly List<SceneObject> m_Hidden = [];

    protected override void Enabled()
    {
        var scenes = SceneManager.Instance;
        foreach (var name in m_ScenesToDisable)
        {
            // A name without a loaded scene is skipped.
            if (scenes.GetSceneAtIndex(scenes.GetLoadedSceneIndex(name)) is { } scene)
                m_Hidden.AddRange(scene.Roots.Where(static root => root.IsActive));
        }
        GameObjectUtils.LazySetActive(m_Hidden, false);
    }

    protected override void Disabled()
    {
        GameObjectUtils.LazySetActive(m_Hidden, true);
        // Otherwise the next round would also reactivate objects remembered from this one.
        m_Hidden.Clear();
    }
}
