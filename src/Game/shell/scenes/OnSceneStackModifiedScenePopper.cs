using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Closes its scene as soon as another one is opened or closed.</summary>
public sealed class OnSceneStackModifiedScenePopper : Component
{
    private bool m_AttemptedToPopScene;

    protected override void Enabled() => SceneManager.Instance.OnStackModified += TryPopSceneOnce;

    protected override void Disabled() => SceneManager.Instance.OnStackModified -= TryPopSceneOnce;

    private void TryPopSceneOnce()
    {
        if (m_AttemptedToPopScene)
            return;
        m_AttemptedToPopScene = true;
        // The only remaining scene must stay.
        if (SceneManager.Instance.GetNumLoadedScenes() > 1)
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }
}
