using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Who plays and how he can be reached, which version, and the ways to take the town along or to delete it.</summary>
public sealed partial class SettingsMenu
{
    [Authored] internal Label? m_UsernameLabel;
    [Authored] internal Label? m_PlayerIdLabel1;
    [Authored] internal Label? m_BuildVersionLabel;

    /// <summary>Shown until the player has chosen his name.</summary>
    [Authored] internal ButtonAdv? m_UsernameButton;

    /// <summary>Takes the place of the button.</summary>
    [Authored] internal SceneObject? m_Username;

    /// <summary>The town is on another device too.</summary>
    [Authored] internal SceneObject? m_LinkedDeviceTick;

    // One of them is shown: to enter an address, or the one that the player has.
    [Authored] internal SceneObject? m_EmailConnectButton;
    [Authored] internal SceneObject? m_EmailEditButton;
    [Authored] internal Label? m_CurrentValidatedEmailLabel;

    /// <summary>Tells how many pearls an address is worth.</summary>
    [Authored] internal SceneObject? m_ConnectEmailUpsaleBadge;
    [Authored] internal Label? m_EmailConnectGemNumLabel;

    /// <summary>Only where there is a service for it.</summary>
    [Authored] internal SceneObject? m_SignInButton;

    /// <summary>What signing in brings the first time. Not for children.</summary>
    [Authored] internal ItemDisplay? m_FacebookRewardItemDisplay;

    public void OnUsernamePressed() => Open(ScenePaths.kSelectUsername);

    public void OnLinkedDevicePressed() => Open(ScenePaths.kLinkDevice);

    public void OnEmailPressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        var email = ConnectEmailController.Instance;
        email.ShowModal(
            email.FirstTab,
            onEmailConnectedSuccess: () =>
            {
                if (Live.Exists(this))
                    ShowEmail();
            });
    }

    public void OnSignInPressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        SignInPopup.Open();
    }

    public void OnDeleteAccountPressed() => Open(ScenePaths.kDeleteAccountModal);

    protected override void Created()
    {
        if (m_PlayerIdLabel1 != null)
            m_PlayerIdLabel1.Text =
                $"{StringManager.Instance.GetString("SettingsMenu:PlayerId:Prefix")} {LocalSaveManager.Instance.PlayerId}";
        if (m_BuildVersionLabel != null)
            m_BuildVersionLabel.Text = DescribeVersion();
        SceneNodeView.SetActive(m_SignInButton, FacebookManager.IsAvailable);
        SceneNodeView.SetActive(m_LinkedDeviceTick, LocalSaveManager.Instance.LinkedDevice > 0);
        ShowName();
        ShowEmail();
        ShowReward();
        PlayerDataController.Instance.OnUpdated += ShowName;
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
    }

    protected override void Destroyed()
    {
        PlayerDataController.Instance.OnUpdated -= ShowName;
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
    }

    /// <summary>Those of the game, its assets, the server and the configuration.</summary>
    private static string DescribeVersion()
    {
        var session = SessionManager.Instance;
        return $"{LocalDevSettingsController.GetCurrentAppVersion()}/"
            + $"{LocalDevSettingsController.GetCurrentAssetBundleVersion(getShortVersion: true)}, "
            + $"s{session.ServerVersion}/{session.StaticDataVersion}";
    }

    private void ShowName()
    {
        var player = PlayerDataController.Instance;
        SceneNodeView.SetActive(m_UsernameButton, !player.hasCustomUsername);
        SceneNodeView.SetActive(m_Username, player.hasCustomUsername);
        if (m_UsernameLabel != null && player.hasCustomUsername)
            m_UsernameLabel.Text = player.Player!.UserName;
    }

    private void ShowEmail()
    {
        var email = ConnectEmailController.Instance;
        var pearls = email.GetApplicableGemRewardCount(GemRewardHeuristicType.RedeemHistory);
        SceneNodeView.SetActive(m_EmailConnectButton, !email.GetHasValidatedEmail());
        SceneNodeView.SetActive(m_EmailEditButton, email.GetHasValidatedEmail());
        if (m_CurrentValidatedEmailLabel != null)
            m_CurrentValidatedEmailLabel.Text = email.ValidatedEmailAddress;
        SceneNodeView.SetActive(m_ConnectEmailUpsaleBadge, pearls > 0);
        if (m_EmailConnectGemNumLabel != null)
            m_EmailConnectGemNumLabel.Text = $"{pearls}";
    }

    /// <summary>Whoever comes back from signing in has his gift.</summary>
    private void OnActiveSceneChanged(Scene? previous, Scene next)
    {
        if (next == SceneObject.Scene)
            ShowReward();
    }

    private void ShowReward()
    {
        if (m_FacebookRewardItemDisplay == null)
            return;
        var rewardId = StaticConfigController.Instance.GetConstants()?.facebookConnectRewardId ?? 0;
        var first = VeskaCentralServicesManager.Instance.IsUnderage || PlayerDataController.Instance.IsFacebookRewardRedeemed
            ? null
            : RewardManager.Instance.GetRewardSync(rewardId)?.contents.FirstOrDefault();
        m_FacebookRewardItemDisplay.SceneObject.IsActive = first is not null;
        if (first is not null)
            m_FacebookRewardItemDisplay.Populate(first.GetItemQuantity(), "", null);
    }
}
