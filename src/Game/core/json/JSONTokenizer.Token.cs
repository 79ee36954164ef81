using System.Text;

namespace Marrowick.Game;

public static partial class JSONTokenizer
{
    /// <summary>One value, or one key of an object.</summary>
    /// <param name="numChildren">Elements or members; 0 for plain values.</param>
    /// <param name="valueStartChar">A text begins and ends within its quotes.</param>
    public readonly struct Token(TokenType tokenType, int numChildren, int valueStartChar, int valueNumChars)
    {
        public readonly TokenType tokenType = tokenType;
        public readonly int numChildren = numChildren;
        public readonly int valueStartChar = valueStartChar;
        public readonly int valueNumChars = valueNumChars;

        /// <summary>The index of the first token after this one and all that belongs to it.</summary>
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

        /// <summary>Broken escapes are left out.</summary>
        /// <param name="tmpStringBuilder">The caller's, to be used again and again.</param>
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

        /// <summary>Compares character by character, escapes as they are written.</summary>
        public bool RawStringEquals(string otherStr, string fullJsonStr) =>
            fullJsonStr.AsSpan(valueStartChar, valueNumChars).SequenceEqual(otherStr);

        /// <summary>Appends what follows a backslash.</summary>
        /// <returns>The characters that it took.</returns>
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
