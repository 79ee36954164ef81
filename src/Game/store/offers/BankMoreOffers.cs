namespace Marrowick.Game;

/// <summary>Button that shows the packages hidden behind "more".</summary>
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
