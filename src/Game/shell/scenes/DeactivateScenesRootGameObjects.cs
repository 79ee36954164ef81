using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides other scenes for as long as it is active.</summary>
public sealed class DeactivateScenesRootGameObjects : Component
{
    [Authored] internal string[] m_ScenesToDisable = [];

    /// <summary>What was off before stays off.</summary>
    private readonly List<SceneObject> m_Hidden = [];

    protected override void Enabled()
    {
        var scenes = SceneManager.Instance;
        foreach (var name in m_ScenesToDisable)
        {
            if (scenes.GetSceneAtIndex(scenes.GetLoadedSceneIndex(name)) is { } scene)
                m_Hidden.AddRange(scene.Roots.Where(static root => root.IsActive));
        }
        GameObjectUtils.LazySetActive(m_Hidden, false);
    }

    protected override void Disabled()
    {
        GameObjectUtils.LazySetActive(m_Hidden, true);
        m_Hidden.Clear();
    }
}
