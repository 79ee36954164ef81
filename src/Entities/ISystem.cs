namespace Marrowick.Entities;

/// <summary>What a <see cref="SystemGroup"/> can hold. The derived interfaces say when a system is called.</summary>
public interface ISystem;
