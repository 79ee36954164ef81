namespace Marrowick.Server;

/// <summary>What the goals of a day want and pay.</summary>
internal sealed record GoalTable(GoalTable.Rules DailyGoals, GoalTable.KitchenRules KitchenGoals)
{
    /// <param name="RewardIds">For the goals of a set, one after the other.</param>
    /// <param name="SetRewardId">For a whole set.</param>
    /// <param name="BestSetRewardId">For each set whose number can be divided by the next parameter.</param>
    /// <param name="SwapCostIds">For the first swap of a day and those after it.</param>
    /// <param name="First">Before goals are drawn, each set is this one.</param>
    /// <param name="Targets">How much a drawn goal wants, by its type.</param>
    internal sealed record Rules(
        int[] RewardIds,
        int SetRewardId,
        int BestSetRewardId,
        int SetsPerBestReward,
        int[] SwapCostIds,
        Wish[] First,
        Dictionary<string, int> Targets);

    /// <param name="RewardIds">As for other goals, like the next parameter.</param>
    /// <param name="SpecialsServed">So many of the day's special are to be served.</param>
    /// <param name="Targets">How much the goal that is drawn wants, by its type.</param>
    internal sealed record KitchenRules(
        int[] RewardIds, int SetRewardId, int SpecialsServed, Dictionary<string, int> Targets);

    /// <param name="RefId">What it is about: a dish, a guest, a boost, a venue … 0 is for any.</param>
    internal sealed record Wish(string Type, int Target, int RefId = 0);
}
