namespace Marrowick.Server;

/// <summary>Contents of rewards and loot tables. They are sent to the game only when needed.</summary>
internal sealed record RewardTable(RewardRules[] Rewards, RewardRules[] LootTables)
{
    /// <summary>All lines of the reward, regardless of their probabilities.</summary>
    public ItemQuantity[] ContentsOf(int id) =>
        Array.ConvertAll(Rewards.Single(reward => reward.Id == id).Contents, line => line.Item);

    public RewardRules? Find(int id) => Array.Find(Rewards, reward => reward.Id == id);

    public RewardRules FindLootTable(int id) => LootTables.Single(table => table.Id == id);
}
