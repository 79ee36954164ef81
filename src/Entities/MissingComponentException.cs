namespace Marrowick.Entities;

/// <summary>A component was read or removed where there is none.</summary>
public sealed class MissingComponentException(int index, string message, string? hint = null)
    : EntityException(message, hint)
{
    public int Index { get; } = index;
}
