/*
 * Checks the code that proves the player owns the address. Show names the pending address and
 * fills in the modal's pending code; Submit sends the trimmed entry and finishes with Success once
 * the server accepts it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks for the code that was sent to the address.</summary>
public sealed class EnterVerificationCode : ConnectEmailWindow
{
    [Authored] internal Label m_InstructionsLabel = null!;
    [Authored] internal InputField m_VerificationCodeInputField = null!;

    public override void Show(ConnectEmailModal emailModal, Action<EmailWindowFinishState> finishCallback)
    {
        base.Show(emailModal, finishCallback);
        m_InstructionsLabel.Localize(
            "ConnectEmail:EnterVerificationCode:Instructions1", [emailModal.PendingEmailAddress]);
        m_VerificationCodeInputField.Text = emailModal.PendingVerifyCode;
    }

    protected override void Started() => m_VerificationCodeInputField.Submitted.Add(_ => OnSubmitPressed());

    protected override void Submit()
    {
        var code = m_VerificationCodeInputField.Text.Trim();
        if (code.Length == 0)
        {
            ShowError("ConnectEmail:EmailValidate:ErrorMessage:InvalidCode");
            return;
        }
        // Blocks further submits until TakeAnswer unlocks the window.
        SetWaiting(true);
        PlayerHttpController.Instance.RequestValidateEmail(code, (successful, message) =>
        {
            if (!TakeAnswer(successful, message))
                return;
            // Recorded after the server has accepted the code, so a rejected code leaves the
            // history as it was. The second value was stored by EmailEntry when it sent the
            // address.
            Controller.SetRedeemHistory(true, Controller.HasAcceptedEmailOffers);
            Finish(EmailWindowFinishState.Success);
        });
    }
}
