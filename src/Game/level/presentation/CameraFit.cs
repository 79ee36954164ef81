using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps the whole venue visible in windows of any shape. Narrow windows show more above and below it.
/// </summary>
public sealed class CameraFit : Component
{
    /// <summary>Area that must be visible, in world units.</summary>
    [Authored] internal Vector2 m_Size;

    private Camera m_Camera = null!;

    /// <summary>Values below 1 zoom in.</summary>
    public float Zoom { get; set; } = 1;

    protected override void Created()
    {
        m_Camera = GetComponent<Camera>()!;
        Fit();
    }

    protected override void Frame() => Fit();

    private void Fit() => m_Camera.HalfHeight = Math.Max(m_Size.Y, m_Size.X / m_Camera.Aspect) / 2 * Zoom;
}
