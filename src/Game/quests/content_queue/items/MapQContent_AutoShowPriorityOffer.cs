namespace Marrowick.Game;

/// <summary>Opens the priority offers of the store once a day.</summary>
public sealed class MapQContent_AutoShowPriorityOffer(AssetRequirementSet? m_GlobalStoreAssets)
    : AMapQContentModal(ContentType.AutoShowPriorityOffer, ScenePaths.kPriorityOfferStore)
{
    public static bool PriorityOfferStoreAlreadyShownToday(DateTime now) =>
        LocalSaveManager.Instance.PrevPriorityOfferPopupDate.Date == now.Date;

    public static bool CanAutoShowPriorityOfferTile(GlobalStoreTile? tile, DateTime now) =>
        tile is not null && GlobalStoreManager.Instance.DoesStoreTileNeedPOStore(tile)
        && !PriorityOfferStoreAlreadyShownToday(now);

    /// <param name="completion">Called with whether the store has opened.</param>
    /// <returns>False when there are no offers.</returns>
    public static bool TryToAutoShowPriorityOffers(DateTime now, Action<bool>? completion)
    {
        var store = GlobalStoreManager.Instance;
        var offers = new List<GlobalStoreTile>();
        store.GetPriorityOffers(offers);
        offers.RemoveAll(tile => !CanAutoShowPriorityOfferTile(tile, now));
        if (offers.Count == 0)
            return false;
        LocalSaveManager.Instance.PrevPriorityOfferPopupDate = now;
        store.OpenPriorityOffers(offers, completion);
        return true;
    }

    public override bool IsOffer => true;

    public override bool Consume()
    {
        m_IsActive = true;
        return TryToAutoShowPriorityOffers(Now, _ => OnDone());
    }

    /// <summary>True until the store is open. From then on its scene blocks other popups.</summary>
    public override bool IsActive() => m_IsActive;

    private protected override bool AreAssetsLoaded() => IsLoaded(m_GlobalStoreAssets);
}
