using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Disables objects that are only there to help author a scene.</summary>
public sealed class EditorEnabledView : Component
{
    [Authored] internal SceneObject[] m_ActiveIfInEditor = [];

    protected override void Enabled() => SceneNodeView.SetActive(m_ActiveIfInEditor, false);
}
