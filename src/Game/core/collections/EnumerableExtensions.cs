namespace Marrowick.Game;

public static class EnumerableExtensions
{
    /// <summary>
    /// Returns a sorted copy. The sort is not stable, and callers rely on the exact order that it gives equal elements.
    /// </summary>
    /// <param name="conditional">Returns true when the first element must be swapped with the second.</param>
    public static List<T> SortBy<T>(this List<T> listToBeSorted, Func<T, T, bool> conditional)
    {
        var sorted = new List<T>(listToBeSorted);
        for (var i = 0; i < sorted.Count; i++)
        {
            for (var j = i + 1; j < sorted.Count; j++)
            {
                if (conditional(sorted[i], sorted[j]))
                    (sorted[i], sorted[j]) = (sorted[j], sorted[i]);
            }
        }
        return sorted;
    }
}
