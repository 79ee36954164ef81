namespace Marrowick.Engine;

/// <summary>A mere line. Nothing is inside of it.</summary>
public sealed class EdgeCollider() : PathCollider(isClosed: false);
