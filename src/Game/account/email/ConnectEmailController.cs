namespace Marrowick.Game;

/// <summary>The address at which the player can be reached, and what he gets for it.</summary>
public sealed class ConnectEmailController : ASingleton<ConnectEmailController>
{
    private const string kLastPopTimeKey = "ConnectEmail-lastPopTime";

    private readonly AutoPop m_AutoPop = new(kLastPopTimeKey);
    private string m_ValidatedEmailAddress = "";
    private RedeemHistory? m_RedeemHistory;

    public ConnectEmailController()
    {
        GameEventManager.AddObserver<OnGameRestart>(Forget);
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
    }

    /// <summary>The one that the player has proved to be his; empty for none.</summary>
    public string ValidatedEmailAddress
    {
        get => m_ValidatedEmailAddress.Length > 0
            ? m_ValidatedEmailAddress
            : m_ValidatedEmailAddress = PlayerDataController.Instance.Player?.LinkedEmailAddress ?? "";
        set => m_ValidatedEmailAddress = value;
    }

    /// <summary>Empty when none waits to be confirmed.</summary>
    public string UnverifiedEmailAddress { get; set; } = "";

    /// <summary>The player wants to be written to.</summary>
    public bool HasAcceptedEmailOffers { get; set; }

    /// <summary>The one that was opened last.</summary>
    public ConnectEmailModal? CurrentModal { get; private set; }

    /// <summary>Where the player begins who wants to enter an address.</summary>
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

    /// <summary>What the player can still earn, or has just earned.</summary>
    public int GetApplicableGemRewardCount(GemRewardHeuristicType heuristicType)
    {
        var isByHistory = heuristicType == GemRewardHeuristicType.RedeemHistory;
        var forEmail = !isByHistory || !History.Email;
        var forOffers = isByHistory ? !History.Offer : HasAcceptedEmailOffers;
        return (forEmail ? GetEmailRewardGemCount() : 0) + (forOffers ? GetEmailOffersRewardGemCount() : 0);
    }

    /// <param name="pendingEmailAddress">Filled in already, and so is the code that was sent there.</param>
    /// <param name="onEmailConnectedSuccess">The player has an address, or a new one.</param>
    /// <param name="onModalShown">It is up, and has not moved yet.</param>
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

    /// <summary>Whether the player may be asked for his address now, without having asked for that.</summary>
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
        GameEventManager.RemoveObserver<OnGameRestart>(Forget);
        GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
        base.Destroy();
    }

    private static int Count(int? costId) =>
        StaticConfigController.Instance.Config?.costs.GetValueOrDefault(costId ?? 0)?.components.Sum(line => line.quantity) ?? 0;

    /// <summary>It has asked for the address too.</summary>
    private void OnTutorialFinished(GameEvent gameEvent)
    {
        if (gameEvent is OnTutorialFinishedEvent { TutorialName: "kContactabilityEmail" })
            m_AutoPop.MarkShown();
    }

    private void Forget(GameEvent gameEvent)
    {
        HasAcceptedEmailOffers = false;
        UnverifiedEmailAddress = m_ValidatedEmailAddress = "";
        m_RedeemHistory = null;
    }

    /// <summary>The gifts that the player has had.</summary>
    private sealed record RedeemHistory(bool Email, bool Offer);
}
