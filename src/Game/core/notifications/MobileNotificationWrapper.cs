using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Notifications that come at a set time. A desktop has no service that would bring them to a game that is closed, so
/// they wait here and come only while it runs.
/// </summary>
public sealed class MobileNotificationWrapper : Component
{
    private readonly SortedDictionary<int, ScheduledNotification> m_Scheduled = [];
    private bool m_IsListening;

    /// <summary>A notification has come.</summary>
    public event Action<ReceivedNotification>? OnNotificationClicked;

    public static MobileNotificationWrapper Instance => Survivor.Get<MobileNotificationWrapper>("NotificationsManager");

    public bool NotificationsAllowed => true;

    internal IReadOnlyCollection<ScheduledNotification> Scheduled => m_Scheduled.Values;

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
    public void ScheduleNotification(
        int secondsFromNow,
        string title,
        string body,
        int notificationType,
        IReadOnlyDictionary<string, string>? userData = null,
        int badgeNumber = 1) =>
        Schedule(secondsFromNow, null, title, body, notificationType, userData, badgeNumber);

    public void ScheduleNotificationRepeating(
        int secondsFromNow,
        int intervalSeconds,
        string title,
        string body,
        int notificationType,
        IReadOnlyDictionary<string, string>? userData = null,
        int badgeNumber = 1) =>
        Schedule(
            secondsFromNow,
            TimeSpan.FromSeconds(intervalSeconds),
            title,
            body,
            notificationType,
            userData,
            badgeNumber);

    public void CancelNotification(int identifier) => m_Scheduled.Remove(identifier);

    public void CancelAllNotifications() => m_Scheduled.Clear();

    protected override void Enabled() => SetNotificationEnable();

    protected override void Disabled() => SetNotificationDisable();

    protected override void Frame()
    {
        if (m_Scheduled.Count == 0)
            return;
        var now = Runtime.Clock.LocalDate.DateTime;
        foreach (var due in m_Scheduled.Values.Where(n => n.FireTime <= now).ToArray())
        {
            if (due.Interval is { Ticks: > 0 } interval)
                m_Scheduled[due.Id] = due with { FireTime = now + interval };
            else
                m_Scheduled.Remove(due.Id);
            if (m_IsListening)
                OnNotificationClicked?.Invoke(new ReceivedNotification(due.Id, StringToDictionary(due.IntentData)));
        }
    }

    private void Schedule(
        int secondsFromNow,
        TimeSpan? interval,
        string title,
        string body,
        int id,
        IReadOnlyDictionary<string, string>? userData,
        int badgeNumber)
    {
        var fireTime = Runtime.Clock.LocalDate.DateTime.AddSeconds(secondsFromNow);
        m_Scheduled[id] =
            new ScheduledNotification(id, title, body, fireTime, interval, DictionaryToString(userData), badgeNumber);
    }
}
