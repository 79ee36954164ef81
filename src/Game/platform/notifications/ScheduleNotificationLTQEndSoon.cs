/*
 * Picks the unfinished quest chain with the earliest end date and schedules a reminder, naming its
 * active quest, a configured time before that end.
 */
namespace Marrowick.Game;

/// <summary>Reminder about the limited-time quest that ends first.</summary>
public sealed class ScheduleNotificationLTQEndSoon()
    : AScheduleNotification(LocalNotificationType.LTQEndSoon, "TS_LTQEndSoon")
{
    public override bool Schedule()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        // The validity filter comes before MinBy so that the chosen chain has a quest to name. A
        // chain ending in 5000 seconds with a lead of 3600 gives a delay of 1400.
        return GetLocalNotificationData() is { } data
            && ReadSecondsBefore(data) is { } before
            && QuestManager.Instance.LTQuestChainMgr.QuestChains
                .Where(chain => chain.IsActive(now) && chain is { HasQuestChainStarted: true, AreAllQuestsComplete: false })
                .Where(static chain => chain.GetActiveQuest().IsValid)
                .MinBy(static chain => chain.LTConfig.startAndEndDate.endDate) is { } first
            && ScheduleAhead(
                data,
                WholeSecondsToTime(first.LTConfig.startAndEndDate.endDate) - before,
                first.GetActiveQuest().GetLocalizedName());
    }
}
