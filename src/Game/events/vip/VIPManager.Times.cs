namespace Marrowick.Game;

/// <remarks>When VIP levels are available, and to whom. Durations are in seconds.</remarks>
public sealed partial class VIPManager
{
    /// <summary>Null while the player has a permanent session.</summary>
    public VIPEvent? ValidEvent => CurrentSession is null || CurrentSession.IsEvent() ? m_CurrentEvent : null;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>
    /// Period of the session's event, or that of the event before there is a session; null for a permanent session.
    /// </summary>
    private IPeriod? EventPeriod => CurrentSession is { } session ? session.IsEvent() ? session : null : m_CurrentEvent;

    public bool IsUnlockedAndPopulated() => VIPLevelsUnlocked && CurrentSession is not null;

    public bool IsEligibleForVIP() => VIPLevelsUnlocked || m_CurrentEvent?.IsActive(Now) == true;

    public bool HasEventStarted(DateTime now) => GetEventTimeUntilStart(now) <= 0;

    /// <summary>Returns true while there is something left to win.</summary>
    public bool IsEventActive(DateTime now) =>
        HasEventStarted(now) && GetEventTimeLeft(now) > 0 && CurrentSession?.HasPlayerCompleted() == false;

    public double GetEventTimeUntilStart(DateTime now) => EventPeriod?.GetTimeUntilStart(now) ?? 0;

    public double GetTotalEventTime() => EventPeriod?.GetTotalTime() ?? 0;

    public double GetEventTimeLeft(DateTime now) => EventPeriod?.GetTimeLeft(now) ?? 0;

    public double GetTimeLeftInCurrentSession(DateTime now) =>
        CurrentSession?.GetTimeLeft(now) ?? (LevelSelectionController.Instance.CheatSelected ? double.MaxValue : 0);
}
