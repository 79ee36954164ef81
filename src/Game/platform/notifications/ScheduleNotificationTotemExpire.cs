/*
 * Schedules a separate reminder for each active totem boost, a configured number of minutes before
 * it runs out, within an optional daily limit.
 */
namespace Marrowick.Game;

/// <summary>Reminder that a totem boost is about to expire. Each boost has its own.</summary>
public sealed class ScheduleNotificationTotemExpire()
    : AScheduleNotification(LocalNotificationType.TotemBoostExpire, "TS_TotemExpires")
{
    public override bool Schedule()
    {
        if (GetLocalNotificationData() is not { } data || ReadNumber(data, "min") is not (> 0 and var minutes))
            return false;
        var totems = TotemBoostManager.Instance;
        if (data.dailyLimit > 0)
            UpdateDailyCapData("TS_TotemExpires", data.dailyLimit);
        var isScheduled = false;
        foreach (var type in totems.GetActiveTypes())
        {
            // The id is derived from the totem type, so cancelling replaces only this boost's
            // reminder. It happens before the delay check, so a boost too close to its end loses
            // its old reminder too.
            var id = LocalNotificationDataUtils.GetSubNotificationId(LocalNotificationType.TotemBoostExpire, (int)type);
            NotificationManager.Instance.CancelLocalNotification(id);
            // With 1800 seconds left and 10 minutes configured, the delay is 1200; with 500 left
            // it is -100 and the boost is skipped.
            var delay = (int)(totems.GetTotemBoostTotalTimeLeft(type) - 60 * minutes);
            if (delay < 1)
                continue;
            if (data.dailyLimit > 0 && HasReachedDailyLimit("TS_TotemExpires", data.dailyLimit))
                return false;
            CountForDay("TS_TotemExpires", data.dailyLimit, delay);
            isScheduled = ScheduleLocalNotificationWithData(
                data, delay, WriteMessage(data, NameOf(totems.GetTotemLocNameId(type))), id);
        }
        return isScheduled;
    }
}
