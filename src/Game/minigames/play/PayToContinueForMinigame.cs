/*
 * Shows a modal after a loss and reports through one callback whether the play goes on. Accepting
 * runs through a chain: the ad finishes, its reward is redeemed, the server unlocks the
 * continuation, the countdown plays, and a new start request gives the final answer. Declining
 * reports false at once and removes the scene later. A failed ad or reward returns to the modal
 * for another try, while a refused unlock counts as declining.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Offers to continue a lost mini-game after a video ad.</summary>
public sealed class PayToContinueForMinigame : Component
{
    private const string Placement = "cooking_continue";

    /// <summary>Seconds until the scene closes after the player has declined.</summary>
    private const float SecondsUntilGone = 1.5f;

    [Authored] internal AnimatedModal m_AnimatedModal = null!;

    /// <summary>Countdown animation, which calls <see cref="OnCountdownAnimationFinished"/>.</summary>
    [Authored] internal string m_PurchaseAnimationName = "";

    [Authored] internal Animator m_Animator;
    [Authored] internal SceneObject m_WaitingSpinner;
    [Authored] internal AsyncImageLAF m_ScoreIcon = null!;
    [Authored] internal Label m_ScoreText = null!;
    [Authored] internal Label m_BodyLabel = null!;
    [Authored] internal Label m_AddParamText = null!;
    [Authored] internal ButtonAdv m_ShowAdButton = null!;
    [Authored] internal SceneObject? m_PimsySpeechBubble;
    [Authored] internal Image m_TimeIcon = null!;
    [Authored] internal Image m_LifeIcon = null!;

    private MiniGame m_MiniGame = null!;
    private Action<bool>? m_OnComplete;
    /// <summary>
    /// m_IsOver is set once the offer is accepted or declined, and blocks a second decision.
    /// m_IsDestroyed stops late callbacks from touching a scene that is gone.
    /// </summary>
    private bool m_IsDestroyed, m_IsOver;

    private static VeskaAdsManager Ads => VeskaAdsManager.Instance;

    private static StringManager Strings => StringManager.Instance;

    /// <param name="score">Score of the play, with its target.</param>
    /// <param name="reason">Says why the play was lost.</param>
    /// <param name="onComplete">Called with whether the play continues.</param>
    /// <returns>False when there is no offer.</returns>
    public static bool Show(
        MiniGame minigame, GameOverType gameOverType, string score, string reason, Action<bool> onComplete)
    {
        if (Ads.AdAllowedForPlacement(VeskaAdsManager.AdPlacement.kAdPlacementCookingContinue)
            != VeskaAdsManager.AdPermission.kAdPermission_Allowed)
        {
            // The callback has already run when Show returns false, so a caller must not report
            // the refusal again.
            onComplete(false);
            return false;
        }
        Ads.PreloadRewardedAd(Placement);
        SceneUtils.PushAndFill<PayToContinueForMinigame>(
            ScenePaths.kPayToContinueForMinigameModal,
            offer =>
            {
                offer.m_OnComplete = onComplete;
                offer.Populate(minigame, gameOverType);
                SceneManager.Instance.IgnoreInputUntilPause();
                offer.m_ScoreText.Text = score;
                offer.m_BodyLabel.Text =
                    $"{reason} {Strings.GetString("PayToContinueModalMinigame:bodydesc")}";
            },
            () => onComplete(false));
        // True means only that the offer was requested; the player's decision arrives later
        // through onComplete.
        return true;
    }

    public void Populate(MiniGame minigame, GameOverType gameOverType)
    {
        m_MiniGame = minigame;
        m_ScoreIcon.SetSpriteAsync(minigame.GetAsset("eventicon"));
        SetButtonsInteractableState(true);
        SceneNodeView.SetActive(m_PimsySpeechBubble, false);
        SceneNodeView.SetActive(m_WaitingSpinner, false);
        var isLife = gameOverType == GameOverType.Life;
        (m_LifeIcon.SceneObject.IsActive, m_TimeIcon.SceneObject.IsActive) = (isLife, !isLife);
        // The text and the parameter must match what the caller grants: extra lives after a loss
        // by lives, extra seconds after a loss by time.
        var (text, parameter) = isLife
            ? ("PayToContinueModal:AddLife", ParameterName.Addnooflives)
            : ("PayToContinueModal:AddTime", ParameterName.Addgameplaytime);
        m_AddParamText.Text =
            Strings.GetString(text, [MiniGamesDataUtil.GetStringParameter(minigame.instanceId, parameter)]);
    }

    public void OnAdWatchClick()
    {
        // A second click during an ad would subscribe the handler again and request another ad.
        if (m_IsOver || !m_ShowAdButton.IsInteractable)
            return;
        SceneNodeView.SetActive(m_WaitingSpinner, true);
        SetButtonsInteractableState(false);
        // The event is static and would keep this component reachable, so each subscription has to
        // be undone by StopListening. It is made before the ad is requested, so that an early
        // answer is not missed.
        VeskaAdsManager.OnAdFinishedCallbacks += OnAdFinished;
        var reward = StaticConfigController.Instance.GetConstants()?.rewardedAdContinueRewardItemRefId;
        Ads.ShowRewardedAd(Placement, $"rewarditem_{reward}", allowPermissionRequests: true);
    }

    public void OnGiveUpButtonClicked()
    {
        // Ignored while an ad is being shown, so that its reward is not lost.
        if (m_ShowAdButton.IsInteractable)
            ShowCountdownAndContinueLevel(false);
    }

    public void OnCountdownAnimationFinished()
    {
        // The scene goes first, so the request's callback uses only fields and no widgets. Play
        // resumes only if the server counts the new start as used; otherwise the caller gets false
        // and shows the loss.
        RemoveScene();
        MiniGamesUtil.MinigameStartRequest(
            m_MiniGame.instanceId, (_, _, isPlayUsed) => InvokeUtils.ProtectedInvoke(m_OnComplete, isPlayUsed));
    }

    /// <summary>
    /// The button's state also serves as the flag for a running ad, which both click handlers
    /// check.
    /// </summary>
    public void SetButtonsInteractableState(bool isInteractable) => m_ShowAdButton.IsInteractable = isInteractable;

    protected override void Destroyed()
    {
        m_IsDestroyed = true;
        StopListening();
    }

    private void ShowCountdownAndContinueLevel(bool success)
    {
        if (m_IsOver)
            return;
        // Set before anything else happens, so that the callback cannot be triggered twice by a
        // further click.
        m_IsOver = true;
        if (!success)
        {
            m_AnimatedModal.Hide();
            // The modal gets 1.5 seconds to hide, while the caller already continues with false.
            DelayedCallbackExecutor.Instance.Add(RemoveScene, SecondsUntilGone);
            InvokeUtils.ProtectedInvoke(m_OnComplete, false);
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
        // Success is not reported here. The animation has to call OnCountdownAnimationFinished, or
        // the caller never hears of it.
        m_Animator.Play(m_PurchaseAnimationName, restarts: true);
        AudioManager.Instance.PlaySound("event:/sfx/general_gameplay/pay_to_continue_countdown");
    }

    private void OnAdFinished(bool adWasShown)
    {
        // Each handler serves one ad only; the reward handler is added afterwards, and only if the
        // ad was shown.
        StopListening();
        // It has done its part, and the countdown follows.
        m_AnimatedModal.SceneObject.IsActive = !adWasShown;
        if (adWasShown)
            VeskaAdsManager.OnRedeemedItemsCompleteCallbacks += OnRewardsRedeemed;
        else
            StopWaiting();
    }

    private void OnRewardsRedeemed(bool success)
    {
        StopListening();
        if (!success)
        {
            StopWaiting();
            SceneUtils.DisplayGenericLocalizedMessagePopup(
                "ErrorPlayingAd:Title", "ErrorPlayingAd:NoRewardBody", "ErrorPlayingAd:Button");
            return;
        }
        MiniGamesUtil.MinigameContinuePlayRequest(m_MiniGame.instanceId, (_, _, isUnlocked) =>
        {
            // The answer may arrive after the scene was destroyed, when its widgets can no longer
            // be used.
            if (m_IsDestroyed)
                return;
            // After a refusal the modal must be visible again, because the next call hides it with
            // its animation.
            m_AnimatedModal.SceneObject.IsActive = !isUnlocked;
            SceneNodeView.SetActive(m_WaitingSpinner, false);
            ShowCountdownAndContinueLevel(isUnlocked);
        });
    }

    private void StopWaiting()
    {
        m_AnimatedModal.SceneObject.IsActive = true;
        SceneNodeView.SetActive(m_WaitingSpinner, false);
        SetButtonsInteractableState(true);
    }

    private void StopListening()
    {
        // Removing a handler that is not subscribed has no effect, so this can be called in every
        // state.
        VeskaAdsManager.OnAdFinishedCallbacks -= OnAdFinished;
        VeskaAdsManager.OnRedeemedItemsCompleteCallbacks -= OnRewardsRedeemed;
    }

    private void RemoveScene()
    {
        // The delayed removal may run when the scene has already been destroyed in another way.
        if (!m_IsDestroyed)
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }
}
