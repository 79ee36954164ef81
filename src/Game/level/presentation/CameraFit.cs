using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps a whole venue in sight in a window of any shape: a narrow one shows more above and below.</summary>
public sealed class CameraFit : Component
{
    /// <summary>What must be seen, in units of the world.</summary>
    [Authored] internal Vector2 m_Size;

    private Camera m_Camera = null!;

    /// <summary>Below 1 it comes closer.</summary>
    public float Zoom { get; set; } = 1;

    protected override void Created()
    {
        m_Camera = GetComponent<Camera>()!;
        Fit();
    }

    protected override void Frame() => Fit();

    private void Fit() => m_Camera.HalfHeight = Math.Max(m_Size.Y, m_Size.X / m_Camera.Aspect) / 2 * Zoom;
}
