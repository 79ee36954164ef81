using System.Globalization;
using System.Text;

namespace Marrowick.Engine;

/// <summary>What may enter an <see cref="InputField"/>. Keyboards, clipboards and other programs send anything.</summary>
internal static class InputRules
{
    private const char Refused = '\0';

    /// <summary>Accents that come apart from their letter, as some systems write them, and both as one.</summary>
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

    /// <summary>
    /// Leaves out what nobody sees or what is broken: control characters, marks of direction, halves of letters.
    /// </summary>
    /// <param name="most">Characters; what comes after them is not read.</param>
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
        // Whole lines are often copied with their end.
        return hasLines ? clean.ToString() : clean.ToString().Trim('\n').Replace('\n', ' ');
    }

    /// <param name="position">Where in the text it is to stand.</param>
    /// <returns>What takes its place; '\0' when it is refused.</returns>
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
        // These two hold the parts of one picture together.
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
