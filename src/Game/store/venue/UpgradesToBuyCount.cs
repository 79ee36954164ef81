using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Number of upgrades that the player can buy in the store of a venue, on the button that leads there. The badge counts
/// the rewards.
/// </summary>
public sealed class UpgradesToBuyCount : Component
{
    [Authored] internal SceneObject m_Plate;
    [Authored] internal Label m_Label;

    /// <summary>Coins and waiting rewards at the last count, since each purchase changes them.</summary>
    private (int Coins, int Rewards) m_Counted;

    protected override void Enabled() => m_Counted = (-1, 0);

    protected override void Frame()
    {
        if (LevelSelectionController.Instance is not { SelectedVenue: { } venue, SelectedChapter: { } chapter })
            return;
        var coins = PlayerDataController.Instance.GetCurrencyBalance((int)StaticConfig.CurrencyType.kCoins);
        var rewards = VenueStoreManager.Instance.NumMilestoneRewardToCollect;
        if ((coins, rewards) == m_Counted)
            return;
        m_Counted = (coins, rewards);
        // The van has a store of its own, with another currency.
        var count = CookingUtils.IsInCookingLevel() ? 0 : VenueStoreOrder.CountUpgradesToBuy(venue, chapter);
        m_Plate.IsActive = count > 0;
        m_Label.Text = StringUtils.FormatNumber(count);
    }
}
