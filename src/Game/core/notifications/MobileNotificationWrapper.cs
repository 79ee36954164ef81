using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Notifications that come at a set time. A desktop has no service that would bring them to a game that is closed, so
/// they wait here and come only while it runs.
/// </summary>
public sealed class MobileNotificationWrapper : Component
{
    private readonly SortedDictionary<int, ScheduledNotification> m_Scheduled = [];
    private DateTime m_NextFireTime = DateTime.MaxValue;
    private bool m_IsListening;

    /// <summary>A notification has come.</summary>
    public event Action<ReceivedNotification>? OnNotificationClicked;

    public static MobileNotificationWrapper Instance => Survivor.Get<MobileNotificationWrapper>("NotificationsManager");

    [Unbuilt("modules")]
    public bool NotificationsAllowed => true;

    /// <summary>Entries as key=value, with commas between. Neither may hold one of these signs.</summary>
    public static string DictionaryToString(IReadOnlyDictionary<string, string>? dictionary) =>
        string.Join(',', (dictionary ?? new Dictionary<string, string>()).Select(pair => $"{pair.Key}={pair.Value}"));

    public static Dictionary<string, string> StringToDictionary(string data)
    {
        var dictionary = new Dictionary<string, string>();
        foreach (var entry in data.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = entry.Split('=');
            dictionary[parts[0]] = parts.ElementAtOrDefault(1) ?? "";
        }
        return dictionary;
    }

    public void SetNotificationEnable() => m_IsListening = true;

    public void SetNotificationDisable() => m_IsListening = false;

    /// <param name="notificationType">Its id; a later one takes the place of an earlier one with the same.</param>
    /// <param name="badgeNumber">For systems that count on the icon of the game; this one has no such icon.</param>
    public void ScheduleNotification(
        int secondsFromNow,
        string title,
        string body,
        int notificationType,
        IReadOnlyDictionary<string, string>? userData = null,
        int badgeNumber = 1) =>
        Schedule(secondsFromNow, null, title, body, notificationType, userData);

    public void ScheduleNotificationRepeating(
        int secondsFromNow,
        int intervalSeconds,
        string title,
        string body,
        int notificationType,
        IReadOnlyDictionary<string, string>? userData = null,
        int badgeNumber = 1) =>
        Schedule(secondsFromNow, TimeSpan.FromSeconds(intervalSeconds), title, body, notificationType, userData);

    public void CancelNotification(int identifier) => m_Scheduled.Remove(identifier);

    public void CancelAllNotifications() => m_Scheduled.Clear();

    protected override void Enabled() => SetNotificationEnable();

    protected override void Disabled() => SetNotificationDisable();

    protected override void Frame()
    {
        var now = Runtime.Clock.UtcDate.DateTime;
        if (now >= m_NextFireTime)
            Deliver(now);
    }

    [Unbuilt("modules")]
    private void Deliver(DateTime now)
    {
        foreach (var due in m_Scheduled.Values.Where(n => n.FireTime <= now).ToArray())
        {
            // One before it may have cancelled it.
            if (m_Scheduled.GetValueOrDefault(due.Id) != due)
                continue;
            if (due.Interval is { Ticks: > 0 } interval)
                m_Scheduled[due.Id] = due with { FireTime = now + interval };
            else
                m_Scheduled.Remove(due.Id);
            Log.Debug($"Notification {due.Id}: {due.Title}: {due.Body}");
            if (m_IsListening)
                OnNotificationClicked?.Invoke(new ReceivedNotification(due.Id, StringToDictionary(due.IntentData)));
        }
        m_NextFireTime = m_Scheduled.Values.Select(static n => n.FireTime).DefaultIfEmpty(DateTime.MaxValue).Min();
    }

    private void Schedule(
        int secondsFromNow,
        TimeSpan? interval,
        string title,
        string body,
        int id,
        IReadOnlyDictionary<string, string>? userData)
    {
        var fireTime = Runtime.Clock.UtcDate.DateTime.AddSeconds(secondsFromNow);
        m_Scheduled[id] =
            new ScheduledNotification(id, title, body, fireTime, interval, DictionaryToString(userData));
        if (fireTime < m_NextFireTime)
            m_NextFireTime = fireTime;
    }
}
