using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Recommended item. It is replaced by another after the purchase.</summary>
public sealed class VenueStoreRecommendedCell : AVenueStoreUpgradeCell
{
    private const string Resting = "default", Changing = "recommendedCellShrink";
    private const string AnyTile = "any";

    /// <summary>Seconds before a price can be tapped after the cards have changed or moved.</summary>
    private const double PauseAfterChange = 0.6;

    [Authored] internal Animator m_Animator;

    protected override bool IsRecommended => true;

    public override void PopulateStationIcon() =>
        StoreUIUtils.PopulateStationItem(NextStationLevel ?? CurrentStationLevel, kStationIconScale, imageItem);

    public override void PopulateSupplyIcon() =>
        StoreUIUtils.PopulateSupplyItem(NextSupplyLevel ?? CurrentSupplyLevel, kSupplyIconScale, imageItem);

    public override void RefreshCellContents(bool allowGetNewItem)
    {
        base.RefreshCellContents(allowGetNewItem);
        if (allowGetNewItem
            && (m_IsNextLevelLocked
                || Supply is not null && NextSupplyLevel is null || Station is not null && NextStationLevel is null
                || Character is not null && TargetCharacterUpgrade is null))
            GetNewItem();
    }

    public void PlayChangeAnimation()
    {
        if (m_Animator.CurrentState()?.Name == Resting)
            m_Animator.Play(Changing);
    }

    /// <summary>Ignores taps for a moment: they were meant for the card that was here before.</summary>
    internal void Pause() => Rest(PauseAfterChange);

    /// <summary>
    /// Buys an upgrade at once, as the prices in the list do. The rest of the card shows the details. Packages are only
    /// sold after a question, since they replace upgrades on the same card.
    /// </summary>
    public void OnPricePressed()
    {
        if (Character is not null || TutorialManager.Instance.InTutorialMode)
        {
            OnButtonPressed();
            return;
        }
        if (m_LimitedTimeItemIsExpired || IsResting)
            return;
        if (fallbackStorePackage is null)
            base.OnButtonPressedImpl();
        else
            OnButtonPressed();
    }

    protected override void OnButtonPressedImpl()
    {
        if (m_LimitedTimeItemIsExpired)
            return;
        var view = StoreView;
        if (view != null && Station is not null)
            view.DisplaySupplyStationUpgradeModal(
                Station, PreviousStationLevel, CurrentStationLevel, NextStationLevel, base.OnButtonPressedImpl,
                OnModalClosed);
        else if (view != null && Supply is not null)
            view.DisplaySupplyStationUpgradeModal(
                Supply, CurrentSupplyLevel, NextSupplyLevel, base.OnButtonPressedImpl, OnModalClosed);
        else if (view != null && Character is not null)
            view.DisplayCharacterLoyaltyCard(Character, this);
        else if (view != null && fallbackStorePackage is not null)
            OfferPackage(view, fallbackStorePackage);
        else
            base.OnButtonPressedImpl();
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_info_button");
    }

    private void OfferPackage(VenueStoreView view, StorePackage package)
    {
        var venueId = Selection.GetSelectedVenueId();
        if (package.loot.Length == 0)
        {
            view.PromptForPurchase(package, AnyTile, venueId, _ => GetNewItem(), null);
            return;
        }
        view.DisplayGachaInfoModal(package, AnyTile, venueId, _ => GetNewItem());
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_3");
    }

    private void OnModalClosed(bool wasPurchaseMade)
    {
        if (wasPurchaseMade)
            GetNewItem();
    }

    private void GetNewItem()
    {
        if (this == null)
            return;
        VenueStoreRefreshRecommendedCellEvent.Post(this);
        PlayChangeAnimation();
    }
}
