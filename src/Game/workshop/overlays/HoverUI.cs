using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves its object back and forth.</summary>
public sealed class HoverUI : Component
{
    /// <summary>Maximum distance to each side.</summary>
    [Authored] internal Vector3 m_Offset;

    /// <summary>Cycles per second.</summary>
    [Authored] internal float m_Frequency = 1;

    private Vector3 m_InitialPosition;

    protected override void Started() => m_InitialPosition = Transform.LocalPosition;

    protected override void Frame() => Transform.LocalPosition =
        m_InitialPosition + m_Offset * MathF.Sin((float)Runtime.Clock.PhysicsTime * MathF.PI * m_Frequency);
}
