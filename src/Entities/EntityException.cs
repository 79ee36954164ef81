namespace Marrowick.Entities;

/// <summary>A wrong call to the entity framework. The hint, if any, stands on the last line of the message.</summary>
public class EntityException(string message, string? hint = null)
    : Exception(hint is null ? message : $"{message}\n{hint}");
