using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>In which bundle each atlas lies.</summary>
public sealed class SpriteAtlasLookupTable : DataAsset
{
    public const string kAssetName = "SpriteAtlasLookupTable";

    [Authored] internal AssetReference[] atlasNameToBundles = [];

    /// <summary>Null for an atlas that no table lists.</summary>
    public static string? FindBundle(string atlasName)
    {
        var table = Runtime.Bundles.BuiltIn.Load<SpriteAtlasLookupTable>(kAssetName);
        return table == null ? null : table.GetBundleForAsset(atlasName);
    }

    /// <summary>Null for an atlas that is not listed.</summary>
    public string? GetBundleForAsset(string assetName) =>
        Array.Find(atlasNameToBundles, atlas => atlas.name == assetName).bundle;

    public struct AssetReference
    {
        public string name;
        public string bundle;
    }
}
