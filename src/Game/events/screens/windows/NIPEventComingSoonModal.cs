/*
 * Tells the player how long it is until an event starts, and switches to another message once the
 * start has passed. Populate keeps the event id and the callback, and Frame rewrites the texts
 * from that id, so the countdown runs while the window is open. OnButtonPressed closes the window
 * and then runs the callback.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Announces when an event begins.</summary>
public sealed class NIPEventComingSoonModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal AsyncImageLAF m_Picture = null!;
    [Authored] internal Label title;
    [Authored] internal Label message;
    [Authored] internal Label buttonText;

    private int m_EventId;
    private Action? m_MessagePopupClosedDelegate;

    private static StringManager Strings => StringManager.Instance;

    /// <summary>
    /// A window opened this way has no callback to run on closing.
    /// </summary>
    public static void Show(int eventId) => SceneUtils.PushAndFill<NIPEventComingSoonModal>(
        ScenePaths.kNIPEventComingSoonModal, modal => modal.Populate(eventId, null));

    /// <param name="messagePopupClosedDelegate">Called when the window is gone.</param>
    public void Populate(int eventId, Action? messagePopupClosedDelegate)
    {
        (m_EventId, m_MessagePopupClosedDelegate) = (eventId, messagePopupClosedDelegate);
        m_Picture.SetSpriteAsync(LTEventUtils.GetEvent(eventId)?.GetIntroOutroModalImage("default"));
        buttonText.Text = Strings.GetString("GenericMessage:Button:Ok");
        ShowMessage();
    }

    /// <summary>Called by the close button and the back key.</summary>
    public void OnButtonPressed()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        // The lambda reads the field when the window has left, not when the button is pressed.
        m_Window.Leave(() => InvokeUtils.ProtectedInvoke(m_MessagePopupClosedDelegate));
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnButtonPressed, popActionOnBackButtonPressed: false);

    protected override void Frame() => ShowMessage();

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnButtonPressed);

    private void ShowMessage()
    {
        var ltEvent = LTEventUtils.GetEvent(m_EventId);
        // For an unknown id the placeholder serves as the name, and the null run below leads to
        // the message without a time.
        var name = ltEvent is null ? $"<Invalid Event With Id: {m_EventId}>" : Strings.GetString(ltEvent.locIdTitle);
        var now = ServerTimeController.Instance.GetServerDateTime();
        var instance = ltEvent?.GetCurrentInstance();
        if (instance is not null && instance.IsUpcoming(now))
        {
            // Rounding up keeps a positive remainder from showing as 0: 12.3 becomes 13 and 0.4
            // becomes 1.
            var time = TimeFormatUtils.TextFormatTimeUntil((int)Math.Ceiling(instance.GetTimeUntilStart(now)));
            title.Text = Strings.GetString("NIPEventBillboard:EventComingSoon:Title");
            message.Text = Strings.GetString("NIPEventBillboard:EventComingSoon:Msg", [name, time]);
            return;
        }
        // Reached when no start lies ahead: an active run gives the message that the event has
        // begun, a missing or ended one the message without a time.
        title.Text = name;
        var hasBegun = instance is not null && instance.IsActive(now);
        message.Text = Strings.GetString(
            hasBegun ? "Reminder:EventBegin" : "NIPEventBillboard:EventComingSoon-TimeUnknown:Msg", [name]);
    }
}
