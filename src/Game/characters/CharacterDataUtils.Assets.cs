namespace Marrowick.Game;

/// <summary>Assets of characters. A skin id below 1 stands for the skin currently worn.</summary>
public static partial class CharacterDataUtils
{
    private const int NoSkin = -1;
    private const string SmallSuffix = "_small";

    /// <summary>Null while its bundle is not open.</summary>
    public static CharacterSkinConfig? ClientCharacterSkinConfig => SkinConfigLoader.Instance.Loaded;

    public static CharacterAbility[] GetCharacterAbilities(int characterId) =>
        StaticConfigController.Instance.GetCharacterById(characterId)?.abilities ?? [];

    public static int GetCurrentSkinIdForCharacter(int characterId) =>
        CurrentSkinOf(GetCharacterData(characterId))
        ?? StaticConfigController.Instance.GetCharacterById(characterId)?.defaultSkin?.id
        ?? NoSkin;

    /// <summary>
    /// Returns the name of the figure's skin for the outfit, with which the names of its assets end. Null for an unknown
    /// character.
    /// </summary>
    public static string? GetCurrentLook(int characterId) =>
        StaticConfigController.Instance.GetCharacterById(characterId) is { } character
            ? GetCurrentAssetForCharacter(GetCharacterData(characterId), character, NoSkin, "default")?.name?.Split('_')[^1]
            : null;

    public static AssetInfo? GetCurrentAssetForCharacter(int characterId, int requiredSkinId, string assetTag)
    {
        if (StaticConfigController.Instance.GetCharacterById(characterId) is { } character)
            return GetCurrentAssetForCharacter(GetCharacterData(characterId), character, requiredSkinId, assetTag);
        DebugUtils.LogError($"Character Config not found for character id[{characterId}]");
        return null;
    }

    public static AssetInfo? GetCurrentAssetForCharacter(
        CharacterData? characterData, Character characterConfig, int requiredSkinId, string assetTag)
    {
        var skinId = requiredSkinId < 1 ? CurrentSkinOf(characterData) ?? NoSkin : requiredSkinId;
        var skin = ObjectWithIntIdUtils.FindOrNull(skinId, characterConfig.skins) ?? characterConfig.defaultSkin;
        return skin?.GetPrefab(assetTag);
    }

    public static AssetInfo? GetLargeAssetForCharacter(int characterId, int requiredSkinId) =>
        GetCurrentAssetForCharacter(characterId, requiredSkinId, "default");

    /// <summary>
    /// Returns the asset with the longer name if its open bundle contains it, or else the ordinary one.
    /// </summary>
    public static AssetInfo? GetSmallAssetForCharacter(
        int characterId, int requiredSkinId, string assetNameSuffix, string assetTag)
    {
        if (GetCurrentAssetForCharacter(characterId, requiredSkinId, assetTag) is not { } asset)
            return null;
        var small = AssetInfo.Rename(asset, asset.name + assetNameSuffix);
        return DLCController.Instance.BundleQueue.Contains(small.Path) ? small : asset;
    }

    /// <summary>Skeleton for walking in town. A skin may have its own.</summary>
    public static AssetInfo? GetMapAssetForCharacter(int characterId, int requiredSkinId) =>
        GetSmallAssetForCharacter(characterId, requiredSkinId, SmallSuffix, "map")
        ?? GetSmallAssetForCharacter(characterId, requiredSkinId, SmallSuffix, "default");

    public static AssetInfo? GetVenueAssetForCharacter(int characterId, bool requiresCinematicResolution)
    {
        var config = ClientCharacterSkinConfig;
        var skinId = config == null ? NoSkin : config.GetOverrideForSkinId(GetCurrentSkinIdForCharacter(characterId));
        return (requiresCinematicResolution ? GetLargeAssetForCharacter(characterId, skinId) : null)
            ?? GetSmallAssetForCharacter(characterId, skinId, SmallSuffix, "default");
    }

    private static int? CurrentSkinOf(CharacterData? character) =>
        character is { OwnedSkinOverrideId: not 0 } ? character.OwnedSkinOverrideId : character?.CurrentSkinId;

    private sealed class SkinConfigLoader()
        : AConfigLoader<SkinConfigLoader, CharacterSkinConfig>(AssetInBundle.kClientCharacterSkinConfigPath)
    {
        public CharacterSkinConfig? Loaded => Config;
    }
}
