namespace Marrowick.Entities;

/// <summary>Thrown when setting a unique component that another entity of the context already has.</summary>
public sealed class UniqueComponentException(Context context, string kind, Type component) : EntityException(
    $"Could not set {kind}!\n{context} already has an entity with {component.Name}!",
    $"You should check if the context already has a {char.ToLowerInvariant(kind[0])}{kind[1..]}Entity "
    + $"before setting it or use context.Replace{kind}().");
