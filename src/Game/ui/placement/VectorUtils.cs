using System.Numerics;

namespace Marrowick.Game;

/// <summary>Operations on the x and y components of vectors.</summary>
public static class VectorUtils
{
    extension(Vector3 vector)
    {
        public Vector2 xy => new(vector.X, vector.Y);

        public float magnitudeXY => vector.xy.Length();

        public float sqrMagnitudeXY => vector.xy.LengthSquared();
    }
}
