/*
 * Uses the expiry of the current standard goal set as the time when new goals arrive, and
 * schedules nothing if the feature is unavailable or no set exists.
 */
namespace Marrowick.Game;

/// <summary>Reminder about new daily goals.</summary>
public sealed class ScheduleNotificationDailyGoals()
    : AScheduleNotification(LocalNotificationType.NewDailyGoals, "TS_NewDailyGoals")
{
    public override bool Schedule() =>
        GetLocalNotificationData() is { } data
        && DailyGoalsManager.IsFeatureAvailableForGoalSetType(DailyGoalSet.Type.Standard)
        && DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard) is { } goals
        && ScheduleAhead(data, WholeSecondsToTime(goals.expires));
}
