using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Two colliders that bump into each other, as one of them sees it.</summary>
/// <param name="Own">On the object that is told, or below it.</param>
/// <param name="Points">Where they touch, in the world; none when they have parted.</param>
/// <param name="RelativeVelocity">Of the other one, seen from the own; in the beginning that before the blow.</param>
public readonly record struct Collision(
    Collider Own, Collider Other, IReadOnlyList<Vector2> Points, Vector2 RelativeVelocity);
