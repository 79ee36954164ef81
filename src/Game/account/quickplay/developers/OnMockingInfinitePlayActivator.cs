using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a hint while mock data is in use.</summary>
public sealed class OnMockingInfinitePlayActivator : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal SceneObject m_ObjectToActivate;

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        SceneNodeView.SetActive(m_ObjectToActivate, CacheOrSingleton.IsMockingServerResponseEnabled());
}
