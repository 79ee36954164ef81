/*
 * Converts single values to JSON and back. Supports decides which types TypeShape.KindOf treats as
 * plain, and so which ones reach Write. Read reduces an element to text and hands it to a parser
 * that FindParser picks once per type and s_Parsers keeps.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Engine;

/// <summary>
/// Values written as a single JSON value: numbers, booleans, strings, enumerations by name, vectors as "1 2.5 0", and
/// every type of the game that implements <see cref="IParsable{TSelf}"/>.
/// </summary>
internal static class PlainValue
{
    private static readonly ConcurrentDictionary<Type, Func<string, object?>> s_Parsers = new();

    /// <summary>
    /// The vectors are named because IsForeign excludes everything in System namespaces, which also
    /// rules out Guid and DateTime although they can parse themselves.
    /// </summary>
    public static bool Supports(Type type) =>
        type.IsPrimitive && type != typeof(IntPtr) && type != typeof(UIntPtr)
        || type.IsEnum
        || type == typeof(string)
        || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4)
        || type.IsValueType && !TypeShape.IsForeign(type) && ParsesItself(type);

    /// <summary>
    /// JSON has no numbers for NaN and infinity, so those become strings and must be matched before
    /// the primitives. The last case covers strings, enumerations and parsable types of the game,
    /// whose ToString must give text that their TryParse accepts.
    /// </summary>
    public static JsonNode Write(object value) => value switch
    {
        float f when !float.IsFinite(f) => f.ToString(CultureInfo.InvariantCulture),
        double d when !double.IsFinite(d) => d.ToString(CultureInfo.InvariantCulture),
        Vector2 v => NumberRow.Write(v.X, v.Y),
        Vector3 v => NumberRow.Write(v.X, v.Y, v.Z),
        Vector4 v => NumberRow.Write(v.X, v.Y, v.Z, v.W),
        _ when value.GetType().IsPrimitive => JsonSerializer.SerializeToNode(value)!,
        _ => value.ToString()!,
    };

    /// <summary>Returns null when the element does not contain such a value.</summary>
    public static object? Read(JsonElement element, Type type)
    {
        if (element.ValueKind is JsonValueKind.Array or JsonValueKind.Object or JsonValueKind.Null)
            return null;
        if (type == typeof(string))
            return element.ValueKind == JsonValueKind.String ? element.GetString() : null;
        // A number may also be given as a string: 3 and "3" both yield the text 3. This is how
        // "NaN" gets back into a float.
        var text = element.ValueKind == JsonValueKind.String ? element.GetString()! : element.GetRawText();
        return s_Parsers.GetOrAdd(type, static t => FindParser(t))(text);
    }

    private static Func<string, object?> FindParser(Type type)
    {
        if (type.IsEnum)
            return text => Enum.TryParse(type, text, out var value) ? value : null;
        if (type == typeof(Vector2))
            return static text => NumberRow.Read(text, 2) is { } row ? new Vector2(row) : null;
        if (type == typeof(Vector3))
            return static text => NumberRow.Read(text, 3) is { } row ? new Vector3(row) : null;
        if (type == typeof(Vector4))
            return static text => NumberRow.Read(text, 4) is { } row ? new Vector4(row) : null;
        // Reflection closes Parse over the type; the cached delegate spares later reads that cost.
        return typeof(PlainValue).GetMethod(nameof(Parse), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(type).CreateDelegate<Func<string, object?>>();
    }

    /// <summary>
    /// Text out of range gives null too, such as "300" for a byte.
    /// </summary>
    private static object? Parse<T>(string text) where T : IParsable<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : null;

    private static bool ParsesItself(Type type) =>
        type.GetInterfaces().Any(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IParsable<>)
            && i.GetGenericArguments()[0] == type);
}
