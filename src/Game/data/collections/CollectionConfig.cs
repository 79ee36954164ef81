/*
 * Holds the fixed part of a collection: its name, assets and items. Collection pairs it with a
 * CollectionStatus and forwards the calls for background assets.
 */
namespace Marrowick.Game;

/// <summary>Collection whose items are won by rolling.</summary>
public sealed class CollectionConfig(int id, AssetInfo[]? assets, string locIdName, CollectionItem[]? items)
    : ObjectWithIntIdAssets(id, assets)
{
    public static readonly Func<DictParser, CollectionConfig> Parse = parser => new CollectionConfig(
        parser.GetInt("id"),
        parser.GetParsedObjects("assets", AssetInfo.Parse),
        parser.GetString("locIdName"),
        parser.GetParsedObjects("items", CollectionItem.Parse));

    public readonly string locIdName = locIdName;
    /// <summary>
    /// Never null, so callers can loop over it directly.
    /// </summary>
    public readonly CollectionItem[] items = items ?? [];

    /// <summary>
    /// Gives a configuration with only an id: no assets, an empty name and no items.
    /// </summary>
    public CollectionConfig(int id)
        : this(id, null, "", null) { }

    public AssetInfo? GetBackgroundOverride() => GetAsset("bg", "override");

    /// <summary>
    /// Can be null, like the result of GetBackgroundOverride.
    /// </summary>
    public AssetInfo? GetStoreBackgroundOverride() => GetAsset("store", "bg", "override");
}
