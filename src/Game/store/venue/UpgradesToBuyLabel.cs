using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Name of a button to the store of a venue, with the number of upgrades that the player can buy there.</summary>
public sealed class UpgradesToBuyLabel : Component
{
    [Authored] internal Label m_Label;

    /// <summary>Coins when they were last counted, since each purchase changes them.</summary>
    private int m_Coins;

    protected override void Enabled() => m_Coins = -1;

    protected override void Frame()
    {
        if (LevelSelectionController.Instance is not { SelectedVenue: { } venue, SelectedChapter: { } chapter })
            return;
        var coins = PlayerDataController.Instance.GetCurrencyBalance((int)StaticConfig.CurrencyType.kCoins);
        if (coins == m_Coins)
            return;
        m_Coins = coins;
        // The van has a store of its own, with another currency.
        var count = CookingUtils.IsInCookingLevel() ? 0 : VenueStoreOrder.CountUpgradesToBuy(venue, chapter);
        m_Label.Text = count > 0
            ? StringManager.Instance.GetString("VenueStore:Open:ToBuy", count)
            : StringManager.Instance.GetString("VenueStore:Open");
    }
}
