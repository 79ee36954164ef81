using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Result of a ray cast.</summary>
/// <param name="Distance">Distance from the start of the ray.</param>
public readonly record struct ColliderHit(Collider Collider, Vector2 Point, float Distance);
