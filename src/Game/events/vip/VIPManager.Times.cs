namespace Marrowick.Game;

/// <remarks>When there are VIP levels, and for whom. All times are seconds.</remarks>
public sealed partial class VIPManager
{
    /// <summary>Not while the player has a session that is always there.</summary>
    public VIPEvent? ValidEvent => CurrentSession is null || CurrentSession.IsEvent() ? m_CurrentEvent : null;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>The session of an event, or else the event before there is one; null for a session without an event.</summary>
    private IPeriod? EventPeriod => CurrentSession is { } session ? session.IsEvent() ? session : null : m_CurrentEvent;

    public bool IsUnlockedAndPopulated() => VIPLevelsUnlocked && CurrentSession is not null;

    public bool IsEligibleForVIP() => VIPLevelsUnlocked || m_CurrentEvent?.IsActive(Now) == true;

    public bool HasEventStarted(DateTime now) => GetEventTimeUntilStart(now) <= 0;

    /// <summary>There is something left to win.</summary>
    public bool IsEventActive(DateTime now) =>
        HasEventStarted(now) && GetEventTimeLeft(now) > 0 && CurrentSession?.HasPlayerCompleted() == false;

    public double GetEventTimeUntilStart(DateTime now) => EventPeriod?.GetTimeUntilStart(now) ?? 0;

    public double GetTotalEventTime() => EventPeriod?.GetTotalTime() ?? 0;

    public double GetEventTimeLeft(DateTime now) => EventPeriod?.GetTimeLeft(now) ?? 0;

    public double GetTimeLeftInCurrentSession(DateTime now) =>
        CurrentSession?.GetTimeLeft(now) ?? (LevelSelectionController.Instance.CheatSelected ? double.MaxValue : 0);
}
