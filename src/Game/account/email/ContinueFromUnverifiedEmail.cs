using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the player continue with an unconfirmed address or start again.</summary>
public sealed class ContinueFromUnverifiedEmail : ConnectEmailWindow
{
    [Authored] internal Label m_SyncCodeInstructions = null!;

    public override void Show(ConnectEmailModal emailModal, Action<EmailWindowFinishState> finishCallback)
    {
        base.Show(emailModal, finishCallback);
        m_SyncCodeInstructions.Localize(
            "ConnectEmail:UnverifiedEmailPending:SyncCodeInstructions", [Controller.UnverifiedEmailAddress]);
    }
}
