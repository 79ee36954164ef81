using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Base class of reminders. Limits their number per day, skips quiet hours, and avoids two within the same hour.
/// </summary>
/// <param name="dailyLimitKey">Key of the stored times of one day, newest first. Null for no limit.</param>
public abstract class AScheduleNotification(LocalNotificationType type, string? dailyLimitKey) : IScheduleNotification
{
    private const string TimeFormat = "yyyy/MM/dd HH:mm:ss";
    private const int MostSlots = 100;
    private const int SecondsInHour = 3600;

    /// <summary>One second less than a day.</summary>
    private const int SecondsToNextDay = 86_399;

    private static DateTime Now => Runtime.Clock.LocalDate.DateTime;

    private static Constants? Constants => StaticConfigController.InstanceOrNull?.Config?.constants;

    public abstract bool Schedule();

    public virtual QMXLocalNotification? GetLocalNotificationData() =>
        LocalNotificationDataUtils.GetLocalNotificationByType(type);

    public virtual void Cancel()
    {
        if (GetLocalNotificationData() is { } data)
            NotificationManager.Instance.CancelLocalNotification(data.id);
    }

    public virtual bool Validate() =>
        GetLocalNotificationData() is { } data
        && LocalNotificationDataUtils.GetLocalNotificationById(data.id) is not null;

    /// <summary>Clears the times taken by the last scheduling.</summary>
    public static void ResetTriggerTimeData()
    {
        GameState.Of<TriggerTimes>().Clear();
        GameState.Of<DueTimes>().Clear();
    }

    /// <summary>Moves reminders in an hour that is already taken to the next free one.</summary>
    public static int AdjustTriggerTime(int triggerDelay)
    {
        var taken = GameState.Of<TriggerTimes>();
        var hour = (int)MathF.Ceiling(triggerDelay / (float)SecondsInHour);
        for (var i = 0; i < MostSlots; i++)
        {
            if (taken.Add(hour + i))
                return i == 0 ? triggerDelay : (hour + i) * SecondsInHour;
        }
        return (hour + MostSlots) * SecondsInHour;
    }

    /// <summary>Rounds up; negative when the time has passed.</summary>
    public static int WholeSecondsToTime(DateTime time) =>
        (int)Math.Ceiling((time - ServerTimeController.Instance.GetServerDateTime()).TotalSeconds);

    /// <summary>Quiet time includes its start and end, and may extend over midnight.</summary>
    public bool IsSchedulingDuringLocalQuietTime(long numSeconds)
    {
        if (Constants is not { localNotifQuietTimeStart.Length: > 0, localNotifQuietTimeEnd.Length: > 0 } constants)
            return false;
        var (start, end) = (ReadTime(constants.localNotifQuietTimeStart), ReadTime(constants.localNotifQuietTimeEnd));
        var time = Now.AddSeconds(numSeconds).TimeOfDay;
        return start <= end ? start <= time && time <= end : time >= start || time <= end;
    }

    public long GetTimeInSecondsTillQuietTimeEnd(int numSecondsTillNotification)
    {
        if (Constants is not { localNotifQuietTimeEnd.Length: > 0 } constants)
            return 0;
        var wait = (ReadTime(constants.localNotifQuietTimeEnd) - Now.AddSeconds(numSecondsTillNotification).TimeOfDay)
            .TotalSeconds;
        return (long)(wait < 0 ? wait + SecondsToNextDay : wait);
    }

    public bool IgnoreQuietTime(QMXLocalNotification? notificationData) => IsSet(notificationData, "ignoreQuietTime");

    public bool QueueAfterQuietTime(QMXLocalNotification? notificationData) =>
        IsSet(notificationData, "queueAfterQuietTime");

    /// <summary>Returns whether another reminder is allowed on this day, and counts it.</summary>
    public bool ValidateAndUpdateDailyLimit(
        QMXLocalNotification? notificationCfg, string playerPrefKey, int triggerTimeSeconds)
    {
        if (notificationCfg is null)
            return false;
        var cap = notificationCfg.dailyLimit;
        if (cap <= 0)
            return true;
        UpdateDailyCapData(playerPrefKey, cap);
        if (HasReachedDailyLimit(playerPrefKey, cap))
            return false;
        CountForDay(playerPrefKey, cap, triggerTimeSeconds);
        return true;
    }

    /// <summary>Removes reminders scheduled in this session from the count, as they are scheduled again.</summary>
    public void UpdateDailyCapData(string baseKey, int cap)
    {
        ClearOutdatedDailyCapData(baseKey, cap);
        for (var i = 0; i < cap && !HasLastScheduledNotificationTriggered(baseKey); i++)
            PlayerPrefUtils.DequeueData(baseKey, cap);
    }

    /// <summary>Clears the counts of previous days.</summary>
    public void ClearOutdatedDailyCapData(string baseKey, int cap)
    {
        if (PlayerPrefUtils.GetTailData(baseKey, cap) is { } oldest && ReadDate(oldest).Date < Now.Date)
            PlayerPrefUtils.ClearQueueData(baseKey, cap);
    }

    public bool HasLastScheduledNotificationTriggered(string baseKey) =>
        PlayerPrefUtils.GetHeadData(baseKey) is { } newest && ReadDate(newest) < SessionManager.Instance.StartedAt;

    public bool HasReachedDailyLimit(string baseKey, int cap) => PlayerPrefUtils.GetQueueLength(baseKey, cap) >= cap;

    internal void ForgetPending()
    {
        if (dailyLimitKey is null || GetLocalNotificationData() is not { } data)
            return;
        for (var i = 0; i < data.dailyLimit; i++)
        {
            if (PlayerPrefUtils.GetHeadData(dailyLimitKey) is { } newest && ReadDate(newest) > Now)
                PlayerPrefUtils.DequeueData(dailyLimitKey, data.dailyLimit);
        }
    }

    /// <summary>Schedules the reminder; called last by each subclass.</summary>
    /// <param name="delay">Seconds.</param>
    /// <returns>False during quiet time.</returns>
    protected bool ScheduleLocalNotificationWithData(
        QMXLocalNotification notificationData, int delay, string text, int notificationId)
    {
        if (IsSchedulingDuringLocalQuietTime(delay) && !IgnoreQuietTime(notificationData))
        {
            if (!QueueAfterQuietTime(notificationData))
                return false;
            delay += (int)GetTimeInSecondsTillQuietTimeEnd(delay);
        }
        delay += RandomUtils.Next(this, ReadNumber(notificationData, "windowInMinutes") * 60 + 1);
        if (QueueAfterQuietTime(notificationData))
            delay = KeepApart(delay);
        var (manager, title) = (NotificationManager.Instance, notificationData.title);
        if (notificationData.frequency < 1)
            manager.ScheduleLocalNotification(delay, title, text, notificationId);
        else
            manager.ScheduleLocalNotificationRepeating(
                delay, notificationData.frequency, title, text, notificationId);
        return true;
    }

    /// <summary>Schedules a single reminder of this type if the daily limit allows it.</summary>
    protected bool ScheduleWithinLimit(QMXLocalNotification notificationData, int delay) =>
        (dailyLimitKey is null || ValidateAndUpdateDailyLimit(notificationData, dailyLimitKey, delay))
        && ScheduleLocalNotificationWithData(notificationData, delay, notificationData.message, notificationData.id);

    /// <summary>Schedules a reminder for a future event.</summary>
    /// <param name="name">Name to insert into the message, or null.</param>
    protected bool ScheduleAhead(QMXLocalNotification notificationData, long delay, string? name = null) =>
        delay is >= 1 and <= int.MaxValue
        && (dailyLimitKey is null || ValidateAndUpdateDailyLimit(notificationData, dailyLimitKey, (int)delay))
        && ScheduleLocalNotificationWithData(
            notificationData, (int)delay, WriteMessage(notificationData, name), notificationData.id);

    /// <summary>Schedules a reminder for the next end of an event.</summary>
    /// <param name="hasPlayed">Whether it is for players with points in the event, or for those without.</param>
    protected bool ScheduleForEndOfEvent(bool hasPlayed)
    {
        if (GetLocalNotificationData() is not { } data || !AreEventsAvailable())
            return false;
        foreach (var instance in LTEventManager.Instance.EventInstances)
        {
            var delay = WholeSecondsToTime(instance.endDate);
            if (delay < 2)
                continue;
            if (instance.GetOverallScore() > 0 != hasPlayed)
                return false;
            if (ScheduleAhead(data, delay, NameOf(instance.ltEvent?.locIdTitle)))
                return true;
        }
        return false;
    }

    protected static void CountForDay(string playerPrefKey, int cap, int triggerTimeSeconds) => PlayerPrefUtils.EnqueueData(
        playerPrefKey,
        Now.AddSeconds(triggerTimeSeconds).ToString(TimeFormat, CultureInfo.InvariantCulture),
        cap);

    protected static bool AreEventsAvailable() =>
        LTEventManager.IsNIPFeatureAvailable() || LTEventManager.IsCookingFeatureAvailable();

    /// <returns>Empty when the text does not exist.</returns>
    protected static string NameOf(string? locId) => StringManager.Instance.GetStringOrEmpty(locId);

    protected static string WriteMessage(QMXLocalNotification notificationData, string? name) => name is null
        ? notificationData.message
        : StringManager.Instance.GetString(notificationData.locIdMessage, [name]);

    /// <summary>Seconds from now, rounded down.</summary>
    protected static long SecondsToTime(long serverMilliseconds) =>
        (serverMilliseconds - ServerTimeController.Instance.GetServerTimeMS()) / 1000;

    /// <summary>Reads how many seconds before an end the reminder is due.</summary>
    /// <returns>Null when not configured.</returns>
    protected static int? ReadSecondsBefore(QMXLocalNotification notificationData) =>
        LocalNotificationDataUtils.QueryNotificationCustomData(notificationData, "hoursBefore") is { Length: > 0 } text
            ? (int)(float.Parse(text, CultureInfo.InvariantCulture) * SecondsInHour)
            : null;

    /// <summary>Returns 0 when missing.</summary>
    protected static int ReadNumber(QMXLocalNotification? notificationData, string key) =>
        LocalNotificationDataUtils.QueryNotificationCustomData(notificationData, key) is { Length: > 0 } text
            ? int.Parse(text, CultureInfo.InvariantCulture)
            : 0;

    /// <summary>
    /// Delays a reminder until about half an hour after the others that can wait. Many are due at the same moment: when
    /// a new day begins, or when the quiet time ends.
    /// </summary>
    private int KeepApart(int delay)
    {
        const int gap = SecondsInHour / 2;
        var due = GameState.Of<DueTimes>();
        while (due.Exists(other => Math.Abs(other - delay) < gap / 2))
        {
            delay += gap;
            if (IsSchedulingDuringLocalQuietTime(delay))
                delay += (int)GetTimeInSecondsTillQuietTimeEnd(delay);
        }
        due.Add(delay);
        return delay;
    }

    private static bool IsSet(QMXLocalNotification? notificationData, string key) =>
        ReadNumber(notificationData, key) > 0;

    private static TimeSpan ReadTime(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);

    private static DateTime ReadDate(string text) =>
        DateTime.ParseExact(text, TimeFormat, CultureInfo.InvariantCulture);

    /// <summary>Hours from now that already have a reminder.</summary>
    private sealed class TriggerTimes : HashSet<int>;

    /// <summary>Seconds from now of the reminders that can wait.</summary>
    private sealed class DueTimes : List<int>;
}
