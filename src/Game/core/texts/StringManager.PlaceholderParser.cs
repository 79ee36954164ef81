/*
 * Fills numbered placeholders in one pass over the text, copying other characters and looking up
 * each number in the list of values.
 */
using System.Globalization;
using System.Text;

namespace Marrowick.Game;

public sealed partial class StringManager
{
    /// <summary>Delimiters around placeholder numbers.</summary>
    public readonly record struct PlaceholderParser(char BeginParseChar, char EndParseChar)
    {
        public const char DefaultBeginParseChar = '[';
        public const char DefaultEndParseChar = ']';

        public static readonly PlaceholderParser Default = new(DefaultBeginParseChar, DefaultEndParseChar);

        /// <summary>
        /// False for a default struct, whose delimiters are both zero; AddPlaceholderValues then
        /// uses Default.
        /// </summary>
        public bool IsInitialized => BeginParseChar != 0 && EndParseChar != 0;

        /// <summary>A backslash escapes the next character.</summary>
        internal string Fill(string text, IReadOnlyList<string> values, StringBuilder filled)
        {
            // Text without escapes or placeholders is returned as it is, leaving the builder
            // untouched.
            if (text.AsSpan().IndexOfAny('\\', BeginParseChar) < 0)
                return text;
            filled.Clear();
            for (var i = 0; i < text.Length; i++)
            {
                if (text[i] == '\\')
                {
                    // A backslash at the very end is dropped.
                    if (++i < text.Length)
                        filled.Append(text[i]);
                }
                else if (text[i] == BeginParseChar)
                {
                    var end = text.IndexOf(EndParseChar, i + 1);
                    // Without an end delimiter, the rest of the text is replaced by the missing
                    // marker.
                    if (end < 0)
                        return filled.Append(kMissingStringPlaceholder).ToString();
                    filled.Append(ValueOf(text.AsSpan(i + 1, end - i - 1), values));
                    // The loop's increment then steps past the end delimiter.
                    i = end;
                }
                else
                {
                    filled.Append(text[i]);
                }
            }
            return filled.ToString();
        }

        /// <summary>
        /// Placeholders count from 1, so [2] reads values[1]. Zero, signs, spaces, letters or a
        /// number beyond the list give the missing marker.
        /// </summary>
        private static string ValueOf(ReadOnlySpan<char> number, IReadOnlyList<string> values) =>
            int.TryParse(number, NumberStyles.None, null, out var n) && n > 0 && n <= values.Count
                ? values[n - 1]
                : kMissingStringPlaceholder;
    }
}
