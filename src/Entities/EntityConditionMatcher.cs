/*
 * Lets callers write AllOf without a type argument, which is inferred from the matchers they pass.
 */
namespace Marrowick.Entities;

public static class EntityConditionMatcher
{
    /// <inheritdoc cref="EntityAllOfConditionMatcher{TEntity}"/>
    public static EntityAllOfConditionMatcher<TEntity> AllOf<TEntity>(params IMatcher<TEntity>[] matchers)
        where TEntity : Entity => new(matchers);
}
