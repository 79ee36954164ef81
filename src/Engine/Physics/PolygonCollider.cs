namespace Marrowick.Engine;

/// <summary>An area of any shape, including concave ones.</summary>
public sealed class PolygonCollider() : PathCollider(isClosed: true);
