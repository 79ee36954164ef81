using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Maps atlas names to bundles.</summary>
public sealed class SpriteAtlasLookupTable : DataAsset
{
    public const string kAssetName = "SpriteAtlasLookupTable";

    [Authored] internal AssetReference[] atlasNameToBundles = [];

    /// <summary>Returns null for an atlas that is in no table.</summary>
    public static string? FindBundle(string atlasName)
    {
        var table = Runtime.Bundles.BuiltIn.Load<SpriteAtlasLookupTable>(kAssetName);
        return table == null ? null : table.GetBundleForAsset(atlasName);
    }

    /// <summary>Returns null for an unlisted atlas.</summary>
    public string? GetBundleForAsset(string assetName) =>
        Array.Find(atlasNameToBundles, atlas => atlas.name == assetName).bundle;

    public struct AssetReference
    {
        public string name;
        public string bundle;
    }
}
