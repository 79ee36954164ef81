/*
 * Works out what a refill costs right now and shows it on the button. Price is computed anew on
 * each read, and OnBuyButtonPressed uses the same property, so the button and the purchase follow
 * one rule. The refresh decides whether badge and countdown are visible, and
 * UpdateDiscountTimeLeft keeps the countdown current in every frame.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Price of today's refill: free, discounted or regular.</summary>
public sealed partial class OutOfEnergyModal
{
    /// <summary>Regular price, crossed out beside the button with the current one.</summary>
    [Authored] internal SceneObject m_UsualCostRoot;
    [Authored] internal Label m_UsualCostLabel;

    [Authored] internal SceneObject m_DiscountPercentBadgeRoot;
    [Authored] internal Label m_DiscountPercentBadgeLabel;
    [Authored] internal SceneObject m_DiscountTimeRemainingRoot;
    [Authored] internal Label m_DiscountTimeRemainingLabel;

    /// <summary>
    /// Lets the update in each frame return at once when there is no countdown to write.
    /// </summary>
    private bool m_ShowingDiscountTimeLeft;

    public bool DoesEnergyTypeAllowFreeRefills => m_EnergyType is EnergyType.Standard or EnergyType.NIPEvent;

    private bool IsRefillFree => DoesEnergyTypeAllowFreeRefills && Session is { nextEnergyRefillIsFree: true };

    private bool IsDiscounted => m_EnergyType == EnergyType.Standard
        && Session?.IsSuppliesDiscountActive(ServerTimeController.Instance.GetServerDateTime()) == true;

    /// <summary>
    /// A free refill goes before a discount. Session cannot be null in the second case, since
    /// IsDiscounted is true only with a session.
    /// </summary>
    private ItemQuantity[] Price => IsRefillFree ? []
        : IsDiscounted ? Session!.suppliesDiscountCost
        : m_RefillCost?.components ?? [];

    private void RefreshBuyButtonTextAndDiscountInfo()
    {
        var texts = StringManager.Instance;
        var usual = m_RefillCost?.components;
        var price = Price;
        m_BuyButtonText.Text = IsRefillFree
            ? texts.GetString("OutOfEnergyModal:FreeButtonText")
            : texts.GetString(
                "OutOfEnergyModal:BuyButtonText",
                [IconUtils.FormatItemQuantitiesWithInlineIconTag(price, " ")]).TrimEnd();
        SceneNodeView.SetActive(m_UsualCostRoot, IsRefillFree || IsDiscounted);
        m_UsualCostLabel.Text = IconUtils.FormatItemQuantitiesWithInlineIconTag(usual, " ").TrimEnd();
        // Needs one item on each side, and the same one: 40 before and 30 now give 10 * 100 / 40 =
        // 25. The division rounds down, so 200 and 199 give 0 and no badge. A free refill has an
        // empty price and also gives 0.
        var percent = usual is [{ quantity: > 0 } before] && price is [var now] && before.EqualsItem(now)
            ? Math.Max(before.quantity - now.quantity, 0) * 100 / before.quantity
            : 0;
        m_ShowingDiscountTimeLeft = percent is >= 1 and <= 99;
        SceneNodeView.SetActive(m_DiscountPercentBadgeRoot, m_ShowingDiscountTimeLeft);
        SceneNodeView.SetActive(m_DiscountTimeRemainingRoot, m_ShowingDiscountTimeLeft);
        m_DiscountPercentBadgeLabel.Text = texts.GetString("OutOfEnergyModal:DiscountBadgeText", percent);
        UpdateDiscountTimeLeft();
    }

    /// <summary>Restores the regular price in the frame in which the discount ends.</summary>
    private void UpdateDiscountTimeLeft()
    {
        if (!m_ShowingDiscountTimeLeft || Session is not { } session)
            return;
        // Rounded up below, so the last 0.3 seconds still count as 1. Once the time is over, this
        // method and the refresh call each other, which ends when the refresh finds no active
        // discount and clears m_ShowingDiscountTimeLeft.
        var left = session.suppliesDiscountExpireTime - ServerTimeController.Instance.GetServerDateTime();
        if (left > TimeSpan.Zero)
            m_DiscountTimeRemainingLabel.Localize(
                "OutOfEnergyModal:DiscountTimeLeftText",
                [TimeFormatUtils.TextFormatTimeToOneUnit((int)Math.Ceiling(left.TotalSeconds), false)]);
        else
            RefreshBuyButtonTextAndDiscountInfo();
    }
}
