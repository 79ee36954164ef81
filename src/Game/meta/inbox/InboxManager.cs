using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Player's in-game mail. One of the messages contains a video ad instead of a reward.</summary>
public sealed partial class InboxManager : ASingleton<InboxManager>
{
    private const float m_MinTimeBetweenSyncInSeconds = 300;

    /// <summary>Link to a sweepstake. Messages with it are never marked as read.</summary>
    private const string SweepstakesLink = "sweepstakes_modal";

    /// <summary>Seconds since startup; null before the first refresh and after a failure.</summary>
    private double? m_LastSyncTime;

    /// <summary>Raised when the list has been replaced.</summary>
    public event Action? onInboxSynced;

    /// <summary>In server order. Null until loaded.</summary>
    public List<Message>? Messages { get; private set; }

    /// <summary>Message whose reward is being collected.</summary>
    public Message? CollectingMessage { get; private set; }

    private static Constants? Constants => StaticConfigController.Instance.Config?.constants;

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <param name="forceSync">Ignores the minimum interval between requests.</param>
    /// <param name="onEnd">Called when the messages have loaded or failed to load.</param>
    /// <returns>Whether a request was sent.</returns>
    public bool SyncInbox(bool forceSync = false, Action? onEnd = null)
    {
        var now = Runtime.Clock.RealTime;
        if (!forceSync && now - m_LastSyncTime < m_MinTimeBetweenSyncInSeconds
            || !InboxHttpController.Instance.IssueInboxGetRequest((succeeded, response) =>
            {
                OnInboxSynced(succeeded, response);
                InvokeUtils.ProtectedInvoke(onEnd);
            }))
            return false;
        m_LastSyncTime = now;
        return true;
    }

    /// <summary>Removes expired messages.</summary>
    public void UpdateMessages(IEnumerable<Message>? messages)
    {
        var now = Now;
        Messages =
        [
            .. (messages ?? []).Where(message => IsMailBoxAd(message) ? CanShowMailboxAdMessage : now < message.expires),
        ];
        InvokeUtils.ProtectedInvoke(onInboxSynced);
    }

    /// <returns>False for an unknown message, as in the next methods.</returns>
    public bool MarkMessageRead(string messageId) =>
        Find(messageId) is not null && Send([messageId], []);

    public bool DeleteMessage(string messageId)
    {
        if (Find(messageId) is not { } message)
            return false;
        message.MarkRead();
        return Send([], [messageId]);
    }

    /// <param name="onEnd">Receives the contents. They are null after an ad, whose reward the server grants.</param>
    /// <param name="rewardId">Id of the ad's reward; −1 for a message with a reward.</param>
    public bool CollectMessageRewards(string messageId, Action<bool, ItemQuantity[]?>? onEnd, int rewardId = -1)
    {
        if (Find(messageId) is not { } message)
            return false;
        if (rewardId != -1)
        {
            ShowClip(rewardId, onEnd);
            return true;
        }
        CollectingMessage = message;
        return InboxHttpController.Instance.IssueInboxCollectRequest(messageId, (succeeded, response) =>
        {
            if (CollectingMessage == message)
                CollectingMessage = null;
            if (response is not null)
                UpdateMessages(response.Messages);
            InvokeUtils.ProtectedInvoke(onEnd, succeeded, response?.Rewards);
        });
    }

    public int NumUnreadMessages() => Messages?.Count(IsUnread) ?? 0;

    /// <summary>Number of unread messages, without a video that the player left at an earlier visit.</summary>
    public int NumNewMessages() => Messages?.Count(static message => IsUnread(message) && !IsSeenAd(message)) ?? 0;

    /// <summary>In milliseconds; 0 when there is nothing to collect.</summary>
    public long NextUncollectedMessageExpiration() =>
        Messages?.Where(static message => !message.isRead).Select(static message => message.expires).DefaultIfEmpty().Min()
        ?? 0;

    public void RemoveReadMessages() => Messages?.RemoveAll(static message => message.isRead);

    private static bool IsUnread(Message message) => message.deepLink == SweepstakesLink
        || !message.isRead && message.expires > Now && !IsForLater(message);

    private Message? Find(string id) => Messages?.Find(message => message.id == id);

    private bool Send(List<string> read, List<string> deleted)
    {
        InboxHttpController.Instance.IssueInboxUpdateRequest(read, deleted, OnInboxSynced);
        return true;
    }

    /// <summary>Does not replace the messages while the inbox is open.</summary>
    private void OnInboxSynced(bool succeeded, InboxResponse? response)
    {
        if (response is null)
            m_LastSyncTime = null;
        else if (!InboxModal.IsInboxModalOpen)
            UpdateMessages(response.Messages);
    }
}
