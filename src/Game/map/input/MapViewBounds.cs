using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Sizes the box in which the camera's middle may be so that all it sees lies in the town, whatever the zoom and the
/// shape of the window.
/// </summary>
public sealed class MapViewBounds : Component
{
    /// <summary>What is left of the box where the view is as wide as the town.</summary>
    private static readonly Vector2 s_LeastSize = new(0.1f);

    [Authored] internal Camera m_Camera = null!;
    [Authored] internal BoxCollider m_Box = null!;
    [Authored] internal Vector2 m_TownSize;

    protected override void LateFrame()
    {
        var view = 2 * m_Camera.HalfHeight * new Vector2(m_Camera.Aspect, 1);
        m_Box.Size = Vector2.Max(m_TownSize - view, s_LeastSize);
    }
}
