using System.Globalization;
using System.Text;

namespace Marrowick.Game;

/// <summary>Texts of values and collections for the log, and a few operations on collections.</summary>
public static class DataUtils
{
    private const string Comma = ", ";

    /// <summary>Texts in quotation marks, lists in brackets, objects as JSON.</summary>
    public static string ToString(object? item) => item switch
    {
        null => "null",
        string text => $"\"{text}\"",
        Dictionary<string, string> or Dictionary<string, object?> => Json.Write(item),
        List<List<object?>> lists => ToString(lists),
        List<object?> list => ToString(list),
        object?[] array => ToString(array),
        _ => Convert.ToString(item, CultureInfo.InvariantCulture) ?? "",
    };

    public static string ToString<T>(List<List<T>>? items, string delimiter = Comma) =>
        items is null ? "null" : $"[{string.Join(delimiter, items.Select(item => Join(item, delimiter, "[", "]")))}]";

    public static string ToString<T>(List<T>? items, string delimiter = Comma) => InBrackets(items, delimiter);

    public static string ToString<T>(LinkedList<T>? items, string delimiter = Comma) => InBrackets(items, delimiter);

    public static string ToString<T>(T[]? items, string delimiter = Comma) => InBrackets(items, delimiter);

    public static string ToString<TKey, TValue>(IDictionary<TKey, TValue>? dictionary) => Json.Write(dictionary);

    /// <summary>Empty without a dictionary.</summary>
    public static string ToString<TKey, TValue>(string prefix, IDictionary<TKey, TValue>? dictionary) =>
        dictionary is null ? "" : prefix + ToString(dictionary);

    /// <summary>In ascending order, when the elements have one.</summary>
    public static string ToString<T>(HashSet<T> itemSet) =>
        InBrackets<T>(itemSet.All(item => item is IComparable) ? itemSet.Order() : itemSet, Comma);

    /// <summary>In ascending order.</summary>
    public static string ToString<TKey, TValue>(Dictionary<TKey, TValue>.KeyCollection keys) where TKey : notnull =>
        ToString(ToArray(keys));

    /// <param name="builder">Takes the text at its end; the answer is all that it then holds.</param>
    public static string Join<T>(
        IEnumerable<T>? items, string delimiter, string prefix = "", string suffix = "", StringBuilder? builder = null)
    {
        builder ??= new StringBuilder();
        return builder
            .Append(prefix)
            .AppendJoin(delimiter, (items ?? []).Select(item => ToString(item)))
            .Append(suffix)
            .ToString();
    }

    /// <summary>In ascending order.</summary>
    public static TKey[] ToArray<TKey, TValue>(Dictionary<TKey, TValue>.KeyCollection keys) where TKey : notnull =>
        [.. keys.Order()];

    public static T[] ToArray<T>(List<T> listItems) => [.. listItems];

    /// <summary>Appends the values in the order of their keys.</summary>
    public static void AddSortedValuesToList<TKey, TValue>(
        Dictionary<TKey, TValue> items, List<TValue> outValues, Func<TValue, bool>? conditionToAdd = null)
        where TKey : notnull
    {
        foreach (var key in ToArray(items.Keys))
        {
            if (conditionToAdd is null || conditionToAdd(items[key]))
                outValues.Add(items[key]);
        }
    }

    public static int CountIf<TKey, TValue>(
        Dictionary<TKey, TValue> items, Func<TValue, bool>? conditionToCount = null) where TKey : notnull =>
        conditionToCount is null ? items.Count : items.Values.Count(conditionToCount);

    public static void RemoveAt<T>(List<T> list, int index) => list.RemoveAt(index);

    public static void IncrementValue<TKey>(Dictionary<TKey, int> dictionary, TKey key) where TKey : notnull =>
        dictionary[key] = dictionary.GetValueOrDefault(key) + 1;

    private static string InBrackets<T>(IEnumerable<T>? items, string delimiter) =>
        items is null ? "null" : Join(items, delimiter, "[", "]");
}
