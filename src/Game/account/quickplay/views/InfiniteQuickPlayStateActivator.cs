using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows one of two things, once: that for plain quick play, or that for one that digs for treasure.</summary>
public sealed class InfiniteQuickPlayStateActivator : Component
{
    [Authored] internal SceneObject? m_InfiniteQuickPlayParentActivator;
    [Authored] internal SceneObject? m_VovadazParentActivator;

    /// <summary>Whatever level is chosen.</summary>
    [Authored] internal bool m_CheckVovadazModeOnly;

    protected override void Created()
    {
        var treasure = VovadazTreasureManager.Instance;
        var isDigging = m_CheckVovadazModeOnly ? treasure.IsVovadazModeActive() : treasure.IsInVovadazLevel();
        SceneNodeView.SetActive(m_VovadazParentActivator, isDigging);
        SceneNodeView.SetActive(m_InfiniteQuickPlayParentActivator, !isDigging);
    }
}
