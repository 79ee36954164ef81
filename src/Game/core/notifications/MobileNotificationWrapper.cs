using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Schedules local notifications. The desktop shows them only while the player is away.</summary>
public sealed class MobileNotificationWrapper : Component
{
    /// <summary>Raised when a notification arrives.</summary>
    public event Action<ReceivedNotification>? OnNotificationClicked;

    public static MobileNotificationWrapper Instance => Survivor.Get<MobileNotificationWrapper>("NotificationsManager");

    public bool NotificationsAllowed => Reminders.AreAllowed;

    private static ReminderPlan Reminders => Runtime.Reminders;

    /// <summary>
    /// Formats entries as key=value, separated by commas. Keys and values must not contain either character.
    /// </summary>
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

    public void SetNotificationEnable()
    {
        SetNotificationDisable();
        Reminders.Shown += OnShown;
    }

    public void SetNotificationDisable() => Reminders.Shown -= OnShown;

    /// <param name="notificationType">Id of the notification; scheduling it again replaces the earlier one.</param>
    /// <param name="badgeNumber">Number on the game's icon, for systems that have one; ignored on desktops.</param>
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

    public void CancelNotification(int identifier) => Reminders.Cancel(identifier);

    public void CancelAllNotifications() => Reminders.CancelAll();

    protected override void Enabled() => SetNotificationEnable();

    protected override void Disabled() => SetNotificationDisable();

    private static void Schedule(
        int secondsFromNow,
        TimeSpan? interval,
        string title,
        string body,
        int id,
        IReadOnlyDictionary<string, string>? userData) =>
        Reminders.Plan(new Reminder(
            id,
            title,
            body,
            Runtime.Clock.UtcDate.UtcDateTime.AddSeconds(secondsFromNow),
            interval,
            DictionaryToString(userData)));

    private void OnShown(Reminder reminder) =>
        OnNotificationClicked?.Invoke(new ReceivedNotification(reminder.Id, StringToDictionary(reminder.Data)));
}
