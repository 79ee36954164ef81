using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows things only in a game that has quick play.</summary>
public sealed class OnInfiniteQuickPlayImplementedActivator : Component
{
    [Authored] internal SceneObject[] m_ObjectsToActivate = [];

    protected override void Created()
    {
        foreach (var thing in m_ObjectsToActivate)
            thing.IsActive = InfiniteQuickPlayCache.Instance.IsImplemented;
    }
}
