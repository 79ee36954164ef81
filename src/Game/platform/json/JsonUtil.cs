/*
 * Turns values into JSON by choosing a JsonStringer call from their runtime type. ToJson starts a
 * new stringer and Value writes without a key; both lead to KeyValue, whose helpers for
 * collections, records and exceptions open a scope, write the contents and close it. Nested values
 * come back through KeyValue, so the same rules hold at every depth.
 */
using System.Collections;
using System.Globalization;

namespace Marrowick.Game;

/// <summary>Serializes values for device modules. Throws for unsupported types.</summary>
public static class JsonUtil
{
    public static string ToJson(object? value) => Value(new JsonStringer(), value).ToString();

    public static JsonStringer Value(JsonStringer json, object? value) => KeyValue(json, null, value);

    /// <summary>
    /// Leaves out the key as well when the value is null, whereas KeyValue writes an explicit null.
    /// </summary>
    public static JsonStringer OptionalKeyValue(JsonStringer json, string? key, object? value) =>
        value is null ? json : KeyValue(json, key, value);

    /// <summary>
    /// The first matching arm wins, so order matters: the JSON interfaces precede the collections,
    /// letting a type's own format win, and lists and dictionaries precede the refusal of other
    /// sequences. Enums are written by name. A float is widened first, so 0.1f appears as
    /// 0.100000001490116. Types without an arm, such as Guid, become strings.
    /// </summary>
    public static JsonStringer KeyValue(JsonStringer json, string? key, object? val) => val switch
    {
        null => json.KeyNull(key),
        string text => json.KeyValue(key, text),
        bool flag => json.KeyValue(key, flag),
        Enum member => json.KeyValue(key, member.ToString()),
        sbyte or short or int or long or byte or ushort or uint =>
            json.KeyValue(key, Convert.ToInt64(val, CultureInfo.InvariantCulture)),
        ulong number => json.KeyValue(key, number),
        float or double => json.KeyValue(key, Convert.ToDouble(val, CultureInfo.InvariantCulture)),
        decimal number => json.KeyValue(key, number),
        nint or nuint => throw Refuse("Unsupported primitive value type ", val),
        ISerializableJson self => WriteSelf(json, key, self),
        ISerializableJsonObject record => WriteRecord(json, key, record),
        Exception fault => WriteFault(json, key, fault),
        IList items => WriteItems(json, key, items),
        IDictionary members => WriteMembers(json, key, members),
        IEnumerable => throw Refuse("Unsupported enumarable value type ", val),
        _ => json.KeyValue(key, Convert.ToString(val, CultureInfo.InvariantCulture)),
    };

    private static JsonStringer WriteSelf(JsonStringer json, string? key, ISerializableJson self)
    {
        self.Write(json, key);
        return json;
    }

    /// <summary>
    /// The braces are added here, so WriteObject must write only members, each with a key.
    /// </summary>
    private static JsonStringer WriteRecord(JsonStringer json, string? key, ISerializableJsonObject record)
    {
        json.KeyObject(key);
        record.WriteObject(json);
        return json.EndObject();
    }

    /// <summary>
    /// An exception that was never thrown has no stack trace, and "st" is then omitted.
    /// </summary>
    private static JsonStringer WriteFault(JsonStringer json, string? key, Exception fault)
    {
        json.KeyObject(key).KeyValue("t", fault.GetType().Name);
        OptionalKeyValue(json, "m", fault.Message);
        return OptionalKeyValue(json, "st", fault.StackTrace).EndObject();
    }

    private static JsonStringer WriteItems(JsonStringer json, string? key, IList items)
    {
        json.KeyArray(key);
        foreach (var item in items)
            Value(json, item);
        return json.EndArray();
    }

    /// <summary>
    /// Keys must be strings; any other key type fails in the cast. Null members are kept as null.
    /// </summary>
    private static JsonStringer WriteMembers(JsonStringer json, string? key, IDictionary members)
    {
        json.KeyObject(key);
        foreach (DictionaryEntry member in members)
            KeyValue(json, (string)member.Key, member.Value);
        return json.EndObject();
    }

    private static ArgumentException Refuse(string reason, object val) =>
        new(reason + val.GetType().FullName, nameof(val));
}
