/*
 * Turns Unix milliseconds into UTC text with whole seconds; the fraction is cut off, not rounded.
 */
using System.Globalization;

namespace Marrowick.Server;

/// <summary>Date formats that the game reads.</summary>
internal static class DateTexts
{
    public static string Write(long milliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(milliseconds)
        .ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);
}
