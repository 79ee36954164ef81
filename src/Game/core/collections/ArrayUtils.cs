using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Game;

/// <summary>Arrays of records and components are never changed in place: each change makes a new one.</summary>
public static class ArrayUtils
{
    /// <summary>Two missing arrays are equal.</summary>
    public static bool AreEqual<T>(T[]? a1, T[]? a2) =>
        a1 is null || a2 is null ? a1 is null && a2 is null : a1.SequenceEqual(a2);

    /// <summary>-1 when it is not there.</summary>
    public static int FindFirstIndexOf<T>(T obj, T[] inArray) => Array.IndexOf(inArray, obj);

    /// <summary>
    /// The first place in a part of a sorted array whose element is not less than the value; -1 when all are.
    /// </summary>
    /// <param name="sliceLen">Below zero for all up to the end.</param>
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

    /// <summary>Takes out the first element that is equal.</summary>
    public static bool Remove<T>(ref T[] source, T element)
    {
        var index = Array.IndexOf(source, element);
        if (index < 0)
            return false;
        source = RemoveAt(source, index);
        return true;
    }

    /// <summary>Appends what is not there yet.</summary>
    public static bool TryAddOnce<T>([NotNull] ref T[]? source, T uniqueElement)
    {
        source ??= [];
        if (source.Contains(uniqueElement))
            return false;
        source = [.. source, uniqueElement];
        return true;
    }
}
