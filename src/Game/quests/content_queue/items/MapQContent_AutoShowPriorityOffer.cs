namespace Marrowick.Game;

/// <summary>Offers that should not be missed, once a day.</summary>
public sealed class MapQContent_AutoShowPriorityOffer(AssetRequirementSet? m_GlobalStoreAssets)
    : AMapQContentModal(ContentType.AutoShowPriorityOffer, ScenePaths.kPriorityOfferStore)
{
    public static bool PriorityOfferStoreAlreadyShownToday(DateTime now) =>
        LocalSaveManager.Instance.PrevPriorityOfferPopupDate.Date == now.Date;

    public static bool CanAutoShowPriorityOfferTile(GlobalStoreTile? tile, DateTime now) =>
        tile is not null && GlobalStoreManager.Instance.DoesStoreTileNeedPOStore(tile)
        && !PriorityOfferStoreAlreadyShownToday(now);

    /// <param name="completion">Whether the store has opened.</param>
    /// <returns>Whether there is something to offer.</returns>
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

    public override bool Consume()
    {
        m_IsActive = true;
        return TryToAutoShowPriorityOffers(Now, _ => OnDone());
    }

    /// <summary>Until the store is there; from then on its scene keeps others away.</summary>
    public override bool IsActive() => m_IsActive;

    private protected override bool AreAssetsLoaded() => IsLoaded(m_GlobalStoreAssets);
}
