namespace Marrowick.Game;

/// <summary>Counts on the tab of the log what can be done there.</summary>
public sealed class QuestTabNotificationBadge : NotificationBadgeController
{
    private int m_LTEventId;

    protected override void Created()
    {
        NotificationCountDeterminer = DetermineNotificationCount;
        base.Created();
    }

    protected override void Started()
    {
        m_LTEventId = LTEventUtils.GetEventOfOpenHomeScreen()?.eventId ?? 0;
        base.Started();
    }

    /// <summary>Over an event's home only quests of events count, elsewhere only the others.</summary>
    private bool AllowNotificationsForQuest(Quest quest) =>
        quest is { IsValid: true, IsHidden: false, IsLimitedTime: false } && quest.IsLTEventQuest == (m_LTEventId != 0);

    private int DetermineNotificationCount() =>
        QuestUtils.DetermineQuestNotificationCount(AllowNotificationsForQuest)
        + QuestUtils.DetermineDailyGoalsNotificationCount();
}
