namespace Marrowick.Entities;

/// <summary>
/// Matches entities that all inner matchers match, evaluated in order. Without any it matches everything. Unlike
/// <see cref="Matcher{TEntity}"/>, it accepts any kind of matcher, including those that check component values.
/// </summary>
public sealed class EntityAllOfConditionMatcher<TEntity>(params IMatcher<TEntity>[] matchers)
    : IMatcher<TEntity>, IEquatable<EntityAllOfConditionMatcher<TEntity>> where TEntity : Entity
{
    private readonly IMatcher<TEntity>[] m_Matchers = matchers;

    public int[] indices { get; } = [.. matchers.SelectMany(matcher => matcher.indices).Distinct().Order()];

    public bool Matches(TEntity entity)
    {
        foreach (var matcher in m_Matchers)
            if (!matcher.Matches(entity)) return false;
        return true;
    }

    public bool Equals(EntityAllOfConditionMatcher<TEntity>? other) =>
        other is not null && m_Matchers.SequenceEqual(other.m_Matchers);

    public override bool Equals(object? obj) => Equals(obj as EntityAllOfConditionMatcher<TEntity>);

    public override int GetHashCode() =>
        m_Matchers.Aggregate(0, (hash, matcher) => HashCode.Combine(hash, matcher));

    public override string ToString() => $"AllOf({string.Join<IMatcher<TEntity>>(", ", m_Matchers)})";
}
