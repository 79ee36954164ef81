/*
 * Shows one message as an envelope and holds the state by which the modal chooses the next letter.
 * The modal fills it through Populate, then drives it with Select, Deselect, MarkRead and Delete,
 * while taps go back to the modal's MessageTapped. Removal takes two steps: Delete starts the
 * animation, and OnDeleted, called when it has ended, has the modal drop and destroy the cell.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Envelope in the list of messages.</summary>
public sealed class InboxMessageCell : Component
{
    [Authored] internal SceneObject m_NewBadge = null!;
    [Authored] internal SceneObject m_SelectedObject = null!;

    /// <summary>Shown when the message has been read.</summary>
    [Authored] internal SceneObject m_ReadLook = null!;
    [Authored] internal SceneObject m_GiftSign = null!;
    [Authored] internal SceneObject m_CollectedBadge = null!;
    [Authored] internal ButtonAdv m_Button = null!;
    [Authored] internal Animator m_Animator = null!;
    [Authored] internal Label m_Sender = null!;
    [Authored] internal Label m_Subject = null!;

    /// <summary>Stamps, one per sender.</summary>
    [Authored] internal SceneObject[] m_Stamps = [];

    /// <summary>
    /// Set by MarkRead, so that the cell looks read at once, whatever isRead in Message says.
    /// </summary>
    private bool m_IsReadLocal;
    private bool m_IsSeenAd;

    public Message? Message { get; private set; }

    public bool IsMailboxAd { get; private set; }

    public bool IsDeleting { get; private set; }

    /// <summary>A video that cannot be watched today counts as read.</summary>
    public bool IsRead => m_IsReadLocal || Message is { isRead: true } || IsForLater;

    /// <summary>Whether the message's video can only be watched on another day.</summary>
    public bool IsForLater { get; private set; }

    /// <summary>Whether the message's rewards were collected.</summary>
    public bool IsCollected => IsRead && HasRewards && !IsForLater;

    public bool HasRewards => Message is { items.Length: > 0 } or { reward.contents.Length: > 0 };

    private static InboxModal? Inbox => InboxModal.CurrentInstance;

    /// <summary>
    /// Text that isn't localized serves as a key for StringManager; an empty one is returned
    /// without a lookup.
    /// </summary>
    public static string Say(Message message, string text) =>
        message.isLocalized || text.Length == 0 ? text : StringManager.Instance.GetString(text);

    public void Populate(Message message)
    {
        (Message, m_IsReadLocal) = (message, false);
        (IsMailboxAd, IsForLater) = (InboxManager.IsMailBoxAd(message), InboxManager.IsForLater(message));
        // Taken before the modal calls MarkAdAsSeen for this message, and kept, so that later
        // calls of ShowState give the same badge.
        m_IsSeenAd = InboxManager.IsSeenAd(message);
        m_Sender.Localize($"letter:from:{message.senderId}");
        m_Subject.Text = Say(message, message.subject);
        foreach (var stamp in m_Stamps)
            stamp.IsActive = stamp.Name == message.senderId;
        ShowState();
    }

    public void Select()
    {
        m_Button.IsInteractable = false;
        m_Animator.SetFlag("Opened", true);
        m_SelectedObject.IsActive = true;
    }

    public void Deselect()
    {
        // A cell being deleted may still be the selected one when another is opened, and its
        // button must stay off.
        m_Button.IsInteractable = !IsDeleting;
        m_Animator.SetFlag("Opened", false);
        m_SelectedObject.IsActive = false;
    }

    public void MarkRead()
    {
        m_IsReadLocal = true;
        ShowState();
    }

    /// <summary>Plays the animation and then removes the cell.</summary>
    public void Delete()
    {
        if (IsDeleting)
            return;
        (IsDeleting, m_Button.IsInteractable) = (true, false);
        m_Animator.SetTrigger("Deleted");
    }

    public void OnButtonTapped()
    {
        if (Inbox != null)
            Inbox.MessageTapped(this);
    }

    public void OnButtonSelected() => m_Animator.SetFlag("Selected", true);

    public void OnButtonDeselected() => m_Animator.SetFlag("Selected", false);

    internal void OnDeleted()
    {
        if (Inbox != null)
            Inbox.RemoveCell(this);
    }

    /// <summary>
    /// An unread ad seen at an earlier visit gets neither the new badge nor the read look, but
    /// keeps its gift sign if it has rewards.
    /// </summary>
    private void ShowState()
    {
        (m_NewBadge.IsActive, m_ReadLook.IsActive) = (!IsRead && !m_IsSeenAd, IsRead);
        m_CollectedBadge.IsActive = IsCollected;
        m_GiftSign.IsActive = !IsRead && HasRewards;
    }
}
