using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Marrowick.Game;

/// <summary>
/// Converts JSON to plain values and back. Objects become dictionaries in document order, arrays become lists, numbers
/// become <c>long</c>, or <c>double</c> with a point, an exponent or beyond its range.
/// </summary>
public static partial class Json
{
    /// <summary>Far deeper than any document of the game; protects the stack from malicious input.</summary>
    private const int MaxDepth = 200;
    private const int MaxBytes = 256 * 1024 * 1024;

    private static readonly JsonReaderOptions s_Reading = new() { MaxDepth = MaxDepth };

    private static readonly JsonWriterOptions s_Writing = new()
    {
        MaxDepth = MaxDepth,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <exception cref="JsonException">The text is not valid JSON.</exception>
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
            // Unpaired surrogate, escaped or not.
            throw new JsonException(e.Message, e);
        }
    }

    /// <summary>Returns null when the text is invalid or not an object.</summary>
    public static Dictionary<string, object?>? ParseObject(string text)
    {
        // Most records lack this text; an exception for each would be slow.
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
    /// Writes compact JSON. Accepts any dictionary or enumerable; unsupported types are written as strings.
    /// </summary>
    public static string Write(object? value)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, s_Writing))
            WriteValue(writer, value);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>Writes JSON for the log, without credentials and without the bulk of the configuration.</summary>
    public static string WriteForLog(Dictionary<string, object?>? members)
    {
        const int Longest = 2000;
        var text = Write(members?
            .Where(static member => member.Key is not ("security" or "sessionId" or "playerId" or "player"))
            .ToDictionary());
        return HideSecrets(StringUtils.TrimToLength(text, Longest, " …"));
    }

    /// <summary>Masks credentials in a text that may be JSON.</summary>
    public static string HideSecrets(string text) => SecretMember().Replace(text, "$1***");

    /// <summary>Matches members with credentials, payout codes or contact details.</summary>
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
