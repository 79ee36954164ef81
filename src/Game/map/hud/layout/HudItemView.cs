using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What is seen of a <see cref="HudItem"/>.</summary>
public class HudItemView : Component
{
    /// <summary>The layout moves it, and switches it on and off.</summary>
    [Authored] internal CanvasTransform? m_RootRect;

    public CanvasTransform? RootRect => m_RootRect;
}
