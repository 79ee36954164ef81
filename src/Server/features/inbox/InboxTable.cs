/*
 * Sets how many hours MailboxClip waits after a watched clip before offering another.
 */
namespace Marrowick.Server;

internal sealed record InboxTable(InboxTable.Numbers Constants)
{
    internal sealed record Numbers(int MailboxRVPlacementCooldownInHours);
}
