using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Asks a player who has an address for a new one.</summary>
public sealed class UpdateEmailEntry : EmailEntry
{
    [Authored] internal Label m_CurrentEmail = null!;

    public override void Show(ConnectEmailModal emailModal, Action<EmailWindowFinishState> finishCallback)
    {
        m_CurrentEmail.Text = Controller.ValidatedEmailAddress;
        base.Show(emailModal, finishCallback);
    }
}
