namespace Marrowick.Game;

public static class EnumerableExtensions
{
    /// <summary>
    /// A sorted copy. Several sorts in a row build on the exact exchanges of this one, which also moves equal elements.
    /// </summary>
    /// <param name="conditional">Whether the first, which stands before the second, must change places with it.</param>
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
