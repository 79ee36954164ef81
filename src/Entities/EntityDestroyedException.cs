/*
 * Thrown when a component is added to, replaced on or removed from an entity that is not enabled.
 */
namespace Marrowick.Entities;

public sealed class EntityDestroyedException(string message, string? hint = null) : EntityException(message, hint);
