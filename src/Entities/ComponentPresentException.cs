namespace Marrowick.Entities;

/// <summary>A component was added where there is one already.</summary>
public sealed class ComponentPresentException(int index, string message, string? hint = null)
    : EntityException(message, hint)
{
    public int Index { get; } = index;
}
