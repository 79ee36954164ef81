/*
 * Shows one station or supply at its current and next level and stays open for buying level after
 * level. Populate stores the item and shows either the comparison with a price or, if the next
 * level is missing or locked, the single frame that says why. OnBuyButtonPressed runs the purchase
 * action it was given; when the player data then reports the offered level as reached,
 * OnPlayerUpdated celebrates and fills the card again with the level after it. Enabled and
 * Disabled attach and detach the player callbacks and the back button. Closing starts in
 * OnCloseButtonPressed, and OnHidden switches the object off once the animation has ended.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Compares a dish or station with its next level, and sells that.</summary>
public sealed partial class VenueStoreSupplyStationUpgradeModal : Component
{
    private const float kStationIconScale = 0.9f;
    private const float kSupplyIconScale = 0.9f;

    /// <summary>Distance by which the card moves aside for the list of dishes.</summary>
    private const float m_SupplyListModalOffset = 133;

    /// <summary>Seconds before the next level can be bought, so that a double tap buys only one.</summary>
    private const double PauseAfterPurchase = 0.8;

    private const string PriceSeparator = "  ";

    [Authored] internal SceneObject m_PreUpgradeFrame;
    [Authored] internal Image m_PreUpgradeItemImage;
    [Authored] internal SceneObject m_PostUpgradeFrame;
    [Authored] internal Image m_PostUpgradeItemImage;
    [Authored] internal Label m_PostUpgradeNumericDescription;
    [Authored] internal Label m_PostUpgradeTextDescription;
    [Authored] internal RecommendedUpgradeProgressBar m_PostUpgradeProgressBar;
    [Authored] internal SceneObject m_CoinIcon;
    [Authored] internal SceneObject m_EfficiencyIcon;
    [Authored] internal SceneObject m_HeartIcon;

    // Used for an item whose next level does not exist or is locked.
    [Authored] internal SceneObject m_FullyUpgradedFrame;
    [Authored] internal Image m_FullyUpgradedItemImage;
    [Authored] internal RecommendedUpgradeProgressBar m_FullyUpgradedProgressBar;
    [Authored] internal Label m_FullyUpgradedTextDescription;
    [Authored] internal Label m_FullyUpgradedNumericDescription;

    [Authored] internal Label m_Title;
    [Authored] internal PriceDisplay m_ButtonPriceDisplay;
    [Authored] internal CelebrationBurst m_LeftBurst;
    [Authored] internal CelebrationBurst m_RightBurst;
    [Authored] internal CelebrationBurst m_CentreBurst;
    [Authored] internal AnimatedModal m_AnimatedModal;

    /// <summary>
    /// Either the station fields or the supply fields are set, and Populate clears the other pair.
    /// OnPlayerUpdated relies on this to tell which kind of item is shown.
    /// </summary>
    private Station? m_Station;
    private StationLevel? m_NextStationLevel;
    private Supply? m_Supply;
    private SupplyLevel? m_NextSupplyLevel;
    /// <summary>
    /// OnPlayerUpdated passes this back to Populate, so the following level can be bought from the
    /// same card.
    /// </summary>
    private Action? m_PerformUpgrade;
    private Action<bool>? m_OnModalClosed;
    /// <summary>
    /// Reset each time the card is enabled and handed to m_OnModalClosed when it closes.
    /// </summary>
    private bool m_WasPurchaseMade;
    /// <summary>
    /// Real time before which OnBuyButtonPressed ignores taps. Celebrate sets it.
    /// </summary>
    private double m_NextPurchaseTime;

    /// <summary>Where the click was that closes the card; null for a key.</summary>
    private Vector2? m_LastClick;

    private static PlayerDataController Player => PlayerDataController.Instance;

    private static StringManager Texts => StringManager.Instance;

    private bool IsMoving => m_AnimatedModal.IsAnimating;

    /// <summary>
    /// The entries may be null, which HideBursts leaves to SetActive.
    /// </summary>
    private CelebrationBurst?[] Bursts => [m_LeftBurst, m_RightBurst, m_CentreBurst];

    /// <param name="performUpgrade">Purchase action of the cell that opens the card.</param>
    /// <param name="onModalClosed">Called with whether something was bought.</param>
    public void Populate(
        Station station, StationLevel? previousStationLevel, StationLevel? currentStationLevel,
        StationLevel? nextStationLevel, Action? performUpgrade, Action<bool>? onModalClosed)
    {
        (m_Station, m_NextStationLevel, m_Supply, m_NextSupplyLevel) = (station, nextStationLevel, null, null);
        m_Title.Localize(station.locIdName);
        // An endless run ignores level locks, so there only a missing next level stops the
        // upgrade.
        var canUpgrade = nextStationLevel is not null
            && (VenueStoreUtils.InEndlessRun || !StationUtils.IsStationLevelLocked(nextStationLevel));
        ShowFrames(canUpgrade);
        // Needs both levels to compare, so a station without a current level gets no icon. If
        // several types apply, coins win over efficiency, and efficiency over hearts.
        ShowCategory(
            !canUpgrade || currentStationLevel is not { } now || nextStationLevel is not { } next ? null
            : StationUtils.IsCoinTypeUpgrade(now, next) ? m_CoinIcon
            : StationUtils.IsEfficiencyTypeUpgrade(now, next) ? m_EfficiencyIcon
            : StationUtils.IsHeartTypeUpgrade(now, next) ? m_HeartIcon
            : null);
        PopulateSupplyList(station);
        // A station not yet owned counts as level 0.
        var (level, count) = (currentStationLevel?.level ?? 0, StationUtils.GetStationLevelCount(station));
        if (!canUpgrade)
        {
            // The count goes first here, while SetUpgradeProgress takes the level first.
            m_FullyUpgradedProgressBar.SetUpgradedProgressBar(count, level);
            ShowStation(m_FullyUpgradedItemImage, currentStationLevel);
            WriteWhyNot(nextStationLevel);
            StoreUIUtils.PopulateStationFullUpgradeProgressText(
                m_FullyUpgradedNumericDescription, currentStationLevel);
            return;
        }
        (m_PerformUpgrade, m_OnModalClosed) = (performUpgrade, onModalClosed);
        // From here on the next level cannot be null, because canUpgrade required it.
        ShowPrice(nextStationLevel!);
        ShowStation(m_PreUpgradeItemImage, currentStationLevel);
        ShowStation(m_PostUpgradeItemImage, nextStationLevel);
        StoreUIUtils.PopulateStationUpgradeProgressText(
            m_PostUpgradeNumericDescription, previousStationLevel, currentStationLevel, nextStationLevel);
        // The first level has nothing to be compared with, so its description stays empty.
        m_PostUpgradeTextDescription.Text = currentStationLevel is null
            ? ""
            : DescribeStationUpgrade(currentStationLevel, nextStationLevel!);
        SetUpgradeProgress(m_PostUpgradeProgressBar, level, count);
    }

    /// <inheritdoc cref="Populate(Station, StationLevel, StationLevel, StationLevel, Action, Action{bool})"/>
    public void Populate(
        Supply supply, SupplyLevel? currentSupplyLevel, SupplyLevel? nextSupplyLevel, Action? performUpgrade,
        Action<bool>? onModalClosed)
    {
        (m_Supply, m_NextSupplyLevel, m_Station, m_NextStationLevel) = (supply, nextSupplyLevel, null, null);
        m_Title.Localize(supply.locIdName);
        var canUpgrade = nextSupplyLevel is not null
            && (VenueStoreUtils.InEndlessRun || !SupplyUtils.IsSupplyLevelLocked(supply, nextSupplyLevel));
        ShowFrames(canUpgrade);
        // Supplies get the coin icon for each upgrade, without comparing the levels.
        ShowCategory(canUpgrade ? m_CoinIcon : null);
        // Only stations have a list of dishes. Passing 0 hides what a station may have left and
        // moves the card back to the middle.
        ShowSupplyList(0);
        var (level, count) = (currentSupplyLevel?.level ?? 0, supply.levels.Count);
        if (!canUpgrade)
        {
            WriteWhyNot(nextSupplyLevel);
            ShowSupply(m_FullyUpgradedItemImage, currentSupplyLevel);
            m_FullyUpgradedProgressBar.SetUpgradedProgressBar(count, level);
            StoreUIUtils.PopulateSupplyFullUpgradeProgressText(m_FullyUpgradedNumericDescription, currentSupplyLevel);
            return;
        }
        (m_PerformUpgrade, m_OnModalClosed) = (performUpgrade, onModalClosed);
        ShowPrice(nextSupplyLevel!);
        ShowSupply(m_PreUpgradeItemImage, currentSupplyLevel);
        ShowSupply(m_PostUpgradeItemImage, nextSupplyLevel);
        StoreUIUtils.PopulateSupplyUpgradeProgressText(
            m_PostUpgradeNumericDescription, currentSupplyLevel, nextSupplyLevel);
        // Unlike the station text, this one copes with a missing current level itself.
        m_PostUpgradeTextDescription.Text = DescribeSupplyUpgrade(currentSupplyLevel, nextSupplyLevel!);
        SetUpgradeProgress(m_PostUpgradeProgressBar, level, count);
    }

    public void ShowModal()
    {
        // Does nothing for a card that is already open, so its animation does not start over.
        if (SceneObject.IsActive)
            return;
        SceneObject.IsActive = true;
        // Checked after the object has become active, so that an animation already running by then
        // is not started twice.
        if (!IsMoving)
            m_AnimatedModal.Show();
    }

    public void HideModal()
    {
        // Also keeps OnHidden from being attached twice by a second call during the animation.
        if (IsMoving)
            return;
        m_AnimatedModal.onHidden += OnHidden;
        m_AnimatedModal.Hide();
    }

    /// <summary>
    /// Refuses while the card moves, while a tutorial forbids the level, and shortly after a
    /// purchase. The card does not change here; that waits for OnPlayerUpdated.
    /// </summary>
    public void OnBuyButtonPressed()
    {
        if (IsMoving || IsAboveAllowedLevel() || Runtime.Clock.RealTime < m_NextPurchaseTime)
            return;
        m_PerformUpgrade?.Invoke();
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
    }

    public void OnCloseButtonPressed()
    {
        // Ignores a second tap during the animation.
        if (IsMoving)
            return;
        // Only a single touch counts as the closing click. With none, as for a key, or with
        // several, the place is null and OnHidden passes nothing on.
        m_LastClick = Runtime.Input.Touches is [{ Position: var place }] ? place : null;
        var view = SceneObject.FindAbove<VenueStoreView>();
        if (view != null)
            view.HideSupplyStationUpgradeModal();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        // Tells the opener at the tap itself instead of from OnHidden.
        InvokeUtils.ProtectedInvoke(m_OnModalClosed, m_WasPurchaseMade);
    }

    public void SetUpgradeProgress(
        RecommendedUpgradeProgressBar? upgradeFrame, int currentProgress, int maxProgress)
    {
        if (upgradeFrame != null)
            upgradeFrame.SetProgress(currentProgress, maxProgress, true);
    }

    protected override void Created() => HideBursts();

    protected override void Enabled()
    {
        // Disabled has to undo each of these, or the player data would go on calling a card that
        // is switched off and add a second call the next time it opens.
        Player.VenueSupplyUpgradeCallback += OnUpgradeResult;
        Player.VenueStationUpgradeCallback += OnUpgradeResult;
        Player.OnUpdated += OnPlayerUpdated;
        HideBursts();
        // The card is used again, so each showing starts without a purchase.
        m_WasPurchaseMade = false;
        // The back button closes the card in the same way as its close button.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, false);
    }

    protected override void Disabled()
    {
        Player.VenueSupplyUpgradeCallback -= OnUpgradeResult;
        Player.VenueStationUpgradeCallback -= OnUpgradeResult;
        Player.OnUpdated -= OnPlayerUpdated;
        // The copies are destroyed with each closing. PopulateSupplyList makes new ones for the
        // next station.
        ClearSupplyList();
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
    }

    private static void ShowStation(Image image, StationLevel? level) =>
        StoreUIUtils.PopulateStationItem(level, kStationIconScale, image);

    private static void ShowSupply(Image image, SupplyLevel? level) =>
        StoreUIUtils.PopulateSupplyItem(level, kSupplyIconScale, image);

    /// <param name="locked">Next level, or null after the last one, which needs no explanation.</param>
    private void WriteWhyNot(AUpgradeLevel? locked) => m_FullyUpgradedTextDescription.Text = locked is null
        ? ""
        : VenueStoreRegularCell.ExplainLockedLevel(locked.unlockChapterId, locked.unlockLevelId);

    /// <summary>
    /// The comparison and the single frame exclude each other.
    /// </summary>
    private void ShowFrames(bool canUpgrade)
    {
        SceneNodeView.SetActive(m_PreUpgradeFrame, canUpgrade);
        SceneNodeView.SetActive(m_PostUpgradeFrame, canUpgrade);
        SceneNodeView.SetActive(m_FullyUpgradedFrame, !canUpgrade);
    }

    /// <summary>
    /// Shows the given icon and hides the other two, or hides all three for null.
    /// </summary>
    private void ShowCategory(SceneObject? icon)
    {
        foreach (var each in new[] { m_CoinIcon, m_EfficiencyIcon, m_HeartIcon })
            SceneNodeView.SetActive(each, each == icon);
    }

    private void ShowPrice(AUpgradeLevel level) => m_ButtonPriceDisplay.SetItemQuantity(level.cost, PriceSeparator);

    /// <summary>Returns true when a tutorial allows only lower levels.</summary>
    private bool IsAboveAllowedLevel()
    {
        // The default value of the variable stands for no limit. With 2 allowed, a next level of 3
        // is refused and one of 2 is not. If no next level is set, the comparison with null is
        // false.
        const string state = TutorialState.RestrictVenueUpgradeLevelAllowed;
        return !TutorialState.IsStateVariableValueDefault<int>(state)
            && (m_NextSupplyLevel?.level ?? m_NextStationLevel?.level)
                > TutorialState.GetStateVariableValue<int>(state);
    }

    private void OnHidden()
    {
        // Attached anew by each HideModal, so it must be removed here or it would run once more
        // with every closing.
        m_AnimatedModal.onHidden -= OnHidden;
        SceneObject.IsActive = false;
        var view = SceneObject.FindAbove<VenueStoreView>();
        // Passes the closing click on to the store: if it landed on the way-on button there, one
        // click both closes the card and goes on.
        if (m_LastClick is { } place && view != null && view.IsWayOnAt(place))
            view.OnWayOnPressed();
    }

    /// <summary>
    /// Success is only noted, as OnPlayerUpdated redraws the card. A failure shows the same general
    /// message whatever its cause, and the offer stays as it was.
    /// </summary>
    private void OnUpgradeResult(bool isDone, int id, string message)
    {
        if (isDone)
        {
            m_WasPurchaseMade = true;
            return;
        }
        SceneUtils.DisplayGenericLocalizedMessagePopup("VenueStore:ErrorModal:Title", "VenueStore:ErrorModal:Message");
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
    }

    /// <summary>Shows the bought level and the next one.</summary>
    private void OnPlayerUpdated()
    {
        // Looks the item up again by id and goes on with the current configuration object, not the
        // stored one.
        if (m_Supply is not null && StaticConfigController.Instance.GetSupplyById(m_Supply.id) is { } supply)
        {
            var level = Player.GetSupplyLevel(supply.id);
            // Updates also come for other reasons, and only reaching the offered level means it
            // was bought. With level 3 on offer, a player at level 2 changes nothing; at level 3
            // the card moves on to offer level 4.
            if (m_NextSupplyLevel is null || m_NextSupplyLevel.level != level)
                return;
            var next = supply.GetLevel(level + 1);
            Celebrate(next is not null && !SupplyUtils.IsSupplyLevelLocked(supply, next));
            m_WasPurchaseMade = true;
            // Replaces the stored next level, so a further update at the same level returns early
            // and does not celebrate again.
            Populate(supply, supply.GetLevel(level), next, m_PerformUpgrade, m_OnModalClosed);
        }
        else if (m_Station is not null && StaticConfigController.Instance.GetStationById(m_Station.id) is { } station)
        {
            var level = Player.GetStationLevel(station.id, Station.FIRST_LEVEL);
            if (m_NextStationLevel is null || m_NextStationLevel.level != level)
                return;
            var next = station.GetLevel(level + 1);
            Celebrate(next is not null);
            m_WasPurchaseMade = true;
            // The level before the bought one is needed too, for the progress text of stations.
            Populate(
                station, station.GetLevel(level - 1), station.GetLevel(level), next, m_PerformUpgrade,
                m_OnModalClosed);
        }
    }

    /// <summary>
    /// Called after a purchase, with whether more can follow: the two side bursts if so, the centre
    /// one at the end.
    /// </summary>
    private void Celebrate(bool goesOn)
    {
        // A purchase seen at 100.0 seconds blocks the button until 100.8.
        m_NextPurchaseTime = Runtime.Clock.RealTime + PauseAfterPurchase;
        if (goesOn)
        {
            PlayBurst(m_LeftBurst);
            PlayBurst(m_RightBurst);
        }
        else
        {
            PlayBurst(m_CentreBurst);
        }
    }

    /// <summary>Waits until nothing covers the store.</summary>
    private void PlayBurst(CelebrationBurst burst)
    {
        // Ends the repeated attempts once the card is destroyed or its scene has been closed.
        if (this == null || !SceneManager.Instance.IsSceneInStack(SceneObject.Scene))
            return;
        // While another scene lies on top, it tries again every 0.1 seconds.
        if (SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene))
            burst.Play();
        else
            DelayedCallbackExecutor.Instance.Add(() => PlayBurst(burst), 0.1f);
    }

    /// <summary>
    /// Called on creation and on each enabling, so a burst from the last showing is not visible
    /// when the card opens again.
    /// </summary>
    private void HideBursts()
    {
        foreach (var burst in Bursts)
            SceneNodeView.SetActive(burst, false);
    }
}
