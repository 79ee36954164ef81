/*
 * Sorts local notifications by the feature they announce; QMXLocalNotification finds the group by
 * name and falls back to Unknown, so renaming a member changes which text matches.
 */
namespace Marrowick.Game;

public enum LocalNotificationGroup
{
    Unknown,
    Energy,
    TotemBoost,
    Star,
    Player,
    Map,
    Inbox,
    DailyDeals,
    DailyGoals,
    DailyDeliveryNextDay,
    DailyDeliveryDeliveryDay,
    EventBegin,
    EventEnd,
    EventReward,
    ExpiringMail,
    PackNSaveStart,
    PackNSaveEnd,
    EventEndingSoon,
    VipEventBegin,
    FreeItemAvailable,
    LTQEndSoon,
    DailyDrip,
}
