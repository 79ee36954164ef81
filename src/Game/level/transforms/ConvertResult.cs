using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Drawn position, scale and upward direction at a point of the flat floor.</summary>
public record struct ConvertResult(Vector3 position, Vector2 scale, Vector2 upVector)
{
    /// <summary>Returns the rotation that aligns an upright object with the direction.</summary>
    public static float GetRotationDegreesForUpVector(Vector2 upVector) =>
        float.RadiansToDegrees(MathF.Atan2(upVector.Y, upVector.X) - MathF.PI / 2);

    public void ConvertFromLocalToWorldCoords(Transform transform) => this = new ConvertResult(
        transform.ToWorld(position),
        transform.VectorToWorld(new Vector3(scale, 0)).AsVector2(),
        transform.DirectionToWorld(new Vector3(upVector, 0)).AsVector2());

    public void ConvertFromWorldToLocalCoords(Transform? transform)
    {
        if (transform != null)
            this = new ConvertResult(
                transform.FromWorld(position),
                transform.VectorFromWorld(new Vector3(scale, 0)).AsVector2(),
                transform.DirectionFromWorld(new Vector3(upVector, 0)).AsVector2());
    }
}
