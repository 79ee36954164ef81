/*
 * Reads a text from left to right and yields one token at a time, as the consumer asks for it.
 * Process skips whitespace and calls Munch, which tries strings, numbers, booleans and the rest in
 * turn. A successful attempt moves m_CurrentStringOffset past its token, and a failed one leaves
 * it alone, so the next attempt starts at the same character. Text that fits nothing comes out as
 * an Unknown token of one character instead of an exception.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Marrowick.Game;

/// <summary>Splits JSON into tokens lazily. Do not interleave two enumerations of the same lexer.</summary>
public sealed class JsonLexer
{
    public static readonly object TrueValue = true;
    public static readonly object FalseValue = false;

    private static readonly Dictionary<char, TokenType> s_OtherTokens = new()
    {
        [','] = TokenType.Comma,
        ['{'] = TokenType.OpeningCurlyBracket,
        ['}'] = TokenType.ClosingCurlyBracket,
        ['['] = TokenType.OpeningSquareBracket,
        [']'] = TokenType.ClosingSquareBracket,
        [':'] = TokenType.Colon,
    };

    /// <summary>All other characters stand for themselves.</summary>
    private static readonly Dictionary<char, char> s_EscapedCharacters = new()
    {
        ['b'] = '\b',
        ['f'] = '\f',
        ['n'] = '\n',
        ['r'] = '\r',
        ['t'] = '\t',
    };

    private readonly StringBuilder m_StringBuilder = new();
    private string m_CurrentString = "";
    private int m_CurrentStringOffset;

    private ReadOnlySpan<char> Rest => m_CurrentString.AsSpan(m_CurrentStringOffset);

    public static IEnumerable<JsonToken> ProcessString(string text) => new JsonLexer().Process(text);

    /// <summary>
    /// As an iterator it runs nothing until enumerated, so a null text throws at the first
    /// MoveNext.
    /// </summary>
    public IEnumerable<JsonToken> Process(string text)
    {
        ArgumentNullException.ThrowIfNull(text);
        m_CurrentString = text;
        m_CurrentStringOffset = 0;
        while (MunchWhitespaces())
        {
            var token = Munch();
            yield return token;
            // Munch does not move past an unknown character; without this step the loop would
            // yield it forever.
            if (token.Type == TokenType.Unknown)
                m_CurrentStringOffset++;
        }
    }

    /// <returns>Whether any text follows.</returns>
    private bool MunchWhitespaces()
    {
        // The new offset is the length of the whole text less what remains after trimming: for two
        // spaces and a 1, it is 3 - 1 = 2.
        m_CurrentStringOffset = m_CurrentString.Length - Rest.TrimStart(" \t\r\n").Length;
        return m_CurrentStringOffset < m_CurrentString.Length;
    }

    private JsonToken Munch() =>
        TryMunchString() ?? TryMunchNumber() ?? TryMunchBool() ?? TryMunchOther()
        ?? new JsonToken(TokenType.Unknown, Rest[..1].ToString());

    private JsonToken? TryMunchString()
    {
        var text = m_CurrentString;
        if (text[m_CurrentStringOffset] != '"')
            return null;
        var builder = GetEmptyStringBuilder();
        for (var place = m_CurrentStringOffset + 1; place < text.Length; place++)
        {
            var character = text[place];
            if (character == '"')
            {
                m_CurrentStringOffset = place + 1;
                return new JsonToken(TokenType.String, builder.ToString());
            }
            if (character == '\\')
            {
                // A backslash at the very end leaves the string unfinished, so no string token
                // results.
                if (++place == text.Length)
                    return null;
                character = text[place];
                // An escaped quote is appended here and does not end the string. For u, place
                // moves to the last of the four hex digits, and the loop then steps past it.
                if (character != 'u')
                    character = s_EscapedCharacters.GetValueOrDefault(character, character);
                else if (ReadCode(text.AsSpan(place + 1)) is { } code)
                    (character, place) = (code, place + 4);
                else
                    return null;
            }
            builder.Append(character);
        }
        return null;
    }

    /// <summary>
    /// Four hex digits form two bytes, high byte first: 0041 becomes 00 and 41, the letter A. Fewer
    /// digits or other characters give null.
    /// </summary>
    private static char? ReadCode(ReadOnlySpan<char> text)
    {
        Span<byte> code = stackalloc byte[2];
        return text.Length >= 4 && Convert.FromHexString(text[..4], code, out _, out _) == OperationStatus.Done
            ? (char)BinaryPrimitives.ReadUInt16BigEndian(code)
            : null;
    }

    private JsonToken? TryMunchNumber()
    {
        if (Rest[0] != '-' && !char.IsAsciiDigit(Rest[0]))
            return null;
        // IndexOfAnyExcept returns -1 when the digits run to the end, which makes length 0 and
        // selects all of Rest. In "12," it finds the comma at 1, giving length 2.
        var length = Rest[1..].IndexOfAnyExcept("0123456789.") + 1;
        var digits = length > 0 ? Rest[..length] : Rest;
        const NumberStyles Style = NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint;
        // Fails for a lone minus, for two decimal points and for numbers beyond the range of
        // decimal.
        if (!decimal.TryParse(digits, Style, CultureInfo.InvariantCulture, out var number))
            return null;
        m_CurrentStringOffset += digits.Length;
        return new JsonToken(TokenType.Number, number);
    }

    private JsonToken? TryMunchBool() =>
        TryMunchKeyword("true") ? new JsonToken(TokenType.Bool, TrueValue)
        : TryMunchKeyword("false") ? new JsonToken(TokenType.Bool, FalseValue)
        : null;

    private JsonToken? TryMunchOther()
    {
        if (s_OtherTokens.TryGetValue(Rest[0], out var type))
        {
            m_CurrentStringOffset++;
            return new JsonToken(type);
        }
        return TryMunchKeyword("null") ? new JsonToken(TokenType.Null) : null;
    }

    /// <summary>
    /// The offset moves only on a match, so a failed keyword can be followed by another attempt.
    /// </summary>
    private bool TryMunchKeyword(string keyword)
    {
        if (!Rest.StartsWith(keyword))
            return false;
        m_CurrentStringOffset += keyword.Length;
        return true;
    }

    private StringBuilder GetEmptyStringBuilder() => m_StringBuilder.Clear();
}
