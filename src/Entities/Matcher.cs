/*
 * Reduces each condition to a sorted array of distinct component indices, so that AllOf(2, 1) and
 * AllOf(1, 2, 2) are equal and Context.GetGroup returns one group for both. The factories and With
 * end in the private constructor, which does this and computes the hash once for repeated lookups.
 * Group assumes that replacing a component cannot change the result of this class, so Matches must
 * look at presence only, not at values.
 */
namespace Marrowick.Entities;

/// <summary>
/// Matches by the presence of components: all of some, any of others, none of yet others. Immutable;
/// <see cref="MatcherExtensions"/> derives new matchers from it.
/// </summary>
public sealed class Matcher<TEntity> : IMatcher<TEntity>, IEquatable<Matcher<TEntity>> where TEntity : Entity
{
    private readonly int[] m_All;
    private readonly int[] m_Any;
    private readonly int[] m_None;
    private readonly int m_Hash;

    private Matcher(int[] all, int[] any, int[] none, string[]? componentNames)
    {
        m_All = Distinct(all);
        m_Any = Distinct(any);
        m_None = Distinct(none);
        // Excluded components belong to the union as well, since gaining or losing one changes the
        // result. With nothing but an all-condition this is the same array as m_All, so it must
        // not be written to.
        indices = any.Length + none.Length == 0 ? m_All : Distinct([.. all, .. any, .. none]);
        m_Hash = HashCode.Combine(HashOf(m_All), HashOf(m_Any), HashOf(m_None));
        ComponentNames = componentNames;
    }

    public int[] indices { get; }

    /// <summary>For ToString only.</summary>
    public string[]? ComponentNames { get; }

    public static Matcher<TEntity> AllOf(params int[] indices) => new(indices, [], [], null);

    public static Matcher<TEntity> AllOf(params IMatcher<TEntity>[] singles) =>
        new(IndicesOf(singles), [], [], NamesOf(singles));

    public static Matcher<TEntity> AnyOf(params int[] indices) => new([], indices, [], null);

    public static Matcher<TEntity> AnyOf(params IMatcher<TEntity>[] singles) =>
        new([], IndicesOf(singles), [], NamesOf(singles));

    /// <summary>
    /// The length check is needed because HasAnyComponent returns false for an empty list. Empty
    /// m_All and m_None pass by themselves, so a matcher without indices matches every entity.
    /// </summary>
    public bool Matches(TEntity entity) =>
        entity.HasComponents(m_All)
        && (m_Any.Length == 0 || entity.HasAnyComponent(m_Any))
        && !entity.HasAnyComponent(m_None);

    /// <summary>
    /// Comparing in sequence suffices because the arrays are sorted. Names are ignored, so a named
    /// matcher shares the group of an unnamed one.
    /// </summary>
    public bool Equals(Matcher<TEntity>? other) =>
        other is not null
        && m_All.AsSpan().SequenceEqual(other.m_All)
        && m_Any.AsSpan().SequenceEqual(other.m_Any)
        && m_None.AsSpan().SequenceEqual(other.m_None);

    public override bool Equals(object? obj) => Equals(obj as Matcher<TEntity>);

    public override int GetHashCode() => m_Hash;

    public override string ToString()
    {
        var parts = new List<string>();
        Describe("AllOf", m_All);
        Describe("AnyOf", m_Any);
        Describe("NoneOf", m_None);
        return string.Join('.', parts);

        void Describe(string word, int[] indices)
        {
            if (indices.Length == 0) return;
            var names = indices.Select(index => ComponentNames?[index] ?? index.ToString());
            parts.Add($"{word}({string.Join(", ", names)})");
        }
    }

    /// <summary>
    /// Indices join the existing sets: AnyOf(1) extended by AnyOf(2) requires 1 or 2, not both.
    /// Names already present win over the new ones.
    /// </summary>
    internal Matcher<TEntity> With(int[] all, int[] any, int[] none, string[]? componentNames = null) =>
        new([.. m_All, .. all], [.. m_Any, .. any], [.. m_None, .. none], ComponentNames ?? componentNames);

    /// <summary>
    /// One index alone is not enough: a matcher that only excludes component 3 also has one, and
    /// taking it as 3 would invert its meaning. AnyOf(3) is accepted, since with one index it
    /// selects the same as AllOf(3).
    /// </summary>
    internal static int[] IndicesOf(IMatcher<TEntity>[] singles) => Array.ConvertAll(singles, single =>
        single is Matcher<TEntity> { indices.Length: 1, m_None.Length: 0 }
            ? single.indices[0]
            : throw new MatcherException(
                $"Cannot combine {single}.", "Only matchers for the presence of one component can be combined."));

    /// <summary>
    /// The first names found serve all indices, because the array is looked up by component index,
    /// not by position in the matcher.
    /// </summary>
    internal static string[]? NamesOf(IMatcher<TEntity>[] singles)
    {
        foreach (var single in singles)
            if (single is Matcher<TEntity> { ComponentNames: { } names }) return names;
        return null;
    }

    private static int HashOf(int[] numbers)
    {
        var hash = new HashCode();
        foreach (int number in numbers) hash.Add(number);
        return hash.ToHashCode();
    }

    // Must be fast, since matchers are also created during frames to look up their groups.
    private static int[] Distinct(int[] indices)
    {
        // Sorts a copy, so the caller's array keeps its order. Unique values are then moved to the
        // front: [5, 2, 5] becomes [2, 5, 5], count ends at 2 and the result is [2, 5]. Writing
        // during the loop works because count never passes the element being read.
        int[] sorted = [.. indices];
        Array.Sort(sorted);
        int count = 0;
        foreach (int index in sorted)
            if (count == 0 || sorted[count - 1] != index) sorted[count++] = index;
        return count == sorted.Length ? sorted : sorted[..count];
    }
}
