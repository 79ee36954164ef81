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
}
