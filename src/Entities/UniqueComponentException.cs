namespace Marrowick.Entities;

/// <summary>A unique component was set on a context that has an entity with it.</summary>
public sealed class UniqueComponentException(Context context, string kind, Type component) : EntityException(
    $"Could not set {kind}!\n{context} already has an entity with {component.Name}!",
    $"You should check if the context already has a {char.ToLowerInvariant(kind[0])}{kind[1..]}Entity "
    + $"before setting it or use context.Replace{kind}().");
