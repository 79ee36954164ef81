using System.Text;

namespace Marrowick.Game;

public static partial class JSONTokenizer
{
    /// <summary>JSON value or object key, as a range of the source text.</summary>
    /// <param name="numChildren">Number of elements or members; 0 for plain values.</param>
    /// <param name="valueStartChar">For strings, the first character after the quote.</param>
    public readonly struct Token(TokenType tokenType, int numChildren, int valueStartChar, int valueNumChars)
    {
        public readonly TokenType tokenType = tokenType;
        public readonly int numChildren = numChildren;
        public readonly int valueStartChar = valueStartChar;
        public readonly int valueNumChars = valueNumChars;

        /// <summary>Returns the index of the first token after this one and its descendants.</summary>
        public int SkipInList(List<Token> tokens, int thisTokenIndex)
        {
            var next = thisTokenIndex + 1;
            for (var i = 0; i < numChildren; i++)
            {
                if (tokenType == TokenType.OBJECT)
                    next++;
                next = tokens[next].SkipInList(tokens, next);
            }
            return next;
        }

        public string AsRawString(string fullJsonStr) => fullJsonStr.Substring(valueStartChar, valueNumChars);

        /// <summary>Drops invalid escapes.</summary>
        /// <param name="tmpStringBuilder">Buffer that the caller reuses.</param>
        public string AsUnescapedString(string fullJsonStr, StringBuilder tmpStringBuilder)
        {
            tmpStringBuilder.Clear();
            var text = fullJsonStr.AsSpan(valueStartChar, valueNumChars);
            while (!text.IsEmpty)
            {
                var escape = text.IndexOf('\\');
                tmpStringBuilder.Append(escape < 0 ? text : text[..escape]);
                text = escape < 0 || escape + 1 == text.Length ? [] : text[(escape + 1)..];
                if (!text.IsEmpty)
                    text = text[Unescape(text, tmpStringBuilder)..];
            }
            return tmpStringBuilder.ToString();
        }

        /// <summary>Compares the raw text, without resolving escapes.</summary>
        public bool RawStringEquals(string otherStr, string fullJsonStr) =>
            fullJsonStr.AsSpan(valueStartChar, valueNumChars).SequenceEqual(otherStr);

        /// <summary>Appends the character of an escape sequence, given the text after the backslash.</summary>
        /// <returns>Number of characters consumed.</returns>
        private static int Unescape(ReadOnlySpan<char> text, StringBuilder into)
        {
            if (text[0] == 'u')
                return UnescapeCode(text, into);
            into.Append(text[0] switch
            {
                'b' => '\b',
                'f' => '\f',
                'n' => '\n',
                'r' => '\r',
                't' => '\t',
                var other => other,
            });
            return 1;
        }

        private static int UnescapeCode(ReadOnlySpan<char> text, StringBuilder into)
        {
            var code = 0;
            var end = Math.Min(text.Length, 5);
            for (var i = 1; i < end; i++)
            {
                var digit = StringUtils.GetHexDigitValue(text[i]);
                if (digit < 0)
                    return i + 1;
                code = code * 16 + digit;
            }
            if (code != 0)
                into.Append((char)code);
            return end;
        }
    }
}
