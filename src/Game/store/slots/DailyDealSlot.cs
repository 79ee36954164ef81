/*
 * Shows the deals of the day beside fixed offers for an ad and the offer wall, in a wide or narrow
 * variant. When the timer expires, the old deals are disabled and the store is loaded again.
 * RepopulateDailyDeals then reuses the existing cards for the new packages. A counter of running
 * updates delays enabling the purchases until all cards have reported back.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Daily deals, replaced by the next ones when the day ends.</summary>
public sealed class DailyDealSlot : AContainerSlot
{
    private static readonly AssetPath s_Card = new(Cards, "DailyDealOffer");

    /// <summary>Screens from which the store looks as in town.</summary>
    private static readonly AssetPath[] s_Town =
        [ScenePaths.kMap, ScenePaths.kAvatarUIModal, ScenePaths.kCharacterLibrary];

    [Authored] internal DailyDealOfferAd m_AdOffer;
    [Authored] internal DailyDealOfferWall m_WallOffer;

    /// <summary>Narrow variants that leave space for the invitation of friends.</summary>
    [Authored] internal DailyDealOfferAd m_SmallAdOffer;
    [Authored] internal DailyDealOfferWall m_SmallWallOffer;

    [Authored] internal ButtonAdv m_IAFShortcutButton;
    [Authored] internal MarrowickUITimer m_ExpirationTimer;
    [Authored] internal SceneObject m_RefreshingLabel;

    private bool m_ReplacementInProgress;
    /// <summary>
    /// Cards still being filled, plus one held by RepopulateDailyDeals while its loop runs.
    /// </summary>
    private int m_UpdatesInProgress;

    public override string OfferType => GlobalStoreManager.DailyDeals;

    private StoreOfferSlot?[] FixedOffers => [m_AdOffer, m_SmallAdOffer, m_WallOffer, m_SmallWallOffer];

    public static bool GetCanShowSmallWallOffer() =>
        Array.Exists(s_Town, SceneManager.Instance.IsSceneInStack)
        && InviterManager.Instance.GetIsInvitingUnlocked();

    public static bool GetCanShowLargeWallOffer() => !GetCanShowSmallWallOffer();

    public override bool AddOffer(StorePackage? package, string tileName, Action<bool>? onComplete)
    {
        // The first package sets the timer for the whole stall, before its card is loaded, because
        // OfferPopulated copies the end date from the timer.
        if (OffersUsed == 0 && package is not null)
            SetEnd(package.endDate);
        return LoadOffer(package is null ? null : s_Card, package, tileName, onComplete);
    }

    public override void ShowIntro()
    {
        base.ShowIntro();
        foreach (var offer in FixedOffers)
        {
            if (offer != null && offer.SceneObject.IsActive)
                offer.ShowIntro();
        }
    }

    public void OnTimerExpired()
    {
        // Expired deals must not be bought while the new ones are loading.
        foreach (var offer in m_Offers)
            offer.PurchaseButton.IsInteractable = false;
        SceneNodeView.SetActive(m_RefreshingLabel, true);
        ReplaceDailyDeals();
    }

    public void ReplaceDailyDeals()
    {
        // One request at a time, since each answer would fill the same cards again.
        if (m_ReplacementInProgress)
            return;
        m_ReplacementInProgress = true;
        GlobalStoreManager.Instance.LoadGlobalStore(canFailSilently: true, RepopulateDailyDeals, forceRefresh: true);
    }

    /// <summary>Keeps the old deals after a failure, but disables them.</summary>
    public void RepopulateDailyDeals(bool success)
    {
        if (this == null)
            return;
        m_ReplacementInProgress = false;
        // The refreshing label stays as it is, and a later call can try again because the flag is
        // already cleared.
        if (!success)
            return;
        // Holds the counter above zero during the loop. With two cards that finish immediately it
        // goes 1, 2, 1, 2, 1, and only the last call below brings it to 0.
        m_UpdatesInProgress++;
        var deals = GlobalStoreManager.Instance.CurrentGlobalStoreResponse?.Tiles
            .FirstOrDefault(tile => tile.name == OfferType)?.packages ?? [];
        // With no deals the label and the old end date remain, and the loop hides all cards.
        if (deals is [var first, ..])
        {
            SceneNodeView.SetActive(m_RefreshingLabel, false);
            SetEnd(first.endDate);
        }
        // Cards are reused and none are added: surplus cards are hidden and surplus deals are not
        // shown.
        for (var i = 0; i < m_Offers.Count; i++)
        {
            m_Offers[i].SceneObject.IsActive = i < deals.Length;
            if (i >= deals.Length)
                continue;
            m_UpdatesInProgress++;
            m_Offers[i].Populate(deals[i], OfferType, 0, LargeIcons, DoneUpdatingDailyDeal);
            OfferPopulated(m_Offers[i]);
        }
        DoneUpdatingDailyDeal(true);
    }

    public void DoneUpdatingDailyDeal(bool success)
    {
        // A failed card also counts as done, so it cannot block the others. The lower limit of
        // zero absorbs calls that were not counted, such as one made from outside.
        m_UpdatesInProgress = Math.Max(m_UpdatesInProgress - 1, 0);
        CheckIfDoneUpdatingAllDailyDeals();
    }

    public void CheckIfDoneUpdatingAllDailyDeals()
    {
        if (m_UpdatesInProgress == 0)
            EnableOffers();
    }

    /// <summary>Enables all deals that the player has not bought.</summary>
    public void EnableOffers()
    {
        foreach (var offer in m_Offers.Where(static offer => !offer.IsSoldOut))
            offer.MakeActive();
    }

    public void OnIAFShortcutButtonTapped() => DeepLinkHelper.OpenInviterScreen();

    protected override void Created()
    {
        base.Created();
        // The ad offers have no package from the store, so both share one whose cost is a single
        // advertisement.
        m_AdOffer.Package = m_SmallAdOffer.Package =
            new StorePackage(0) { cost = [new(AwardableItemType.Advertisement, 0, 1)] };
        // Decided once on creation, so the variant does not change while the stall exists.
        var isSmall = GetCanShowSmallWallOffer();
        SceneNodeView.SetActive(m_AdOffer, !isSmall);
        SceneNodeView.SetActive(m_SmallAdOffer, isSmall);
        SceneNodeView.SetActive(m_WallOffer, !isSmall);
        SceneNodeView.SetActive(m_SmallWallOffer, isSmall);
        SceneNodeView.SetActive(m_IAFShortcutButton, isSmall);
        SceneNodeView.SetActive(m_RefreshingLabel, false);
        foreach (var offer in FixedOffers)
        {
            if (offer != null)
                offer.TileName = OfferType;
        }
        m_ExpirationTimer.OnTimerExpiredEvent += OnTimerExpired;
    }

    private protected override void OfferPopulated(StoreOfferSlot offer)
    {
        // Other kinds of offer give null here and get no end time.
        var deal = offer as DailyDealOffer;
        if (deal != null)
            deal.SetDailyDealRollOverTime(m_ExpirationTimer.EndDate);
    }

    private void SetEnd(long endDate) => m_ExpirationTimer.PopulateEndDateMS(endDate);
}
