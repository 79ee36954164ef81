using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the layer that contains the tooltips of all its descendants.</summary>
public sealed class TooltipParentController : Component
{
    /// <summary>Null for its own object.</summary>
    [Authored] internal SceneObject? m_TooltipParent;

    public SceneObject TooltipParent => m_TooltipParent == null ? SceneObject : m_TooltipParent;
}
