namespace Marrowick.Game;

public static partial class CharacterDataUtils
{
    public static bool IsCharacterSkinOwned(Character.Skin? skin) =>
        skin is not null && GetCharacterData(skin.characterId)?.OwnedSkins.Contains(skin.id) == true;

    /// <summary>Asks what the player has chosen, whatever may stand in for it for a time.</summary>
    public static bool IsCharacterSkinEquipped(Character.Skin? skin) =>
        skin is not null && GetCharacterData(skin.characterId)?.CurrentSkinId == skin.id;

    /// <summary>Adds those that are not in the list yet, each once.</summary>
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

    /// <summary>Whether the item is a skin of somebody rough.</summary>
    public static bool AnyGoonHasThisSkinItem(ItemQuantity item) =>
        item.type == AwardableItemType.CharacterSkin
        && StaticConfigController.Instance.GetCharacterByTypeAndSkinId(Character.Type.Goon, item.refId) is not null;

    /// <summary>What he shows himself in.</summary>
    internal static int GetShownSkinId(CharacterData data) =>
        data.OwnedSkinOverrideId > 0 ? data.OwnedSkinOverrideId : data.CurrentSkinId;
}
