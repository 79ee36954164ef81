using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The same for a player who has an address and wants another one.</summary>
public sealed class UpdateEmailEntry : EmailEntry
{
    [Authored] internal Label m_CurrentEmail = null!;

    public override void Show(ConnectEmailModal emailModal, Action<EmailWindowFinishState> finishCallback)
    {
        m_CurrentEmail.Text = Controller.ValidatedEmailAddress;
        base.Show(emailModal, finishCallback);
    }
}
