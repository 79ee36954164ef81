using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Marrowick.Game;

/// <summary>
/// JSON text to plain values and back. Objects are dictionaries in document order, arrays are lists, numbers are
/// <c>long</c> or, with a point, an exponent or beyond its range, <c>double</c>.
/// </summary>
public static partial class Json
{
    /// <summary>Far more than any document of the game has; a hostile one ends here, not the program.</summary>
    private const int MaxDepth = 200;
    private const int MaxBytes = 256 * 1024 * 1024;

    private static readonly JsonReaderOptions s_Reading = new() { MaxDepth = MaxDepth };

    private static readonly JsonWriterOptions s_Writing = new()
    {
        MaxDepth = MaxDepth,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <exception cref="JsonException">The text is no JSON.</exception>
    public static object? Parse(string text) => Parse(Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Parse(string)"/>
    public static object? Parse(ReadOnlySpan<byte> text)
    {
        if (text.StartsWith(Encoding.UTF8.Preamble))
            text = text[Encoding.UTF8.Preamble.Length..];
        if (text.Length > MaxBytes)
            throw new JsonException($"A document of {text.Length} bytes is too long.");
        var reader = new Utf8JsonReader(text, s_Reading);
        try
        {
            reader.Read();
            var value = ReadValue(ref reader);
            reader.Read();
            return value;
        }
        catch (InvalidOperationException e)
        {
            // Half a character, escaped or not.
            throw new JsonException(e.Message, e);
        }
    }

    /// <summary>Null when the text is damaged or holds something else than an object.</summary>
    public static Dictionary<string, object?>? ParseObject(string text)
    {
        // Most records have no such text, and a fault for each of them would cost much.
        if (text == "")
            return null;
        try
        {
            return Parse(text) as Dictionary<string, object?>;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// Compact. Takes any dictionary and any row of values; what JSON does not know becomes its text.
    /// </summary>
    public static string Write(object? value)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, s_Writing))
            WriteValue(writer, value);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>Without that by which others could go on as this player, and no whole configuration.</summary>
    public static string WriteForLog(Dictionary<string, object?>? members)
    {
        const int Longest = 2000;
        var text = Write(members?
            .Where(static member => member.Key is not ("security" or "sessionId" or "playerId" or "player"))
            .ToDictionary());
        return HideSecrets(StringUtils.TrimToLength(text, Longest, " …"));
    }

    /// <summary>The same for JSON that is there already, or something else.</summary>
    public static string HideSecrets(string text) => SecretMember().Replace(text, "$1***");

    /// <summary>Text members that prove who somebody is, pay something out or say where he can be reached.</summary>
    [GeneratedRegex(
        """
        ("(?:revId|syncId|syncData|authorizationCode|amazonIncentivesCode|ipAddress|pin|\w*ClaimCode|\w*[tT]oken|\w*[eE]mail)"\s*:\s*")(?:[^"\\]|\\.)*
        """,
        RegexOptions.Singleline)]
    private static partial Regex SecretMember();

    internal static object? ReadValue(ref Utf8JsonReader reader) => reader.TokenType switch
    {
        JsonTokenType.StartObject => ReadObject(ref reader),
        JsonTokenType.StartArray => ReadArray(ref reader),
        JsonTokenType.String => reader.GetString(),
        JsonTokenType.Number => ReadNumber(ref reader),
        JsonTokenType.True => true,
        JsonTokenType.False => false,
        _ => null,
    };

    private static Dictionary<string, object?> ReadObject(ref Utf8JsonReader reader)
    {
        var members = new Dictionary<string, object?>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var name = reader.GetString()!;
            reader.Read();
            members[name] = ReadValue(ref reader);
        }
        return members;
    }

    private static List<object?> ReadArray(ref Utf8JsonReader reader)
    {
        var items = new List<object?>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            items.Add(ReadValue(ref reader));
        return items;
    }

    private static object ReadNumber(ref Utf8JsonReader reader)
    {
        if (reader.TryGetInt64(out var whole))
            return whole;
        var number = reader.GetDouble();
        return double.IsFinite(number) ? number : throw new JsonException("A number is out of range.");
    }

    internal static void WriteValue(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case string text:
                writer.WriteStringValue(text);
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case int number:
                writer.WriteNumberValue(number);
                break;
            case long number:
                writer.WriteNumberValue(number);
                break;
            case float number when float.IsFinite(number):
                writer.WriteNumberValue(number);
                break;
            case double number when double.IsFinite(number):
                writer.WriteNumberValue(number);
                break;
            case IDictionary members:
                WriteObject(writer, members);
                break;
            case IEnumerable items:
                writer.WriteStartArray();
                foreach (var item in items)
                    WriteValue(writer, item);
                writer.WriteEndArray();
                break;
            default:
                writer.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture));
                break;
        }
    }

    private static void WriteObject(Utf8JsonWriter writer, IDictionary members)
    {
        writer.WriteStartObject();
        foreach (DictionaryEntry member in members)
        {
            writer.WritePropertyName(Convert.ToString(member.Key, CultureInfo.InvariantCulture)!);
            WriteValue(writer, member.Value);
        }
        writer.WriteEndObject();
    }
}
