using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The clock of the game server, by which offers, events and countdowns run. Between its answers the time goes on by
/// this machine's monotonic clock, so changing the machine's date moves nothing.
/// </summary>
public sealed class ServerTimeController : ASingleton<ServerTimeController>
{
    /// <summary>Milliseconds away after which the server is asked anew.</summary>
    public const float AppPauseDurationForResync = 30000;

    private long m_InitServerTime;

    /// <summary>On the monotonic clock, in milliseconds; null before the first answer.</summary>
    private long? m_InitLocalTime;

    private long m_PausedAt;

    /// <summary>Where the time stands while the player is away, and after that until the server has answered.</summary>
    private long? m_HeldTime;

    private static long LocalTime => (long)Math.Round(Runtime.Clock.RealTime * 1000);

    /// <summary>A start hook.</summary>
    public static void OnAppLoad() =>
        GameEventManager.AddObserver<OnApplicationPauseEvent>(
            static e => Instance.OnApplicationPause(((OnApplicationPauseEvent)e).IsPaused));

    /// <param name="serverTime">Unix milliseconds, as the server has just told them.</param>
    public void SetServerTime(long serverTime)
    {
        m_InitServerTime = serverTime;
        m_InitLocalTime = LocalTime;
    }

    /// <summary>Unix milliseconds; 0 before the server's first answer.</summary>
    public long GetServerTimeMS() =>
        m_HeldTime ?? m_InitServerTime + (m_InitLocalTime is { } start ? LocalTime - start : 0);

    /// <summary>In UTC.</summary>
    public DateTime GetServerDateTime() => DateTimeUtils.GetDateTimeFromUnixTimeInMilliseconds(GetServerTimeMS());

    private void OnApplicationPause(bool isPaused)
    {
        if (isPaused)
        {
            // A window loses the focus and is then put away: the player is gone since the first report.
            if (m_HeldTime is null)
                m_PausedAt = LocalTime;
            m_HeldTime = GetServerTimeMS();
        }
        else if (LocalTime - m_PausedAt >= AppPauseDurationForResync)
        {
            // Also when the call fails: the monotonic clock has gone on, and a clock that stands helps nobody.
            InitHttpController.Instance.RequestInit(_ => m_HeldTime = null, isSync: true);
        }
        else
        {
            m_HeldTime = null;
        }
    }
}
