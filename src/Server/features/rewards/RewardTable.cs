namespace Marrowick.Server;

/// <summary>What rewards hold, and what is drawn from loot tables. The game is told of each when it needs it.</summary>
internal sealed record RewardTable(RewardRules[] Rewards, RewardRules[] LootTables)
{
    /// <summary>The lines of the reward, whatever chance they have.</summary>
    public ItemQuantity[] ContentsOf(int id) =>
        Array.ConvertAll(Rewards.Single(reward => reward.Id == id).Contents, line => line.Item);

    public RewardRules? Find(int id) => Array.Find(Rewards, reward => reward.Id == id);

    public RewardRules FindLootTable(int id) => LootTables.Single(table => table.Id == id);
}
