/*
 * Represents one JSON value as a marker object or a plain string, decimal or bool, together with
 * its key and its extent in the list. The three markers are recognized by reference, so no parsed
 * value can be taken for null or a container. The As methods convert between the types and fall
 * back to null, zero or false.
 */
using System.Globalization;

namespace Marrowick.Game;

public readonly partial struct JsonResult
{
    /// <summary>Value in the flat list of a document's nodes; containers precede their members.</summary>
    public readonly struct JsonNode
    {
        public static readonly object NullValue = new();
        public static readonly object ObjectValue = new();
        public static readonly object ArrayValue = new();

        private JsonNode(object value, int size, string? key) => (Value, Size, Key) = (value, size, key);

        /// <summary>Null unless the value is a member of an object.</summary>
        public string? Key { get; }

        /// <summary>Number of nodes in the value, including itself.</summary>
        public int Size { get; }

        public object Value { get; }

        public bool IsObject => ReferenceEquals(Value, ObjectValue);

        public bool IsArray => ReferenceEquals(Value, ArrayValue);

        public bool IsNull => ReferenceEquals(Value, NullValue);

        public bool IsBoolean => Value is bool;

        public bool IsString => Value is string;

        public bool IsNumber => Value is decimal;

        /// <summary>
        /// A single value spans one node, so the next sibling follows directly.
        /// </summary>
        public static JsonNode Create(object? value, string? key) => new(value ?? NullValue, 1, key);

        public static JsonNode Object(int size, string? key) => new(ObjectValue, size, key);

        public static JsonNode Array(int size, string? key) => new(ArrayValue, size, key);

        public string? AsString() => Value switch
        {
            string text => text,
            decimal number => number.ToString(CultureInfo.InvariantCulture),
            bool flag => flag ? "true" : "false",
            _ => null,
        };

        /// <summary>
        /// Text is parsed too: "12.5" gives 12.5, and text that is no number gives 0.
        /// </summary>
        public decimal AsDecimal() => Value switch
        {
            decimal number => number,
            string text => decimal.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out var parsed)
                ? parsed
                : 0,
            true => 1,
            _ => 0,
        };

        /// <summary>
        /// Containers are true when they have members: an empty object has Size 1, {"a":1} has Size
        /// 2. Null also has Size 1 and is false.
        /// </summary>
        public bool AsBoolean() => Value switch
        {
            bool flag => flag,
            string text => text.Length > 0,
            decimal number => number != 0,
            _ => Size > 1,
        };
    }
}
