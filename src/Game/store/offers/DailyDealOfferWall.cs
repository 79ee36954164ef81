using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens offers of partners that pay pearls.</summary>
public sealed class DailyDealOfferWall : DailyDealOffer
{
    /// <summary>Leads to the invitation of friends, on the same card.</summary>
    [Authored] internal Button? m_InviteButton;

    /// <summary>Replaces the button when the clip of the day has been watched.</summary>
    [Authored] internal SceneObject? m_Tomorrow;

    public override void UpdatePurchaseButtonInteractable()
    {
        if (m_Tomorrow != null)
        {
            m_Tomorrow.IsActive = Noticeboard.IsPaidToday;
            m_PurchaseButton.SceneObject.IsActive = !m_Tomorrow.IsActive;
        }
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
