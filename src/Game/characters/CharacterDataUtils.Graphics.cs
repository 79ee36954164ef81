namespace Marrowick.Game;

public static partial class CharacterDataUtils
{
    /// <summary>The twin of a skin's figure that is made for a canvas.</summary>
    public static AssetInfo? GetUIAssetForCharacter(Character characterConfig, int skinId) => characterConfig.skins
        .Where(skin => skin.id == skinId)
        .Select(skin => skin.GetPrefab())
        .FirstOrDefault(asset => asset is not null) is { } found
            ? new AssetInfo(found.bundle, $"{found.name}_UI") : null;
}
