/*
 * Runs the window that shows the player's energy, or the daily plays of a cooking event, and
 * offers more for a price or an ad. Show pushes the scene and calls Populate, which sets the
 * energy type and cost that the other methods rely on. From then on Frame polls the amount and the
 * discount. A purchase goes from OnBuyButtonPressed, by way of the store if the player cannot
 * afford it, to Refill, which sends the request. Until the answer arrives, m_IsRefillingEnergy
 * keeps the buttons from acting.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the energy and the time until the next unit, and sells a refill.</summary>
public sealed partial class OutOfEnergyModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";
    private const string AdPlacement = "energy_refill";

    [Authored] internal UIRaycaster m_CanvasRaycaster;
    [Authored] internal WindowMotion m_Window;
    [Authored] internal SceneObject m_OutOfEnergyState;
    [Authored] internal SceneObject m_EnergyFullState;

    /// <summary>Shown while a boost makes shifts free.</summary>
    [Authored] internal SceneObject m_TotemBoostState;

    // Decorations per window type, in the order of <c>OutOfEnergyType</c>.
    [Authored] internal SceneObject?[] m_OutOfEnergyObjects = [];
    [Authored] internal SceneObject?[] m_EnergyFullObjects = [];
    [Authored] internal SceneObject?[] m_TotemBoostObjects = [];

    /// <summary>Objects that belong to a single venue.</summary>
    [Authored] internal VenueUtils.VenueSpecificObject[] m_VenueSpecificObjects = [];

    [Authored] internal StaticCurrencyHud m_CurrencyHud;

    // Names of the visible counters.
    [Authored] internal string[] m_StoryNipCurrencyHudElems = [];
    [Authored] internal string[] m_CookingCurrencyHudElems = [];

    [Authored] internal Label m_OOETitle;
    [Authored] internal Label m_EFTitle;
    [Authored] internal Label m_SuppliesFullText;
    [Authored] internal Label m_MoreSuppliesTitleText;
    [Authored] internal Label m_SupplyCountText;
    [Authored] internal FillBar m_SupplyBar;
    [Authored] internal Label m_MoreSuppliesTimeText;

    /// <summary>Has a fixed width, so that the line does not shift every second.</summary>
    [Authored] internal LayoutInputs m_TimePlace;

    /// <summary>Width for daily plays, whose countdown includes hours.</summary>
    [Authored] internal float m_WidthForHours;

    /// <summary>Countdown with its icon and text.</summary>
    [Authored] internal SceneObject m_Timer;

    [Authored] internal CanvasTransform m_BuyButtonPlace;
    [Authored] internal Label m_BuyButtonText;

    /// <summary>Button for a video ad. While it is hidden, the other button is centred.</summary>
    [Authored] internal SceneObject m_AdsButtonObject;
    [Authored] internal AlphaNotchLoadingWheel m_LoadingWheel;

    /// <summary>
    /// Undefined stands for daily plays, which have no energy type of their own; several methods
    /// branch on it.
    /// </summary>
    private EnergyType m_EnergyType;
    /// <summary>
    /// May be null or of another type, so the methods for plays pass it through FindCookingEvent
    /// first.
    /// </summary>
    private LTEventInstance? m_EventInstance;
    /// <summary>
    /// Null when no cost is known, for example when the cooking event has no refresh costs. The buy
    /// button then does nothing.
    /// </summary>
    private Cost? m_RefillCost;
    private Action? m_OnDismissCallback;
    /// <summary>
    /// Last reading written to the window. It is null at first, so the first reading is written in
    /// any case.
    /// </summary>
    private EnergyReading? m_Displayed;
    /// <summary>
    /// Changed only through SetRefilling, which keeps the loading wheel and the raycaster in step
    /// with it.
    /// </summary>
    private bool m_IsRefillingEnergy;

    /// <summary>
    /// The numeric values are indices into the three decoration arrays, so reordering them would
    /// show the wrong objects. Populate replaces VVE by Standard before it shows decorations.
    /// </summary>
    public enum OutOfEnergyType
    {
        Standard,
        NIP,
        Cooking,
        VVE,
    }

    public enum EnergyPurchaseContext
    {
        /// <summary>A level could not be started.</summary>
        OutOfEnergy,
        HudButtonPressed,
    }

    private static SessionData? Session => SessionManager.Instance.SessionData;

    /// <summary>
    /// Checked by the buy, ad and close handlers. Android's back button runs the close handler, so
    /// it is held back as well, which the raycaster alone could not do.
    /// </summary>
    private bool TakesInput => !m_Window.IsClosing && !m_IsRefillingEnergy;

    /// <param name="onDismissCallback">Called when the window's scene is gone.</param>
    public static void Show(
        OutOfEnergyType type, EnergyPurchaseContext context, LTEventInstance? withinEventInstance,
        Action? onDismissCallback) =>
        SceneManager.Instance.PushScene(ScenePaths.kOutOfEnergyModal, scene =>
        {
            var modal = SceneUtils.GetComponentInScene<OutOfEnergyModal>(scene);
            if (modal != null)
                modal.Populate(type, context, withinEventInstance, onDismissCallback);
        });

    /// <summary>Returns the price of new daily plays for a fish van event.</summary>
    public static Cost? GetEnergyRefillCost(OutOfEnergyType type, EnergyType energyType)
    {
        // Being static, this has no window to ask and starts from the selected event, then falls
        // back to the active cooking event. A missing event or state, or an empty list of costs,
        // gives null and not a refill for nothing.
        if (type == OutOfEnergyType.Cooking)
            return FindCookingEvent(LevelSelectionController.Instance.SelectedLTEventInstance)?.GetState()?.refreshCosts is { Length: > 0 } costs
                ? new Cost(0, "cooking_energy_refresh", costs)
                : null;
        return StaticConfigController.Instance.Config?.constants is { } constants
            ? StaticConfigController.Instance.GetCostById(constants.GetEnergyRefillCostId(energyType))
            : null;
    }

    public void Populate(
        OutOfEnergyType type, EnergyPurchaseContext context, LTEventInstance? eventInstance, Action? onDismissCallback)
    {
        (m_EventInstance, m_OnDismissCallback) = (eventInstance, onDismissCallback);
        // Must come first: the cost, the price on the button, the ad button and the first reading
        // all depend on it.
        m_EnergyType = type switch
        {
            OutOfEnergyType.NIP => EnergyType.NIPEvent,
            OutOfEnergyType.Cooking => EnergyType.Undefined,
            _ => EnergyType.Standard,
        };
        // Set before the button is refreshed, because Price falls back to this cost when the
        // refill is neither free nor discounted.
        m_RefillCost = GetEnergyRefillCost(type, m_EnergyType);
        RefreshBuyButtonTextAndDiscountInfo();
        var isShort = context == EnergyPurchaseContext.OutOfEnergy;
        // The tutorial reacts only to a real shortage of ordinary energy, not to a tap on the
        // counter in the HUD.
        if (isShort && type == OutOfEnergyType.Standard)
            TutorialManager.Instance.Trigger(new TutorialTrigger(TutorialTriggerType.InsufficientCurrency, "energy"));

        MapCurrencyHudUtils.ShowOnly(m_CurrencyHud, type switch
        {
            OutOfEnergyType.VVE => LTEventInstanceVVE.m_VVECurrencyHudElems,
            OutOfEnergyType.Cooking => m_CookingCurrencyHudElems,
            _ => m_StoryNipCurrencyHudElems,
        });
        // A venue event uses ordinary energy.
        ShowDecorations(type == OutOfEnergyType.VVE ? OutOfEnergyType.Standard : type);
        WriteTexts(type, isShort);
        if (type == OutOfEnergyType.Cooking)
            m_TimePlace.Preferred = m_TimePlace.Preferred with { X = m_WidthForHours };
        ShowAdsButton(m_EnergyType == EnergyType.Standard);
        // Fills in the amounts right away, so that the window does not show its authored texts
        // until the next Frame.
        RefreshSuppliesCountAndRefillTime();
    }

    public void OnBuyButtonPressed()
    {
        // An unknown cost has to stop here. Otherwise Price would be empty, just like that of a
        // free refill.
        if (!TakesInput || m_RefillCost is null)
            return;
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_1");
        // Read once, because the property is computed on each read and the discount could end
        // between the check and the opening of the store.
        var price = Price;
        // The energy tutorial skips the check of the balance and goes straight to the request.
        if (TutorialUtils.IsEnergyTutorialActive() || PlayerDataUtils.CanAffordCost(price))
            Refill();
        else
            GlobalStoreManager.Instance.OpenInsufficientCurrency(
                price, "energy_refill",
                m_EnergyType != EnergyType.Undefined && AssetInBundle.GetLargeEnergyIcon(m_EnergyType) is { } icon
                    ? IconUtils.LoadSprite(icon)
                    : null,
                (isEnough, _) =>
                {
                    // The answer from the store may come after this window has gone, and then no
                    // refill is requested.
                    if (isEnough && this != null)
                        Refill();
                });
    }

    /// <summary>The server adds the energy as a reward of the ad, and the window updates itself.</summary>
    public void OnAdsButtonPressed()
    {
        if (!TakesInput)
            return;
        // Ends up as 0 for energy other than the standard kind, without constants, or without a
        // configured reward. No ad is started in these cases.
        var rewardId = m_EnergyType == EnergyType.Standard
            ? StaticConfigController.Instance.GetConstants()?.energyRefillRewardedAdRewardId ?? 0
            : 0;
        if (rewardId == 0)
        {
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");
            DebugUtils.LogError("No reward defined for watching refill ad!");
            return;
        }
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_1");
        VeskaAdsManager.Instance.ShowRewardedAd(AdPlacement, $"rewarditem_{rewardId}", true);
    }

    public void OnCloseButtonPressed()
    {
        if (!TakesInput)
            return;
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        // The scene is popped only when the window has finished closing, and the dismiss callback
        // follows after that. Until then TakesInput is false, so a second press does nothing.
        m_Window.CloseThen(OnOutroAnimationFinished);
    }

    /// <summary>
    /// The false keeps the action registered after a press. A press during a refill is ignored, and
    /// the back button must still work once the refill has ended.
    /// </summary>
    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, false);

    /// <summary>
    /// Polling is how new amounts reach the window, whether from waiting, an ad or refreshed plays;
    /// RefreshPlays itself writes no counts.
    /// </summary>
    protected override void Frame()
    {
        RefreshSuppliesCountAndRefillTime();
        UpdateDiscountTimeLeft();
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    private void ShowDecorations(OutOfEnergyType type)
    {
        foreach (var decorations in new[] { m_OutOfEnergyObjects, m_EnergyFullObjects, m_TotemBoostObjects })
        {
            // Each array is walked by its own length. NIP, for example, shows entry 1 and hides
            // the rest, and in an array with a single entry it just hides that one.
            for (var i = 0; i < decorations.Length; i++)
                GameObjectUtils.LazySetActive(decorations[i], i == (int)type);
        }
        if (type == OutOfEnergyType.Cooking)
            VenueUtils.ShowVenueSpecificObjects(
                m_VenueSpecificObjects, LevelSelectionController.Instance.GetSelectedVenueId());
    }

    private void WriteTexts(OutOfEnergyType type, bool isShort)
    {
        // Prefix of the texts that differ between cooking and other events. Ordinary energy has
        // none.
        var own = type switch
        {
            OutOfEnergyType.Cooking => "Cooking:",
            OutOfEnergyType.NIP => "Event:",
            _ => "",
        };
        // Cooking shares the remaining texts with other events, so both prefixes lead to "Event:"
        // here.
        var common = own.Length > 0 ? "Event:" : "";
        // The colon is dropped for the second form. A cooking window reads "Cooking:Title" when
        // plays have run out and "EventBuyButtonPressedContext:Title" when opened from the HUD;
        // for ordinary energy these are "Title" and "BuyButtonPressedContext:Title".
        m_OOETitle.Text = Read(isShort ? own + "Title" : common.TrimEnd(':') + "BuyButtonPressedContext:Title");
        m_MoreSuppliesTitleText.Text = Read(own + "MoreSuppliesIn");
        m_EFTitle.Text = Read(common + "FullSuppliesTitle");
        m_SuppliesFullText.Text = Read(common + "FullSuppliesDesc");

        static string Read(string id) => StringManager.Instance.GetString("OutOfEnergyModal:" + id);
    }

    /// <summary>Hides the button until ads have been unlocked.</summary>
    private void ShowAdsButton(bool isForStandardEnergy)
    {
        // Both conditions also decide about preloading, so no ad is fetched for a button that
        // stays hidden.
        var isShown = isForStandardEnergy
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.AdQuests);
        SceneNodeView.SetActive(m_AdsButtonObject, isShown);
        if (isShown)
            VeskaAdsManager.Instance.PreloadRewardedAd(AdPlacement);
        else
            m_BuyButtonPlace.AnchoredPosition = new Vector2(0, m_BuyButtonPlace.AnchoredPosition.Y);
    }

    private void RefreshSuppliesCountAndRefillTime()
    {
        var reading = m_EnergyType == EnergyType.Undefined ? ReadPlays() : EnergyReading.Take(m_EnergyType);
        // Without a reading, such as when the event has no state, the window keeps what it shows.
        // An unchanged reading ends here too, which spares the texts and objects a rewrite in each
        // frame.
        if (reading is not { } energy || energy == m_Displayed)
            return;
        m_Displayed = energy;
        m_SupplyCountText.Text = energy.ShareText;
        m_MoreSuppliesTimeText.Text = energy.TimeText;
        // The cast prevents an integer division: 3 of 5 gives 0.6, where whole numbers would give
        // 0. A full reading skips the division.
        m_SupplyBar.Share = energy.IsFull ? 1 : energy.Count / (float)energy.Cap;
        SceneNodeView.SetActive(m_Timer, energy.SecondsToNext > 0);
        // With this flag exactly one of the three states below is visible: full wins over the
        // boost, and the boost wins over being out of energy.
        var isFree = m_EnergyType == EnergyType.Standard
            && TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.FreePlay);
        SceneNodeView.SetActive(m_TotemBoostState, isFree && !energy.IsFull);
        SceneNodeView.SetActive(m_OutOfEnergyState, !isFree && !energy.IsFull);
        SceneNodeView.SetActive(m_EnergyFullState, energy.IsFull);
    }

    /// <summary>
    /// Blocks input first. Each way out, the callback of RefreshPlays, OnRefilled and the failure
    /// handler, must call SetRefilling(false), or the window could no longer be closed.
    /// </summary>
    private void Refill()
    {
        SetRefilling(true);
        if (m_EnergyType == EnergyType.Undefined)
        {
            RefreshPlays();
            return;
        }
        SessionManager.Instance.ApiRequest(new EnergyRefillRequest(
            m_EnergyType,
            HttpUtils.IfSuccessful<EnergyRefillResponse>((_, response) => OnRefilled(response)),
            (_, _, _) =>
            {
                SetRefilling(false);
                AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");
            }));
    }

    private void OnRefilled(EnergyRefillResponse response)
    {
        // Has to happen before the rewards are shown, since their callback closes the window
        // through OnCloseButtonPressed, which does nothing during a refill.
        SetRefilling(false);
        // Uses up the free refill in the local session, so that IsRefillFree turns false without a
        // new session from the server.
        Session?.nextEnergyRefillIsFree = false;
        var player = PlayerDataController.Instance;
        if (TutorialState.GetStateVariableValue<bool>(TutorialState.DecrementDeferredCurrencyWhenBuyingEnergy))
            player.PayCostsAndDecrementDeferredFromHUD(response.Costs);
        else
            player.PayCosts(response.Costs);
        // Taken before the balance is updated, because the gain is the difference: 3 before and 25
        // after give 22. Both reads leave the predicted balance alone, so they can be compared.
        var before = player.GetEnergyAmount(m_EnergyType, updatePredictedBalance: false);
        player.UpdateEnergyBalance(m_EnergyType, response.EnergyBalance);
        var gained = player.GetEnergyAmount(m_EnergyType, updatePredictedBalance: false) - before;
        // The energy may have become full during the request.
        if (gained > 0)
        {
            // Matched by RemoveEnergy in the callback of the rewards window; the two must stay
            // paired.
            HudDeferredCurrency.AddEnergy(gained);
            SceneUtils.DisplayRewardsModal(
                [new ItemQuantity(AwardableItemType.Energy, (int)m_EnergyType, gained)],
                _ =>
                {
                    // Stands before the check below because it must run even if this window has
                    // gone in the meantime.
                    HudDeferredCurrency.RemoveEnergy();
                    // There is nothing left to do here.
                    if (this != null && !TutorialManager.Instance.InTutorialMode)
                        OnCloseButtonPressed();
                },
                reason: StringManager.Instance.GetString("RewardsModal:Energy"));
        }
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
    }

    private void SetRefilling(bool isRefilling)
    {
        // A repeated call with the same value must not start the fade of the loading wheel again.
        if (m_IsRefillingEnergy == isRefilling)
            return;
        m_IsRefillingEnergy = isRefilling;
        SceneNodeView.SetActive(m_LoadingWheel, isRefilling);
        if (isRefilling)
            m_LoadingWheel.StartFadeIn();
        // Stops taps on the whole canvas, including controls whose handlers do not check
        // TakesInput.
        m_CanvasRaycaster.IsEnabled = !isRefilling;
    }

    /// <summary>
    /// Names this window's own scene and is allowed during a transition, so that closing does not
    /// depend on what other scenes are doing.
    /// </summary>
    private void OnOutroAnimationFinished() => SceneManager.Instance.PopScene(
        SceneObject.Scene, allowWhenTransitioning: true, _ => InvokeUtils.ProtectedInvoke(m_OnDismissCallback));
}
