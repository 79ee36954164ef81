using System.Numerics;

namespace Marrowick.Engine;

public partial class Transform
{
    private const float ToRadians = MathF.PI / 180;

    /// <summary>Rotation about the z axis of the world: degrees counter-clockwise, −180 to 180.</summary>
    internal float FlatAngle
    {
        get
        {
            var right = DirectionToWorld(Vector3.UnitX);
            return MathF.Atan2(right.Y, right.X) / ToRadians;
        }
    }

    /// <summary>Rotates about z first, then x, then y.</summary>
    private static Quaternion RotationOf(Vector3 angles)
    {
        if (angles == Vector3.Zero)
            return Quaternion.Identity;
        var radians = angles * ToRadians;
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    private static Vector3 AnglesOf(Quaternion q)
    {
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        var (ySine, yCosine) = (2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var cosine = MathF.Sqrt(ySine * ySine + yCosine * yCosine);
        var x = MathF.Atan2(sine, cosine);
        // Gimbal lock: looking straight up or down, rotations about y and z are the same.
        var (y, z) = cosine < 1e-5f
            ? (2 * MathF.Atan2(q.Y, q.W), 0)
            : (MathF.Atan2(ySine, yCosine),
                MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)));
        return InCircle(new Vector3(x, y, z) / ToRadians);
    }

    private static Vector3 InCircle(Vector3 angles) => new(InCircle(angles.X), InCircle(angles.Y), InCircle(angles.Z));

    private static float InCircle(float angle)
    {
        var rest = angle % 360;
        if (rest < 0)
            rest += 360;
        return rest < 360 ? rest : 0;
    }

    /// <summary>Inverts a scale. A scale of 0 stays 0 in x and y, and becomes 1 in z.</summary>
    private static Vector3 Inverse(Vector3 scale) =>
        new(scale.X == 0 ? 0 : 1 / scale.X, scale.Y == 0 ? 0 : 1 / scale.Y, scale.Z == 0 ? 1 : 1 / scale.Z);

    private static Vector3 Divide(Vector3 scale, Vector3 by) =>
        new(by.X == 0 ? scale.X : scale.X / by.X,
            by.Y == 0 ? scale.Y : scale.Y / by.Y,
            by.Z == 0 ? scale.Z : scale.Z / by.Z);

    /// <summary>Mirrors a rotation by the negative parts of a scale. Two mirrored axes cancel each other.</summary>
    private static Quaternion Mirror(Quaternion rotation, Vector3 scale)
    {
        var x = scale.X < 0 ? -1 : 1;
        var y = scale.Y < 0 ? -1 : 1;
        var z = scale.Z < 0 ? -1 : 1;
        return new Quaternion(rotation.X * y * z, rotation.Y * x * z, rotation.Z * x * y, rotation.W);
    }
}
