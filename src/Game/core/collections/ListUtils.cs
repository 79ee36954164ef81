using System.Runtime.InteropServices;

namespace Marrowick.Game;

public static class ListUtils
{
    public static void Reverse<T>(List<T> list) => list.Reverse();

    public static void Reverse<T>(List<T> list, int start, int count) => list.Reverse(start, count);

    /// <summary>Shuffles in a different order on each run of the game.</summary>
    public static void Shuffle<T>(List<T> list) =>
        RandomUtils.Shuffle(CollectionsMarshal.AsSpan(list), RandomUtils.GlobalRNG);

    /// <summary>Returns false when any element was a duplicate.</summary>
    public static bool TryAddEachOnce<T>(List<T> elements, T[]? elementsToAdd)
    {
        var areAllNew = true;
        foreach (var element in elementsToAdd ?? [])
        {
            if (elements.Contains(element))
                areAllNew = false;
            else
                elements.Add(element);
        }
        return areAllNew;
    }
}
