using System.Globalization;

namespace Marrowick.Server;

/// <summary>Moments as the game reads them where it wants no number.</summary>
internal static class DateTexts
{
    public static string Write(long milliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(milliseconds)
        .ToString("yyyy-MM-dd'T'HH:mm:ss'Z'", CultureInfo.InvariantCulture);
}
