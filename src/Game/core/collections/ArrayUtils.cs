using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Game;

/// <summary>Array helpers that never modify in place: each change returns a new array.</summary>
public static class ArrayUtils
{
    /// <summary>Two null arrays are equal.</summary>
    public static bool AreEqual<T>(T[]? a1, T[]? a2) =>
        a1 is null || a2 is null ? a1 is null && a2 is null : a1.SequenceEqual(a2);

    /// <summary>Returns -1 when not found.</summary>
    public static int FindFirstIndexOf<T>(T obj, T[] inArray) => Array.IndexOf(inArray, obj);

    /// <summary>
    /// Lower bound in a slice of a sorted array: index of the first element that is not less than the value, or -1.
    /// </summary>
    /// <param name="sliceLen">Negative for everything up to the end.</param>
    public static int FindLowerBound<T>(T[] array, T value, int sliceStartIdx, int sliceLen) where T : IComparable<T>
    {
        var end = sliceLen < 0 ? array.Length : sliceStartIdx + sliceLen;
        var low = sliceStartIdx;
        var high = end;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (array[middle].CompareTo(value) < 0)
                low = middle + 1;
            else
                high = middle;
        }
        return low < end ? low : -1;
    }

    public static T[] Insert<T>(T[] items, int insertIndex, T item) =>
        [.. items.AsSpan(0, insertIndex), item, .. items.AsSpan(insertIndex)];

    public static T[] RemoveAt<T>(T[] source, int index) =>
        source.Length == 1 ? [] : [.. source.AsSpan(0, index), .. source.AsSpan(index + 1)];

    /// <summary>Removes the first element that is equal.</summary>
    public static bool Remove<T>(ref T[] source, T element)
    {
        var index = Array.IndexOf(source, element);
        if (index < 0)
            return false;
        source = RemoveAt(source, index);
        return true;
    }

    /// <summary>Appends the element unless the array contains it.</summary>
    public static bool TryAddOnce<T>([NotNull] ref T[]? source, T uniqueElement)
    {
        source ??= [];
        if (source.Contains(uniqueElement))
            return false;
        source = [.. source, uniqueElement];
        return true;
    }
}
