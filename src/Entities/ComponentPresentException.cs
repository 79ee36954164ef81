namespace Marrowick.Entities;

/// <summary>Thrown when adding a component that the entity already has.</summary>
public sealed class ComponentPresentException(int index, string message, string? hint = null)
    : EntityException(message, hint)
{
    public int Index { get; } = index;
}
