using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Inbox: a list of envelopes, and the selected message.</summary>
public sealed partial class InboxModal : Component
{
    private const string BackSound = "event:/sfx/general_ui/tap_generic_back_2";

    [Authored] internal ControlledScrollRect m_MessageScroller = null!;
    [Authored] internal SceneObject m_CellPrefab = null!;
    [Authored] internal SceneObject m_EmptyMessage = null!;
    [Authored] internal SceneObject m_TapALetter = null!;

    /// <summary>Blocks input during animations and requests.</summary>
    [Authored] internal SceneObject m_TapAbsorber = null!;

    /// <summary>From top to bottom.</summary>
    private readonly List<InboxMessageCell> m_Messages = [];

    private InboxMessageCell? m_SelectedCell;
    private bool m_DonePopulating;
    private bool m_IsOpen;

    /// <summary>Null while the inbox is closed.</summary>
    public static InboxModal? CurrentInstance => GameState.Of<Shared>().Current;

    public static bool IsInboxModalOpen => CurrentInstance != null && CurrentInstance.m_IsOpen;

    private static InboxManager Inbox => InboxManager.Instance;

    /// <summary>Called when the messages have loaded.</summary>
    public void InboxSynced() => Populate(Inbox.Messages);

    public void OnDeleteButton()
    {
        if (m_SelectedCell != null)
            Delete(m_SelectedCell, tellsServer: true);
    }

    public void OnDeepLinkButton()
    {
        if (m_SelectedCell == null)
            return;
        var link = m_SelectedCell.Message!.deepLink;
        OnCloseButton();
        DeepLinkManager.HandleUrl(link);
    }

    public void OnCloseButton()
    {
        if (!m_IsOpen)
            return;
        AudioManager.Instance.PlaySound(BackSound);
        Leave(static () =>
        {
            VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "MAILBOX_CLOSE");
            // Updates the number of messages shown in town.
            Inbox.SyncInbox(forceSync: true);
        });
    }

    protected override void Created()
    {
        GameState.Of<Shared>().Current = this;
        m_IsOpen = true;
        m_MessageScroller.Moved.Add(OnScrolled);
        m_MessageScroller.m_CanDrag = true;
        m_LetterContainer.IsActive = m_TapALetter.IsActive = m_TapAbsorber.IsActive = false;
        m_CollectedContainer.IsActive = m_CollectingContainer.IsActive = false;
        Populate(Inbox.Messages);
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "MAILBOX_OPEN");
    }

    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnCloseButton, popActionOnBackButtonPressed: false);

    protected override void Frame() => UpdateTimer();

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButton);

    protected override void Destroyed()
    {
        if (CurrentInstance == this)
            GameState.Of<Shared>().Current = null;
    }

    /// <summary>Selects the next unread message after the removal animation, or else the next one.</summary>
    internal void RemoveCell(InboxMessageCell cell)
    {
        var index = m_Messages.IndexOf(cell);
        if (index >= 0)
            m_Messages.RemoveAt(index);
        if (m_SelectedCell == cell)
            m_SelectedCell = null;
        cell.SceneObject.Destroy();
        if (index < 0 || m_Messages.Count == 0)
            LeaveBySelf();
        else if (m_SelectedCell == null)
            Open(FindNext(index), isChosen: false);
    }

    /// <summary>
    /// Opens the next unread message after one that was collected, or leaves when all are. It stays in the list until then,
    /// so that the others don't move away from the pointer.
    /// </summary>
    private void GoOn(InboxMessageCell collected)
    {
        if (m_Messages.TrueForAll(static cell => cell.IsCollected))
            LeaveBySelf();
        else if (m_SelectedCell == collected)
            Open(FindNext(m_Messages.IndexOf(collected)), isChosen: false);
    }

    private void LeaveBySelf()
    {
        OnCloseButton();
        // The player may be about to close it.
        SceneManager.Instance.IgnoreEarlierTaps();
    }

    private InboxMessageCell FindNext(int index)
    {
        var unread = m_Messages.Skip(index).Concat(m_Messages.Take(index).Reverse())
            .FirstOrDefault(static cell => !cell.IsRead);
        return unread != null ? unread : m_Messages[Math.Min(index, m_Messages.Count - 1)];
    }

    /// <summary>Returns the newest letter with a gift to collect, or else the newest unread one, or the newest.</summary>
    private InboxMessageCell FindFirst()
    {
        var unread = m_Messages.FindAll(static cell => !cell.IsRead);
        var gift = unread.FindLast(static cell => cell.HasRewards && !cell.IsMailboxAd);
        return gift != null ? gift : unread.Count > 0 ? unread[^1] : m_Messages[^1];
    }

    private void Populate(List<Message>? messages)
    {
        if (!m_IsOpen || m_DonePopulating || messages is null)
            return;
        m_DonePopulating = true;
        m_EmptyMessage.IsActive = messages.Count == 0;
        if (messages.Count == 0)
            return;
        m_TapALetter.IsActive = true;
        // The last one lies in front. The order stays the same after reading.
        foreach (var message in messages.OrderBy(static message => message.sent))
            AddCell(message);
        SortInScene();
        UpdateHeight();
        UpdateLayout(isAnimated: false);
        m_MessageScroller.SetPosition(Axis.Vertical, 0);
        UpdateLayout(isAnimated: false);
        MessageTapped(FindFirst());
    }

    /// <summary>Places the message with the video ad on top.</summary>
    private void AddCell(Message message)
    {
        var made = m_CellPrefab.CopyUnder(m_MessageScroller.Content!.SceneObject);
        made.IsActive = true;
        var cell = made.GetComponent<InboxMessageCell>()!;
        cell.Populate(message);
        m_Messages.Insert(cell.IsMailboxAd ? 0 : m_Messages.Count, cell);
        if (!cell.IsMailboxAd)
            return;
        if (!cell.IsForLater)
            InboxManager.MarkAdAsSeen();
        InboxManager.CallAdPreLoad();
    }

    private void SortInScene()
    {
        for (var i = 0; i < m_Messages.Count; i++)
            m_Messages[i].SceneObject.SiblingIndex = i;
    }

    /// <summary>Removes a cell, and closes the gap.</summary>
    private void Delete(InboxMessageCell cell, bool tellsServer)
    {
        cell.Delete();
        if (tellsServer && !cell.IsMailboxAd)
            Inbox.DeleteMessage(cell.Message!.id);
        AudioManager.Instance.PlaySound(BackSound);
        m_MessageScroller.m_CanDrag = false;
        UpdateHeight();
        // The list may have become too short to stay where it was.
        m_MessageScroller.SetPosition(Axis.Vertical, 0);
        UpdateLayout(isAnimated: true);
    }

    private void Leave(Action onGone)
    {
        m_IsOpen = false;
        SceneManager.Instance.PopScene(
            SceneObject.Scene, allowWhenTransitioning: true, _ => InvokeUtils.ProtectedInvoke(onGone),
            () => m_IsOpen = Live.Exists(this));
    }

    private sealed class Shared
    {
        public InboxModal? Current;
    }
}
