/*
 * Holds a set's configuration together with a member list that starts empty. Each AvatarItem
 * enters itself through AddItemToSet during its post-processing, so the list is incomplete until
 * that has run for all items. CompareTo looks at ownership alone: two different sets that are both
 * owned compare as 0, so a result of 0 does not mean the same set.
 */
namespace Marrowick.Game;

/// <summary>Set of avatar items that earns a reward when complete. Items add themselves.</summary>
public sealed class AvatarSet(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IComparable<AvatarSet>
{
    public static readonly Func<DictParser, AvatarSet> Parse = parser => new(parser);

    public readonly string name = parser.GetString("name");
    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");
    public readonly int rewardId = parser.GetInt("rewardId");
    public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);
    public readonly List<AvatarItem> avatarItems = [];

    /// <summary>
    /// Hands out the set's own list, not a copy, so a caller's changes alter the set.
    /// </summary>
    public List<AvatarItem> GetAvatarItems() => avatarItems;

    public override string ToString() => $"{id}:{name}:{locIdName}";

    public void AddItemToSet(AvatarItem item)
    {
        if (!avatarItems.Contains(item))
            avatarItems.Add(item);
    }

    /// <summary>Sorts sets that the player owns first.</summary>
    public int CompareTo(AvatarSet? other) =>
        AvatarDataUtils.IsAvatarSetOwned(other).CompareTo(AvatarDataUtils.IsAvatarSetOwned(this));
}
