using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Server clock, for offers, events and countdowns. Between answers it advances by the local monotonic clock, so
/// changing the device's date has no effect.
/// </summary>
public sealed class ServerTimeController : ASingleton<ServerTimeController>
{
    /// <summary>Milliseconds in the background after which the time is synchronised again.</summary>
    public const float AppPauseDurationForResync = 30000;

    private long m_InitServerTime;

    /// <summary>Monotonic time in milliseconds; null before the server's first answer.</summary>
    private long? m_InitLocalTime;

    private long m_PausedAt;

    /// <summary>Frozen time while the player is away, and until the server has answered afterwards.</summary>
    private long? m_HeldTime;

    private static long LocalTime => (long)Math.Round(Runtime.Clock.RealTime * 1000);

    /// <summary>Called by <see cref="StartHooks"/>.</summary>
    public static void OnAppLoad() =>
        GameEventManager.AddObserver<OnApplicationPauseEvent>(
            static e => Instance.OnApplicationPause(((OnApplicationPauseEvent)e).IsPaused));

    /// <param name="serverTime">Unix time in milliseconds, as just received.</param>
    public void SetServerTime(long serverTime)
    {
        m_InitServerTime = serverTime;
        m_InitLocalTime = LocalTime;
    }

    /// <summary>Unix time in milliseconds; 0 before the server's first answer.</summary>
    public long GetServerTimeMS() =>
        m_HeldTime ?? m_InitServerTime + (m_InitLocalTime is { } start ? LocalTime - start : 0);

    /// <summary>UTC.</summary>
    public DateTime GetServerDateTime() => DateTimeUtils.GetDateTimeFromUnixTimeInMilliseconds(GetServerTimeMS());

    private void OnApplicationPause(bool isPaused)
    {
        if (isPaused)
        {
            // Losing focus and being minimised are both reported; only the first counts.
            if (m_HeldTime is null)
                m_PausedAt = LocalTime;
            m_HeldTime = GetServerTimeMS();
        }
        else if (LocalTime - m_PausedAt >= AppPauseDurationForResync)
        {
            // Resumes even when the request fails: the monotonic clock is still right, and a frozen clock is not.
            InitHttpController.Instance.RequestInit(_ => m_HeldTime = null, isSync: true);
        }
        else
        {
            m_HeldTime = null;
        }
    }
}
