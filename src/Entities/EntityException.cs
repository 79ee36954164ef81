namespace Marrowick.Entities;

/// <summary>
/// Thrown for incorrect use of the entity framework. The optional hint is the last line of the message.
/// </summary>
public class EntityException(string message, string? hint = null)
    : Exception(hint is null ? message : $"{message}\n{hint}");
