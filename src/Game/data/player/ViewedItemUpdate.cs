/*
 * Turns one viewed-state change into the string-keyed dictionary for a request, with numeric ids
 * converted to text first so that both constructors yield the same shape.
 */
using System.Globalization;
using System.Text.Json.Serialization;

namespace Marrowick.Game;

/// <summary>Change of an item's viewed state, sent to the server.</summary>
[method: JsonConstructor]
public readonly struct ViewedItemUpdate(string type, string id, bool viewed)
{
    public readonly string type = type;
    public readonly string id = id;
    public readonly bool viewed = viewed;

    public ViewedItemUpdate(string type, int id, bool viewed)
        : this(type, id.ToString(CultureInfo.InvariantCulture), viewed) { }

    /// <summary>
    /// Null gives an empty array, so callers need no check of their own.
    /// </summary>
    public static Dictionary<string, object?>[] ToDictList(IReadOnlyCollection<ViewedItemUpdate>? viewedItems) =>
        viewedItems is null ? [] : [.. viewedItems.Select(item => item.ToDict())];

    public Dictionary<string, object?> ToDict() => new() { ["type"] = type, ["id"] = id, ["viewed"] = viewed };
}
