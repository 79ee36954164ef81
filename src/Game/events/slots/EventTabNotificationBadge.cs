namespace Marrowick.Game;

/// <summary>Counts available actions in event quests.</summary>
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

    /// <summary>Excludes quests of an event whose home screen is open, because the quest log shows them.</summary>
    private bool IsIncluded(Quest quest) =>
        quest.IsValid && (quest.IsLTEventQuest ? m_LTEventId < 1 : quest.IsLimitedTime);

    /// <summary>Includes rewards for friends who play.</summary>
    private int DetermineNotificationCount() =>
        QuestUtils.DetermineQuestNotificationCount(IsIncluded) + InviteFriendsEventSlot.CountRewards();
}
