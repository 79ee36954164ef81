namespace Marrowick.Game;

/// <summary>The value is also the id of the notification's text and schedule in the configuration.</summary>
public enum LocalNotificationType
{
    PushNotification,
    EnergyFull,
    TotemBoostExpire,
    StarsAvailable,
    PlayerReengagement,
    MapUpgrade,
    UnreadMail,
    NewDailyDeals,
    NewDailyGoals,
    DailyDeliveryNextDay,
    DailyDeliveryDeliveryDay,
    EventBegin,
    EventEnd,
    EventReward,
    ExpiringMail,
    PackNSaveStart,
    PackNSaveEnd,
    EventEndSoon,
    EventVipBegin,
    FreeItemAvailable,
    LTQEndSoon,
    DailyDrip,
}
