using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Account section: user name, email, version, and buttons to transfer or delete the town.</summary>
public sealed partial class SettingsMenu
{
    [Authored] internal Label m_UsernameLabel;
    [Authored] internal Label m_PlayerIdLabel1;
    [Authored] internal Label m_BuildVersionLabel;

    /// <summary>Hidden where no device can be linked, since the name only tells towns apart there.</summary>
    [Authored] internal SceneObject m_UsernameCell;

    /// <summary>Shown until the player has chosen a name.</summary>
    [Authored] internal ButtonAdv m_UsernameButton;

    /// <summary>Replaces the button.</summary>
    [Authored] internal SceneObject m_Username;

    /// <summary>Hidden where no device can be linked.</summary>
    [Authored] internal SceneObject m_OtherDevice;

    /// <summary>Shown when the town is linked to another device.</summary>
    [Authored] internal SceneObject m_LinkedDeviceTick;

    // Only one is visible: the button to enter an address, or the current address.
    [Authored] internal SceneObject m_EmailConnectButton;
    [Authored] internal SceneObject m_EmailEditButton;
    [Authored] internal Label m_CurrentValidatedEmailLabel;

    /// <summary>Shows how many pearls an address earns.</summary>
    [Authored] internal SceneObject m_ConnectEmailUpsaleBadge;
    [Authored] internal Label m_EmailConnectGemNumLabel;

    /// <summary>Hidden when there is no sign-in service.</summary>
    [Authored] internal SceneObject m_SignInButton;

    /// <summary>Reward for the first sign-in. Not shown to children.</summary>
    [Authored] internal ItemDisplay m_FacebookRewardItemDisplay;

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
        m_PlayerIdLabel1.Text =
            $"{StringManager.Instance.GetString("SettingsMenu:PlayerId:Prefix")} {LocalSaveManager.Instance.PlayerId}";
        m_BuildVersionLabel.Text = DescribeVersion();
        SceneNodeView.SetActive(m_SignInButton, FacebookManager.IsAvailable);
        SceneNodeView.SetActive(m_OtherDevice, LinkDeviceView.IsAvailable);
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

    /// <summary>Versions of the game, assets, server and configuration.</summary>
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
        SceneNodeView.SetActive(m_UsernameCell, player.hasCustomUsername || LinkDeviceView.IsAvailable);
        SceneNodeView.SetActive(m_UsernameButton, !player.hasCustomUsername);
        SceneNodeView.SetActive(m_Username, player.hasCustomUsername);
        if (player.hasCustomUsername)
            m_UsernameLabel.Text = NameEntryModal.GetShownName(player.Player!.UserName);
    }

    private void ShowEmail()
    {
        var email = ConnectEmailController.Instance;
        var pearls = email.GetApplicableGemRewardCount(GemRewardHeuristicType.RedeemHistory);
        SceneNodeView.SetActive(m_EmailConnectButton, !email.GetHasValidatedEmail());
        SceneNodeView.SetActive(m_EmailEditButton, email.GetHasValidatedEmail());
        m_CurrentValidatedEmailLabel.Text = email.ValidatedEmailAddress;
        SceneNodeView.SetActive(m_ConnectEmailUpsaleBadge, pearls > 0);
        // With a plus, since it is no price.
        m_EmailConnectGemNumLabel.Text = StringUtils.FormatNumbers($"+{pearls}");
    }

    /// <summary>Refreshes because the player may have received the sign-in reward.</summary>
    private void OnActiveSceneChanged(Scene? previous, Scene next)
    {
        if (next == SceneObject.Scene)
            ShowReward();
    }

    private void ShowReward()
    {
        var rewardId = StaticConfigController.Instance.GetConstants()?.facebookConnectRewardId ?? 0;
        var first = VeskaCentralServicesManager.Instance.IsUnderage || PlayerDataController.Instance.IsFacebookRewardRedeemed
            ? null
            : RewardManager.Instance.GetRewardSync(rewardId)?.contents.FirstOrDefault();
        m_FacebookRewardItemDisplay.SceneObject.IsActive = first is not null;
        if (first is not null)
            m_FacebookRewardItemDisplay.Populate(first.GetItemQuantity(), "", null);
    }
}
