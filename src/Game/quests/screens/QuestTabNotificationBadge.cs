namespace Marrowick.Game;

/// <summary>Badge on the tab of the quest log with the number of available actions.</summary>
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

    /// <summary>Counts only event quests above the home screen of an event, and only other quests elsewhere.</summary>
    private bool AllowNotificationsForQuest(Quest quest) =>
        quest is { IsValid: true, IsHidden: false, IsLimitedTime: false } && quest.IsLTEventQuest == (m_LTEventId != 0);

    private int DetermineNotificationCount() =>
        QuestUtils.DetermineQuestNotificationCount(AllowNotificationsForQuest)
        + QuestUtils.DetermineDailyGoalsNotificationCount();
}
