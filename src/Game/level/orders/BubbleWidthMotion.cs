using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates the width of an order bubble, whose sprite changes instantly.</summary>
public sealed class BubbleWidthMotion : Component
{
    /// <summary>Change per second, in multiples of the bubble's height.</summary>
    private const float Speed = 4;

    [Authored] internal MeshRenderer m_Picture = null!;

    /// <summary>Displayed width in multiples of the height; null while hidden.</summary>
    private float? m_Shown;

    protected override void Disabled() => m_Shown = null;

    protected override void LateFrame()
    {
        var size = m_Picture.Mesh == null ? default : m_Picture.Mesh.Bounds.Max - m_Picture.Mesh.Bounds.Min;
        if (size.Y == 0)
        {
            m_Shown = null;
            return;
        }
        var (drawn, step) = (size.X / size.Y, Speed * Runtime.Clock.FrameTime);
        m_Shown = m_Shown is { } before ? Math.Clamp(drawn, before - step, before + step) : drawn;
        Transform.LocalScale = new Vector3(m_Shown.Value / drawn, 1, 1);
    }
}
