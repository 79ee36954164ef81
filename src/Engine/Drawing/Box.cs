/*
 * Describes a box by its lowest and highest corner, and derives centre, size and transformed
 * bounds from them.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>An axis-aligned box.</summary>
public record struct Box
{
    public Vector3 Min;
    public Vector3 Max;

    public Box(Vector3 min, Vector3 max)
    {
        Min = min;
        Max = max;
    }

    public readonly Vector3 Centre => (Min + Max) / 2;

    public readonly Vector3 Size => Max - Min;

    /// <summary>Returns the smallest axis-aligned box around the transformed one.</summary>
    public readonly Box Transform(Matrix4x4 matrix)
    {
        var centre = Vector3.Transform(Centre, matrix);
        var half = Size / 2;
        // Adds up how far each half edge reaches along the new axes, whatever its sign. Half sizes
        // (2, 1, 1), turned by 90 degrees about z, give (1, 2, 1).
        var reach = Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * half.X
            + Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * half.Y
            + Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new Box(centre - reach, centre + reach);
    }
}
