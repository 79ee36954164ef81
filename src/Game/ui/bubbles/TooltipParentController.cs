using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks the layer in which the tooltips of all that lies below appear.</summary>
public sealed class TooltipParentController : Component
{
    /// <summary>None: its own object.</summary>
    [Authored] internal SceneObject? m_TooltipParent;

    public SceneObject TooltipParent => m_TooltipParent == null ? SceneObject : m_TooltipParent;
}
