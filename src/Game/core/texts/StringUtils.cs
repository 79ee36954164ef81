using System.Globalization;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

public static class StringUtils
{
    private static readonly NumberFormatInfo s_PointFormat = WithSeparators(thousands: ".", decimals: ",", percent: "\u202F%");
    private static readonly NumberFormatInfo s_ItalianFormat = WithSeparators(thousands: ".", decimals: ",", percent: "%");
    private static readonly NumberFormatInfo s_SpaceFormat = WithSeparators(
        thousands: "\u202F", decimals: ",", percent: "\u202F%");

    /// <summary>Format of the selected language for numbers that players read.</summary>
    public static NumberFormatInfo NumberFormat =>
        GetNumberFormat(Runtime.IsRunning ? StringManager.InstanceOrNull?.Language : null);

    public static CultureInfo GetCurrentCultureInfo() => CultureInfo.InvariantCulture;

    /// <summary>
    /// Turns a text into a valid dotted identifier of ASCII letters, digits and underscores: other characters become
    /// underscores, and parts that begin with a digit get one in front.
    /// </summary>
    public static string? ToNamespace(string? text, int maxLength)
    {
        if (string.IsNullOrEmpty(text))
            return text;
        var name = new StringBuilder();
        var isPartBegin = true;
        for (var i = 0; i < text.Length && name.Length < maxLength; i++)
        {
            var c = text[i];
            if (isPartBegin && IsAsciiDigit(c))
                name.Append('_');
            if (name.Length == maxLength)
                break;
            var isDot = c == '.' && !isPartBegin && i < text.Length - 1 && name.Length < maxLength - 1;
            name.Append(isDot || IsAsciiDigit(c) || IsAsciiLetter(c) ? c : '_');
            isPartBegin = isDot;
        }
        return name.ToString();
    }

    /// <summary>Parses digits between two delimiters, the first of which must be at the given index.</summary>
    public static bool TryParseDigitsBetween(
        string? text, out int result, char digitStartDelimiter, char digitEndDelimiter, int digitStartDelimiterIndex)
    {
        result = 0;
        if (text is null || digitStartDelimiterIndex < 0 || digitStartDelimiterIndex + 1 >= text.Length
            || text[digitStartDelimiterIndex] != digitStartDelimiter)
            return false;
        var end = text.IndexOf(digitEndDelimiter);
        return end > digitStartDelimiterIndex
            && int.TryParse(
                text.AsSpan(digitStartDelimiterIndex + 1, end - digitStartDelimiterIndex - 1),
                NumberStyles.None,
                CultureInfo.InvariantCulture,
                out result);
    }

    public static string? TrimEndDigits(string? text) => text?.TrimEnd([.. "0123456789"]);

    public static string[] Split(string text, string delimiter) => text.Split(delimiter);

    public static string FirstToUpper(string? s) =>
        string.IsNullOrEmpty(s) ? "" : string.Concat(char.ToUpperInvariant(s[0]).ToString(), s.AsSpan(1));

    /// <summary>The game runs without the cultures of the system, so it has the separators itself.</summary>
    public static NumberFormatInfo GetNumberFormat(string? language) => language switch
    {
        "de" or "es" => s_PointFormat,
        "it" => s_ItalianFormat,
        "fr" => s_SpaceFormat,
        _ => NumberFormatInfo.InvariantInfo,
    };

    /// <summary>Separates thousands, as in 1,234,567.</summary>
    public static string FormatNumber(long number) => number.ToString("N0", NumberFormat);

    public static string FormatNumber(double number, int numDecimalPlaces, bool trimTrailingZeros)
    {
        var text = number.ToString($"N{numDecimalPlaces}", NumberFormat);
        return trimTrailingZeros && numDecimalPlaces > 0 ? text.TrimEnd('0').TrimEnd('.', ',') : text;
    }

    /// <summary>Formats all numbers of an interpolated string, such as <c>$"{coins}/{price}"</c>.</summary>
    public static string FormatNumbers(NumberTextHandler text) => text.Take();

    /// <summary>Formats 12.5 as in "12.5%" or "12,5 %".</summary>
    public static string FormatPercent(double percent)
    {
        var format = NumberFormat;
        return percent.ToString("0.##", format) + format.PercentSymbol;
    }

    public static bool EqualsCaseInsensitive(string str1, string str2) =>
        str1.Equals(str2, StringComparison.OrdinalIgnoreCase);

    public static bool StartsWith(string text, string prefix) => text.StartsWith(prefix, StringComparison.Ordinal);

    public static bool EndsWith(string text, string suffix) => text.EndsWith(suffix, StringComparison.Ordinal);

    public static int IndexOf(string text, string part) => text.IndexOf(part, StringComparison.Ordinal);

    /// <summary>Returns true when the candidate begins with any of the matches. An empty match always counts.</summary>
    public static bool StartsWithIgnoringCaseAndSpaces(IEnumerable<string>? possibleMatches, string? candidate)
    {
        if (string.IsNullOrEmpty(candidate))
            return true;
        var text = WithoutSpaces(candidate);
        return possibleMatches is not null && possibleMatches.Any(
            match => text.StartsWith(WithoutSpaces(match), StringComparison.OrdinalIgnoreCase));

        static string WithoutSpaces(string s) => s.Replace(" ", "");
    }

    public static string StripPrefix(string text, string prefix) =>
        StartsWith(text, prefix) ? text[prefix.Length..] : text;

    /// <summary>Returns the text between the first prefix and the first suffix, or null when it is empty.</summary>
    public static string? StripPrefixAndSuffixOrNull(string text, string prefix, string suffix)
    {
        var start = IndexOf(text, prefix);
        var end = IndexOf(text, suffix);
        return start >= 0 && end > start + prefix.Length ? text[(start + prefix.Length)..end] : null;
    }

    /// <summary>Returns -1 for any other character.</summary>
    public static int GetHexDigitValue(char c) => c switch
    {
        >= '0' and <= '9' => c - '0',
        >= 'A' and <= 'F' => c - 'A' + 10,
        >= 'a' and <= 'f' => c - 'a' + 10,
        _ => -1,
    };

    public static bool IsAsciiDigit(char c) => char.IsAsciiDigit(c);

    public static bool IsAsciiLetter(char c) => char.IsAsciiLetter(c);

    public static bool IsNullOrWhiteSpace(string? text) => string.IsNullOrWhiteSpace(text);

    public static string TrimToLength(string text, int maxLength, string suffix) =>
        text.Length > maxLength ? text[..maxLength] + suffix : text;

    private static NumberFormatInfo WithSeparators(string thousands, string decimals, string percent) => new()
    {
        NumberGroupSeparator = thousands,
        NumberDecimalSeparator = decimals,
        PercentGroupSeparator = thousands,
        PercentDecimalSeparator = decimals,
        PercentSymbol = percent,
    };
}
