/*
 * Shows a venue with its name, picture and price, and sells it as a store package. Populate fills
 * in the texts at once and requests the package; until it arrives, the price stays hidden and the
 * purchase button does nothing. A click then either offers the missing coins or starts the
 * purchase, and a successful purchase leads to the map, where the rewards are shown.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sells a restaurant outside the story.</summary>
public sealed class UnlockVenueModal : Component
{
    private const string ArtBundle = "bundle_rrow_iteration";

    [Authored] internal Image m_ThemedImage;
    [Authored] internal Label m_Title;
    [Authored] internal Label m_VenueDesc;
    [Authored] internal PriceDisplay m_PackagePriceDisplay;
    [Authored] internal Animator? m_Animator;

    private int m_VenueId = -1;
    private StorePackage? m_StorePackage;
    /// <summary>
    /// True from the start of a purchase until its callback, so that further clicks do not buy
    /// again.
    /// </summary>
    private bool m_IsPurchasing;

    public void Populate(int venueId)
    {
        m_VenueId = venueId;
        UpdateThemedImage(venueId);
        UpdateTitle(venueId);
        SetVenueDescription(venueId);
        GameObjectUtils.LazySetActive(m_PackagePriceDisplay, false);
        DashboardManager.Instance.GetStorePackageForVenue(venueId, package =>
        {
            // The answer may arrive after the window has been closed.
            if (!Live.Exists(this))
                return;
            m_StorePackage = package;
            UpdatePriceDisplay(package);
        });
    }

    /// <summary>
    /// Loads the picture only if its bundle is already downloaded; otherwise the image stays as it
    /// is. Venue 12 would use "modal_unlock_v12".
    /// </summary>
    public void UpdateThemedImage(int venueId)
    {
        if (DLCController.Instance.BundleQueue.IsDownloaded(ArtBundle))
            IconUtils.LoadImageAsync(m_ThemedImage, new AssetInfo(ArtBundle, $"modal_unlock_v{venueId}"), null);
    }

    /// <summary>
    /// Leaves the text as it is for an unknown venue, as does SetVenueDescription.
    /// </summary>
    public void UpdateTitle(int venueId)
    {
        if (GetVenueName(venueId) is { } name)
            m_Title.Text = name;
    }

    public void SetVenueDescription(int venueId)
    {
        if (GetVenueName(venueId) is { } name)
            m_VenueDesc.Localize("ProgressModal:BonusVenues:UnlockDesc", [name]);
    }

    /// <summary>
    /// Without a package the price stays hidden. Also called after the coin offer, to match the
    /// button's look to the new balance.
    /// </summary>
    public void UpdatePriceDisplay(StorePackage? package)
    {
        if (package is null)
            return;
        m_PackagePriceDisplay.SceneObject.IsActive = true;
        m_PackagePriceDisplay.SetItemQuantity(package.cost, "  ");
        // A price that is too high still says what is missing.
        if (m_PackagePriceDisplay.SceneObject.GetComponent<ButtonLook>() is var look && look != null)
            look.IsMuted = !PlayerDataUtils.CanAffordCost(package.cost);
    }

    public void PlayAnimation(string animName)
    {
        if (m_Animator != null)
            m_Animator.Play(animName);
    }

    public void OnPurchaseButtonPressed()
    {
        if (m_StorePackage is null)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
        if (m_IsPurchasing)
            return;
        // Checked before m_IsPurchasing is set, so the button still works after the coin offer.
        if (!PlayerDataUtils.CanAffordCost(m_StorePackage.cost))
        {
            OfferCoins(m_StorePackage);
            return;
        }
        m_IsPurchasing = true;
        var reward = m_StorePackage.reward;
        // The purchaser's own display of the rewards is turned off, because they are shown below
        // once the map is open.
        StorePackagePurchaser.DoPurchase(m_StorePackage, hideRewardsDisplay: true, (wasBought, items) =>
        {
            // Reset after a failure too, so that the player can try again.
            m_IsPurchasing = false;
            if (!wasBought)
                return;
            AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
            RestaurantRowVenueUnlockedViaModal.Post(m_VenueId);
            // Queued before the navigation, so that the unlock is already waiting at the front
            // when the map opens.
            MapContentQueue.TryEnqueue(new MapQContent_RestaurantRowVenueUnlock(m_VenueId), addToFront: true);
            // Below the page with the restaurant, this offer would be seen again.
            DeepLinkHelper.NavigateToMapAndRemovePopups(
                _ => SceneUtils.DisplayPigOrRewardsModal(reward, items, callback: null));
        });
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        Close();
    }

    /// <summary>
    /// Does nothing if the window is already gone.
    /// </summary>
    public void Close()
    {
        if (Live.Exists(this))
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    protected override void Started() => PlayAnimation("UnlockVenueModalIntro");

    /// <summary>Whoever has enough afterwards decides again whether to buy.</summary>
    private void OfferCoins(StorePackage package) => StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
        package.cost, $"store_package{package.id}", StoreUIUtils.GetPackageICIcon(package),
        (_, _) =>
        {
            if (Live.Exists(this))
                UpdatePriceDisplay(package);
        });

    /// <summary>
    /// Null for an unknown venue, which the callers take as a sign to change nothing.
    /// </summary>
    private static string? GetVenueName(int venueId) =>
        StaticConfigController.Instance.GetVenueById(venueId) is { } venue
            ? StringManager.Instance.GetString(venue.locIdName)
            : null;
}
