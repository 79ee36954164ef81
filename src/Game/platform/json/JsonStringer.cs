/*
 * Builds JSON text from left to right in one StringBuilder. Whatever writes a value or opens a
 * scope first goes through PreCommon, which adds the comma and the key, and then appends its own
 * text. A single flag places commas at any nesting depth, because opening a scope clears it while
 * a value or a closing bracket sets it. The methods return the same instance, so calls can be
 * chained, and ToString is meant for when all scopes are closed.
 */
using System.Buffers;
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Marrowick.Game;

/// <summary>
/// Writes compact JSON for device modules step by step. Callers must close what they open, and pass keys only inside
/// objects. The text is invalid after an error.
/// </summary>
public sealed class JsonStringer
{
    /// <summary>
    /// JSON does not allow these unescaped inside a string: the 32 codes below the space, the quote
    /// and the backslash. Other characters are copied as they are.
    /// </summary>
    private static readonly SearchValues<char> s_Escaped =
        SearchValues.Create([.. Enumerable.Range(0, ' ').Select(static code => (char)code), '"', '\\']);

    private readonly StringBuilder m_Text = new();

    /// <summary>Whether the next element needs a comma.</summary>
    private bool m_HasElements;

    public JsonStringer KeyObject(string? key) => DoBeginScope('{', key);

    public JsonStringer KeyArray(string? key) => DoBeginScope('[', key);

    public JsonStringer EndObject() => DoEndScope('}');

    public JsonStringer EndArray() => DoEndScope(']');

    public JsonStringer KeyNull(string? key) => Write(key, "null");

    public JsonStringer KeyValue(string? key, bool val) => Write(key, val ? "true" : "false");

    public JsonStringer KeyValue(string? key, long val) => WriteNumber(key, val);

    public JsonStringer KeyValue(string? key, ulong val) => WriteNumber(key, val);

    /// <summary>Keeps trailing zeros: 1.50.</summary>
    public JsonStringer KeyValue(string? key, decimal val) => WriteNumber(key, val);

    /// <summary>
    /// JSON has no notation for NaN or infinity, so these are refused. Fifteen significant digits
    /// hide binary rounding: 0.1 + 0.2 is written as 0.3.
    /// </summary>
    public JsonStringer KeyValue(string? key, double val) => double.IsFinite(val)
        ? Write(key, val.ToString("G15", CultureInfo.InvariantCulture))
        : throw new ArgumentOutOfRangeException(nameof(val));

    public JsonStringer KeyValue(string? key, string? val)
    {
        if (val is null)
            return KeyNull(key);
        PreCommon(key, newHasElements: true);
        DoAppendString(val);
        return this;
    }

    public override string ToString() => m_Text.ToString();

    /// <summary>
    /// The invariant culture keeps the decimal separator a point whatever the device's language.
    /// </summary>
    private JsonStringer WriteNumber<T>(string? key, T val) where T : INumber<T> =>
        Write(key, val.ToString(null, CultureInfo.InvariantCulture));

    private JsonStringer Write(string? key, string text)
    {
        PreCommon(key, newHasElements: true);
        m_Text.Append(text);
        return this;
    }

    private JsonStringer DoBeginScope(char scope, string? key)
    {
        PreCommon(key, newHasElements: false);
        m_Text.Append(scope);
        return this;
    }

    /// <summary>
    /// The closed scope is itself an element of its parent, so the flag must be set: in [[],1] it
    /// produces the comma after the inner bracket.
    /// </summary>
    private JsonStringer DoEndScope(char scopeEnd)
    {
        m_Text.Append(scopeEnd);
        m_HasElements = true;
        return this;
    }

    private void PreCommon(string? key, bool newHasElements)
    {
        if (m_HasElements)
            m_Text.Append(',');
        // Null means no key, as for array items and the root. An empty key is still written, as
        // "":.
        if (key is not null)
        {
            DoAppendString(key);
            m_Text.Append(':');
        }
        m_HasElements = newHasElements;
    }

    /// <summary>
    /// Copies the stretches between special characters whole and escapes only the characters
    /// themselves: a"b is appended as a, then \", then b.
    /// </summary>
    private void DoAppendString(ReadOnlySpan<char> text)
    {
        m_Text.Append('"');
        while (text.IndexOfAny(s_Escaped) is >= 0 and var place)
        {
            m_Text.Append(text[..place]);
            AppendEscaped(text[place]);
            text = text[(place + 1)..];
        }
        m_Text.Append(text).Append('"');
    }

    private void AppendEscaped(char character)
    {
        var letter = character switch
        {
            '"' or '\\' => character,
            '\b' => 'b',
            '\f' => 'f',
            '\n' => 'n',
            '\r' => 'r',
            '\t' => 't',
            _ => 'u',
        };
        m_Text.Append('\\').Append(letter);
        if (letter == 'u')
            m_Text.Append($"{(int)character:x4}");
    }
}
