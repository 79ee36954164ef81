using System.Numerics;

namespace Marrowick.Game;

/// <summary>Vectors as they lie on the picture, without their depth.</summary>
public static class VectorUtils
{
    extension(Vector3 vector)
    {
        public Vector2 xy => new(vector.X, vector.Y);

        public float magnitudeXY => vector.xy.Length();

        public float sqrMagnitudeXY => vector.xy.LengthSquared();
    }
}
