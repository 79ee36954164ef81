/*
 * Shows how much the player has of one item and, for energy, the time until the next unit. Refresh
 * sets up what depends on the kind of item: the icon, the button and the button's action.
 * UpdateBalancesAndTimeUntilRefill renews only the numbers; it runs on player data and currency
 * events and, for energy, in each frame. The values last shown are stored, so that texts are
 * rebuilt only when they change.
 */
using Marrowick.Engine;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game;

/// <summary>Counter for an item, with a button to get more of it.</summary>
public sealed class ItemQuantityHudDisplay : Component
{
    private const string Sounds = "event:/sfx/general_ui/";
    /// <summary>
    /// UpdateQuantityText shows a cap only if it is above 0, so this leaves the amount alone on the
    /// label.
    /// </summary>
    private const int NoCap = -1;

    /// <summary>Inventory item, currency or energy.</summary>
    [Authored] internal AwardableItemType m_ItemType;

    /// <summary>Item id, or for energy the <see cref="EnergyType"/>.</summary>
    [Authored] internal int m_ItemRefId;

    /// <summary>Whether to stop updating the time until the next energy while the boost below is active.</summary>
    public bool checkTotemBoost;

    [Authored] internal TotemBoostType m_TotemBoostType;
    [Authored] internal CanvasTransform? m_RootTransform;
    [Authored] internal CanvasTransform? m_BoundsRect_NoAddBtn;
    [Authored] internal CanvasTransform? m_BoundsRect_WithAddBtn;
    [Authored] internal AsyncImageLAF? m_Icon;
    [Authored] internal Label m_QuantityLabel;
    [Authored] internal Label? m_EnergyRefillLabel;

    /// <summary>Contains the timer label; shown while energy regenerates.</summary>
    [Authored] internal SceneObject? m_EnergyRefillRoot;
    [Authored] internal SceneObject? m_AddCurrencyButton;

    /// <summary>
    /// True until the first refresh, so that Started does not repeat one that Populate has already
    /// caused.
    /// </summary>
    private bool m_NeedsRefresh = true;
    private int m_DisplayedQuantity = int.MinValue;
    private int m_DisplayedEnergyCap = int.MinValue;
    /// <summary>
    /// Starts below -1, the result for no regeneration, so that the first update hides the timer
    /// even then.
    /// </summary>
    private int m_DisplayedSecondsUntilEnergyRefill = int.MinValue;
    /// <summary>
    /// Null if the item has no offer, which hides the button and selects the bounds without it.
    /// </summary>
    private Action? m_AddCurrencyButtonAction;

    public CanvasTransform? RootTransform => m_RootTransform;

    private bool IsEnergy => m_ItemType == AwardableItemType.Energy;

    private EnergyType Energy => (EnergyType)m_ItemRefId;

    public void Populate(AwardableItemType itemType, int itemRefId)
    {
        // Skipping is possible even before the first refresh, because Started still makes up for
        // it.
        if ((itemType, itemRefId) == (m_ItemType, m_ItemRefId))
            return;
        (m_ItemType, m_ItemRefId) = (itemType, itemRefId);
        Refresh();
    }

    public void Refresh()
    {
        m_NeedsRefresh = false;
        // Must precede the button's update below, which shows the button only if there is an
        // action.
        m_AddCurrencyButtonAction = DetermineAddCurrencyButtonAction();
        UpdateIcon();
        SceneNodeView.SetActive(m_AddCurrencyButton, m_AddCurrencyButtonAction is not null);
        UpdateBalancesAndTimeUntilRefill();
    }

    /// <summary>
    /// Call after Refresh. Until then the action is null, and the result is the bounds without the
    /// button.
    /// </summary>
    public CanvasTransform? GetBoundsRect() =>
        m_AddCurrencyButtonAction is null ? m_BoundsRect_NoAddBtn : m_BoundsRect_WithAddBtn;

    public void UpdateBalancesAndTimeUntilRefill()
    {
        UpdateQuantityText();
        UpdateEnergyRefillLabel();
    }

    public void OnAddCurrencyButtonPressed() => InvokeUtils.ProtectedInvoke(m_AddCurrencyButtonAction);

    protected override void Enabled()
    {
        PlayerDataController.Instance.OnUpdated += OnPlayerDataUpdated;
        GameEventManager.AddObserver<ChangePlayerCurrencyEvent>(OnPlayerCurrencyChange);
    }

    protected override void Started()
    {
        if (m_NeedsRefresh)
            Refresh();
    }

    protected override void Frame()
    {
        // Energy and its cap depend on the server time as well as on the player data, so waiting
        // for events is not enough.
        if (IsEnergy)
            UpdateBalancesAndTimeUntilRefill();
    }

    protected override void Disabled()
    {
        // The controller may no longer exist at this point, and then there is nothing to
        // unsubscribe from.
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= OnPlayerDataUpdated;
        GameEventManager.RemoveObserver<ChangePlayerCurrencyEvent>(OnPlayerCurrencyChange);
    }

    private void OnPlayerDataUpdated() => UpdateBalancesAndTimeUntilRefill();

    private void OnPlayerCurrencyChange(GameEvent e) => UpdateBalancesAndTimeUntilRefill();

    private Action? DetermineAddCurrencyButtonAction()
    {
        // The lambda reads the energy type when the button is pressed, not when the action is
        // chosen.
        if (IsEnergy)
            return () => OfferEnergy(Energy);
        // A missing config or an unknown currency id gives no action, just like an item that is
        // not a currency.
        if (m_ItemType != AwardableItemType.Currency
            || StaticConfigController.Instance.Config?.currencies.GetValueOrDefault(m_ItemRefId) is not { } currency)
            return null;
        return (CurrencyType)currency.id switch
        {
            CurrencyType.kGold => () => OpenStore("gem_fly2", "gold"),
            CurrencyType.kCoins => () => OpenStore("coin_fly2", "coins"),
            _ when currency.IsTicketsCurrency() => () => OpenStore("tickets_fly2", "tickets"),
            _ => null,
        };
    }

    private static void OpenStore(string sound, string section)
    {
        PlaySounds(sound);
        // In any other state of the store, a press only plays the sounds.
        if (GlobalStoreManager.Instance.GlobalStoreState == GlobalStoreManager.StoreState.Closed)
            GlobalStoreManager.Instance.OpenGlobalStore(section);
    }

    private static void OfferEnergy(EnergyType energy)
    {
        PlaySounds("energy_fly2");
        OutOfEnergyModal.Show(
            energy switch
            {
                EnergyType.NIPEvent => OutOfEnergyModal.OutOfEnergyType.NIP,
                EnergyType.VVEEvent => OutOfEnergyModal.OutOfEnergyType.VVE,
                _ => OutOfEnergyModal.OutOfEnergyType.Standard,
            },
            OutOfEnergyModal.EnergyPurchaseContext.HudButtonPressed,
            LevelSelectionController.Instance.SelectedLTEventInstance,
            null);
    }

    private static void PlaySounds(string sound)
    {
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        AudioManager.Instance.PlaySound(Sounds + sound);
    }

    private void UpdateIcon()
    {
        // VVEEvent energy shares the standard icon. For other items the quantity is 0, as only the
        // icon is needed.
        if (m_Icon != null)
            m_Icon.SetSpriteAsync(IsEnergy
                ? AssetInBundle.GetEnergyIcon(Energy == EnergyType.VVEEvent ? EnergyType.Standard : Energy)
                : new ItemQuantity(m_ItemType, m_ItemRefId, 0).GetIcon());
    }

    private void UpdateQuantityText()
    {
        var (amount, cap) = GetAmountAndCap();
        // The cap is compared too, since it can change alone: if it rises from 5 to 6 at an amount
        // of 5, the text must change from 5 to 5/6.
        if ((amount, cap) == (m_DisplayedQuantity, m_DisplayedEnergyCap))
            return;
        (m_DisplayedQuantity, m_DisplayedEnergyCap) = (amount, cap);
        m_QuantityLabel.Text = cap > 0
            ? StringUtils.FormatNumbers($"{amount}/{cap}")
            : StringUtils.FormatNumber(amount);
    }

    /// <summary>Returns the cap only for energy that is not full.</summary>
    private (int Amount, int Cap) GetAmountAndCap()
    {
        var player = PlayerDataController.Instance;
        if (!IsEnergy)
            return (player.GetQuantity(m_ItemType, m_ItemRefId), NoCap);
        // An unknown balance appears as a plain 0, because a cap of 0 is not shown.
        if (player.GetEnergyBalance(Energy, updatePredictedBalance: true) is not { } balance)
            return (0, 0);
        // The cast drops the started unit: 4.7 of 5 appears as 4/5. From the cap upwards only the
        // amount is shown.
        var (amount, cap) = ((int)balance.energy, balance.GetEnergyCap(ServerTimeController.Instance.GetServerTimeMS()));
        return (amount, amount < cap ? cap : NoCap);
    }

    private void UpdateEnergyRefillLabel()
    {
        // Without a label, the root object is not switched either. During the boost the stored
        // seconds stay unchanged too, so the first different value after it updates the label.
        if (m_EnergyRefillLabel == null
            || checkTotemBoost && TotemBoostManager.Instance.GetIsTotemBoostActive(m_TotemBoostType))
            return;
        var seconds = GetSecondsUntilNextEnergy();
        if (seconds == m_DisplayedSecondsUntilEnergyRefill)
            return;
        m_DisplayedSecondsUntilEnergyRefill = seconds;
        // Both 0 and -1 hide the timer.
        SceneNodeView.SetActive(m_EnergyRefillRoot, seconds >= 1);
        // Minutes are not split into hours: 125 seconds give 2:05, and 3700 give 61:40.
        if (seconds >= 1)
            m_EnergyRefillLabel.Localize("EnergyHUD:MoreEnergyInMsg", [$"{seconds / 60}:{seconds % 60:D2}"]);
    }

    /// <summary>Returns -1 while no energy regenerates.</summary>
    private int GetSecondsUntilNextEnergy()
    {
        if (!IsEnergy || PlayerDataController.Instance.GetEnergyBalance(Energy, true) is not { } balance
            || balance.energy >= balance.GetEnergyCap(ServerTimeController.Instance.GetServerTimeMS()))
            return -1;
        // Missing constants count as a rate of 0, which the next line turns into -1 instead of
        // dividing by it.
        var rate = StaticConfigController.Instance.GetConstants()?.GetEnergyRegenRatePerMin(Energy) ?? 0;
        // Time for a whole unit multiplied by the part still missing. At 2 per minute and a
        // balance of 3.25, that is 30 * 0.75 = 22.5, rounded up to 23 seconds.
        return rate > 0 ? (int)MathF.Ceiling(60 / rate * ((int)balance.energy - (float)balance.energy + 1)) : -1;
    }
}
