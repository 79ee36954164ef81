/*
 * Shows the window that offers to continue an ended level, keeps its star progress current and
 * reports the player's answer. Created calls Populate, which takes its tone from the offer type
 * that PayToContinueTracker stored, and Frame then refreshes the progress in levels with star
 * goals. Declining raises OnPayFail and hides the window. A successful payment goes through
 * ShowCountdownAndContinueLevel to OnCountdownAnimationFinished, which raises OnPaySuccess.
 * OnHideAnimFinished sends the delayed state that lets the level go on, and m_Transitioning, set
 * by either answer, blocks a later decline and freezes the progress display.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Offers to continue a level that has just ended. Shows the progress towards the next star, the benefits, and a button
/// for the payment.
/// </summary>
public sealed partial class PayToContinueModal : AnimatedModal
{
    /// <summary>
    /// ShowBackground loads one of these three names from kPayToContinueBundle, so they must match
    /// the sprites in that bundle.
    /// </summary>
    public const string kBackgroundImage = "continue_bg_generic";
    public const string kBackgroundImagePositive = "continue_bg_positive_generic";
    public const string kBackgroundImageVIP = "continue_bg_positive_vip";
    public const string kPayToContinueBundle = "bundle_pay_to_continue";

    private const string Customers = "Customers", Timer = "Timer", RewardsLabel = "Add";

    /// <summary>Delay between closing the window and resuming the level.</summary>
    private const float SecondsBeforeResuming = 0.1f;

    [Authored] internal SceneObject m_GemRewards;
    [Authored] internal SceneObject m_AdRewards;

    /// <summary>Variants of the same button.</summary>
    [Authored] internal SceneObject m_GemPurchaseNode;
    [Authored] internal SceneObject m_AdPurchaseNode;
    [Authored] internal SceneObject m_FreePurchaseNode;

    [Authored] internal Label m_GemCostLabel;

    /// <summary>Shown with the free variant.</summary>
    [Authored] internal Label m_OwnedContinuesLabel;

    /// <summary>
    /// Order matters: the element at index i belongs to the star with winId i + 1, as
    /// ShowNextTarget relies on it.
    /// </summary>
    [Authored] internal PTCProgressBarStar[] m_ProgressBarStars = [];
    [Authored] internal PTCProgressBarGoalIcon m_ProgressBarGoalIcon;
    [Authored] internal FillBar m_ProgressBarFill;
    [Authored] internal Label m_ProgressBarStatLabel;
    [Authored] internal ButtonAdv m_PurchaseButton;
    [Authored] internal ButtonAdv m_PositiveCloseButton;
    [Authored] internal ButtonAdv m_NegativeCloseButton;
    [Authored] internal Label m_TitleLabel;
    [Authored] internal Label m_BodyLabel;
    [Authored] internal SceneObject m_PositivePimsy;
    [Authored] internal SceneObject m_NegativePimsy;
    [Authored] internal SceneObject m_NegativePimsyVIP;
    [Authored] internal StaticCurrencyHud m_CurrencyHUD;
    [Authored] internal SceneObject m_PimsySpeechBubble;
    [Authored] internal SceneObject m_StarProgressContainer;
    [Authored] internal SceneObject m_TruckBuckProgressContainer;
    [Authored] internal Label m_TruckBuckCount;
    [Authored] internal SceneObject m_WaitingSpinner;
    [Authored] internal Image m_PayToContinueIcon;
    [Authored] internal Image m_VenueBackgroundImage;

    /// <summary>Countdown after the purchase. It calls <see cref="OnCountdownAnimationFinished"/> at its end.</summary>
    [Authored] internal string m_PurchaseAnimationName = "";

    private RewardsNode? m_GemRewardsNode;
    private RewardsNode? m_AdRewardsNode;
    /// <summary>
    /// True for a high score offer or after a newly earned star. Populate must set it before
    /// ShowBackground and ShowContext, which read it.
    /// </summary>
    private bool m_IsPositiveContext;
    /// <summary>
    /// Set by a decline as well as by a successful payment, so it does not tell which of them
    /// happened.
    /// </summary>
    private bool m_Transitioning;

    /// <summary>
    /// True while the purchase request or an ad is running. Blocks the back key, so that a paid shift is not ended.
    /// </summary>
    private bool m_IsPaying;

    /// <summary>
    /// Tells a paid continue from a decline, as m_Transitioning is true after both.
    /// </summary>
    private bool m_DidPurchase;
    private PayToContinueState m_StateAfterModalDismissed = PayToContinueState.ModalDismissedResume;
    /// <summary>
    /// Starts at -1, so that a first progress of 0 still counts as a change and is drawn.
    /// </summary>
    private int m_ProgressAmountDisplayed = -1;
    private bool m_PTCTutorialPending;

    /// <summary>With a placeholder for the missing points.</summary>
    private string m_Body = "";

    /// <summary>Replaces the other text in the van.</summary>
    private string? m_NextPrize;

    /// <summary>Raised after the purchase and the countdown.</summary>
    [PerGame]
    public static partial event Action OnPaySuccess;

    /// <summary>Raised when the player declines.</summary>
    [PerGame]
    public static partial event Action OnPayFail;

    private static LevelOutroController Outro => LevelOutroController.Instance;

    private static StringManager Strings => StringManager.Instance;

    /// <summary>
    /// HideAll runs before the parts that belong to the offer are switched on, and ShowTruckBucks
    /// must fill m_NextPrize before WriteBody uses it.
    /// </summary>
    public void Populate()
    {
        m_Transitioning = false;
        m_GemRewardsNode = RewardsNode.Initialize(m_GemRewards, RewardsLabel, [Customers, Timer]);
        m_AdRewardsNode = RewardsNode.Initialize(m_AdRewards, RewardsLabel, [Timer]);
        HideAll(
            m_GemRewards, m_AdRewards, m_GemPurchaseNode, m_AdPurchaseNode, m_FreePurchaseNode, m_PimsySpeechBubble,
            m_WaitingSpinner, m_StarProgressContainer, m_TruckBuckProgressContainer);

        // A level without a win condition has no stars, so it shows the earned truck bucks
        // instead.
        var goals = Outro.WinCondition;
        if (goals is not null)
            ShowStars(goals);
        else
            ShowTruckBucks();
        var offer = Outro.PTCController.PayToContinueTracker.ContinueOfferType;
        var isForHighScore = offer == PayToContinueTracker.PayToContinueOfferType.ContinueForHighScore;
        m_IsPositiveContext =
            isForHighScore || offer == PayToContinueTracker.PayToContinueOfferType.ContinueNewStarEarned;
        ShowBackground();
        ShowContext();
        m_TitleLabel.Text = Strings.GetString(
            m_IsPositiveContext ? "PayToContinueModal:TitlePositive" : "PayToContinueModal:TitleNegative");
        var earnsStars = WinConditionUtils.DoesSelectedLevelEarnStars();
        // The first matching arm wins: a negative context ignores the rest, then comes a new star,
        // then a high score with or without goals. For example, (true, false, goals) in a level
        // that earns stars gives "ContinueForMore".
        m_Body = Strings.GetString((m_IsPositiveContext, isForHighScore, goals) switch
        {
            (false, _, _) => earnsStars ? "PayToContinueModal:SoClose" : "PayToContinueModal:SoClose:Goal",
            (_, false, _) =>
                earnsStars ? "PayToContinueModal:ContinueForMore" : "PayToContinueModal:ContinueForMore:Goal",
            (_, _, null) => "PayToContinueModal:Cooking:Continue",
            _ => "PayToContinueModal:ContinueForHighScore",
        });
        // ShowStars may have written the body already, but before m_Body was set. Later frames
        // skip the text while the progress is unchanged, so without this call it could stay empty.
        WriteBody(goals);
        if (VIPUtils.IsInVIPLevel())
            TriggerTutorial();
    }

    public void UpdateStarProgressBar(WinConditionComponent goals, LevelStatsComponent stats)
    {
        var progress = GetProgressTowardsWinCondition(stats, goals);
        // Frame calls this repeatedly, so unchanged progress must cost no layout or text work.
        // Once the player has answered, the display stays as it was.
        if (m_Transitioning || progress == m_ProgressAmountDisplayed)
            return;
        m_ProgressAmountDisplayed = progress;
        m_ProgressBarStatLabel.Text = StringUtils.FormatNumber(progress);
        var (fill, stars) = LevelStarsUtils.GetProgressDataForStarProgressBar(goals, progress);
        m_ProgressBarFill.Share = fill;
        // Zip stops at the shorter of the two sequences, so a star image without a matching entry
        // keeps its state.
        foreach (var (star, isReached) in m_ProgressBarStars.Zip(stars))
        {
            SetEnabled(star.m_On, isReached);
            SetEnabled(star.m_Off, !isReached);
        }
        ShowNextTarget(GetNextWinCondition(progress, goals));
        // Guests may pay while the window is open.
        WriteBody(goals);
    }

    /// <summary>
    /// Excludes what the remaining guests owe, since they stay and pay later if the shift goes on.
    /// </summary>
    public int GetProgressTowardsWinCondition(LevelStatsComponent stats, WinConditionComponent? goals) =>
        goals is null ? 0 : Outro.PTCController.PayToContinueTracker.GetCertainProgress(stats, goals);

    /// <summary>Returns the next star that was not earned in an earlier attempt.</summary>
    public Level.WinCondition? GetNextWinCondition(int progress, WinConditionComponent goals)
    {
        // With targets 100, 200 and 300, a progress of 150 gives 1. If 2 stars were earned before,
        // the next step raises this to 2 and the star with winId 3 is returned. With 3 met, no
        // winId 4 is found and the result is null. This needs winIds that count up from 1 in the
        // order of the targets.
        var met = goals.winConditionsForStar.Count(star => star.target <= progress);
        // In VIP levels earlier attempts do not count, so the next star follows from this shift
        // alone.
        if (!VIPUtils.IsInVIPLevel())
            met = Math.Max(met, Outro.PrevWinConditionsMet);
        return Array.Find(goals.winConditionsForStar, star => star.winId == met + 1);
    }

    /// <summary>
    /// Only the coin and heart icons get a vertical offset. InsertMissingPoints passes the null of
    /// the other types on to the formatter.
    /// </summary>
    public IconUtils.IconPlacement? GetIconPlacementForWinConditionType(Level.WinConditionType type) => type switch
    {
        Level.WinConditionType.Coins or Level.WinConditionType.Hearts => PlaceIcon(-0.15f),
        _ => null,
    };

    /// <summary>
    /// Shared by the visible close button and the back key, so both obey the same guards.
    /// </summary>
    public void OnCancelButtonClicked()
    {
        if (m_Transitioning || m_IsPaying)
            return;
        // Set before the listeners run, so that another tap cannot raise OnPayFail twice.
        m_Transitioning = true;
        // Comes before Hide, so that the session sends Failed ahead of the state that reports the
        // dismissal.
        InvokeUtils.ProtectedInvoke(OnPayFailListeners);
        Hide();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
    }

    public void ShowCountdownAndContinueLevel(bool success)
    {
        // The answer to a payment can arrive after the window has gone, which the null check
        // covers. A failed payment changes nothing here.
        if (!success || this == null)
            return;
        m_Transitioning = m_DidPurchase = true;
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
        SceneNodeView.SetActive(m_CurrencyHUD, false);
        // Without an animation nothing would report the end of the countdown, so the final step is
        // called directly.
        if (m_PurchaseAnimationName.Length == 0)
        {
            OnCountdownAnimationFinished();
            return;
        }
        Contexts.sharedInstance.game.isCountingIn = true;
        // Only displays the added time or guests. The session really adds them when OnPaySuccess
        // is raised after the countdown.
        Outro.PTCController.PayToContinueSession?.ShowExtension();
        m_Animator.Play(m_PurchaseAnimationName);
        AudioManager.Instance.PlaySound("event:/sfx/general_gameplay/pay_to_continue_countdown");
    }

    /// <summary>
    /// Finishes a paid continue without going through Hide, which is why it has to resume the
    /// sounds itself. The state queued by OnHideAnimFinished waits for SecondsBeforeResuming, so
    /// the listeners of OnPaySuccess send Succeeded and extend the level first.
    /// </summary>
    public void OnCountdownAnimationFinished()
    {
        OnHideAnimFinished();
        InvokeUtils.ProtectedInvoke(OnPaySuccessListeners);
        ResumeSounds();
    }

    public override void Hide()
    {
        ResumeSounds();
        base.Hide();
    }

    public override void OnHideAnimFinished()
    {
        base.OnHideAnimFinished();
        // The lambda reads m_StateAfterModalDismissed when it runs, not when it is queued, so a
        // change during the delay still takes effect.
        DelayedCallbackExecutor.Instance.Add(
            () => PayToContinueSession.MessagePayToContinueState(m_StateAfterModalDismissed), SecondsBeforeResuming);
    }

    /// <summary>Pauses the level if the player leaves the app during the countdown.</summary>
    public void OnAppPausedEvent(GameEvent gameEvent)
    {
        // After a decline m_DidPurchase is false, so the state stays at ModalDismissedResume even
        // if the app is paused then.
        if (gameEvent is OnApplicationPauseEvent { IsPaused: true } && m_Transitioning && m_DidPurchase)
            m_StateAfterModalDismissed = PayToContinueState.ModalDismissedPause;
    }

    protected override void Created()
    {
        // Must come first, as its HideAll would undo anything switched on before it.
        Populate();
        UpdatePurchaseState();
        // ResumeSounds is the counterpart of this and the next line. Each way of closing the
        // window has to reach it, or the level would go on with its loops paused.
        AudioUtils.PauseAllSoundLoops(true);
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenuePaused);
        AudioManager.Instance.PlaySound("event:/sfx/general_gameplay/pay_to_continue_appear");
        base.Created();
    }

    protected override void Enabled()
    {
        GameEventManager.AddObserver<OnApplicationPauseEvent>(OnAppPausedEvent);
        // Must be unregistered with the same method in Disabled, otherwise the back key would
        // still decline after the window has closed.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCancelButtonClicked, false);
    }

    protected override void Frame()
    {
        // Needs both goals and statistics, so a level without a win condition skips the star
        // update.
        if (Outro is { WinCondition: { } goals, LevelStats: { } stats })
            UpdateStarProgressBar(goals, stats);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<OnApplicationPauseEvent>(OnAppPausedEvent);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCancelButtonClicked);
        foreach (var button in (ButtonAdv?[])[m_PurchaseButton, m_PositiveCloseButton, m_NegativeCloseButton])
        {
            // A button can be missing or already gone when the window is disabled.
            if (button != null)
                button.onTapped.RemoveAll();
        }
    }

    protected override void Destroyed() => StopListeningToAds();

    private static void ResumeSounds()
    {
        AudioUtils.PauseAllSoundLoops(false);
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenueUnPaused);
    }

    private static IconUtils.IconPlacement PlaceIcon(float offset) =>
        new() { m_CurrencyType = StaticConfig.CurrencyType.kUndefined, m_IconVOffset = offset };

    private static void HideAll(params ReadOnlySpan<SceneObject?> parts)
    {
        foreach (var part in parts)
            SceneNodeView.SetActive(part, false);
    }

    /// <summary>
    /// Accepts null, because the parts of the star and goal icon structs are optional.
    /// </summary>
    private static void SetEnabled(Component? part, bool isEnabled)
    {
        if (part != null)
            part.IsEnabled = isEnabled;
    }

    private void ShowStars(WinConditionComponent goals)
    {
        SceneNodeView.SetActive(m_StarProgressContainer, true);
        // OfType also drops null, so a star without a transform is left out of the layout.
        LevelStarsUtils.SetStarPositionLayoutForStarProgressBar(
            goals, [.. m_ProgressBarStars.Select(static star => star.m_RectTransform).OfType<CanvasTransform>()]);
        if (Outro.LevelStats is { } stats)
            UpdateStarProgressBar(goals, stats);
        // The condition type matches one icon at most, so the other two are switched off by the
        // same comparisons.
        SetEnabled(m_ProgressBarGoalIcon.m_Coin, goals.conditionType == Level.WinConditionType.Coins);
        SetEnabled(m_ProgressBarGoalIcon.m_Heart, goals.conditionType == Level.WinConditionType.Hearts);
        SetEnabled(m_ProgressBarGoalIcon.m_Customer, goals.conditionType == Level.WinConditionType.Customers);
        if (m_ProgressBarGoalIcon.m_ProjectPoints != null && goals.conditionType == Level.WinConditionType.ProjectPoints)
            m_ProgressBarGoalIcon.m_ProjectPoints.SetSpriteAsync(LTEventUtils.GetCurrentEvent()?.GetPPIcon());
    }

    private void ShowTruckBucks()
    {
        SceneNodeView.SetActive(m_TruckBuckProgressContainer, true);
        // Adds pending earnings to the collected coins, and counts the coins as 0 if there are no
        // statistics.
        var earned = (Outro.LevelStats?.coinsCollected ?? 0) + Outro.GetPendingEarningsCount();
        m_TruckBuckCount.Text = StringUtils.FormatNumber(earned);
        // May be null, in which case WriteBody falls back to m_Body.
        m_NextPrize = DescribeNextPrize(earned);
        if (Store.AdContinueAvailable && PayToContinueStore.IsAdAllowed)
            VeskaAdsManager.Instance.PreloadRewardedAd(AdPlacement);
    }

    private void ShowBackground()
    {
        // Stays hidden until the sprite has loaded, and for good if the load yields none.
        m_VenueBackgroundImage.IsEnabled = false;
        // A VIP level takes its own background whatever the context is.
        var name = VIPUtils.IsInVIPLevel() ? kBackgroundImageVIP
            : m_IsPositiveContext ? kBackgroundImagePositive
            : kBackgroundImage;
        DLCController.Instance.AssetLoader.LoadAsync<Sprite>(new AssetPath(kPayToContinueBundle, name), (_, sprite) =>
        {
            // Loading ends later, when the window may have gone already.
            if (this != null && sprite != null)
                (m_VenueBackgroundImage.Sprite, m_VenueBackgroundImage.IsEnabled) = (sprite, true);
        });
    }

    private void ShowContext()
    {
        // Level id 0 does not count as later: a negative offer there shows m_NegativePimsy, while
        // id 1 shows m_NegativePimsyVIP with the speech bubble.
        var isLaterVIPLevel = VIPUtils.IsInVIPLevel() && VIPUtils.GetCurrentLevelId() > 0;
        SceneNodeView.SetActive(m_PositivePimsy, m_IsPositiveContext);
        SceneNodeView.SetActive(m_NegativePimsy, !m_IsPositiveContext && !isLaterVIPLevel);
        SceneNodeView.SetActive(m_NegativePimsyVIP, !m_IsPositiveContext && isLaterVIPLevel);
        SceneNodeView.SetActive(m_PimsySpeechBubble, !m_IsPositiveContext && isLaterVIPLevel);
        SceneNodeView.SetActive(m_PositiveCloseButton, m_IsPositiveContext);
        SceneNodeView.SetActive(m_NegativeCloseButton, !m_IsPositiveContext);
        var close = m_IsPositiveContext ? m_PositiveCloseButton : m_NegativeCloseButton;
        // Only the button that is shown gets the handler.
        close.onTapped.Add(OnCancelButtonClicked);
    }

    private void ShowNextTarget(Level.WinCondition? next)
    {
        foreach (var (i, star) in m_ProgressBarStars.Index())
        {
            // Compares with i + 1 because winIds start at 1. If next is null, no tag is shown.
            SceneNodeView.SetActive(star.m_Tag, next?.winId == i + 1);
            if (next is not null && star.m_Target is var label && label != null)
                label.Text = StringUtils.FormatNumber(next.target);
        }
    }

    private void WriteBody(WinConditionComponent? goals) =>
        m_BodyLabel.Text = goals is null ? m_NextPrize ?? m_Body : InsertMissingPoints(m_Body, goals);

    /// <summary>
    /// Returns what a shift must earn for the next better prize of the event, or that the player is first. Null if the
    /// time on offer is too short for it.
    /// </summary>
    private static string? DescribeNextPrize(int earned)
    {
        // Null means that the rows cannot be told, so the general text is used, while an empty
        // array means that nobody is ahead.
        if (CookingUtils.FindRowsAhead(earned) is not { } ahead)
            return null;
        if (ahead.Length == 0)
            return Strings.GetString("PayToContinueModal:Cooking:First");
        var tiers = LevelSelectionController.Instance.SelectedLTEventInstance?.rewardTiers ?? [];
        if (CookingUtils.FindNextPrize(tiers, ahead) is not var (score, prize))
            return null;
        // The prize is left out if it is further away than the extra time could bring. The first
        // number in the text is the player's own place: with 3 rows ahead it is 4.
        return score - earned > FindMostExtraEarnings(earned) ? null : Strings.GetString(
            "PayToContinueModal:Cooking:NextPrize",
            [
                StringUtils.FormatNumber(ahead.Length + 1),
                IconUtils.FormatAmountWithInlineIconTag("truck_bucks", score),
                IconUtils.FormatItemQuantitiesWithInlineIconTag(prize.GetItemQuantities(), " ").TrimEnd(),
            ]);
    }

    /// <summary>Returns what the extra time brings to somebody who earns twice as fast as before.</summary>
    private static int FindMostExtraEarnings(int earned)
    {
        var length = EndConditionUtils.GetEndConditionTargetForLevel(LevelSelectionController.Instance.SelectedLevel);
        // For example, 300 earned in a length of 120 with 30 extra gives 2 * 300 * 30 / 120 = 150,
        // so a prize at 450 is still mentioned and one at 451 is not. Math.Max prevents a division
        // by zero, and without a session the result is 0.
        return 2 * earned * (Outro.PTCController.PayToContinueSession?.ExtraTime ?? 0) / Math.Max(1, length);
    }

    private string InsertMissingPoints(string body, WinConditionComponent goals)
    {
        const string place = "[0]";
        // A text without the placeholder, or a level without statistics, keeps the body as it is.
        if (!body.Contains(place) || Outro.LevelStats is not { } stats)
            return body;
        var progress = GetProgressTowardsWinCondition(stats, goals);
        // With no star left there is no missing amount to name, so the body becomes empty.
        // Otherwise a progress of 150 towards a target of 200 inserts 50.
        if (GetNextWinCondition(progress, goals) is not { } next)
            return "";
        return body.Replace(place, IconUtils.FormatAmountWithInlineIconTag(
            FindIcon(next.type), next.target - progress, GetIconPlacementForWinConditionType(next.type)));
    }

    private static string FindIcon(Level.WinConditionType type)
    {
        switch (type)
        {
            case Level.WinConditionType.Hearts: return "hearts";
            case Level.WinConditionType.Customers: return "customers";
            case Level.WinConditionType.ProjectPoints:
                var icon = IconUtils.GetIconIdForCurrencyWithId(LTEventUtils.GetCurrentEventCurrencyId());
                // An event currency without an icon id falls through to the logged fallback, so
                // the text still gets an icon.
                if (icon.Length > 0)
                    return icon;
                DebugUtils.LogError(
                    "Unable to determine the currency icon for the current LT event! Using NIP1 as a fallback.");
                return "nip_project_point_1";
            default: return "coins";
        }
    }

    private void TriggerTutorial()
    {
        var tutorials = TutorialManager.Instance;
        // Read before the trigger, so that m_PTCTutorialPending becomes true only if this call
        // started the pending mode, not if it was already on.
        var wasPending = tutorials.InPendingTutorialMode;
        tutorials.TriggerPayToContinueVIPTutorial(VIPUtils.GetCurrentLevelId(), out _);
        m_PTCTutorialPending = !wasPending && tutorials.InPendingTutorialMode;
    }

    public struct PTCProgressBarStar
    {
        public CanvasTransform? m_RectTransform;
        public Image? m_On;
        public Image? m_Off;

        /// <summary>Points for this star, shown on the next one only.</summary>
        public Label? m_Target;

        /// <summary>
        /// Marks the next star. ShowNextTarget switches it on for one star at most.
        /// </summary>
        public SceneObject? m_Tag;
    }

    /// <summary>
    /// Holds one icon per condition type, from which ShowStars picks the one that fits the level's
    /// goal.
    /// </summary>
    public struct PTCProgressBarGoalIcon
    {
        public Image? m_Coin;
        public Image? m_Heart;
        public Image? m_Customer;

        /// <summary>Icon of the current event's points.</summary>
        public AsyncImageLAF? m_ProjectPoints;
    }
}
