/*
 * Shows one message at a time and reuses its window for queued ones. Populate replaces the message
 * at once, while QueueMessage only stores one until a button press or the end of the closing
 * animation fetches it. m_Shown is the state they share: it decides whether the back key is
 * registered, whether a press counts and whose callback runs.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Message with at most one button, and a queue of further messages.</summary>
public sealed class GenericMessagePopup : Component
{
    private const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    [Authored] internal Label title;
    [Authored] internal Label message;
    [Authored] internal Label buttonText;
    [Authored] internal SceneObject m_Button;
    [Authored] internal WindowMotion m_Window;

    private readonly Queue<GenericMessagePopupData> m_PendingMessages = [];
    /// <summary>
    /// Null until the first Populate, so that presses and the release of the back key do nothing
    /// before it.
    /// </summary>
    private GenericMessagePopupData? m_Shown;

    /// <summary>
    /// Follows from m_Shown, so the registration has to be released before m_Shown changes and made
    /// again afterwards. An empty button text still counts as a button.
    /// </summary>
    private bool HasBackKey => m_Shown is { buttonText: not null, disallowClosing: false };

    /// <summary>Shows a message immediately.</summary>
    /// <param name="width">0 to keep the current width.</param>
    public void Populate(GenericMessagePopupData data, float width = 0)
    {
        // Has to come before the assignment: HasBackKey still describes the old message here,
        // which is the one whose registration must end.
        ReleaseBackKey();
        m_Shown = data;
        SetWidth(width);
        if (HasBackKey)
            AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnButtonPressed, false);
        title.Text = data.title;
        message.Text = data.message;
        buttonText.Text = string.IsNullOrEmpty(data.buttonText)
            ? StringManager.Instance.GetString("GenericMessage:Button:Ok")
            : data.buttonText;
        // Tests for null, not for empty: "" shows a button with the default text, null shows none.
        m_Button.IsActive = data.buttonText is not null;
    }

    /// <summary>Shows a message after the earlier ones have been closed.</summary>
    /// <param name="width">0 to keep the current width; other values apply immediately.</param>
    public void QueueMessage(GenericMessagePopupData data, float width = 0)
    {
        m_PendingMessages.Enqueue(data);
        SetWidth(width);
    }

    /// <summary>Called by the back key too.</summary>
    public void OnButtonPressed()
    {
        if (m_Shown?.buttonText is null || m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound(TapSound);
        // Queued messages go first, even if the shown one disallows closing. With an empty queue,
        // such a message runs its callback on each press and stays.
        if (m_PendingMessages.Count > 0)
            ShowNext();
        else if (m_Shown.disallowClosing)
            TellClosed();
        else
            m_Window.CloseThen(Leave);
    }

    protected override void Created() =>
        GameEventManager.AddObserver<ForceDismissGenericMessagePopUpEvent>(OnForceDismissGenericMessagePopUp);

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<ForceDismissGenericMessagePopUpEvent>(OnForceDismissGenericMessagePopUp);
        ReleaseBackKey();
    }

    /// <summary>Drops the queued messages.</summary>
    private void OnForceDismissGenericMessagePopUp(GameEvent eventRef)
    {
        // Cleared before closing, because Leave would otherwise show the next message instead of
        // leaving.
        m_PendingMessages.Clear();
        m_Window.CloseThen(Leave);
    }

    private void Leave()
    {
        // A message was queued during the closing animation.
        if (m_PendingMessages.Count > 0)
            ShowNext();
        else
            m_Window.LeaveScene(TellClosed);
    }

    private void ShowNext()
    {
        // Taken out before the callback runs, so that a callback that empties the queue cannot
        // make Dequeue throw. The callback in turn runs before Populate, which replaces the
        // message it belongs to.
        var next = m_PendingMessages.Dequeue();
        TellClosed();
        Populate(next);
        // When Leave has called, the closing animation is over and the window must open again for
        // the new message.
        m_Window.Open();
    }

    private void TellClosed() => InvokeUtils.ProtectedInvoke(() => m_Shown?.messagePopupClosedDelegate?.Invoke());

    private void ReleaseBackKey()
    {
        if (HasBackKey)
            AndroidBackButtonManager.UnregisterBackButtonAction(OnButtonPressed);
    }

    private void SetWidth(float width)
    {
        if (width > 0)
            m_Window.m_Panel.SetSize(Axis.Horizontal, width);
    }
}
