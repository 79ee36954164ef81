/*
 * Wraps an array and compares it item by item, where a plain array would compare by reference. The
 * model records hold their lists in it, so their own equality covers the contents too.
 */
using System.Collections;

namespace Marrowick.Entities.Generator;

/// <summary>An array with value equality, so that an unchanged model is not generated again.</summary>
internal readonly struct EquatableArray<T>(T[] items) : IEquatable<EquatableArray<T>>, IEnumerable<T>
    where T : IEquatable<T>
{
    public int Count => items.Length;

    public T this[int index] => items[index];

    public bool Equals(EquatableArray<T> other) => items.AsSpan().SequenceEqual(other.ToSpan());

    public override bool Equals(object? obj) => obj is EquatableArray<T> other && Equals(other);

    /// <summary>
    /// Depends on the order: items with hashes 1 and 2 give (2 * 31 + 1) * 31 + 2 = 1955.
    /// </summary>
    public override int GetHashCode()
    {
        int hash = items.Length;
        foreach (var item in items) hash = hash * 31 + item.GetHashCode();
        return hash;
    }

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)items).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private ReadOnlySpan<T> ToSpan() => items;
}
