namespace Marrowick.Game;

/// <summary>Avatar items that earn a reward together. They join it themselves.</summary>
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

    public List<AvatarItem> GetAvatarItems() => avatarItems;

    public override string ToString() => $"{id}:{name}:{locIdName}";

    public void AddItemToSet(AvatarItem item)
    {
        if (!avatarItems.Contains(item))
            avatarItems.Add(item);
    }

    /// <summary>Those that the player owns come first.</summary>
    public int CompareTo(AvatarSet? other) =>
        AvatarDataUtils.IsAvatarSetOwned(other).CompareTo(AvatarDataUtils.IsAvatarSetOwned(this));
}
