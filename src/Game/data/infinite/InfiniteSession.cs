using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Whether the endless run of levels is open, and how far the player is in it.</summary>
public sealed class InfiniteSession(bool isUnlocked, int currentLevelCount, long expires)
{
    public static readonly Func<DictParser, InfiniteSession> Parse = ParseImpl;

    public readonly bool isUnlocked = isUnlocked;
    public readonly int currentLevelCount = currentLevelCount;

    /// <summary>In milliseconds since 1970.</summary>
    public readonly long expires = expires;

    public static InfiniteSession CreateDefault() => new(false, 0, 0);

    /// <summary>For the developers' panel: locked, soon over, with many levels, and with very many.</summary>
    public static InfiniteSession[] MockSampleForClientCheats() =>
    [
        CreateDefault(),
        Sample(480, TimeSpan.FromSeconds(30)),
        Sample(3415, TimeSpan.FromMinutes(90)),
        Sample(999999, TimeSpan.FromDays(0.999)),
    ];

    public override string ToString()
    {
        if (!isUnlocked)
            return "Locked";
        var left = DateTimeUtils.GetDateTimeFromUnixTimeInMilliseconds(expires) - Runtime.Clock.UtcDate;
        return (currentLevelCount == 0 ? "" : $"{currentLevelCount} ")
            + (left < TimeSpan.Zero ? "Expired" : $@"Exp {left:hh\:mm}");
    }

    private static InfiniteSession Sample(int levelCount, TimeSpan left) =>
        new(true, levelCount, DateTimeUtils.GetCurrentUnixTimeInMilliseconds() + (long)left.TotalMilliseconds);

    // An empty object is how the server says that the mode is locked.
    private static InfiniteSession ParseImpl(DictParser parser) => parser.SourceDict is { Count: > 0 }
        ? new InfiniteSession(true, parser.GetInt("currentLevelCount"), parser.GetLong("expires"))
        : CreateDefault();
}
