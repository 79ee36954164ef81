namespace Marrowick.Game;

public static class ListUtils
{
    public static void Reverse<T>(List<T> list) => list.Reverse();

    public static void Reverse<T>(List<T> list, int start, int count) => list.Reverse(start, count);

    /// <summary>By chance alone: it uses no row of numbers that anybody else draws from.</summary>
    public static void Shuffle<T>(List<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            var other = Engine.Runtime.Random.Range(0, last + 1);
            (list[last], list[other]) = (list[other], list[last]);
        }
    }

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
