namespace Marrowick.Server;

/// <summary>Targets and rewards of daily goals.</summary>
internal sealed record GoalTable(GoalTable.Rules DailyGoals, GoalTable.KitchenRules KitchenGoals)
{
    /// <param name="RewardIds">Rewards of the first, second … goal of a set.</param>
    /// <param name="SetRewardId">Reward for a whole set.</param>
    /// <param name="BestSetRewardId">Reward for every nth set; n is the next parameter.</param>
    /// <param name="SwapCostIds">Prices of the day's first, second … swap.</param>
    /// <param name="First">Fixed goals of each set until the drawing of goals is unlocked.</param>
    /// <param name="Targets">Targets of drawn goals by type.</param>
    internal sealed record Rules(
        int[] RewardIds,
        int SetRewardId,
        int BestSetRewardId,
        int SetsPerBestReward,
        int[] SwapCostIds,
        Wish[] First,
        Dictionary<string, int> Targets);

    /// <param name="RewardIds">See <see cref="Rules"/>, also for the next parameter.</param>
    /// <param name="SpecialsServed">Number of specials to serve.</param>
    /// <param name="Targets">Targets of the drawn goal by type.</param>
    internal sealed record KitchenRules(
        int[] RewardIds, int SetRewardId, int SpecialsServed, Dictionary<string, int> Targets);

    /// <param name="RefId">Id of the dish, guest, boost, venue … 0 for any.</param>
    internal sealed record Wish(string Type, int Target, int RefId = 0);
}
