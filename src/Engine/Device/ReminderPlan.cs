namespace Marrowick.Engine;

/// <summary>
/// Notifications scheduled for times when the game is in the background. They are lost when the game is closed.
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

    /// <summary>Raised when a notification was shown. None is shown while the game is in the foreground.</summary>
    public event Action<Reminder>? Shown;

    /// <summary>Driven time only needs the log.</summary>
    public bool AreAllowed => m_Notifier?.IsAvailable ?? m_IsDriven;

    /// <summary>Replaces an earlier reminder with the same id.</summary>
    public void Plan(Reminder reminder)
    {
        m_Planned[reminder.Id] = reminder;
        if (reminder.Time < m_NextTime)
            m_NextTime = reminder.Time;
    }

    /// <summary>Also removes the notification when it is already shown.</summary>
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

    /// <summary>Called in each step, even in the background.</summary>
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
