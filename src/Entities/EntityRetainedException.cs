namespace Marrowick.Entities;

/// <summary>
/// Thrown when an owner retains an entity twice. Error logs read the owner's name from the start of the message.
/// </summary>
public sealed class EntityRetainedException(Entity entity, object owner)
    : EntityException($"'{owner}' cannot retain {entity}: it holds it already.");
