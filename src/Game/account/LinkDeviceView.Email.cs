/*
 * Lets a player recover a town with a code sent by email. A submitted address goes out through
 * PlayerHttpController, and a successful answer in OnLetterSent opens the panel for the code. The
 * entered code ends in SyncWithCode, the same login that a code from the old device uses. Buttons
 * and the fields' Submitted events both lead into these handlers.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class LinkDeviceView
{
    [Authored] internal InputField m_EmailInputField = null!;
    [Authored] internal InputField m_EnterEmailCodeInputField = null!;
    [Authored] internal ButtonAdv m_UseMyEmailSubmitButton = null!;
    [Authored] internal ButtonAdv m_UseMyEmailEnterCodeSubmitButton = null!;
    [Authored] internal Label m_UseMyEmailInstructions = null!;
    [Authored] internal Label m_UseMyEmailEnterCodeInstructions = null!;

    /// <summary>
    /// True from sending the address until its answer; OnClosePressed reads it too.
    /// </summary>
    private bool m_IsWaitingForLetter;

    public void OnUseMyEmailButton()
    {
        Choose(UseMyEmailGroup);
        m_UseMyEmailInstructions.Localize("AccountRecovery:UseMyEmail:DefaultInstructions");
    }

    public void OnUseMyEmailSubmitButton() => SendSubmittedEmailAddress(m_EmailInputField.Text);

    public void OnEnterEmailCodeSubmitButton()
    {
        AudioManager.Instance.PlaySound(PositiveSound);
        SendSubmittedEmailCode(m_EnterEmailCodeInputField.Text);
    }

    public void SendSubmittedEmailCode(string code)
    {
        // A blank code only changes the instructions, because SyncWithCode trims again and returns
        // without a login.
        if (code.Trim().Length == 0)
            m_UseMyEmailEnterCodeInstructions.Localize("AccountRecovery:UseMyEmailEnterCode:BadFormatInstructions");
        SyncWithCode(code);
    }

    public void SendSubmittedEmailAddress(string email)
    {
        // Enter in the field also leads here, and waiting disables only the buttons, so this check
        // stops a second request.
        if (m_IsWaitingForLetter)
            return;
        AudioManager.Instance.PlaySound(PositiveSound);
        email = email.Trim();
        if (email.Length == 0)
        {
            m_UseMyEmailInstructions.Localize("AccountRecovery:UseMyEmail:NoFormatInstructions");
            return;
        }
        // Must follow the blank check: ValidatedEmailAddress is empty when there is none, so blank
        // input would count as a duplicate.
        if (email == ConnectEmailController.Instance.ValidatedEmailAddress)
        {
            m_UseMyEmailInstructions.Localize("AccountRecovery:UseMyEmail:DuplicateInstructions");
            return;
        }
        SetWaitingForLetter(true);
        PlayerHttpController.Instance.GetRecoveryTokenViaEmail(email, OnLetterSent);
    }

    private void OnLetterSent(bool successful, string? message)
    {
        if (!Live.Exists(this))
            return;
        SetWaitingForLetter(false);
        if (successful)
        {
            Show(UseMyEmailEnterCodeGroup);
            m_UseMyEmailEnterCodeInstructions.Localize("AccountRecovery:UseMyEmailEnterCode:DefaultInstructions");
        }
        else if (!string.IsNullOrEmpty(message))
        {
            // The message may be a text key or plain text, which is shown as it came.
            var texts = StringManager.Instance;
            m_UseMyEmailInstructions.Text = texts.HasString(message) ? texts.GetString(message) : message;
        }
    }

    private void SetWaitingForLetter(bool isWaiting)
    {
        m_IsWaitingForLetter = isWaiting;
        m_UseMyEmailSubmitButton.IsInteractable = m_CloseButton.IsInteractable = !isWaiting;
    }
}
