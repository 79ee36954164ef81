using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens offers of partners that pay pearls.</summary>
public sealed class DailyDealOfferWall : DailyDealOffer
{
    /// <summary>Leads to the invitation of friends, on the same card.</summary>
    [Authored] internal Button? m_InviteButton;

    public override void UpdatePurchaseButtonInteractable()
    {
        base.UpdatePurchaseButtonInteractable();
        if (m_InviteButton != null)
            m_InviteButton.IsInteractable = m_PurchaseButton.IsInteractable;
    }

    public override void OnPurchaseButtonPressed()
    {
        VeskaAdsManager.Instance.ShowOfferwall("hc");
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
    }
}
