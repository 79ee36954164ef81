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

    private bool m_IsWaitingForLetter;

    public void OnUseMyEmailButton()
    {
        Choose(UseMyEmailGroup);
        Instruct(m_UseMyEmailInstructions, "AccountRecovery:UseMyEmail:DefaultInstructions");
    }

    public void OnUseMyEmailSubmitButton() => SendSubmittedEmailAddress(m_EmailInputField.Text);

    public void OnEnterEmailCodeSubmitButton()
    {
        AudioManager.Instance.PlaySound(PositiveSound);
        SendSubmittedEmailCode(m_EnterEmailCodeInputField.Text);
    }

    public void SendSubmittedEmailCode(string code)
    {
        if (code.Trim().Length == 0)
            Instruct(m_UseMyEmailEnterCodeInstructions, "AccountRecovery:UseMyEmailEnterCode:BadFormatInstructions");
        SyncWithCode(code);
    }

    public void SendSubmittedEmailAddress(string email)
    {
        if (m_IsWaitingForLetter)
            return;
        AudioManager.Instance.PlaySound(PositiveSound);
        email = email.Trim();
        if (email.Length == 0)
        {
            Instruct(m_UseMyEmailInstructions, "AccountRecovery:UseMyEmail:NoFormatInstructions");
            return;
        }
        if (email == ConnectEmailController.Instance.ValidatedEmailAddress)
        {
            Instruct(m_UseMyEmailInstructions, "AccountRecovery:UseMyEmail:DuplicateInstructions");
            return;
        }
        SetWaitingForLetter(true);
        PlayerHttpController.Instance.GetRecoveryTokenViaEmail(email, OnLetterSent);
    }

    private static void Instruct(Label label, string id) => label.Text = StringManager.Instance.GetString(id);

    private void OnLetterSent(bool successful, string? message)
    {
        if (!Live.Exists(this))
            return;
        SetWaitingForLetter(false);
        if (successful)
        {
            Show(UseMyEmailEnterCodeGroup);
            Instruct(m_UseMyEmailEnterCodeInstructions, "AccountRecovery:UseMyEmailEnterCode:DefaultInstructions");
        }
        else if (!string.IsNullOrEmpty(message))
        {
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
