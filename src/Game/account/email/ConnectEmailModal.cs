/*
 * Runs the steps as a small state machine over m_WindowTabs. ShowWindowTab shows one step and
 * hides the others; when it ends, OnWindowFinished picks the next from its tab and result.
 * PendingEmailAddress carries the address between steps, while ConnectEmailController holds the
 * unverified and validated ones outside this window. Its ShowModal sets the pending values and
 * subscribes to the events before it shows the first step.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Guides the player through the steps of connecting an address. Each step is a window in this scene.
/// </summary>
public sealed class ConnectEmailModal : PlainWindow
{
    [Authored] internal ConnectEmailWindow[] m_WindowTabs = [];

    public event Action? OnEmailConnectedSuccess;

    /// <summary>Raised when the player has finished or closed the window.</summary>
    public event Action? OnFinished;

    /// <summary>Address that waits for its code.</summary>
    public string PendingEmailAddress { get; set; } = "";

    /// <summary>Code from a link that the player has followed.</summary>
    public string PendingVerifyCode { get; set; } = "";

    /// <summary>Panel that a caller may move.</summary>
    public CanvasTransform ModalRect => m_Window.m_Panel;

    private static ConnectEmailController Controller => ConnectEmailController.Instance;

    /// <summary>Replaces the previous step.</summary>
    public void ShowWindowTab(ConnectEmailTabType tabType)
    {
        foreach (var window in m_WindowTabs.Where(window => window.m_Tab != tabType))
            window.Hide();
        // Single throws unless exactly one window has this tab. The callback captures tabType, so
        // a result is matched with the step that produced it.
        m_WindowTabs.Single(window => window.m_Tab == tabType).Show(this, state => OnWindowFinished(tabType, state));
    }

    /// <summary>Ignored while a request is pending.</summary>
    public override void OnClosePressed()
    {
        if (!Array.Exists(m_WindowTabs, static window => window.SceneObject.IsActive && window.IsWaiting))
            FinishConnectEmailSequence();
    }

    public void OnBackgroundClicked() => OnClosePressed();

    public void FinishConnectEmailSequence()
    {
        // Keeps a second tap during closing from raising OnFinished again.
        if (m_Window.IsClosing)
            return;
        InvokeUtils.ProtectedInvoke(OnFinished);
        Leave();
    }

    private void OnWindowFinished(ConnectEmailTabType tab, EmailWindowFinishState state)
    {
        // For example, Success in EmailEntry leads to EnterVerificationCode, Success there leads
        // through OnVerified to EmailAdded, and Success there closes the window. Cancelled closes
        // it from any step; a pair without a case changes nothing here.
        switch (state, tab)
        {
            case (EmailWindowFinishState.Success, ConnectEmailTabType.EmailEntry or ConnectEmailTabType.UpdateEmailEntry):
                Controller.UnverifiedEmailAddress = PendingEmailAddress;
                // The code belongs to an earlier email.
                PendingVerifyCode = "";
                ShowWindowTab(ConnectEmailTabType.EnterVerificationCode);
                break;
            case (EmailWindowFinishState.Success, ConnectEmailTabType.EnterVerificationCode):
                OnVerified();
                break;
            case (EmailWindowFinishState.Success, ConnectEmailTabType.ContinueFromUnverifiedEmail):
                // This step resumes an address entered earlier, so the stored one replaces
                // whatever is pending; OnVerified later validates the pending one.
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
        // Must be read before the new address is stored, or a first address would count as an
        // edit.
        var wasEditMode = Controller.GetHasValidatedEmail();
        Controller.UnverifiedEmailAddress = "";
        Controller.ValidatedEmailAddress = PendingEmailAddress;
        // Raised after both assignments, so subscribers find the new address in the controller.
        InvokeUtils.ProtectedInvoke(OnEmailConnectedSuccess);
        ShowWindowTab(ConnectEmailTabType.EmailAdded);
        foreach (var window in m_WindowTabs.OfType<EmailAdded>())
            window.SetUp(wasEditMode);
    }
}
