using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads through the steps by which the player connects his address. Each is a window in this scene.</summary>
public sealed class ConnectEmailModal : PlainWindow
{
    [Authored] internal ConnectEmailWindow[] m_WindowTabs = [];

    public event Action? OnEmailConnectedSuccess;

    /// <summary>The player is done, or has had enough.</summary>
    public event Action? OnFinished;

    /// <summary>It waits for its code.</summary>
    public string PendingEmailAddress { get; set; } = "";

    /// <summary>For the player who comes by a link that has it.</summary>
    public string PendingVerifyCode { get; set; } = "";

    /// <summary>Whoever opens it may have a better place for it.</summary>
    public CanvasTransform? ModalRect => m_Window == null ? null : m_Window.m_Panel;

    private static ConnectEmailController Controller => ConnectEmailController.Instance;

    /// <summary>In place of the one before.</summary>
    public void ShowWindowTab(ConnectEmailTabType tabType)
    {
        foreach (var window in m_WindowTabs.Where(window => window.m_Tab != tabType))
            window.Hide();
        m_WindowTabs.Single(window => window.m_Tab == tabType).Show(this, state => OnWindowFinished(tabType, state));
    }

    /// <summary>Not while an answer is to come.</summary>
    public override void OnClosePressed()
    {
        if (!Array.Exists(m_WindowTabs, static window => window.SceneObject.IsActive && window.IsWaiting))
            FinishConnectEmailSequence();
    }

    public void OnBackgroundClicked() => OnClosePressed();

    public void FinishConnectEmailSequence()
    {
        if (m_Window == null || m_Window.IsClosing)
            return;
        InvokeUtils.ProtectedInvoke(OnFinished);
        Leave();
    }

    private void OnWindowFinished(ConnectEmailTabType tab, EmailWindowFinishState state)
    {
        switch (state, tab)
        {
            case (EmailWindowFinishState.Success, ConnectEmailTabType.EmailEntry or ConnectEmailTabType.UpdateEmailEntry):
                Controller.UnverifiedEmailAddress = PendingEmailAddress;
                // That of an earlier letter.
                PendingVerifyCode = "";
                ShowWindowTab(ConnectEmailTabType.EnterVerificationCode);
                break;
            case (EmailWindowFinishState.Success, ConnectEmailTabType.EnterVerificationCode):
                OnVerified();
                break;
            case (EmailWindowFinishState.Success, ConnectEmailTabType.ContinueFromUnverifiedEmail):
                PendingEmailAddress = Controller.UnverifiedEmailAddress;
                ShowWindowTab(ConnectEmailTabType.EnterVerificationCode);
                break;
            case (EmailWindowFinishState.Fail, ConnectEmailTabType.EmailEntry or ConnectEmailTabType.UpdateEmailEntry):
                ShowWindowTab(ConnectEmailTabType.ContinueFromUnverifiedEmail);
                break;
            case (EmailWindowFinishState.Fail, ConnectEmailTabType.ContinueFromUnverifiedEmail):
                Controller.UnverifiedEmailAddress = "";
                ShowWindowTab(ConnectEmailTabType.EmailEntry);
                break;
            case (EmailWindowFinishState.Cancelled, _) or (EmailWindowFinishState.Success, ConnectEmailTabType.EmailAdded):
                FinishConnectEmailSequence();
                break;
        }
    }

    private void OnVerified()
    {
        var wasEditMode = Controller.GetHasValidatedEmail();
        Controller.UnverifiedEmailAddress = "";
        Controller.ValidatedEmailAddress = PendingEmailAddress;
        InvokeUtils.ProtectedInvoke(OnEmailConnectedSuccess);
        ShowWindowTab(ConnectEmailTabType.EmailAdded);
        foreach (var window in m_WindowTabs.OfType<EmailAdded>())
            window.SetUp(wasEditMode);
    }
}
