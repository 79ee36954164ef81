namespace Marrowick.Game;

public static partial class CharacterDataUtils
{
    /// <summary>Returns the portrait in the clothes that the guest wears.</summary>
    public static AssetInfo? GetPortrait(Character character)
    {
        var data = GetCharacterData(character.id);
        var worn = data is null ? null : StaticConfigController.Instance.GetCharacterSkinById(GetShownSkinId(data));
        return worn?.GetIcon() ?? character.GetIcon("character_library");
    }

    /// <summary>Returns the canvas version of a skin's skeleton.</summary>
    public static AssetInfo? GetUIAssetForCharacter(Character characterConfig, int skinId) => characterConfig.skins
        .Where(skin => skin.id == skinId)
        .Select(skin => skin.GetPrefab())
        .FirstOrDefault(asset => asset is not null) is { } found
            ? new AssetInfo(found.bundle, $"{found.name}_UI") : null;
}
