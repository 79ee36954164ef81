using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Where a ray has met a collider.</summary>
/// <param name="Distance">From the start of the ray.</param>
public readonly record struct ColliderHit(Collider Collider, Vector2 Point, float Distance);
