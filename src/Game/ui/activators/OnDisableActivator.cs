using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>When its object is switched off, another one comes on.</summary>
public sealed class OnDisableActivator : Component
{
    [Authored] internal SceneObject? m_NextObjectToEnable;

    protected override void Disabled() => SceneNodeView.SetActive(m_NextObjectToEnable, true);
}
