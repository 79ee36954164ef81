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
        /// <summary>The part that so many boosts add to what wins the level.</summary>
        public double Find(int boosts) => boosts switch
        {
            0 => WinConditionLootBonus0,
            1 => WinConditionLootBonus1,
            2 => WinConditionLootBonus2,
            _ => WinConditionLootBonus3,
        };
    }
}
