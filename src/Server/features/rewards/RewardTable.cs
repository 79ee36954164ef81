using System.Text.Json;

namespace Marrowick.Server;

/// <summary>What rewards hold. The game is told of each when it needs it.</summary>
internal sealed record RewardTable(JsonElement[] Rewards)
{
    /// <summary>As the game reads them.</summary>
    public IEnumerable<JsonElement> Find(IEnumerable<int> ids) =>
        Rewards.IntersectBy(ids, reward => reward.GetProperty("id").GetInt32());

    public ItemQuantity[] ContentsOf(int id) => Find([id])
        .Select(reward => reward.GetProperty("contents").Deserialize<ItemQuantity[]>(JsonFormat.Options)!)
        .Single();
}
