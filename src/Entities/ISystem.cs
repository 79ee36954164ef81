namespace Marrowick.Entities;

/// <summary>
/// Base interface of everything in a <see cref="SystemGroup"/>. The derived interfaces determine when a system is
/// called.
/// </summary>
public interface ISystem;
