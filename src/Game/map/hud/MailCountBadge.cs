namespace Marrowick.Game;

/// <summary>Number of unread messages.</summary>
public sealed class MailCountBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = static () => InboxManager.Instance.NumUnreadMessages();
        base.Created();
    }
}
