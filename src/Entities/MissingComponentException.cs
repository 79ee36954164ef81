namespace Marrowick.Entities;

/// <summary>Thrown when reading or removing a component that the entity does not have.</summary>
public sealed class MissingComponentException(int index, string message, string? hint = null)
    : EntityException(message, hint)
{
    public int Index { get; } = index;
}
