/*
 * Supplies the loot bonus for a number of active boosts; 0, 1 and 2 have their own values, while
 * 3, larger and negative counts all fall to the last case.
 */
namespace Marrowick.Server;

internal sealed record LootBonusTable(LootBonusTable.Numbers Constants)
{
    internal sealed record Numbers(
        double WinConditionLootBonus0,
        double WinConditionLootBonus1,
        double WinConditionLootBonus2,
        double WinConditionLootBonus3,
        int CookingFrenzyBoostSupplyPayoutMultiplier)
    {
        /// <summary>Bonus for the number of active boosts, as a fraction.</summary>
        public double Find(int boosts) => boosts switch
        {
            0 => WinConditionLootBonus0,
            1 => WinConditionLootBonus1,
            2 => WinConditionLootBonus2,
            _ => WinConditionLootBonus3,
        };
    }
}
