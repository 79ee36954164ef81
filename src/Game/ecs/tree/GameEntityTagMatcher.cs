/*
 * Counts how many of the asked tags an entity has and lets the subclass judge the count through
 * IsEnough.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Matches entities by tags. Matchers of the same class with equal tags share a group.</summary>
public abstract class GameEntityTagMatcher(GameEntityTag[] tags) : IMatcher<GameEntity>
{
    private static readonly int[] s_Indices = [GameComponentsLookup.GameEntityTags];

    private readonly GameEntityTag[] m_Tags = tags;

    public int[] indices => s_Indices;

    public static GameEntityTagAllOfMatcher AllOf(params GameEntityTag[] tags) => new(tags);

    public bool Matches(GameEntity entity)
    {
        var found = 0;
        foreach (var tag in m_Tags)
            found += GameEntityTagUtils.HasTag(entity, tag) ? 1 : 0;
        // Without the component check, an all-of matcher with no tags would accept untagged
        // entities, as 0 == 0.
        return entity.hasGameEntityTags && IsEnough(found, m_Tags.Length);
    }

    public override bool Equals(object? obj) =>
        obj is GameEntityTagMatcher other && other.GetType() == GetType() && other.m_Tags.SequenceEqual(m_Tags);

    /// <summary>
    /// Equal matchers share their first tag, so hashing only that one agrees with Equals, which
    /// also compares order.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(GetType(), m_Tags.FirstOrDefault());

    protected abstract bool IsEnough(int found, int asked);
}
