namespace Marrowick.Engine;

/// <summary>An area of any shape, dents included.</summary>
public sealed class PolygonCollider() : PathCollider(isClosed: true);
