/*
 * Sets the listed objects active or inactive once, at creation, from the cache's IsImplemented; a
 * later change of that value is not followed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates objects when the game supports quick play.</summary>
public sealed class OnInfiniteQuickPlayImplementedActivator : Component
{
    [Authored] internal SceneObject[] m_ObjectsToActivate = [];

    protected override void Created()
    {
        foreach (var thing in m_ObjectsToActivate)
            thing.IsActive = InfiniteQuickPlayCache.Instance.IsImplemented;
    }
}
