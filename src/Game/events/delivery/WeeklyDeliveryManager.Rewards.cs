namespace Marrowick.Game;

/// <remarks>Gifts of the week and the price of missed ones.</remarks>
public sealed partial class WeeklyDeliveryManager
{
    /// <summary>Index of the gift that the next pick brings, whichever box is tapped; −1 without a delivery.</summary>
    public int GetNextShuffledRewardIndex() => m_CurrentDeliveryState?.daysClaimed.Length ?? -1;

    /// <summary>Replaces the contents of the list with all gifts.</summary>
    public void GetRewards(List<DeliveryReward>? rewards) =>
        Fill(rewards, state => state.orderedRewards.Select((_, i) => MakeReward(state, i)));

    /// <summary>Replaces the contents of the list with the picked gifts.</summary>
    public void GetClaimedRewards(List<DeliveryReward>? rewards) =>
        Fill(rewards, static state => state.daysClaimed.Select((_, i) => MakeReward(state, i)));

    /// <summary>Adds the gifts that can still be picked.</summary>
    public void GetAvailableRewards(List<DeliveryReward>? rewards)
    {
        if (rewards is null || m_CurrentDeliveryState is not { } state)
            return;
        for (var i = state.daysClaimed.Length; i < state.orderedRewards.Length; i++)
            rewards.Add(MakeReward(state, i));
    }

    /// <summary>Price for calling the van again.</summary>
    public Cost? GetRushDeliveryCostConfig() =>
        FindCost(static constants => constants.dailyDeliveryLateDeliveryCostId);

    public int GetGemCostForRushedDelivery() => Sum(GetRushDeliveryCostConfig());

    /// <summary>Price of all missed gifts. Null when there are none.</summary>
    public Cost? GetUnclaimedRewardCostConfig() => m_CurrentDeliveryState is { } state
        ? (state.orderedRewards.Length - state.daysClaimed.Length) switch
        {
            1 => FindCost(static constants => constants.dailyDeliveryCollectAllCostId1),
            2 => FindCost(static constants => constants.dailyDeliveryCollectAllCostId2),
            3 => FindCost(static constants => constants.dailyDeliveryCollectAllCostId3),
            4 => FindCost(static constants => constants.dailyDeliveryCollectAllCostId4),
            5 => FindCost(static constants => constants.dailyDeliveryCollectAllCostId5),
            _ => null,
        }
        : null;

    public int GetGemCostForUnclaimedRewards() => Sum(GetUnclaimedRewardCostConfig());

    private static DeliveryReward MakeReward(CurrentDeliveryState state, int index) =>
        new(
            index < state.daysClaimed.Length ? state.daysClaimed[index] : DeliveryReward.NotPicked,
            index,
            state.orderedRewards[index]);

    private static Cost? FindCost(Func<Constants, int> idOf) =>
        StaticConfigController.Instance.GetConstants() is { } constants && idOf(constants) is not -1 and var id
            ? StaticConfigController.Instance.GetCostById(id)
            : null;

    private static int Sum(Cost? cost) => cost?.components.Sum(static line => line.quantity) ?? 0;

    private void Fill(List<DeliveryReward>? rewards, Func<CurrentDeliveryState, IEnumerable<DeliveryReward>> read)
    {
        if (rewards is null || m_CurrentDeliveryState is not { } state)
            return;
        rewards.Clear();
        rewards.AddRange(read(state));
    }

    /// <param name="m_Day">Day on which it was picked, or <see cref="NotPicked"/>.</param>
    /// <param name="m_RewardIndex">Index in the order in which gifts are handed out.</param>
    public readonly record struct DeliveryReward(int m_Day, int m_RewardIndex, ItemQuantity m_Reward)
    {
        public const int NotPicked = -1;

        public bool GetIsRewardClaimed() => m_Day != NotPicked;
    }
}
