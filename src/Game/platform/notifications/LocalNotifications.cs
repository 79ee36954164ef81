/*
 * Keeps one shared instance of each reminder class in a static dictionary, so that callers reach a
 * reminder by property or by numeric id. NotificationScheduler takes ids from the keys of the
 * localNotifications config, looks each one up here, and runs Validate, Cancel and Schedule on the
 * result. Its ForgetPending goes through the enum values with the same lookup. An id without an
 * entry gives null, which both callers skip.
 */
namespace Marrowick.Game;

/// <summary>List of all reminder types.</summary>
public static class LocalNotifications
{
    /// <summary>
    /// A new reminder type needs an entry here; without one, its configured id is passed over with
    /// no error. The instances are created once and reused, so any state that a reminder holds
    /// lasts from one scheduling pass to the next.
    /// </summary>
    private static readonly Dictionary<LocalNotificationType, AScheduleNotification> s_Kinds = new()
    {
        [LocalNotificationType.EnergyFull] = new ScheduleNotificationEnergyFull(),
        [LocalNotificationType.TotemBoostExpire] = new ScheduleNotificationTotemExpire(),
        [LocalNotificationType.StarsAvailable] = new ScheduleNotificationStarsAvailable(),
        [LocalNotificationType.PlayerReengagement] = new ScheduleNotificationPlayerReengagement(),
        [LocalNotificationType.MapUpgrade] = new ScheduleNotificationMapUpgrade(),
        [LocalNotificationType.UnreadMail] = new ScheduleNotificationUnreadInbox(),
        [LocalNotificationType.NewDailyDeals] = new ScheduleNotificationNewDailyDeals(),
        [LocalNotificationType.NewDailyGoals] = new ScheduleNotificationDailyGoals(),
        [LocalNotificationType.DailyDeliveryNextDay] = new ScheduleNotificationDailyDeliveryNextDay(),
        [LocalNotificationType.DailyDeliveryDeliveryDay] = new ScheduleNotificationDailyDeliveryDeliveryDay(),
        [LocalNotificationType.EventBegin] = new ScheduleNotificationEventBegin(),
        [LocalNotificationType.EventEnd] = new ScheduleNotificationEventEnd(),
        [LocalNotificationType.EventReward] = new ScheduleNotificationEventReward(),
        [LocalNotificationType.ExpiringMail] = new ScheduleNotificationInboxExpiration(),
        [LocalNotificationType.PackNSaveStart] = new ScheduleNotificationPackNSaveStart(),
        [LocalNotificationType.PackNSaveEnd] = new ScheduleNotificationPackNSaveEnd(),
        [LocalNotificationType.EventEndSoon] = new ScheduleNotificationEventEndSoon(),
        [LocalNotificationType.EventVipBegin] = new ScheduleNotificationEventVipBegin(),
        [LocalNotificationType.FreeItemAvailable] = new ScheduleNotificationFreeItemAvailable(),
        [LocalNotificationType.LTQEndSoon] = new ScheduleNotificationLTQEndSoon(),
        [LocalNotificationType.DailyDrip] = new ScheduleNotificationDailyDrip(),
    };

    /// <summary>
    /// Indexes the dictionary directly, so removing this entry would make the property throw
    /// KeyNotFoundException, while the lookup by id would return null.
    /// </summary>
    public static AScheduleNotification EnergyFull => s_Kinds[LocalNotificationType.EnergyFull];

    public static AScheduleNotification StarsAvailable => s_Kinds[LocalNotificationType.StarsAvailable];

    public static AScheduleNotification PlayerReengagement => s_Kinds[LocalNotificationType.PlayerReengagement];

    /// <returns>Null when the id is not a reminder.</returns>
    public static AScheduleNotification? GetScheduleNotificationById(int id) =>
        s_Kinds.GetValueOrDefault((LocalNotificationType)id);
}
