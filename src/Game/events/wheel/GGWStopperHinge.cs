using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pointer at the rim. The studs of the wheel push it aside, and it swings back.</summary>
public sealed class GGWStopperHinge : Component
{
    private const float FarthestAngle = 90, Return = 2, ReturnOfLimits = 10;

    /// <summary>On the stand, with the pointer as the connected body.</summary>
    [Authored] internal HingeJoint m_Hinge = null!;

    [Authored] internal RigidBody m_Body = null!;

    /// <summary>Lets the studs push the pointer in one direction.</summary>
    public void GiveWay(bool isClockwise, float limit) =>
        (m_Hinge.LowerLimit, m_Hinge.UpperLimit) = (isClockwise ? -limit : 0, isClockwise ? 0 : limit);

    /// <summary>Swings back while the wheel stands still. Called in each physics step.</summary>
    public void EaseBack(float seconds)
    {
        m_Body.Rotation -= MathF.IEEERemainder(m_Body.Rotation, 360) * Math.Min(1, Return * seconds);
        var rest = 1 - Math.Min(1, ReturnOfLimits * seconds);
        (m_Hinge.LowerLimit, m_Hinge.UpperLimit) = (m_Hinge.LowerLimit * rest, m_Hinge.UpperLimit * rest);
    }

    public void KeepInReach()
    {
        if (MathF.Abs(m_Body.Rotation) > FarthestAngle)
            m_Body.Rotation = Math.Clamp(m_Body.Rotation, -FarthestAngle, FarthestAngle);
    }
}
