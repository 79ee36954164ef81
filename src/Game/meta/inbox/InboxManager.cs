using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the player's letters. One of them brings a clip instead of a gift.</summary>
public sealed partial class InboxManager : ASingleton<InboxManager>
{
    private const float m_MinTimeBetweenSyncInSeconds = 300;

    /// <summary>Who links there takes part in a draw: that letter never counts as read.</summary>
    private const string SweepstakesLink = "sweepstakes_modal";

    /// <summary>Seconds since the start; null before the first time and after a failure.</summary>
    private double? m_LastSyncTime;

    /// <summary>The list has been replaced.</summary>
    public event Action? onInboxSynced;

    /// <summary>In the order of the server until the inbox sorts them. Null before they have come.</summary>
    public List<Message>? Messages { get; private set; }

    /// <summary>The one whose gift is on its way.</summary>
    public Message? CollectingMessage { get; private set; }

    private static Constants? Constants => StaticConfigController.Instance.Config?.constants;

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <param name="forceSync">Also when the last time is not long ago.</param>
    /// <param name="onEnd">Called when the letters have come, or cannot be had.</param>
    /// <returns>Whether the server was asked.</returns>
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

    /// <summary>Keeps those that are still of use.</summary>
    public void UpdateMessages(IEnumerable<Message>? messages)
    {
        var now = Now;
        Messages =
        [
            .. (messages ?? []).Where(message => IsMailBoxAd(message) ? CanShowMailboxAdMessage : now < message.expires),
        ];
        InvokeUtils.ProtectedInvoke(onInboxSynced);
    }

    /// <returns>False when there is no such letter, as the next ones.</returns>
    public bool MarkMessageRead(string messageId) =>
        Find(messageId) is not null && Send([messageId], []);

    public bool DeleteMessage(string messageId)
    {
        if (Find(messageId) is not { } message)
            return false;
        message.MarkRead();
        return Send([], [messageId]);
    }

    /// <param name="onEnd">Gets what was in it; nothing after a clip, which pays by itself.</param>
    /// <param name="rewardId">Of the clip; −1 for a letter with a gift.</param>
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
            CollectingMessage = null;
            if (response is not null)
                UpdateMessages(response.Messages);
            InvokeUtils.ProtectedInvoke(onEnd, succeeded, response?.Rewards);
        });
    }

    public int NumUnreadMessages()
    {
        var (now, count) = (Now, 0);
        foreach (var message in Messages ?? [])
            count += message.deepLink == SweepstakesLink || !message.isRead && message.expires > now ? 1 : 0;
        return count;
    }

    /// <summary>Milliseconds; 0 when no letter waits.</summary>
    public long NextUncollectedMessageExpiration() =>
        Messages?.Where(static message => !message.isRead).Select(static message => message.expires).DefaultIfEmpty().Min()
        ?? 0;

    public void RemoveReadMessages() => Messages?.RemoveAll(static message => message.isRead);

    private Message? Find(string id) => Messages?.Find(message => message.id == id);

    private bool Send(List<string> read, List<string> deleted)
    {
        InboxHttpController.Instance.IssueInboxUpdateRequest(read, deleted, OnInboxSynced);
        return true;
    }

    /// <summary>An open inbox keeps the letters that it shows.</summary>
    private void OnInboxSynced(bool succeeded, InboxResponse? response)
    {
        if (response is null)
            m_LastSyncTime = null;
        else if (!InboxModal.IsInboxModalOpen)
            UpdateMessages(response.Messages);
    }
}
