using System.Runtime.CompilerServices;

namespace Marrowick.Game;

/// <summary>
/// Parses JSON into a flat list of tokens that refer to ranges of the text, to read a few values out of a large
/// document cheaply. Containers precede their content, and keys precede their values.
/// </summary>
/// <remarks>Accepts missing commas between elements and a trailing comma.</remarks>
public static partial class JSONTokenizer
{
    private const int Found = 1;
    private const int NothingLeft = 0;
    private const int Malformed = -1;

    /// <param name="tokens">Receives the tokens; its content is undefined when the method returns false.</param>
    /// <param name="count">Number of characters, or -1 for the rest of the text.</param>
    /// <returns>Whether the range is empty or holds one well-formed value.</returns>
    public static bool Tokenize(string jsonStr, List<Token> tokens, int offset = 0, int count = -1)
    {
        if (offset < 0 || offset >= jsonStr.Length)
            return true;
        var left = jsonStr.Length - offset;
        var end = offset + (count < 0 || count > left ? left : count);
        return end == offset
            || TokenizeInternal(jsonStr, tokens, ref offset, end) != Malformed
            && SkipWhitespace(jsonStr, offset, end) == end;
    }

    /// <returns>1 for a value, 0 when only white space was left, -1 for malformed text.</returns>
    public static int TokenizeInternal(string jsonStr, List<Token> tokens, ref int offset, int endOffset)
    {
        offset = SkipWhitespace(jsonStr, offset, endOffset);
        if (offset == endOffset)
            return NothingLeft;
        // Deeply nested brackets must not overflow the stack.
        if (!RuntimeHelpers.TryEnsureSufficientExecutionStack())
            return Malformed;
        return jsonStr[offset] switch
        {
            '{' => TokenizeInternal_Container(TokenType.OBJECT, '}', jsonStr, tokens, ref offset, endOffset),
            '[' => TokenizeInternal_Container(TokenType.ARRAY, ']', jsonStr, tokens, ref offset, endOffset),
            '"' => TokenizeInternal_String(jsonStr, tokens, ref offset, endOffset),
            '-' or (>= '0' and <= '9') => TokenizeInternal_Number(jsonStr, tokens, ref offset, endOffset),
            't' => TokenizeInternal_Word(TokenType.TRUE, "true", jsonStr, tokens, ref offset, endOffset),
            'f' => TokenizeInternal_Word(TokenType.FALSE, "false", jsonStr, tokens, ref offset, endOffset),
            'n' => TokenizeInternal_Word(TokenType.NULL, "null", jsonStr, tokens, ref offset, endOffset),
            _ => Malformed,
        };
    }

    public static int SkipWhitespace(string str, int offset, int endOffset)
    {
        while (offset < endOffset && str[offset] is (>= '\t' and <= '\r') or ' ')
            offset++;
        return offset;
    }

    private static int TokenizeInternal_Container(
        TokenType type, char close, string jsonStr, List<Token> tokens, ref int offset, int endOffset)
    {
        var start = offset;
        var place = tokens.Count;
        var numChildren = 0;
        tokens.Add(default);
        offset = SkipWhitespace(jsonStr, offset + 1, endOffset);
        while (offset < endOffset && jsonStr[offset] != close)
        {
            if (type == TokenType.OBJECT && !TokenizeInternal_Key(jsonStr, tokens, ref offset, endOffset)
                || TokenizeInternal(jsonStr, tokens, ref offset, endOffset) != Found)
                return Malformed;
            numChildren++;
            offset = SkipWhitespace(jsonStr, offset, endOffset);
            if (offset < endOffset && jsonStr[offset] == ',')
                offset = SkipWhitespace(jsonStr, offset + 1, endOffset);
        }
        if (offset == endOffset)
            return Malformed;
        offset++;
        tokens[place] = new Token(type, numChildren, start, offset - start);
        return Found;
    }

    /// <summary>Reads a key and the colon after it.</summary>
    private static bool TokenizeInternal_Key(string jsonStr, List<Token> tokens, ref int offset, int endOffset)
    {
        if (jsonStr[offset] != '"' || TokenizeInternal_String(jsonStr, tokens, ref offset, endOffset) != Found)
            return false;
        offset = SkipWhitespace(jsonStr, offset, endOffset);
        return offset < endOffset && jsonStr[offset++] == ':';
    }

    private static int TokenizeInternal_String(string jsonStr, List<Token> tokens, ref int offset, int endOffset)
    {
        var start = ++offset;
        while (offset < endOffset && jsonStr[offset] != '"')
            offset += jsonStr[offset] == '\\' ? 2 : 1;
        if (offset >= endOffset)
            return Malformed;
        tokens.Add(new Token(TokenType.STRING, 0, start, offset - start));
        offset++;
        return Found;
    }

    private static int TokenizeInternal_Number(string jsonStr, List<Token> tokens, ref int offset, int endOffset)
    {
        var start = offset;
        if (jsonStr[offset] == '-')
            offset++;
        if (!SkipDigits(jsonStr, ref offset, endOffset))
            return Malformed;
        if (offset < endOffset && jsonStr[offset] == '.')
        {
            offset++;
            if (!SkipDigits(jsonStr, ref offset, endOffset))
                return Malformed;
        }
        if (offset < endOffset && jsonStr[offset] is 'e' or 'E')
        {
            offset++;
            if (offset < endOffset && jsonStr[offset] is '+' or '-')
                offset++;
            if (!SkipDigits(jsonStr, ref offset, endOffset))
                return Malformed;
        }
        tokens.Add(new Token(TokenType.NUMBER, 0, start, offset - start));
        return Found;
    }

    /// <summary>Returns false when there was no digit.</summary>
    private static bool SkipDigits(string jsonStr, ref int offset, int endOffset)
    {
        var start = offset;
        while (offset < endOffset && char.IsAsciiDigit(jsonStr[offset]))
            offset++;
        return offset > start;
    }

    private static int TokenizeInternal_Word(
        TokenType type, string word, string jsonStr, List<Token> tokens, ref int offset, int endOffset)
    {
        if (!jsonStr.AsSpan(offset, endOffset - offset).StartsWith(word))
            return Malformed;
        tokens.Add(new Token(type, 0, offset, word.Length));
        offset += word.Length;
        return Found;
    }
}
