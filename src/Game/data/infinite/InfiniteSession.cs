using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>State of endless mode: whether it is unlocked, and the player's progress.</summary>
public sealed class InfiniteSession(bool isUnlocked, int currentLevelCount, long expires)
{
    public static readonly Func<DictParser, InfiniteSession> Parse = ParseImpl;

    public readonly bool isUnlocked = isUnlocked;
    public readonly int currentLevelCount = currentLevelCount;

    /// <summary>Unix milliseconds.</summary>
    public readonly long expires = expires;

    public static InfiniteSession CreateDefault() => new(false, 0, 0);

    /// <summary>
    /// Sample data for the developer panel: locked, about to expire, many levels, and very many levels.
    /// </summary>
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

    // The server sends an empty object while the mode is locked.
    private static InfiniteSession ParseImpl(DictParser parser) => parser.SourceDict is { Count: > 0 }
        ? new InfiniteSession(true, parser.GetInt("currentLevelCount"), parser.GetLong("expires"))
        : CreateDefault();
}
