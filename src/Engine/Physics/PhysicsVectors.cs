using System.Numerics;
using PhysicsVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Marrowick.Engine;

/// <summary>Converts vectors to and from those of the physics library.</summary>
internal static class PhysicsVectors
{
    public static PhysicsVector ToPhysics(this Vector2 vector) => new(vector.X, vector.Y);

    public static Vector2 FromPhysics(this PhysicsVector vector) => new(vector.X, vector.Y);

    public static bool Is(this PhysicsVector vector, Vector2 other) => vector.X == other.X && vector.Y == other.Y;
}
