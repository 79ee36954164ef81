/*
 * Holds a reward and its items, any of which may carry a nested reward, so that the whole forms a
 * tree. Parsing descends through RewardItemForClient.Parse, which calls back here for nested
 * rewards. ContainsLootTable and GetFirstItemIcon descend the tree too, while GetItem and
 * GetItemQuantities look only at the top level.
 */
namespace Marrowick.Game;

/// <summary>Reward in the form that is shown and granted to the player.</summary>
public sealed class RewardForClient : ObjectWithIntIdAssets
{
    public static readonly Func<DictParser, RewardForClient> Parse = ParseImpl;

    public readonly string locIdName;
    public readonly string locIdDescription;
    public readonly RewardItemForClient[] contents;

    /// <summary>Whether items are drawn at random instead of all being granted.</summary>
    public readonly bool isLootTable;

    public RewardForClient(
        int id,
        string locIdName,
        string locIdDescription,
        RewardItemForClient[]? contents,
        AssetInfo[]? assets,
        bool isLootTable)
        : base(id, assets)
    {
        this.locIdName = locIdName;
        this.locIdDescription = locIdDescription;
        // Turns null into an empty array, so that the queries can enumerate contents without a
        // check.
        this.contents = contents ?? [];
        this.isLootTable = isLootTable;
    }

    /// <summary>Returns the only item; throws when there is not exactly one.</summary>
    public RewardItemForClient GetItem() =>
        contents is [var only]
            ? only
            : throw new InvalidOperationException(
                "RewardForClient.GetItem called but there is not exactly one item: "
                + $"contents.Length={contents.Length}. Contents: {this}");

    /// <summary>
    /// Recursive: a plain reward counts as soon as a nested reward at any depth is a loot table.
    /// </summary>
    public bool ContainsLootTable() =>
        isLootTable || contents.Any(item => item.nestedReward is not null && item.nestedReward.ContainsLootTable());

    /// <summary>
    /// Gives one quantity per direct item in the order of contents; an item with a nested reward is
    /// not expanded into its parts.
    /// </summary>
    public ItemQuantity[] GetItemQuantities() => [.. contents.Select(item => item.GetItemQuantity())];

    /// <summary>Returns the reward's own icon, or else the first icon of an item.</summary>
    public AssetInfo? GetFirstItemIcon(string tag) =>
        GetIcon(tag) ?? contents
            .Select(item => item.nestedReward?.GetFirstItemIcon(tag) ?? item.GetItemQuantity().GetAssetInfo())
            .FirstOrDefault(icon => icon is not null);

    /// <summary>Ignores assets.</summary>
    public override bool Equals(object? obj) =>
        obj is RewardForClient other
        && id == other.id
        && locIdName == other.locIdName
        && locIdDescription == other.locIdDescription
        && isLootTable == other.isLootTable
        && contents.SequenceEqual(other.contents);

    /// <summary>
    /// Built only from values that Equals compares, so equal rewards share a hash. Rewards that
    /// differ just in description or in the items themselves may collide.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(id, locIdName, contents.Length);

    /// <summary>
    /// Joins the texts of the items; GetItem puts the result into its exception message.
    /// </summary>
    public override string ToString() => string.Join(", ", contents.AsEnumerable());

    /// <summary>
    /// The id and texts are optional, so a reward without an id gets 0, and such rewards cannot be
    /// told apart by id.
    /// </summary>
    private static RewardForClient ParseImpl(DictParser parser) => new(
        parser.GetOptInt("id", 0),
        parser.GetOptString("locIdName", ""),
        parser.GetOptString("locIdDescription", ""),
        parser.GetParsedObjects("contents", RewardItemForClient.Parse),
        parser.GetParsedObjects("assets", AssetInfo.Parse),
        parser.GetOptBool("isLootTable", false));
}
