/*
 * Copies JSON in one pass, tracking only the nesting level and whether the position is inside a
 * string. Outside strings, brackets, commas and colons gain line breaks, indents or spaces;
 * everything else, existing white space included, is copied unchanged.
 */
using System.Text;

namespace Marrowick.Game;

/// <summary>Indents compact JSON. Does not validate it.</summary>
public static class JsonPrettyPrinter
{
    /// <param name="commaSuffix">Text after each comma; after a line feed the indent follows too.</param>
    public static string Prettify(
        string sourceJson, string indentString = "    ", string newLineString = "\n", string commaSuffix = "\n")
    {
        var text = new StringBuilder(sourceJson.Length * 2);
        var level = 0;
        var isInText = false;
        for (var i = 0; i < sourceJson.Length; i++)
        {
            var c = sourceJson[i];
            // A closing quote clears the flag first and is then appended by the default case
            // below.
            if (c == '"' && !IsEscaped(sourceJson, i))
                isInText = !isInText;
            if (isInText)
            {
                text.Append(c);
                continue;
            }
            switch (c)
            {
                case ',':
                    text.Append(c).Append(commaSuffix);
                    if (commaSuffix.Contains('\n'))
                        Indent(level);
                    break;
                case ':':
                    text.Append(": ");
                    break;
                case '[' or '{':
                    text.Append(c);
                    BreakLine(++level);
                    break;
                case ']' or '}':
                    // The level drops before the break, so the closing bracket lines up with the
                    // line that opened it. Surplus closing brackets make the level negative, which
                    // indents by nothing.
                    BreakLine(--level);
                    text.Append(c);
                    break;
                default:
                    text.Append(c);
                    break;
            }
        }
        return text.ToString();

        void BreakLine(int indents)
        {
            // Without a line break the indent is dropped too, which keeps WordWrap on one line.
            if (newLineString.Length == 0)
                return;
            text.Append(newLineString);
            Indent(indents);
        }

        void Indent(int indents)
        {
            for (; indents > 0; indents--)
                text.Append(indentString);
        }
    }

    /// <summary>Puts spaces after commas, so that a single line can wrap.</summary>
    public static string WordWrap(string sourceJson) => Prettify(sourceJson, "", "", " ");

    private static bool IsEscaped(string text, int place)
    {
        // Backslashes pair up, so only an odd run escapes the quote: one before it does, two are
        // an escaped backslash and the quote ends the string.
        var backslashes = 0;
        while (place - backslashes > 0 && text[place - backslashes - 1] == '\\')
            backslashes++;
        return backslashes % 2 == 1;
    }
}
