using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Follows an object and turns towards it.</summary>
public sealed class MG7Follower : Component
{
    [Authored] internal Transform m_Target = null!;

    /// <summary>Fraction of the remaining distance covered per second.</summary>
    [Authored] internal float m_FollowSpeed = 1;
    [Authored] internal float m_RotateSpeed = 1;
    [Authored] internal Vector3 m_RotationAxis = Vector3.UnitZ;
    [Authored] internal Vector3 m_Offset;

    protected override void Frame()
    {
        var time = Runtime.Clock.FrameTime;
        var up = Transform.DirectionToWorld(Vector3.UnitY);
        var way = m_Target.Position - Transform.Position;
        var angle = float.RadiansToDegrees(MathF.Atan2(up.X * way.Y - up.Y * way.X, up.X * way.X + up.Y * way.Y));
        Transform.Position += (m_Target.Position + m_Offset - Transform.Position) * Math.Clamp(m_FollowSpeed * time, 0, 1);
        var turn = m_RotationAxis * angle - Transform.Angles;
        // Takes the shorter way round.
        turn = new Vector3(
            MathF.IEEERemainder(turn.X, 360), MathF.IEEERemainder(turn.Y, 360), MathF.IEEERemainder(turn.Z, 360));
        Transform.Angles += turn * Math.Clamp(m_RotateSpeed * time, 0, 1);
    }
}
