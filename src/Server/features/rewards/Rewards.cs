using System.Text.Json;

namespace Marrowick.Server;

internal static class Rewards
{
    [Call("game/reward/detail")]
    public static DetailAnswer Describe(Turn turn, DetailRequest request) =>
        new(turn.Rules.Get<RewardTable>().Find(request.RewardIds));

    public static ItemQuantity ById(int id) => new("reward", id, 1);

    /// <summary>The player gets what is in it.</summary>
    [Grants("reward")]
    public static IEnumerable<ItemQuantity> Open(Turn turn, ItemQuantity reward) =>
        Enumerable.Repeat(turn.Rules.Get<RewardTable>().ContentsOf(reward.RefId), reward.Quantity)
            .SelectMany(contents => contents);

    internal sealed record DetailRequest(int[] RewardIds);

    internal sealed record DetailAnswer(IEnumerable<JsonElement> Rewards);
}
