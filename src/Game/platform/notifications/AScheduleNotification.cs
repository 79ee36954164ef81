using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// What all kinds of reminders share: so many a day, none at night, none in the same hour as another.
/// </summary>
/// <param name="dailyLimitKey">
/// Of the queue in which the times of one day are kept, the newest first. Null for a kind without a limit.
/// </param>
public abstract class AScheduleNotification(LocalNotificationType type, string? dailyLimitKey) : IScheduleNotification
{
    private const string TimeFormat = "yyyy/MM/dd HH:mm:ss";
    private const int MostSlots = 100;
    private const int SecondsInHour = 3600;

    /// <summary>A day but for one second.</summary>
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

    /// <summary>The hours of the last planning are free again.</summary>
    public static void ResetTriggerTimeData() => GameState.Of<TriggerTimes>().Clear();

    /// <summary>Those that would come in the same hour come in the next ones that are free.</summary>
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

    /// <summary>Rounded up; negative when it is over.</summary>
    public static int WholeSecondsToTime(DateTime time) =>
        (int)Math.Ceiling((time - ServerTimeController.Instance.GetServerDateTime()).TotalSeconds);

    /// <summary>Both ends belong to it. It may go on over midnight.</summary>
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

    /// <summary>Whether one more may come on this day; it counts from now on.</summary>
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

    /// <summary>What was planned since this session began is planned anew, and does not count twice.</summary>
    public void UpdateDailyCapData(string baseKey, int cap)
    {
        ClearOutdatedDailyCapData(baseKey, cap);
        for (var i = 0; i < cap && !HasLastScheduledNotificationTriggered(baseKey); i++)
            PlayerPrefUtils.DequeueData(baseKey, cap);
    }

    /// <summary>Another day has begun.</summary>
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

    /// <summary>The last step of each kind.</summary>
    /// <param name="delay">In seconds.</param>
    /// <returns>False when it would come at night.</returns>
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
        var (manager, title) = (NotificationManager.Instance, notificationData.title);
        if (notificationData.frequency < 1)
            manager.ScheduleLocalNotification(delay, title, text, notificationId);
        else
            manager.ScheduleLocalNotificationRepeating(
                delay, notificationData.frequency, title, text, notificationId);
        return true;
    }

    /// <summary>The same for the one reminder of this kind, if its day has room for it.</summary>
    protected bool ScheduleWithinLimit(QMXLocalNotification notificationData, int delay) =>
        (dailyLimitKey is null || ValidateAndUpdateDailyLimit(notificationData, dailyLimitKey, delay))
        && ScheduleLocalNotificationWithData(notificationData, delay, notificationData.message, notificationData.id);

    /// <summary>The same for something that lies ahead.</summary>
    /// <param name="name">Stands in the message; null for a message without one.</param>
    protected bool ScheduleAhead(QMXLocalNotification notificationData, long delay, string? name = null) =>
        delay is >= 1 and <= int.MaxValue
        && (dailyLimitKey is null || ValidateAndUpdateDailyLimit(notificationData, dailyLimitKey, (int)delay))
        && ScheduleLocalNotificationWithData(
            notificationData, (int)delay, WriteMessage(notificationData, name), notificationData.id);

    protected static void CountForDay(string playerPrefKey, int cap, int triggerTimeSeconds) => PlayerPrefUtils.EnqueueData(
        playerPrefKey,
        Now.AddSeconds(triggerTimeSeconds).ToString(TimeFormat, CultureInfo.InvariantCulture),
        cap);

    protected static bool AreEventsAvailable() =>
        LTEventManager.IsNIPFeatureAvailable() || LTEventManager.IsCookingFeatureAvailable();

    /// <returns>Empty without such a text.</returns>
    protected static string NameOf(string? locId) => StringManager.Instance.GetStringOrEmpty(locId);

    protected static string WriteMessage(QMXLocalNotification notificationData, string? name) => name is null
        ? notificationData.message
        : StringManager.Instance.GetString(notificationData.locIdMessage, [name]);

    /// <summary>In seconds from now, rounded down.</summary>
    protected static long SecondsToTime(long serverMilliseconds) =>
        (serverMilliseconds - ServerTimeController.Instance.GetServerTimeMS()) / 1000;

    /// <summary>How long before an end the reminder comes.</summary>
    /// <returns>Null when nothing says so.</returns>
    protected static int? ReadSecondsBefore(QMXLocalNotification notificationData) =>
        LocalNotificationDataUtils.QueryNotificationCustomData(notificationData, "hoursBefore") is { Length: > 0 } text
            ? (int)(float.Parse(text, CultureInfo.InvariantCulture) * SecondsInHour)
            : null;

    /// <summary>0 when there is none.</summary>
    protected static int ReadNumber(QMXLocalNotification? notificationData, string key) =>
        LocalNotificationDataUtils.QueryNotificationCustomData(notificationData, key) is { Length: > 0 } text
            ? int.Parse(text, CultureInfo.InvariantCulture)
            : 0;

    private static bool IsSet(QMXLocalNotification? notificationData, string key) =>
        ReadNumber(notificationData, key) > 0;

    private static TimeSpan ReadTime(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);

    private static DateTime ReadDate(string text) =>
        DateTime.ParseExact(text, TimeFormat, CultureInfo.InvariantCulture);

    /// <summary>Hours from now in which a reminder comes.</summary>
    private sealed class TriggerTimes : HashSet<int>;
}
