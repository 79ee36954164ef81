using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides objects that are only needed for editing a scene.</summary>
public sealed class EditorAssetsActivator : Component
{
    [Authored] internal SceneObject m_RootToActivate;

    protected override void Frame() => SceneNodeView.SetActive(m_RootToActivate, false);
}
