/*
 * Drives the reward menu from one dashboard answer, held in m_DashboardResponse. Created picks the
 * episode, Started registers the observers and requests the answer, and OnDashboardResponseUpdated
 * redraws the offers, prices, scroller, next milestone and collect button from it. Purchases,
 * claims and collections change the state and come back to that method or to ShowCollectAll.
 * FindReady, IsLasting and IsDoubler sort the rewards that wait, and CollectTogether opens one
 * window for several. Frame closes the menu when the episode ends, and Destroyed stores the
 * balance that HasNews compares with.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rewards of the running episode, and the passes that unlock more. Closes when the episode ends.</summary>
public sealed partial class SecretMenuModal : Component
{
    /// <summary>
    /// Looked for in the discount text of the premium package by ShowDiscounts, with matching case.
    /// </summary>
    private const string kSMP_MGDiscountText = "minigame";
    private const string kSMDiscountText = "secretmenu";

    /// <summary>Above this number, waiting rewards are collected together.</summary>
    private const int MostSingleRewards = 2;

    [Authored] internal SecretMenuScroller m_Scroller;
    [Authored] internal CanvasTransform m_ScrollerViewport;
    [Authored] internal CanvasTransform m_LeftAnchor;
    [Authored] internal CanvasTransform m_RightAnchor;
    [Authored] internal SecretMenuNextMilestoneMeter m_NextMilestoneMeter;
    [Authored] internal SceneObject m_SecretMenuPurchaseRoot;
    [Authored] internal SceneObject m_SecretMenuPurchasedRoot;
    [Authored] internal MarrowickUITimer m_ExpirationTimer;

    /// <summary>Time for which each shift brings twice as much.</summary>
    [Authored] internal MarrowickUITimer m_DoublerTimer;
    [Authored] internal Image[] m_CurrencyIcons = [];

    /// <summary>Amount of episode currency that the player has.</summary>
    [Authored] internal Label m_CurrencyCount;

    /// <summary>Plays when activated.</summary>
    [Authored] internal SceneObject m_Celebration;

    /// <summary>Names what the player has bought.</summary>
    [Authored] internal Label m_SMPurchasedTitle;

    /// <summary>Shown in place of <see cref="m_PremiumOffer"/> once the player has the premium pass.</summary>
    [Authored] internal SceneObject m_PremiumOwned;

    /// <summary>Offer for the premium pass, shown once the player has the ordinary one.</summary>
    [Authored] internal SceneObject m_PremiumOffer;

    /// <summary>Name of each pass on offer, with its price.</summary>
    [Authored] internal Label m_PassPrice;

    /// <inheritdoc cref="m_PassPrice"/>
    [Authored] internal Label m_PremiumPrice;

    /// <summary>Leads to the shifts that bring the currency. Quiet while there is a reward to collect.</summary>
    [Authored] internal SceneObject m_PlayButton;

    /// <inheritdoc cref="m_PlayButton"/>
    [Authored] internal SceneObject m_QuietPlayButton;

    /// <summary>Shown while rewards are waiting, in the place of <see cref="m_WayOn"/>.</summary>
    [Authored] internal SceneObject m_CollectAllButton;

    [Authored] internal Label m_CollectAllText = null!;

    /// <summary>Says what comes after the last reward.</summary>
    [Authored] internal Label m_WayOn;

    /// <summary>Says what the currency is for, in the same place, until the player has a pass.</summary>
    [Authored] internal Label m_AboutLanterns;

    [Authored] internal Label m_SMP_MGDiscountText;
    [Authored] internal SceneObject m_SMP_MGDiscountContainer;
    [Authored] internal SceneObject m_SMPDiscountContainer;

    /// <summary>
    /// Null until the first successful answer. A purchase changes it in place before a new answer
    /// replaces it.
    /// </summary>
    private GetDashboardResponse? m_DashboardResponse;
    private bool m_IsOpeningPurchaseModal;
    private bool m_IsOpeningCompleteModal;
    /// <summary>
    /// Null when no episode was active at creation; Frame then does not close the menu, and no
    /// balance is saved.
    /// </summary>
    private EpisodeConfig? m_EpisodeConfig;
    /// <summary>
    /// Close can be reached by button, back key and Frame; this lets the scene be popped only once.
    /// </summary>
    private bool m_IsClosing;

    /// <summary>
    /// Set until the window opens that collects all rewards, which would get in the way of a click on the button for that.
    /// </summary>
    private bool m_IsAboutToCollect;

    /// <summary>
    /// Read afresh at each use, so drawings and checks follow what was earned or spent meanwhile.
    /// </summary>
    private static int Balance => EpisodeUtils.GetActiveEpisodeOwnedCurrency();

    /// <summary>Whether the currency counts twice, or will once the player starts it.</summary>
    private bool CanDouble => TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.EpisodeCurrency)
        || m_DashboardResponse is { } dashboard && Array.Exists(FindReady(dashboard), IsDoubler);

    /// <summary>
    /// Returns whether there is a reward to collect. Those that run for some time only count until the player has seen them,
    /// because they may be kept for later.
    /// </summary>
    public static bool HasNews(GetDashboardResponse dashboard, EpisodeConfig episode)
    {
        // A reward with a countdown at threshold 30 is news if the player left with 20, but not
        // with 35. Before any visit the stored value is -1, so even a threshold of 0 counts. The
        // length is tested first because Max throws on an empty array.
        var ready = FindReady(dashboard);
        return ready.Length > 0
            && (Array.Exists(ready, IsLasting) || ready.Max(static node => node.GetThreshold())
                > LocalSaveManager.Instance.GetIntValue(LeftAt(episode), -1));
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        Close();
    }

    public void Close()
    {
        if (m_IsClosing)
            return;
        m_IsClosing = true;
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    /// <summary>Leads to the shifts that bring its currency.</summary>
    public void OnPlayPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        DeepLinkHelper.NavigateToEpisodeLevelIntroAndRemovePopups(LevelPath.Undefined);
    }

    /// <summary>Leaves what starts a countdown, which has a button of its own that says so.</summary>
    public void OnCollectAllPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        // A single reward is enough here, whereas CollectTogether needs two. With only countdown
        // rewards waiting, nothing opens.
        if (m_DashboardResponse is { } dashboard && FindLasting(dashboard) is { Length: > 0 } rewards)
            SecretMenuMultiCollectModal.Open(rewards, null, collects: true);
    }

    public void OnInfoPressed()
    {
        SceneManager.Instance.PushScene(ScenePaths.kSecretMenuInfoModal);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
    }

    // Developer cheat.
    public void CheatPlayUnlockAnimation() => LocalSaveManager.Instance.SetShouldPlaySecretMenuUnlockAnim(true);

    /// <summary>
    /// Opens the window directly, past the checks in OnShowCompleteModal.
    /// </summary>
    public void CheatShowCompleteModal() => SceneManager.Instance.PushScene(ScenePaths.kSecretMenuCompleteModal);

    public void CheatShowExpiredModal() => SceneManager.Instance.PushScene(ScenePaths.kSecretMenuExpiredModal);

    public void CheatShowMultiCollectModal() => SceneManager.Instance.PushScene(ScenePaths.kSecretMenuMultiRewardCollectModal);

    protected override void Created() =>
        m_EpisodeConfig = StaticConfigController.Instance.GetFirstActiveEpisodeConfig();

    protected override void Started()
    {
        DashboardManager.Instance.DropSecretMenuPreview();
        GameEventManager.AddObserver<ShowSecretMenuPurchaseModalEvent>(OnShowPurchaseModal);
        GameEventManager.AddObserver<ShowSecretMenuCompleteModalEvent>(OnShowCompleteModal);
        GameEventManager.AddObserver<SecretMenuMultiCollectModalDismissed>(OnCollected);
        GameEventManager.AddObserver<CurrencyMeterRewardClaimedEvent>(OnClaimed);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);
        ShowCurrencyIcons();
        // The viewport spans the distance between the anchors: at X -400 and 400 it becomes 800
        // wide.
        m_ScrollerViewport.SetSize(
            Axis.Horizontal, m_RightAnchor.LocalPosition.X - m_LeftAnchor.LocalPosition.X);
        m_Scroller.InitializeVariables();
        // These stay hidden until an answer says which of them applies.
        GameObjectUtils.LazySetActive(m_SecretMenuPurchaseRoot, false);
        GameObjectUtils.LazySetActive(m_SecretMenuPurchasedRoot, false);
        GameObjectUtils.LazySetActive(m_NextMilestoneMeter, false);
        // An answer that arrives during this call lets the end of Started collect rewards; a later
        // one only redraws.
        DashboardManager.Instance.GetDashboardData(
            (succeeded, response) =>
            {
                if (!succeeded || this == null)
                    return;
                m_DashboardResponse = response;
                OnDashboardResponseUpdated();
            },
            force: false);
        ShowTime();
        TotemBoostManager.Instance.OnTotemsUpdate += OnTotemsUpdate;
        if (!TutorialUtils.IsTutorialActive() && !IsLessonDue() && m_DashboardResponse is { } dashboard)
            CollectTogether(dashboard, MostSingleRewards, 0.1f);
    }

    protected override void Destroyed()
    {
        // The manager may already be gone. Otherwise the handler must be removed, or it would call
        // a destroyed menu.
        if (TotemBoostManager.InstanceOrNull is { } totems)
            totems.OnTotemsUpdate -= OnTotemsUpdate;
        // Saved for HasNews, which treats countdown rewards up to this balance as seen.
        if (m_EpisodeConfig is { } episode)
            LocalSaveManager.Instance.SetIntValue(LeftAt(episode), Balance);
        GameEventManager.RemoveObserver<ShowSecretMenuPurchaseModalEvent>(OnShowPurchaseModal);
        GameEventManager.RemoveObserver<ShowSecretMenuCompleteModalEvent>(OnShowCompleteModal);
        GameEventManager.RemoveObserver<SecretMenuMultiCollectModalDismissed>(OnCollected);
        GameEventManager.RemoveObserver<CurrencyMeterRewardClaimedEvent>(OnClaimed);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
    }

    protected override void Frame()
    {
        var saves = LocalSaveManager.Instance;
        // The flag is saved, and cleared here so that the unlocking is played once. The cheat sets
        // the same flag.
        if (saves.GetShouldPlaySecretMenuUnlockAnim())
        {
            m_Scroller.ScrollToBeginning();
            SecretMenuPlayUnlockAnimEvent.Post();
            saves.SetShouldPlaySecretMenuUnlockAnim(false);
            Celebrate();
        }
        // Checked each frame because the episode can end while the menu is open.
        if (m_EpisodeConfig is not null && !SecretMenuUtils.IsEpisodeActive(m_EpisodeConfig, 1))
            Close();
    }

    /// <summary>Returns whether opening this screen starts a lesson, which a window would cover.</summary>
    private static bool IsLessonDue() =>
        TutorialManager.Instance.GetNextAvailableTutorialFromTrigger(
            new TutorialTrigger(TutorialTriggerType.PushScene, ScenePaths.kSecretMenuModal.name!)) is not null
        && !CheatsController.Instance.GetTutorialsOff();

    private void Celebrate()
    {
        // The celebration plays on activation, so one that is still active has to be switched off
        // first to play again.
        m_Celebration.IsActive = false;
        m_Celebration.IsActive = true;
        AudioManager.Instance.PlaySound("event:/sfx/map/common_cutscene/awesome_stinger");
    }

    private void ShowCurrencyIcons()
    {
        // Hidden until the sprite has loaded, and for good if it does not.
        foreach (var icon in m_CurrencyIcons)
            icon.IsEnabled = false;
        EpisodeUtils.AsyncLoadEpisodeCurrencyIcon((_, sprite) =>
        {
            if (this == null || sprite == null)
                return;
            foreach (var icon in m_CurrencyIcons)
                (icon.Sprite, icon.IsEnabled) = (sprite, true);
        });
    }

    private void ShowTime()
    {
        // The end date is taken as UTC. The constructor throws for a local time in a zone whose
        // offset is not zero.
        if (m_EpisodeConfig is { } episode && episode.IsEpisodeActive())
            m_ExpirationTimer.PopulateEndDateMS(new DateTimeOffset(episode.endDate, TimeSpan.Zero).ToUnixTimeMilliseconds());
        else
            m_ExpirationTimer.Hide();
    }

    private void OnTotemsUpdate(TotemBoostType[] active)
    {
        // The whole time left counts, not the list of active totems that comes with the event. The
        // texts follow, since CanDouble may have changed.
        var seconds = TotemBoostManager.Instance.GetTotemBoostTotalTimeLeft(TotemBoostType.EpisodeCurrency);
        if (seconds > 0)
            m_DoublerTimer.PopulateDurationInSeconds(seconds);
        else
            m_DoublerTimer.Hide();
        ExplainLanterns();
    }

    private void OnCollected(GameEvent gameEvent) => OnDashboardResponseUpdated();

    /// <summary>
    /// A single claim refreshes only the collect button and what goes with it, while OnCollected
    /// redraws the whole menu.
    /// </summary>
    private void OnClaimed(GameEvent gameEvent) => ShowCollectAll();

    private void ShowCollectAll()
    {
        // With 3 waiting rewards of which none starts a countdown, the button offers to collect
        // all. With 3 of 4, or with a single one, it just says collect.
        var lasting = m_DashboardResponse is { } dashboard ? FindLasting(dashboard).Length : 0;
        var isWaiting = lasting > 0;
        // It leaves those whose time would begin at once.
        m_CollectAllText.Localize(
            lasting == 1 || lasting < FindReady(m_DashboardResponse!).Length ? "SecretMenu:Collect" : "SecretMenuCollect:All");
        // While CollectTogether is about to open its window the button stays hidden, though the
        // rest already shows that rewards are waiting.
        GameObjectUtils.LazySetActive(m_CollectAllButton, isWaiting && !m_IsAboutToCollect);
        GameObjectUtils.LazySetActive(m_WayOn, !isWaiting);
        GameObjectUtils.LazySetActive(m_AboutLanterns, !isWaiting);
        GameObjectUtils.LazySetActive(m_PlayButton, !isWaiting);
        GameObjectUtils.LazySetActive(m_QuietPlayButton, isWaiting);
        ExplainLanterns();
        m_Scroller.HidesPrice = isWaiting;
    }

    /// <summary>
    /// The end of the milestones takes precedence over doubling. IsOver comes from the meter, so
    /// ShowNextMilestone has to fill it before ShowCollectAll gets here.
    /// </summary>
    private void ExplainLanterns() => m_AboutLanterns.Localize(
        m_NextMilestoneMeter.IsOver ? "SecretMenu:WayOn"
        : CanDouble ? "SecretMenu:Lanterns:Double"
        : "SecretMenu:Lanterns");

    private void OnDashboardResponseUpdated()
    {
        if (m_DashboardResponse is not { } dashboard)
            return;
        var (pass, premium) = (dashboard.AvailableSecretMenuPackage, dashboard.SMPAvailableSecretMenuPackage);
        var isOpen = dashboard.IsPaidMeterUnlocked;
        // Without a pass and without a package to sell, neither root is shown. The premium offer
        // needs the ordinary pass first.
        GameObjectUtils.LazySetActive(m_SecretMenuPurchaseRoot, !isOpen && pass is not null);
        GameObjectUtils.LazySetActive(m_SecretMenuPurchasedRoot, isOpen);
        GameObjectUtils.LazySetActive(m_PremiumOffer, isOpen && premium is not null);
        GameObjectUtils.LazySetActive(m_PremiumOwned, dashboard.IsPaidSMPMeterUnlocked);
        ShowPrice(m_PassPrice, pass);
        ShowPrice(m_PremiumPrice, premium);
        m_SMPurchasedTitle.Localize(dashboard.IsPaidSMPMeterUnlocked ? "StorePackage:1504:Name" : "SecretMenu:Name");
        m_Scroller.Populate(
            dashboard.FreeCurrencyMeter, dashboard.PaidCurrencyMeter, dashboard.SMPCurrencyMeter, isOpen,
            dashboard.IsPaidSMPMeterUnlocked);
        ShowDiscounts(pass, premium);
        ShowNextMilestone(dashboard);
        ShowCollectAll();
    }

    private static void ShowPrice(Label label, StorePackage? package)
    {
        // Without a package or a cost the label keeps its earlier text.
        if (package is not null && StorePackageUtils.GetCostComponents(package) is { } cost)
            label.Text = $"{StringManager.Instance.GetString(package.locIdName)}  "
                + IconUtils.FormatItemQuantitiesWithInlineIconTag(cost, "  ");
    }

    private void ShowDiscounts(StorePackage? pass, StorePackage? premium)
    {
        // A missing package gives null, which the comparison with true turns into hidden.
        GameObjectUtils.LazySetActive(
            m_SMPDiscountContainer,
            StaticConfigController.Instance.Config?.constants is { SMPDiscountEnabled: true }
                && pass?.locIdDiscount.Contains(kSMDiscountText, StringComparison.Ordinal) == true);
        // The second word is the text to show: "minigame 50%" gives "50%", while "minigame" alone
        // hides the badge.
        var words = premium?.locIdDiscount.Split(' ') ?? [];
        var hasMiniGames = words.Length > 1 && premium!.locIdDiscount.Contains(kSMP_MGDiscountText, StringComparison.Ordinal);
        GameObjectUtils.LazySetActive(m_SMP_MGDiscountContainer, hasMiniGames);
        if (hasMiniGames)
            m_SMP_MGDiscountText.Text = words[1];
    }

    private void ShowNextMilestone(GetDashboardResponse dashboard)
    {
        m_CurrencyCount.Text = StringUtils.FormatNumber(Balance);
        GameObjectUtils.LazySetActive(m_NextMilestoneMeter, true);
        var nodes = SecretMenuUtils.FindRewardsToReach(dashboard);
        // With nothing to fill it, the meter keeps what it showed before; the error is logged
        // once.
        if (nodes.Length == 0)
            DebugUtils.LogError("Zero length or null currency meter!", maxRepetitions: 1);
        else
            m_NextMilestoneMeter.Populate(nodes, Balance);
    }

    /// <summary>Key of the balance with which the player last left the menu.</summary>
    private static string LeftAt(EpisodeConfig episode) => $"secretMenuLeftAt-{episode.id}";

    private static EpisodeCurrencyMeterNode[] FindLasting(GetDashboardResponse dashboard) =>
        Array.FindAll(FindReady(dashboard), IsLasting);

    /// <summary>
    /// The reward must consist of exactly one totem. A reference that the configuration does not
    /// know yields null and counts as no doubler.
    /// </summary>
    internal static bool IsDoubler(EpisodeCurrencyMeterNode node) =>
        node.reward is { contents: [{ type: AwardableItemType.Totem } totem] }
        && StaticConfigController.Instance.GetTotemBoostById(totem.refId)?.type == TotemBoostType.EpisodeCurrency;

    /// <summary>
    /// A reward that contains a totem anywhere starts a countdown. A node without a reward yields
    /// null, which is not true, so it counts as lasting.
    /// </summary>
    private static bool IsLasting(EpisodeCurrencyMeterNode node) =>
        node.reward?.contents.Any(static item => item.type == AwardableItemType.Totem) != true;

    private static EpisodeCurrencyMeterNode[] FindReady(GetDashboardResponse dashboard)
    {
        // Rows of passes the player lacks are left out, so a reward is found only if it can be
        // collected now.
        EpisodeCurrencyMeterNode[] nodes =
        [
            .. dashboard.IsPaidMeterUnlocked ? dashboard.PaidCurrencyMeter : [],
            .. dashboard.IsPaidSMPMeterUnlocked ? dashboard.SMPCurrencyMeter : [],
            .. dashboard.FreeCurrencyMeter,
        ];
        return Array.FindAll(nodes, static node => node.IsReadyToClaim(Balance));
    }

    /// <summary>
    /// Collects all waiting rewards together when there are more than a few, except those that start a countdown.
    /// </summary>
    private void CollectTogether(GetDashboardResponse dashboard, int mostSingle, float delay)
    {
        // With mostSingle 2, three waiting rewards of which two are lasting are collected
        // together; two waiting rewards, or three with one lasting, are left to the player.
        if (FindReady(dashboard).Length <= mostSingle || FindLasting(dashboard).Length < 2)
            return;
        // Set before ShowCollectAll, which reads it to hide the button during the delay.
        m_IsAboutToCollect = true;
        ShowCollectAll();
        // The state is checked again after the delay: the menu may be closing, another window may
        // lie on top, and m_DashboardResponse may be newer than the captured answer.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (this == null || m_IsClosing)
                    return;
                // The player may have collected some one by one.
                if (SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene)
                    && FindLasting(m_DashboardResponse ?? dashboard) is { Length: > 1 } left)
                    SecretMenuMultiCollectModal.Open(left, null, EndCollecting);
                else
                    EndCollecting();
            },
            delay);

        // Runs when the window is done, or instead of it if none opens, so that the collect button
        // can return.
        void EndCollecting()
        {
            m_IsAboutToCollect = false;
            if (this != null)
                ShowCollectAll();
        }
    }
}
