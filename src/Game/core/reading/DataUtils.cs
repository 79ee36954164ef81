/*
 * Renders values and collections as log text and offers small list and dictionary helpers. List
 * and array overloads pass through InBrackets to Join, which formats each element with the object
 * overload of ToString, so nested values are formatted by their runtime type. Dictionaries go to
 * Json.Write instead. Sorting helpers share ToArray, which orders the keys.
 */
using System.Globalization;
using System.Text;

namespace Marrowick.Game;

/// <summary>Formats values and collections for logs, and has a few collection helpers.</summary>
public static class DataUtils
{
    private const string Comma = ", ";

    /// <summary>Quotes strings, puts lists into brackets and formats objects as JSON.</summary>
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

    /// <summary>
    /// Joins the rows itself because a List&lt;int&gt; passed to the object overload would print
    /// only its type name. Rows 1, 2 and 3 give "[[1, 2], [3]]"; a null row prints as "[]".
    /// </summary>
    public static string ToString<T>(List<List<T>>? items, string delimiter = Comma) =>
        items is null ? "null" : $"[{string.Join(delimiter, items.Select(item => Join(item, delimiter, "[", "]")))}]";

    /// <summary>
    /// Strings inside are quoted and null elements are written out: a and null give ["a", null].
    /// </summary>
    public static string ToString<T>(List<T>? items, string delimiter = Comma) => InBrackets(items, delimiter);

    public static string ToString<T>(LinkedList<T>? items, string delimiter = Comma) => InBrackets(items, delimiter);

    /// <summary>
    /// Reached for an int[] only through its static type; as an element of another collection it
    /// does not match object?[] and prints its type name.
    /// </summary>
    public static string ToString<T>(T[]? items, string delimiter = Comma) => InBrackets(items, delimiter);

    public static string ToString<TKey, TValue>(IDictionary<TKey, TValue>? dictionary) => Json.Write(dictionary);

    /// <summary>Returns an empty string for null.</summary>
    public static string ToString<TKey, TValue>(string prefix, IDictionary<TKey, TValue>? dictionary) =>
        dictionary is null ? "" : prefix + ToString(dictionary);

    /// <summary>Sorts the elements if they are comparable.</summary>
    public static string ToString<T>(HashSet<T> itemSet) =>
        InBrackets<T>(itemSet.All(item => item is IComparable) ? itemSet.Order() : itemSet, Comma);

    /// <summary>Sorts the keys.</summary>
    public static string ToString<TKey, TValue>(Dictionary<TKey, TValue>.KeyCollection keys) where TKey : notnull =>
        ToString(ToArray(keys));

    /// <param name="builder">Receives the text; the method returns its whole content.</param>
    public static string Join<T>(
        IEnumerable<T>? items, string delimiter, string prefix = "", string suffix = "", StringBuilder? builder = null)
    {
        // Text already in a given builder stays in front and is part of the result.
        builder ??= new StringBuilder();
        // Null items count as empty here, leaving just prefix and suffix.
        return builder
            .Append(prefix)
            .AppendJoin(delimiter, (items ?? []).Select(item => ToString(item)))
            .Append(suffix)
            .ToString();
    }

    /// <summary>Sorts the keys.</summary>
    public static TKey[] ToArray<TKey, TValue>(Dictionary<TKey, TValue>.KeyCollection keys) where TKey : notnull =>
        [.. keys.Order()];

    /// <summary>
    /// Copies the elements, so later changes to the list do not reach the array.
    /// </summary>
    public static T[] ToArray<T>(List<T> listItems) => [.. listItems];

    /// <summary>Appends the values in key order.</summary>
    public static void AddSortedValuesToList<TKey, TValue>(
        Dictionary<TKey, TValue> items, List<TValue> outValues, Func<TValue, bool>? conditionToAdd = null)
        where TKey : notnull
    {
        // Walks a sorted copy of the keys, which must be comparable. Values are appended after
        // whatever outValues already holds: keys 3 and 1 add the value of 1 first.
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

    /// <summary>
    /// A missing key counts as 0, so the first call stores 1.
    /// </summary>
    public static void IncrementValue<TKey>(Dictionary<TKey, int> dictionary, TKey key) where TKey : notnull =>
        dictionary[key] = dictionary.GetValueOrDefault(key) + 1;

    /// <summary>
    /// Tests for null before Join does, which keeps "null" distinct from "[]" for an empty
    /// collection.
    /// </summary>
    private static string InBrackets<T>(IEnumerable<T>? items, string delimiter) =>
        items is null ? "null" : Join(items, delimiter, "[", "]");
}
