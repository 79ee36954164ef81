using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A bubble gets a drawing of another width at once. For the eye it stretches from one to the other.</summary>
public sealed class BubbleWidthMotion : Component
{
    /// <summary>Heights of the bubble in a second.</summary>
    private const float Speed = 4;

    [Authored] internal MeshRenderer m_Picture = null!;

    /// <summary>The width that is seen, in heights; none while nothing is.</summary>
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
