using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A collision between two colliders, from the point of view of one of them.</summary>
/// <param name="Own">The collider on the object that is told, or on a descendant.</param>
/// <param name="Points">Contact points in world space; empty when the contact has ended.</param>
/// <param name="RelativeVelocity">
/// Velocity of the other collider relative to the own one. At the begin of a collision, the velocity before the impact.
/// </param>
public readonly record struct Collision(
    Collider Own, Collider Other, IReadOnlyList<Vector2> Points, Vector2 RelativeVelocity);
