namespace Marrowick.Engine;

/// <summary>An open line without an inside.</summary>
public sealed class EdgeCollider() : PathCollider(isClosed: false);
