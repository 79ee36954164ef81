using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Switches off what is only there to help whoever furnishes a scene.</summary>
public sealed class EditorEnabledView : Component
{
    [Authored] internal SceneObject[] m_ActiveIfInEditor = [];

    protected override void Enabled() => SceneNodeView.SetActive(m_ActiveIfInEditor, false);
}
