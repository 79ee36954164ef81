namespace Marrowick.Game;

/// <remarks>The gifts of the week, and what the missed ones cost.</remarks>
public sealed partial class WeeklyDeliveryManager
{
    /// <summary>The one that the next pick brings, whichever box that is; −1 without a delivery.</summary>
    public int GetNextShuffledRewardIndex() => m_CurrentDeliveryState?.daysClaimed.Length ?? -1;

    /// <summary>All of them in place of what is in the list.</summary>
    public void GetRewards(List<DeliveryReward>? rewards) =>
        Fill(rewards, state => state.orderedRewards.Select((_, i) => MakeReward(state, i)));

    /// <summary>Those that were picked, in the same way.</summary>
    public void GetClaimedRewards(List<DeliveryReward>? rewards) =>
        Fill(rewards, static state => state.daysClaimed.Select((_, i) => MakeReward(state, i)));

    /// <summary>Adds those that can still be picked.</summary>
    public void GetAvailableRewards(List<DeliveryReward>? rewards)
    {
        if (rewards is null || m_CurrentDeliveryState is not { } state)
            return;
        for (var i = state.daysClaimed.Length; i < state.orderedRewards.Length; i++)
            rewards.Add(MakeReward(state, i));
    }

    /// <summary>For a van that has to come again.</summary>
    public Cost? GetRushDeliveryCostConfig() =>
        FindCost(static constants => constants.dailyDeliveryLateDeliveryCostId);

    public int GetGemCostForRushedDelivery() => Sum(GetRushDeliveryCostConfig());

    /// <summary>For all gifts that were missed. Null when there are none, or nothing else.</summary>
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

    /// <param name="m_Day">On which it was picked, or <see cref="NotPicked"/>.</param>
    /// <param name="m_RewardIndex">Its place in the order in which they are handed out.</param>
    public readonly record struct DeliveryReward(int m_Day, int m_RewardIndex, ItemQuantity m_Reward)
    {
        public const int NotPicked = -1;

        public bool GetIsRewardClaimed() => m_Day != NotPicked;
    }
}
