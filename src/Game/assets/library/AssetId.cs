namespace Pellidor;

/// <summary>The name of an asset, "bundle/asset". Anything else is the path of something built in.</summary>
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
