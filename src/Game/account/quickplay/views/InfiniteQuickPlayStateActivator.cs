using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates one of two objects at start: for plain quick play, or for quick play with digs.</summary>
public sealed class InfiniteQuickPlayStateActivator : Component
{
    [Authored] internal SceneObject? m_InfiniteQuickPlayParentActivator;
    [Authored] internal SceneObject m_VovadazParentActivator;

    /// <summary>Ignores the selected level.</summary>
    [Authored] internal bool m_CheckVovadazModeOnly;

    protected override void Created()
    {
        var treasure = VovadazTreasureManager.Instance;
        var isDigging = m_CheckVovadazModeOnly ? treasure.IsVovadazModeActive() : treasure.IsInVovadazLevel();
        SceneNodeView.SetActive(m_VovadazParentActivator, isDigging);
        SceneNodeView.SetActive(m_InfiniteQuickPlayParentActivator, !isDigging);
    }
}
