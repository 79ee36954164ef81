using System.Numerics;

namespace Marrowick.Engine;

/// <summary>How far two colliders are from each other.</summary>
/// <param name="Distance">0 when they overlap.</param>
/// <param name="Nearest">The point of the first that is nearest to the second.</param>
/// <param name="OtherNearest">The point of the second that is nearest to the first.</param>
public readonly record struct ColliderDistance(float Distance, Vector2 Nearest, Vector2 OtherNearest)
{
    public bool Overlaps => Distance <= 0;
}
