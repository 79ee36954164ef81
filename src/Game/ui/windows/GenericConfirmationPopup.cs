/*
 * Asks a yes/no question and hands the answer to a single callback. Populate stores the callback,
 * fills the labels of two button sets with the same texts and shows one of the sets. The buttons
 * and the back key end in Close, which plays the sound of the answer, closes the window and passes
 * the answer on when the scene is left. The back key is registered while the component is enabled
 * and counts as "no".
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Yes/no question.</summary>
public sealed class GenericConfirmationPopup : Component
{
    private const string YesSound = "event:/sfx/general_ui/tap_generic_positive_1";
    private const string NoSound = "event:/sfx/general_ui/modal_generic_dismiss_1";

    [Authored] internal Label m_ConfirmTitleText;
    [Authored] internal Label m_ConfirmDescText;
    [Authored] internal Label m_ConfirmYesText;
    [Authored] internal Label m_ConfirmNoText;
    [Authored] internal WindowMotion m_Window;

    /// <summary>Default buttons, with "yes" as the main one.</summary>
    [Authored] internal SceneObject m_Buttons;

    /// <summary>Buttons for questions about leaving or losing something, with "no" as the main one.</summary>
    [Authored] internal SceneObject m_ButtonsToLeave;

    [Authored] internal Label m_LeaveYesText;
    [Authored] internal Label m_LeaveNoText;

    private SceneUtils.ConfirmationPopupClosedDelegate? m_ConfirmationPopupClosedDelegate;

    /// <param name="yesButtonText">Both button texts: empty for the default.</param>
    /// <param name="isLeaving">Whether "yes" leaves or loses something.</param>
    public void Populate(
        string title,
        string message,
        string yesButtonText,
        string noButtonText,
        SceneUtils.ConfirmationPopupClosedDelegate? confirmationPopupClosedDelegate,
        bool isLeaving = false)
    {
        m_ConfirmationPopupClosedDelegate = confirmationPopupClosedDelegate;
        m_ConfirmTitleText.Text = title;
        m_ConfirmDescText.Text = message;
        m_ConfirmYesText.Text = TextOr(yesButtonText, "confirmationmodal:yes");
        m_ConfirmNoText.Text = TextOr(noButtonText, "confirmationmodal:no");
        (m_LeaveYesText.Text, m_LeaveNoText.Text) = (m_ConfirmYesText.Text, m_ConfirmNoText.Text);
        // One flag drives both sets in opposite ways, so exactly one is requested: false shows
        // m_Buttons, true shows m_ButtonsToLeave.
        GameObjectUtils.LazySetActive(m_Buttons, !isLeaving);
        GameObjectUtils.LazySetActive(m_ButtonsToLeave, isLeaving);
    }

    public void OnYesButtonPressed() => Close(isConfirmed: true, YesSound);

    /// <summary>Called by the back key too.</summary>
    public void OnNoButtonPressed() => Close(isConfirmed: false, NoSound);

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnNoButtonPressed, false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnNoButtonPressed);

    private void Close(bool isConfirmed, string sound)
    {
        // Both buttons and the back key can still be pressed during the closing animation. Without
        // this check, a second press would play another sound and start closing again, with a
        // possibly different answer.
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound(sound);
        // The callback is looked up when the scene has been left, not at the press. Without a
        // callback, the popup just closes.
        m_Window.CloseThen(() => m_Window.LeaveScene(() => m_ConfirmationPopupClosedDelegate?.Invoke(isConfirmed)));
    }

    /// <summary>
    /// Null counts as empty, too: "" gives the text stored under the id, while "Leave" is used as
    /// it is.
    /// </summary>
    private static string TextOr(string text, string id) =>
        string.IsNullOrEmpty(text) ? StringManager.Instance.GetString(id) : text;
}
