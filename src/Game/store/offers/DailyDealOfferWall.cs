namespace Marrowick.Game;

/// <summary>Leads to what others give pearls for.</summary>
public sealed class DailyDealOfferWall : DailyDealOffer
{
    public override void OnPurchaseButtonPressed()
    {
        VeskaAdsManager.Instance.ShowOfferwall("hc");
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
    }
}
