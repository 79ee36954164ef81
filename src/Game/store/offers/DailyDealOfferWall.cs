namespace Marrowick.Game;

/// <summary>Opens offers of partners that pay pearls.</summary>
public sealed class DailyDealOfferWall : DailyDealOffer
{
    public override void OnPurchaseButtonPressed()
    {
        VeskaAdsManager.Instance.ShowOfferwall("hc");
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
    }
}
