using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Distance between two colliders.</summary>
/// <param name="Distance">0 when they overlap.</param>
/// <param name="Nearest">Point of the first collider that is nearest to the second.</param>
/// <param name="OtherNearest">Point of the second collider that is nearest to the first.</param>
public readonly record struct ColliderDistance(float Distance, Vector2 Nearest, Vector2 OtherNearest)
{
    public bool Overlaps => Distance <= 0;
}
