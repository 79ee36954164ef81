using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>View of a <see cref="HudItem"/>.</summary>
public class HudItemView : Component
{
    /// <summary>Moved, shown and hidden by the layout.</summary>
    [Authored] internal CanvasTransform? m_RootRect;

    public CanvasTransform? RootRect => m_RootRect;
}
