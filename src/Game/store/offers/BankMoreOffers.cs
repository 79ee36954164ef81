namespace Marrowick.Game;

/// <summary>Shows also the packages that help the player only a little.</summary>
public sealed class BankMoreOffers : DailyDealOffer
{
    public override void OnPurchaseButtonPressed()
    {
        var store = GlobalStore;
        if (store != null)
            store.PopulateTiles(
                GlobalStoreManager.Instance.CurrentInsufficientCurrencyResponse?.Tiles ?? [], showHidden: true);
    }
}
