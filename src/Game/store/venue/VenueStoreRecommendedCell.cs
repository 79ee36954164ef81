using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Recommended item. After the purchase it shows its new state for a moment. If nothing of it is left to buy, another
/// item then takes its place.
/// </summary>
public sealed class VenueStoreRecommendedCell : AVenueStoreUpgradeCell
{
    private const string Resting = "default", Changing = "recommendedCellShrink";
    private const string AnyTile = "any";

    /// <summary>Seconds before a price can be tapped after the cards have changed or moved.</summary>
    private const double PauseAfterChange = 0.6;

    /// <summary>Seconds until the price appears after another item has come in place of one that was bought.</summary>
    private const float PauseAfterReplacement = 1.5f;

    [Authored] internal Animator m_Animator;

    /// <summary>Replaces the price after the purchase.</summary>
    [Authored] internal Label m_StateLabel;

    /// <summary>Replaces the price button of a chest, which first shows what it may contain.</summary>
    [Authored] internal SceneObject m_LookButton;

    [Authored] internal PriceDisplay m_ChestPrice;

    /// <summary>Replaces the title for guests: their name, and that a stamp for their loyalty card is for sale.</summary>
    [Authored] internal SceneObject m_GuestTitle;

    [Authored] internal Label m_GuestName;

    /// <summary>Says that each restaurant has its own cards.</summary>
    [Authored] internal Label m_GuestCard;

    private DelayedCallback? m_EndOfPause;
    private bool m_HidesPrice;

    internal bool IsUpgradeForSale =>
        fallbackStorePackage is null && Cost is not null && !m_IsMaxLevel && !m_IsItemLocked && !m_IsNextLevelLocked
        && !IsGuestLevelTooLow;

    protected override bool IsRecommended => true;

    /// <summary>Whether nothing is left to buy of its upgrade for now.</summary>
    private bool IsSoldOut => fallbackStorePackage is null && !IsUpgradeForSale;

    private bool IsChest => fallbackStorePackage is { loot.Length: > 0 };

    private bool IsGuestLevelTooLow => Character is { } guest && TargetCharacterUpgrade is { } target
        && CharacterDataUtils.GetCharacterData(guest.id) is { } data && data.Level < target.characterLevelRequired;

    /// <summary>Id of the text that names the loyalty cards of a venue.</summary>
    internal static string GetCardId(int venueId) => $"venue:{venueId}:card";

    public override void PopulateStationIcon() =>
        StoreUIUtils.PopulateStationItem(NextStationLevel ?? CurrentStationLevel, kStationIconScale, imageItem);

    public override void PopulateSupplyIcon() =>
        StoreUIUtils.PopulateSupplyItem(NextSupplyLevel ?? CurrentSupplyLevel, kSupplyIconScale, imageItem);

    public override void RefreshCellContents(bool allowGetNewItem)
    {
        base.RefreshCellContents(allowGetNewItem);
        if (allowGetNewItem && IsSoldOut)
            VenueStoreRefreshRecommendedCellEvent.Post(this);
    }

    public override void OnPopulateComplete()
    {
        SceneNodeView.SetActive(titleTMP, Character is null);
        SceneNodeView.SetActive(m_GuestTitle, Character is not null);
        if (Character is not null)
        {
            m_GuestName.Text = Texts.GetName(Character);
            m_GuestCard.Localize(GetCardId(Selection.GetSelectedVenueId()));
        }
        ShowPrice();
        SceneNodeView.SetActive(m_LookButton, IsChest);
        SceneNodeView.SetActive(m_ChestPrice, IsChest);
        if (IsChest)
            m_ChestPrice.SetPackage(fallbackStorePackage);
        SceneNodeView.SetActive(m_StateLabel, IsSoldOut);
        if (!IsSoldOut)
            return;
        // The upgrade after the one just bought is no recommendation yet.
        m_StateLabel.Text = Texts.GetString(m_IsMaxLevel ? "VenueStore:FullyUpgradedTitle" : "VenueStore:Bought");
        SceneNodeView.SetActive(m_UpgradeProgressPlate, false);
        if (Station is not null)
            StoreUIUtils.PopulateStationItem(CurrentStationLevel, kStationIconScale, imageItem);
        else if (Supply is not null)
            StoreUIUtils.PopulateSupplyItem(CurrentSupplyLevel, kSupplyIconScale, imageItem);
    }

    public void PlayChangeAnimation()
    {
        if (m_Animator.CurrentState()?.Name == Resting)
            m_Animator.Play(Changing);
    }

    /// <summary>Ignores taps for a moment: they were meant for the card that was here before.</summary>
    internal void Pause() => Rest(PauseAfterChange);

    /// <summary>Gives the player time to see that this is another item, before its price can be clicked.</summary>
    internal void PauseForReplacement()
    {
        Rest(PauseAfterReplacement);
        m_HidesPrice = true;
        ShowPrice();
        DelayedCallbackExecutor.Instance.Cancel(m_EndOfPause);
        m_EndOfPause = DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                m_HidesPrice = false;
                if (this != null)
                    ShowPrice();
            },
            PauseAfterReplacement);
    }

    /// <summary>
    /// Buys at once, as the prices in the list do. The rest of the card shows the details.
    /// </summary>
    public void OnPricePressed()
    {
        if (m_LimitedTimeItemIsExpired || IsResting)
            return;
        if (fallbackStorePackage is null)
            base.OnButtonPressedImpl();
        else if (StoreView is var view && view != null)
            BuyPackage(view, fallbackStorePackage);
    }

    protected override void OnButtonPressedImpl()
    {
        if (m_LimitedTimeItemIsExpired || IsResting)
            return;
        var view = StoreView;
        if (view != null && Station is not null)
            view.DisplaySupplyStationUpgradeModal(
                Station, PreviousStationLevel, CurrentStationLevel, NextStationLevel, base.OnButtonPressedImpl, null);
        else if (view != null && Supply is not null)
            view.DisplaySupplyStationUpgradeModal(
                Supply, CurrentSupplyLevel, NextSupplyLevel, base.OnButtonPressedImpl, null);
        else if (view != null && Character is not null)
            view.DisplayCharacterLoyaltyCard(Character, this);
        else if (view != null && fallbackStorePackage is not null)
            OfferPackage(view, fallbackStorePackage);
        else
            base.OnButtonPressedImpl();
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_info_button");
    }

    private void ShowPrice() => SceneNodeView.SetActive(priceDisplay, !IsSoldOut && !IsChest && !m_HidesPrice);

    private void BuyPackage(VenueStoreView view, StorePackage package)
    {
        Rest(PauseAfterPurchase);
        view.AttemptToPurchase(
            package, AnyTile, Selection.GetSelectedVenueId(), null, StoreOfferSlot.ExplainFailure, hideRewardDisplay: false);
    }

    private void OfferPackage(VenueStoreView view, StorePackage package)
    {
        var venueId = Selection.GetSelectedVenueId();
        if (package.loot.Length == 0)
        {
            view.PromptForPurchase(package, AnyTile, venueId, null, null);
            return;
        }
        view.DisplayGachaInfoModal(package, AnyTile, venueId, null);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_3");
    }
}
