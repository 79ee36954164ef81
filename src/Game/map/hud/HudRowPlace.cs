using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Puts a row of buttons beside the dock, or above it if it would reach the play button.</summary>
public sealed class HudRowPlace : Component
{
    [Authored] internal CanvasTransform m_Dock = null!;
    [Authored] internal HudItemContainer m_Row = null!;

    /// <summary>Lower left corner above the dock, and its height beside it.</summary>
    [Authored] internal Vector2 m_Above;
    [Authored] internal float m_HeightBeside;

    [Authored] internal float m_Gap;

    /// <summary>Width kept free on the right.</summary>
    [Authored] internal float m_KeptFree;

    protected override void LateFrame()
    {
        var place = (CanvasTransform)SceneObject.Transform;
        var end = m_Dock.SceneObject.IsActive ? m_Dock.AnchoredPosition.X + m_Dock.Size.X + m_Gap : m_Above.X;
        var width = m_Row.Items.Where(static item => item.ShouldShow).Sum(static item => item.LayoutSize);
        var room = ((CanvasTransform)SceneObject.Parent!.Transform).Size.X - m_KeptFree;
        place.AnchoredPosition = end + width <= room ? new Vector2(end, m_HeightBeside) : m_Above;
    }
}
