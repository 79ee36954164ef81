/*
 * Thrown when an owner, compared by reference, releases an entity without holding it.
 */
namespace Marrowick.Entities;

public sealed class EntityNotRetainedException(Entity entity, object owner)
    : EntityException($"'{owner}' cannot release {entity}: it does not hold it.");
