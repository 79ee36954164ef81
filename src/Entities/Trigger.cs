/*
 * Pairs a matcher with a group change, compared by value.
 */
namespace Marrowick.Entities;

public readonly record struct Trigger<TEntity>(IMatcher<TEntity> Matcher, GroupChange Change) where TEntity : Entity;
