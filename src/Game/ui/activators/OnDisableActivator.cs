using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates another object when its own is deactivated.</summary>
public sealed class OnDisableActivator : Component
{
    [Authored] internal SceneObject m_NextObjectToEnable;

    protected override void Disabled() => SceneNodeView.SetActive(m_NextObjectToEnable, true);
}
