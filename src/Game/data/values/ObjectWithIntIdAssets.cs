namespace Marrowick.Game;

/// <summary>Record with assets, which are found by parts of their tags.</summary>
public abstract partial class ObjectWithIntIdAssets(int id, AssetInfo[]? assets) : ObjectWithIntId(id)
{
    public readonly AssetInfo[] assets = assets ?? [];

    public AssetInfo? GetAsset(string tag1) => GetAsset(tag1, "", "");

    public AssetInfo? GetAsset(string tag1, string tag2) => GetAsset(tag1, tag2, "");

    /// <summary>Returns the first asset whose tags contain all three texts, even within longer words.</summary>
    public AssetInfo? GetAsset(string tag1, string tag2, string tag3)
    {
        foreach (var asset in assets)
        {
            var tags = asset.assetTypeTags;
            if (tags.Contains(tag1, StringComparison.Ordinal)
                && tags.Contains(tag2, StringComparison.Ordinal)
                && tags.Contains(tag3, StringComparison.Ordinal))
                return asset;
        }
        return null;
    }

    public AssetInfo? GetIcon(string tag = "default") => GetAsset("icon", tag);

    public AssetInfo? GetLargeIcon(bool fallbackToDefault = true) =>
        GetIcon("large") ?? (fallbackToDefault ? GetIcon() : null);

    public AssetInfo? GetPrefab(string tag = "default") => GetAsset("prefab", tag);
}
