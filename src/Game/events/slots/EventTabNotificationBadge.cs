namespace Marrowick.Game;

/// <summary>Counts what can be done in the quests of events.</summary>
public sealed class EventTabNotificationBadge : NotificationBadgeController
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

    /// <summary>Over an event's home its quests stand in the log.</summary>
    private bool IsIncluded(Quest quest) =>
        quest.IsValid && (quest.IsLTEventQuest ? m_LTEventId < 1 : quest.IsLimitedTime);

    /// <summary>Friends who play bring rewards too.</summary>
    private int DetermineNotificationCount() =>
        QuestUtils.DetermineQuestNotificationCount(IsIncluded) + InviteFriendsEventSlot.CountRewards();
}
