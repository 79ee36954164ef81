/*
 * Feeds the badge with the inbox's number of new messages through a static delegate.
 */
namespace Marrowick.Game;

/// <summary>Number of new messages.</summary>
public sealed class MailCountBadge : NotificationBadgeController
{
    protected override void Created()
    {
        NotificationCountDeterminer = static () => InboxManager.Instance.NumNewMessages();
        base.Created();
    }
}
