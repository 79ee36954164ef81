using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens offers of partners that pay pearls.</summary>
public sealed class DailyDealOfferWall : DailyDealOffer
{
    /// <summary>Leads to the invitation of friends, on the same card.</summary>
    [Authored] internal Button? m_InviteButton;

    /// <summary>Replaces the button when the clip of the day has been watched.</summary>
    [Authored] internal SceneObject? m_Tomorrow;

    /// <summary>Shows the reward. Only an icon until it has been loaded.</summary>
    [Authored] internal Label? m_RewardLabel;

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

    protected override void Started()
    {
        base.Started();
        if (m_RewardLabel == null)
            return;
        Noticeboard.LoadReward(item =>
        {
            if (this != null)
                m_RewardLabel.Text = "+" + IconUtils.FormatItemQuantityWithInlineIconTag(item);
        });
    }
}
