using System.Globalization;
using System.Text;

namespace Marrowick.Engine;

/// <summary>
/// Filters text for an <see cref="InputField"/>: keyboards, the clipboard and other programs can send anything.
/// </summary>
internal static class InputRules
{
    private const char Refused = '\0';

    /// <summary>
    /// Letters for each combining accent, and the single characters that replace both. Some systems send them
    /// separately.
    /// </summary>
    private static readonly Dictionary<char, (string Letters, string Accented)> s_Accents = new()
    {
        ['\u0300'] = ("AEIOUaeiou", "ÀÈÌÒÙàèìòù"),
        ['\u0301'] = ("AEIOUYaeiouy", "ÁÉÍÓÚÝáéíóúý"),
        ['\u0302'] = ("AEIOUaeiou", "ÂÊÎÔÛâêîôû"),
        ['\u0303'] = ("ANOano", "ÃÑÕãñõ"),
        ['\u0308'] = ("AEIOUYaeiouy", "ÄËÏÖÜŸäëïöüÿ"),
        ['\u030A'] = ("Aa", "Åå"),
        ['\u0327'] = ("Cc", "Çç"),
    };

    /// <summary>Removes control characters, invisible formatting and broken surrogate pairs.</summary>
    /// <param name="most">Maximum number of characters to read.</param>
    public static string Clean(string text, bool hasLines, int most)
    {
        var clean = new StringBuilder();
        var before = default(Rune);
        foreach (var rune in text.EnumerateRunes())
        {
            if (clean.Length >= most)
                break;
            if (rune.Value is '\r' or '\v' or '\f' or '\u0085' or '\u2028' or '\u2029'
                || rune.Value == '\n' && before.Value != '\r')
                clean.Append('\n');
            else if (rune.Value == '\t')
                clean.Append(' ');
            else if (IsSeen(rune) && !TryJoin(clean, rune))
                clean.Append(rune.ToString());
            before = rune;
        }
        // Copied lines often end with a line break.
        return hasLines ? clean.ToString() : clean.ToString().Trim('\n').Replace('\n', ' ');
    }

    /// <param name="position">Position of insertion.</param>
    /// <returns>The character to insert, or '\0' when it is refused.</returns>
    public static char Check(InputContent content, string text, int position, char character)
    {
        var isAccepted = content switch
        {
            InputContent.Integer => char.IsAsciiDigit(character) || IsFirstMinus(),
            InputContent.Decimal =>
                char.IsAsciiDigit(character) || IsFirstMinus() || character == '.' && !text.Contains('.'),
            InputContent.Alphanumeric => char.IsAsciiLetterOrDigit(character),
            InputContent.EmailAddress =>
                character is > ' ' and <= '~' && (character != '@' || !text.Contains('@')),
            InputContent.Pin => char.IsAsciiDigit(character),
            _ => true,
        };
        return isAccepted ? character : Refused;

        bool IsFirstMinus() => character == '-' && position == 0 && !text.StartsWith('-');
    }

    private static bool IsSeen(Rune rune)
    {
        // Joiners hold composed emoji together.
        const int joiner = 0x200D, nonJoiner = 0x200C;
        return rune != Rune.ReplacementChar && !Rune.IsControl(rune)
            && (Rune.GetUnicodeCategory(rune) != UnicodeCategory.Format || rune.Value is joiner or nonJoiner);
    }

    private static bool TryJoin(StringBuilder text, Rune accent)
    {
        if (text.Length == 0 || !accent.IsBmp || !s_Accents.TryGetValue((char)accent.Value, out var known)
            || known.Letters.IndexOf(text[^1]) is not (>= 0 and var place))
            return false;
        text[^1] = known.Accented[place];
        return true;
    }
}
