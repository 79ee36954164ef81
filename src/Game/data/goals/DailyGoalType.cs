/*
 * Lists the objectives of daily goals; DailyGoalTypeUtils matches incoming text against these
 * names, so renaming one changes what is parsed.
 */
namespace Marrowick.Game;

public enum DailyGoalType
{
    /// <summary>
    /// Value 0, so a failed parse yields it.
    /// </summary>
    Unknown,
    ChangeMapItem,
    ColorMatchCustomer,
    EarnStars,
    SpendPercentOfStars,
    UsePercentOfBoost,
    UsePercentOfPreGameBoost,
    UsePercentOfMicroBoost,
    BuyUpgrades,
    LevelCharacter,
    ServeMaxHappinessCustomers,
    EarnCoinsInVenue,
    PlayEventLevel,
    PurchaseDailyDeal,
    TriggerBriskoMode,
    UseBoost,
    ServeSupply,
    ServeCharacter,
    LevelSupply,
    LevelStation,
    UnlockSupply,
}
