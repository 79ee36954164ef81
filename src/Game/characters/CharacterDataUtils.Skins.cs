namespace Marrowick.Game;

public static partial class CharacterDataUtils
{
    public static bool IsCharacterSkinOwned(Character.Skin? skin) =>
        skin is not null && GetCharacterData(skin.characterId)?.OwnedSkins.Contains(skin.id) == true;

    /// <summary>Checks the player's choice, ignoring temporary replacements.</summary>
    public static bool IsCharacterSkinEquipped(Character.Skin? skin) =>
        skin is not null && GetCharacterData(skin.characterId)?.CurrentSkinId == skin.id;

    /// <summary>Adds skins that are not in the list yet.</summary>
    public static void GetUniqueCharacterSkins(IEnumerable<Character.Skin>? allSkins, List<Character.Skin> uniqueSkinsOut)
    {
        foreach (var skin in allSkins ?? [])
        {
            if (!uniqueSkinsOut.Exists(known => known.id == skin.id))
                uniqueSkinsOut.Add(skin);
        }
    }

    public static bool IsSkinHiddenIfHigherBaseSkinOwned(int skinId) =>
        ClientCharacterSkinConfig is var config && config != null && config.IsHiddenIfHigherBaseSkinOwned(skinId);

    /// <summary>Returns true when the item is a skin of a rowdy guest.</summary>
    public static bool AnyGoonHasThisSkinItem(ItemQuantity item) =>
        item.type == AwardableItemType.CharacterSkin
        && StaticConfigController.Instance.GetCharacterByTypeAndSkinId(Character.Type.Goon, item.refId) is not null;

    /// <summary>Returns the skin in which the character is displayed.</summary>
    internal static int GetShownSkinId(CharacterData data) =>
        data.OwnedSkinOverrideId > 0 ? data.OwnedSkinOverrideId : data.CurrentSkinId;
}
