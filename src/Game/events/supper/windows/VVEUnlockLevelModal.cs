/*
 * Sells the immediate opening of a waiting milestone level. Open checks the arguments and fills
 * the window, whose timer runs for the remaining wait. From there it ends in one of three ways:
 * the player buys, the timer runs out, or the player closes it. A purchase first makes sure of the
 * currency, then asks the server, and only its answer changes the level state and the player's
 * balance. All endings go through Close, which lets just the first one count.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Offers to open a milestone at once instead of waiting.</summary>
public sealed class VVEUnlockLevelModal : Component
{
    /// <summary>Whoever waits for less than this is not asked to pay.</summary>
    private const int SecondsWorthPaying = 30;

    [Authored] internal WindowMotion m_Window = null!;

    /// <summary>Picture of the venue.</summary>
    [Authored] internal AsyncImageLAF m_ThemedImage;
    [Authored] internal Label m_Title;
    [Authored] internal PriceDisplay m_PackagePriceDisplay;
    [Authored] internal MarrowickUITimer m_timer;

    /// <summary>The button that opens the level at once.</summary>
    [Authored] internal SceneObject m_Offer;

    /// <summary>
    /// True from the purchase click until the currency check fails or the server answers. Meanwhile
    /// a second click, the close button, the end of the timer and the hiding of the offer are all
    /// held back.
    /// </summary>
    private bool m_IsPurchasing;
    private LevelPath m_LevelPath;
    private LTEventInstance? m_LTEventInstance;
    private Action<bool>? m_DoneCallback;

    /// <param name="doneCallback">
    /// Called with whether the level is open now. Not called when the player closes the window.
    /// </param>
    public static void Open(
        LTEventInstance? eventInstance, LevelPath levelPath, TimeSpan unlockTime, Action<bool>? doneCallback)
    {
        var problem = eventInstance is null ? "event instance null"
            : !levelPath.IsDefined ? "Level undefined"
            : LTEventUtils.ContainsLevel(eventInstance, levelPath) ? null : "Level is not in Event";
        if (problem is not null)
            DebugUtils.LogError(problem);
        else
            SceneUtils.PushAndFill<VVEUnlockLevelModal>(
                ScenePaths.kVVEUnlockLevelnModal,
                modal => modal.Populate(eventInstance!, levelPath, unlockTime, doneCallback));
    }

    public void Populate(
        LTEventInstance eventInstance, LevelPath levelPath, TimeSpan unlockTime, Action<bool>? doneCallback)
    {
        (m_LTEventInstance, m_LevelPath, m_DoneCallback) = (eventInstance, levelPath, doneCallback);
        var venue = StaticConfigController.Instance.GetVenueById(levelPath.venueId);
        m_ThemedImage.SetSpriteAsync(VVELevelSelectNode.UIBundle, $"modal_unlock_v{levelPath.venueId}");
        m_Title.Localize(venue?.locIdName);
        m_PackagePriceDisplay.SetCost(LTEventInstanceVVE.MilestoneUnlockCost(), "  ");
        m_timer.PopulateDurationInSeconds(unlockTime.TotalSeconds);
        m_timer.OnTimerExpiredEvent += OnTimeIsUp;
    }

    public void OnPurchaseButtonClicked()
    {
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
        if (m_IsPurchasing || m_Window.IsClosing)
            return;
        m_IsPurchasing = true;
        // None means no window was needed, so the purchase starts directly. With OpenedGlobalStore
        // the flag stays set, because the callback decides later whether to purchase or give up.
        // Any other result ends the attempt here.
        var shown = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            LTEventInstanceVVE.MilestoneUnlockCost(), "milestone_unlock_gems", null, (canPay, _) =>
            {
                if (canPay)
                    Purchase();
                else
                    m_IsPurchasing = false;
            });
        if (shown == StoreUIUtils.OpenICFlowResult.None)
            Purchase();
        else if (shown != StoreUIUtils.OpenICFlowResult.OpenedGlobalStore)
            m_IsPurchasing = false;
    }

    /// <summary>Called by the close button and the back key.</summary>
    public void OnCloseButtonClicked()
    {
        if (!m_IsPurchasing)
            Close(null);
    }

    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnCloseButtonClicked, popActionOnBackButtonPressed: false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonClicked);

    protected override void Frame()
    {
        // Both times are in milliseconds, so the limit is 30 * 1000 = 30000: with 45000 left the
        // offer stays, with 29500 it is hidden. A purchase under way keeps it visible.
        var left = m_timer.EndDate - ServerTimeController.Instance.GetServerTimeMS();
        if (m_timer.IsRunning && !m_IsPurchasing && left <= SecondsWorthPaying * 1000)
            GameObjectUtils.LazySetActive(m_Offer, false);
    }

    private void Purchase()
    {
        // May be null; then the new unlock time is not stored, but costs are still paid and the
        // window closes.
        var state = m_LTEventInstance!.GetStateForLevel(m_LevelPath);
        SessionManager.Instance.ApiRequest(new VVELevelUnlockRequest(
            m_LTEventInstance.instanceId, m_LevelPath,
            HttpUtils.IfSuccessful<VVELevelUnlockResponse>((_, answer) =>
            {
                // Unlock time and payment come before Finish, so the done callback already sees
                // the opened level and the new balance. The costs are those the server names, not
                // the price displayed.
                state?.unlockTimeForMilestoneLevel = answer.UnlockTime;
                Pay(answer.Costs);
                Finish(true);
            }),
            (_, _, _) => Finish(false)));

        // Serves success and failure alike, so a failed request also closes the window and reports
        // false. If the window is gone by then, the callback is not called.
        void Finish(bool isOpen)
        {
            m_IsPurchasing = false;
            if (Live.Exists(this))
                Close(() => InvokeUtils.ProtectedInvoke(m_DoneCallback, isOpen));
        }
    }

    private static void Pay(ItemQuantity[] costs)
    {
        // While this tutorial variable is set, the amount deferred in the HUD has to be lowered
        // along with the balance.
        if (TutorialState.GetStateVariableValue<bool>(TutorialState.DecrementDeferredCurrencyWhenBuyingEnergy))
            PlayerDataController.Instance.PayCostsAndDecrementDeferredFromHUD(costs);
        else
            PlayerDataController.Instance.PayCosts(costs);
    }

    /// <summary>Closes the offer when the level has opened by itself.</summary>
    private void OnTimeIsUp()
    {
        // During a purchase the server's answer closes the window instead, so the callback runs
        // once.
        if (!m_IsPurchasing)
            Close(() => InvokeUtils.ProtectedInvoke(m_DoneCallback, true));
    }

    /// <summary>
    /// The action runs after the window has left. If it is already closing, the new action is
    /// dropped; null means that nobody is told.
    /// </summary>
    private void Close(Action? then)
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.Leave(then);
    }
}
