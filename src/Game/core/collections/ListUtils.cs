using System.Runtime.InteropServices;

namespace Marrowick.Game;

public static class ListUtils
{
    public static void Reverse<T>(List<T> list) => list.Reverse();

    public static void Reverse<T>(List<T> list, int start, int count) => list.Reverse(start, count);

    /// <summary>Another order each time the game runs.</summary>
    public static void Shuffle<T>(List<T> list) =>
        RandomUtils.Shuffle(CollectionsMarshal.AsSpan(list), RandomUtils.GlobalRNG);

    /// <summary>False when one of them was there already, or came twice.</summary>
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
