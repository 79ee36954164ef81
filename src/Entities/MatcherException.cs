/*
 * Thrown when a matcher to be combined does not stand for the presence of one component.
 */
namespace Marrowick.Entities;

public sealed class MatcherException(string message, string? hint = null) : EntityException(message, hint);
