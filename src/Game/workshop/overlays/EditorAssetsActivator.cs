using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides what is only there for those who write a scene.</summary>
public sealed class EditorAssetsActivator : Component
{
    [Authored] internal SceneObject? m_RootToActivate;

    protected override void Frame() => SceneNodeView.SetActive(m_RootToActivate, false);
}
