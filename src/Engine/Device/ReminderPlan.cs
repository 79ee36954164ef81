namespace Marrowick.Engine;

/// <summary>
/// Notices that come at a set time while the player is away from the window. No desktop brings them to a game that is
/// closed: they go with it.
/// </summary>
public sealed class ReminderPlan
{
    private readonly SortedDictionary<int, Reminder> m_Planned = [];
    private readonly HashSet<int> m_Shown = [];
    private readonly Clock m_Clock;
    private readonly INotifier? m_Notifier;
    private readonly bool m_IsDriven;
    private DateTime m_NextTime = DateTime.MaxValue;

    internal ReminderPlan(Clock clock, HostOptions options)
    {
        m_Clock = clock;
        m_Notifier = options.Notifier;
        m_IsDriven = options.Time.IsDriven;
    }

    /// <summary>One was shown. What falls due while the player is there is not.</summary>
    public event Action<Reminder>? Shown;

    /// <summary>On driven time the log is enough.</summary>
    public bool AreAllowed => m_Notifier?.IsAvailable ?? m_IsDriven;

    /// <summary>A later one takes the place of an earlier one with the same id.</summary>
    public void Plan(Reminder reminder)
    {
        m_Planned[reminder.Id] = reminder;
        if (reminder.Time < m_NextTime)
            m_NextTime = reminder.Time;
    }

    /// <summary>Also takes it away when it has been shown.</summary>
    public void Cancel(int id)
    {
        m_Planned.Remove(id);
        if (m_Shown.Remove(id))
            m_Notifier?.Hide(id);
    }

    public void CancelAll()
    {
        foreach (var id in m_Planned.Keys.Concat(m_Shown).ToArray())
            Cancel(id);
    }

    /// <summary>In each step, whether the player is there or not.</summary>
    internal void Run(IWindow? window, bool isAway)
    {
        if (m_Notifier?.TakeChoice() == true)
            window?.ComeToFront();
        var now = m_Clock.UtcDate.UtcDateTime;
        if (now >= m_NextTime)
            Deliver(now, isAway);
    }

    private void Deliver(DateTime now, bool isAway)
    {
        foreach (var due in m_Planned.Values.Where(reminder => reminder.Time <= now).ToArray())
        {
            if (due.Interval is { Ticks: > 0 } interval)
                m_Planned[due.Id] = due with { Time = now + interval };
            else
                m_Planned.Remove(due.Id);
            if (isAway && AreAllowed)
                Show(due);
        }
        m_NextTime = m_Planned.Values.Select(static r => r.Time).DefaultIfEmpty(DateTime.MaxValue).Min();
    }

    private void Show(Reminder reminder)
    {
        Log.Info($"Reminder {reminder.Id}: {reminder.Title}: {reminder.Text}");
        m_Notifier?.Show(reminder.Id, reminder.Title, reminder.Text);
        m_Shown.Add(reminder.Id);
        Guard.Raise(Shown, reminder, static (listener, reminder) => listener(reminder));
    }
}
