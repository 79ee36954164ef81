/*
 * Describes rewards for the game and turns them into items when they are granted. Describe and
 * Unfold call each other to fill in nested rewards, while loot tables are described by LootTables,
 * which also simplifies the finished lines. Granting goes through Open, which rolls for uncertain
 * lines.
 */
using System.Text.Json;

namespace Marrowick.Server;

internal static class Rewards
{
    public const string Type = "reward";

    /// <summary>Skips unknown rewards.</summary>
    [Call("game/reward/detail")]
    public static DetailAnswer Describe(Turn turn, DetailRequest request) =>
        new([.. request.RewardIds.Distinct().Select(id => Describe(turn, id)).OfType<RewardAnswer>()]);

    /// <summary>Reward as sent to the game; null when it does not exist.</summary>
    public static RewardAnswer? Describe(Turn turn, int id) => turn.Rules.Get<RewardTable>().Find(id) is { } reward
        ? new RewardAnswer(id, LootTables.Simplify(Array.ConvertAll(reward.Contents, line => Unfold(turn, line))), false)
        {
            Looks = reward.Looks ?? FindLooksOfPackage(turn, id),
        }
        : null;

    public static ItemQuantity ById(int id) => new(Type, id, 1);

    /// <summary>Gives the contents.</summary>
    [Grants(Type)]
    public static IEnumerable<ItemQuantity> Open(Turn turn, ItemQuantity reward)
    {
        // Describe returns null for an unknown id, but a grant must not vanish silently, so this
        // throws.
        var rules = turn.Rules.Get<RewardTable>().Find(reward.RefId)
            ?? throw new InvalidOperationException($"There is no reward {reward.RefId}.");
        return
        [
            .. Enumerable.Repeat(rules.Contents, reward.Quantity)
                .SelectMany(contents => contents)
                .Where(line => line.PercentChance >= 1 || Chance.Next(turn) < line.PercentChance)
                .Select(line => line.Item),
        ];
    }

    /// <summary>
    /// One line that cannot be offered rules out the whole reward, however unlikely that line is.
    /// An unknown id throws.
    /// </summary>
    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity reward) =>
        turn.Rules.Get<RewardTable>().ContentsOf(reward.RefId).All(turn.CanOffer);

    /// <summary>Name and pictures of the package that contains the reward.</summary>
    private static Dictionary<string, JsonElement>? FindLooksOfPackage(Turn turn, int id) =>
        turn.Rules.Get<PackageTable>().Find(id)?.Looks?
            .Where(look => look.Key is "locIdName" or "locIdDescription" or "assets")
            .ToDictionary();

    /// <summary>
    /// Follows nested rewards to any depth, so a reward must not contain itself, even indirectly.
    /// </summary>
    private static RewardLine Unfold(Turn turn, RewardLine line) => line.Type switch
    {
        Type => line with { NestedReward = Describe(turn, line.RefId) },
        LootTables.Type => LootTables.Describe(turn, line),
        _ => line,
    };

    internal sealed record DetailRequest(int[] RewardIds);

    internal sealed record DetailAnswer(RewardAnswer[] Rewards);
}
