/*
 * Passes a message and an optional hint to EntityException unchanged.
 */
namespace Marrowick.Entities;

public sealed class SingleEntityException(string message, string? hint = null) : EntityException(message, hint);
