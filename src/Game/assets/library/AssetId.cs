namespace Pellidor;

/// <summary>Asset name in the form "bundle/asset". Anything else is the path of a built-in asset.</summary>
public sealed class AssetId
{
    internal AssetId(string id)
    {
        Id = id;
        if (AssetIdCache.ParseAssetId(id, out var bundleName, out var assetName))
            (BundleName, AssetName) = (bundleName, assetName);
    }

    public string Id { get; }

    public string? BundleName { get; }

    public string? AssetName { get; }

    public override string ToString() => Id;
}
