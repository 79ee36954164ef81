using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Transfers the player's town to another device: the old device shows a code to enter on the new one. A player without
/// the old device gets a code by email.
/// </summary>
public sealed partial class LinkDeviceView : PlainWindow
{
    private const string PositiveSound = "event:/sfx/general_ui/tap_generic_positive_2";

    /// <summary>Seconds until the transferred town is announced.</summary>
    private const float TimeToArrive = 1.5f;

    // Only one of them is visible.
    [Authored] internal SceneObject MainOptionsGroup = null!;
    [Authored] internal SceneObject LinkOptionsGroup = null!;
    [Authored] internal SceneObject GetCodeGroup = null!;
    [Authored] internal SceneObject EnterCodeGroup = null!;
    [Authored] internal SceneObject LinkSuccessGroup = null!;
    [Authored] internal SceneObject UseMyEmailGroup = null!;
    [Authored] internal SceneObject UseMyEmailEnterCodeGroup = null!;

    [Authored] internal Label SyncIdText = null!;
    [Authored] internal Label SyncIdExpirationText = null!;
    [Authored] internal InputField SyncIdField = null!;
    [Authored] internal ButtonAdv LinkButton = null!;
    [Authored] internal ButtonAdv m_CloseButton = null!;
    [Authored] internal SceneObject m_SocialLoginButton;

    private string m_SyncId = "";

    /// <summary>Server time in milliseconds.</summary>
    private long m_SyncExpiration;

    private bool m_SyncInProgress;

    /// <summary>Id of the player before the code was sent.</summary>
    private string m_PlayerBefore = "";

    /// <summary>Set when another town has been loaded.</summary>
    private bool m_ReloadGameOnClose;

    internal static bool IsAvailable =>
        StaticConfigController.Instance is { IsConfigLoaded: true } config
        && config.GetConstants() is { linkDeviceEnabled: true };

    /// <summary>The title screen only brings a town here. The settings can send one, too.</summary>
    public void OnLinkDeviceButton()
    {
        if (SceneManager.Instance.IsSceneLoaded(ScenePaths.kSettingsMenu))
            Choose(LinkOptionsGroup);
        else
            OnNewDeviceButton();
    }

    public void OnNewDeviceButton() => Choose(EnterCodeGroup);

    public void OnOldDeviceButton()
    {
        Choose(GetCodeGroup);
        m_SyncId = SyncIdText.Text = SyncIdExpirationText.Text = "";
        PlayerHttpController.Instance.RequestSyncCode(OnSyncCode);
    }

    public void FinishedEnteringSyncCode()
    {
        AudioManager.Instance.PlaySound(PositiveSound);
        SyncWithCode(SyncIdField.Text);
    }

    /// <summary>Logs in as the owner of the code.</summary>
    public void SyncWithCode(string code)
    {
        code = code.Trim();
        if (m_SyncInProgress || code.Length == 0)
            return;
        m_PlayerBefore = SessionManager.Instance.PlayerId;
        SetSyncInProgress(true);
        PlayerHttpController.Instance.RequestLogin(OnLoginComplete, code);
    }

    public void OnSocialButton()
    {
        AudioManager.Instance.PlaySound(TapSound);
        SignInPopup.Open();
    }

    public void OnHelpshiftButton()
    {
        AudioManager.Instance.PlaySound(TapSound);
        HelpshiftManager.Instance.ShowFaq("");
    }

    public void OnLegalButton() => OnLinkPressed("LegalMenu:TermsUrl");

    public void OnPrivacyButton() => OnLinkPressed("SettingsMenu:Legal:QuendalPrivacyTermsUrl");

    /// <summary>Restarts the game after a change of town. Ignored while the result is pending.</summary>
    public override void OnClosePressed()
    {
        if (m_ReloadGameOnClose)
            SessionManager.Instance.RestartGame(useForcedRestartScene: true);
        else if (!m_SyncInProgress && !m_IsWaitingForLetter)
            Leave();
    }

    protected override void Started()
    {
        base.Started();
        Show(MainOptionsGroup);
        // Submits on Enter or the button only, because the player may switch windows to look for the code.
        SyncIdField.Submitted.Add(SyncWithCode);
        m_EmailInputField.Submitted.Add(SendSubmittedEmailAddress);
        m_EnterEmailCodeInputField.Submitted.Add(SendSubmittedEmailCode);
        SceneNodeView.SetActive(m_SocialLoginButton, FacebookManager.IsAvailable && SignInPopup.IsOpenToPlayer);
    }

    protected override void Frame()
    {
        if (m_SyncId.Length == 0)
            return;
        var left = m_SyncExpiration - ServerTimeController.Instance.GetServerTimeMS();
        if (left < 1)
        {
            m_SyncId = "";
            SyncIdText.Localize("LinkDeviceView:Expired");
            SyncIdExpirationText.Text = "--";
            return;
        }
        var text = TimeFormatUtils.TextFormatTimeToTwoUnits((int)(left / 1000));
        if (SyncIdExpirationText.Text != text)
            SyncIdExpirationText.Text = text;
    }

    private void Choose(SceneObject group)
    {
        AudioManager.Instance.PlaySound(TapSound);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/swish_multi");
        Show(group);
    }

    private void Show(SceneObject group)
    {
        SceneObject[] groups =
        [
            MainOptionsGroup, LinkOptionsGroup, GetCodeGroup, EnterCodeGroup, LinkSuccessGroup, UseMyEmailGroup,
            UseMyEmailEnterCodeGroup,
        ];
        foreach (var other in groups)
            other.IsActive = other == group;
    }

    private void OnSyncCode(bool successful, string? code, DateTime expiration)
    {
        if (!successful || !Live.Exists(this))
            return;
        m_SyncId = SyncIdText.Text = code!;
        m_SyncExpiration = new DateTimeOffset(expiration).ToUnixTimeMilliseconds();
    }

    /// <summary>After a choice between two towns, this is the login that follows it.</summary>
    private void OnLoginComplete(bool successful, LoginRequest? request, LoginResponse? response, string errorMessage)
    {
        if (!Live.Exists(this) || !m_SyncInProgress)
            return;
        if (successful && SessionManager.Instance.PlayerId != m_PlayerBefore)
        {
            // The signed-in account belongs to the previous town. The server keeps the link of the new one.
            if (UseMyEmailEnterCodeGroup.IsActive)
                FacebookManager.ForgetAccount();
            // Stays in progress, so that the player cannot close it before the restart.
            DelayedCallbackExecutor.Instance.Add(OnLinkSuccess, TimeToArrive);
            return;
        }
        SetSyncInProgress(false);
        if (successful)
        {
            Leave();
            return;
        }
        if (request is not null)
            request.WasFailureHandled = true;
        if (errorMessage.Length == 0)
            return;
        var texts = StringManager.Instance;
        SceneUtils.DisplayGenericMessagePopup(
            texts.GetString("LinkDeviceView:ErrorTitle"),
            texts.GetString(texts.HasString(errorMessage) ? errorMessage : "LinkDeviceView:BadSyncId"));
    }

    private void OnLinkSuccess()
    {
        LocalSaveManager.Instance.LinkedDevice = 1;
        m_ReloadGameOnClose = true;
        if (!Live.Exists(this))
            return;
        Show(LinkSuccessGroup);
        m_CloseButton.IsInteractable = true;
        AudioManager.Instance.PlaySound("event:/sfx/tutorials/tutorial_complete");
    }

    private void SetSyncInProgress(bool isInProgress)
    {
        m_SyncInProgress = isInProgress;
        SyncIdField.IsInteractable = m_EnterEmailCodeInputField.IsInteractable = !isInProgress;
        LinkButton.IsInteractable = m_UseMyEmailEnterCodeSubmitButton.IsInteractable = !isInProgress;
        m_CloseButton.IsInteractable = !isInProgress;
    }
}
