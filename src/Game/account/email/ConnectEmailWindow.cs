/*
 * Drives one step of the email dialog. Show stores the modal and the finish callback, and the step
 * ends when Finish passes a state to that callback. A step that sends a request calls
 * SetWaiting(true) first and hands the reply to TakeAnswer, which ends the wait. Show has to run
 * first, because Modal is unset and Finish does nothing before it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Step of connecting an address.</summary>
public abstract class ConnectEmailWindow : Component
{
    private const string ErrorTitle = "ConnectEmail:EmailValidate:ErrorMessage:Title";

    [Authored] internal ConnectEmailTabType m_Tab;
    [Authored] internal ButtonAdv m_SubmitButton;

    private Action<EmailWindowFinishState>? m_FinishCallback;

    /// <summary>True while a request is pending.</summary>
    public bool IsWaiting { get; private set; }

    protected ConnectEmailModal Modal { get; private set; } = null!;

    protected static ConnectEmailController Controller => ConnectEmailController.Instance;

    public virtual void Show(ConnectEmailModal emailModal, Action<EmailWindowFinishState> finishCallback)
    {
        (Modal, m_FinishCallback) = (emailModal, finishCallback);
        // Ends a wait left from an earlier showing, which would otherwise keep the button
        // disabled.
        SetWaiting(false);
        SceneObject.IsActive = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");
    }

    public void Hide() => SceneObject.IsActive = false;

    public void OnStartOverPressed() => Finish(EmailWindowFinishState.Fail);

    /// <summary>Called by the button, and by Enter in a field.</summary>
    public void OnSubmitPressed()
    {
        // Enter in a field does not go through the button, so disabling the button alone would not
        // stop a second request.
        if (IsWaiting)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
        Submit();
    }

    protected static void ShowError(string id) => SceneUtils.DisplayGenericLocalizedMessagePopup(ErrorTitle, id);

    /// <summary>Completes the step. Overridden by steps that send something.</summary>
    protected virtual void Submit() => Finish(EmailWindowFinishState.Success);

    protected void Finish(EmailWindowFinishState state) => m_FinishCallback?.Invoke(state);

    protected void SetWaiting(bool isWaiting)
    {
        IsWaiting = isWaiting;
        m_SubmitButton.IsInteractable = !isWaiting;
    }

    /// <returns>Whether the window still exists and the step succeeded.</returns>
    protected bool TakeAnswer(bool successful, string? message)
    {
        // The reply may come after the window is gone, and its button must not be touched then.
        if (!Live.Exists(this))
            return false;
        SetWaiting(false);
        // A failure without a message shows no popup; the player just gets the button back.
        if (!successful && !string.IsNullOrEmpty(message))
            ShowError(message);
        return successful;
    }
}
