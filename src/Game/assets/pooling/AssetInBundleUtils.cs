using Marrowick.Engine;

namespace Marrowick.Game;

public static class AssetInBundleUtils
{
    public static Sprite? GetSprite(string bundleName, string spriteName) =>
        AssetPooler.Instance.GetSprite(bundleName, spriteName);

    /// <summary>Invalid for a supply that has none of its own.</summary>
    public static AssetPath GetSupplyPreparedPrefab(int supplyId) =>
        AssetInBundle.kCustomSupplyPreparedPrefabs.GetValueOrDefault(supplyId);

    /// <summary>The path, or what the entity wants in its place.</summary>
    public static AssetPath DoAssetPathOverrides(GameEntity? atEntity, AssetPath assetPath) =>
        atEntity is { hasAssetOverrides: true }
            ? atEntity.assetOverrides.GetOverridenPath(assetPath.bundle ?? "", assetPath.name ?? "")
            : assetPath;
}
