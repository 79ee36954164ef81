namespace Marrowick.Entities;

/// <summary>The owner holds the entity already. Error logs read its name from the start of the message.</summary>
public sealed class EntityRetainedException(Entity entity, object owner)
    : EntityException($"'{owner}' cannot retain {entity}: it holds it already.");
