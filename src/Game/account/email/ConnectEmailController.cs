namespace Marrowick.Game;

/// <summary>Player's email address and the rewards for it.</summary>
public sealed class ConnectEmailController : ASingleton<ConnectEmailController>
{
    private const string kLastPopTimeKey = "ConnectEmail-lastPopTime";

    private readonly AutoPop m_AutoPop = new(kLastPopTimeKey);
    private string m_ValidatedEmailAddress = "";
    private RedeemHistory? m_RedeemHistory;

    public ConnectEmailController()
    {
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
    }

    /// <summary>Empty when there is none.</summary>
    public string ValidatedEmailAddress
    {
        get => m_ValidatedEmailAddress.Length > 0
            ? m_ValidatedEmailAddress
            : m_ValidatedEmailAddress = PlayerDataController.Instance.Player?.LinkedEmailAddress ?? "";
        set => m_ValidatedEmailAddress = value;
    }

    /// <summary>Address that has not been confirmed; empty when there is none.</summary>
    public string UnverifiedEmailAddress { get; set; } = "";

    /// <summary>Whether the player wants to receive news.</summary>
    public bool HasAcceptedEmailOffers { get; set; }

    /// <summary>Window that was opened last.</summary>
    public ConnectEmailModal? CurrentModal { get; private set; }

    /// <summary>First step for a player who wants to enter an address.</summary>
    public ConnectEmailTabType FirstTab =>
        GetHasValidatedEmail() ? ConnectEmailTabType.UpdateEmailEntry : ConnectEmailTabType.EmailEntry;

    private RedeemHistory History => m_RedeemHistory ??= PlayerDataController.Instance.Player is { } player
        ? new RedeemHistory(player.EmailRewardRedeemed, player.EmailOfferRewardRedeemed)
        : new RedeemHistory(false, false);

    public bool GetHasValidatedEmail() => ValidatedEmailAddress.Length > 0;

    public bool GetHasPendingUnverifiedEmail() => UnverifiedEmailAddress.Length > 0;

    public bool GetHasRedeemedEmailOfferReward() => History.Offer;

    public void SetRedeemHistory(bool emailRewardRedeemed, bool emailOfferRewardRedeemed) =>
        m_RedeemHistory = new RedeemHistory(emailRewardRedeemed, emailOfferRewardRedeemed);

    public int GetEmailRewardGemCount() => Count(StaticConfigController.Instance.GetConstants()?.emailValidationCostId);

    public int GetEmailOffersRewardGemCount() =>
        Count(StaticConfigController.Instance.GetConstants()?.emailAcceptOffersCostId);

    /// <summary>Number of pearls that the player can still earn, or has just earned.</summary>
    public int GetApplicableGemRewardCount(GemRewardHeuristicType heuristicType)
    {
        var isByHistory = heuristicType == GemRewardHeuristicType.RedeemHistory;
        var forEmail = !isByHistory || !History.Email;
        var forOffers = isByHistory ? !History.Offer : HasAcceptedEmailOffers;
        return (forEmail ? GetEmailRewardGemCount() : 0) + (forOffers ? GetEmailOffersRewardGemCount() : 0);
    }

    /// <param name="pendingEmailAddress">Address to fill in, together with the code that was sent there.</param>
    /// <param name="onEmailConnectedSuccess">Called when the player has a new address.</param>
    /// <param name="onModalShown">Called when the window is open, before its animation.</param>
    public void ShowModal(
        ConnectEmailTabType startTab,
        string pendingEmailAddress = "",
        string pendingVerifyCode = "",
        Action? onEmailConnectedSuccess = null,
        Action? onFinish = null,
        Action? onModalShown = null) =>
        SceneManager.Instance.ForcePushScene(ScenePaths.kConnectEmail, scene =>
        {
            var modal = CurrentModal = scene.Find<ConnectEmailModal>()!;
            (modal.PendingEmailAddress, modal.PendingVerifyCode) = (pendingEmailAddress, pendingVerifyCode);
            modal.OnEmailConnectedSuccess += onEmailConnectedSuccess;
            modal.OnFinished += () => CurrentModal = null;
            modal.OnFinished += onFinish;
            modal.ShowWindowTab(startTab);
            InvokeUtils.ProtectedInvoke(onModalShown);
        });

    /// <summary>Returns whether the player may be prompted for an address now.</summary>
    public bool CanAutoPopContactibilityEmailModal() =>
        StaticConfigController.Instance is { IsConfigLoaded: true } config
        && config.GetConstants() is { } constants
        && !GetHasValidatedEmail()
        && m_AutoPop.IsDue(constants.connectEmailAutopopVCL, constants.connectEmailAutopopCooldownInDays);

    public void ShowContactabilityEmailModal()
    {
        m_AutoPop.MarkShown();
        SceneManager.Instance.PushScene(ScenePaths.kContactabilityEmailModal);
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
        base.Destroy();
    }

    private static int Count(int? costId) =>
        StaticConfigController.Instance.Config?.costs.GetValueOrDefault(costId ?? 0)?.components.Sum(line => line.quantity) ?? 0;

    /// <summary>The tutorial has already asked for the address.</summary>
    private void OnTutorialFinished(GameEvent gameEvent)
    {
        if (gameEvent is OnTutorialFinishedEvent { TutorialName: "kContactabilityEmail" })
            m_AutoPop.MarkShown();
    }

    public override void ForgetPlayer()
    {
        HasAcceptedEmailOffers = false;
        UnverifiedEmailAddress = m_ValidatedEmailAddress = "";
        m_RedeemHistory = null;
    }

    /// <summary>Rewards that the player has already received.</summary>
    private sealed record RedeemHistory(bool Email, bool Offer);
}
