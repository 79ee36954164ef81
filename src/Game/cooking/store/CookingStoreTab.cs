/*
 * The values index the arrays of CookingStoreTabController, so both must agree.
 */
namespace Marrowick.Game;

public enum CookingStoreTab
{
    PurchaseUpgrades = 0,
    StationUpgrades = 1,
    FoodUpgrades = 2,
}
