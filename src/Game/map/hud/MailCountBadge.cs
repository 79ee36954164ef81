namespace Marrowick.Game;

/// <summary>Counts the letters that the player has not read.</summary>
public sealed class MailCountBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = static () => InboxManager.Instance.NumUnreadMessages();
        base.Created();
    }
}
