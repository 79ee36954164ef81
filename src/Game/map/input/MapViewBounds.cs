using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Sizes the area for the camera's centre so that the view never leaves the town, at any zoom and window shape.
/// </summary>
public sealed class MapViewBounds : Component
{
    /// <summary>Minimum size of the area, when the view is as large as the town.</summary>
    private static readonly Vector2 s_MinSize = new(0.1f);

    [Authored] internal Camera m_Camera = null!;
    [Authored] internal BoxCollider m_Box = null!;
    [Authored] internal Vector2 m_TownSize;

    protected override void LateFrame()
    {
        var view = 2 * m_Camera.HalfHeight * new Vector2(m_Camera.Aspect, 1);
        m_Box.Size = Vector2.Max(m_TownSize - view, s_MinSize);
    }
}
