/*
 * Sets the listed objects active each time the skeleton event observed by the base class occurs.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates objects.</summary>
public sealed class OnSpineEventActivator : AOnSpineEvent
{
    [Authored] internal SceneObject?[] m_ObjectsToActivate = [];

    protected override void OnEvent() => SceneNodeView.SetActive(m_ObjectsToActivate, active: true);
}
