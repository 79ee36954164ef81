namespace Marrowick.Game;

/// <summary>Queries about the player's characters.</summary>
public static partial class CharacterDataUtils
{
    public static CharacterData? GetCharacterData(int characterId) =>
        PlayerDataController.Instance.GetCharacterData(characterId);

    public static void AddHearts(int characterId, int hearts)
    {
        if (GetCharacterData(characterId) is not { } character)
            return;
        character.Hearts += hearts;
        CharacterDataUpdateEvent.Post(character);
    }

    /// <summary>
    /// Adds a skin. A better skin of the character's own is put on at once; an ordinary one is marked as new.
    /// </summary>
    public static void AddOwnedCharacterSkin(Character.Skin? skin)
    {
        if (skin is null || GetCharacterData(skin.characterId) is not { } character)
            return;
        // The same answer may already have brought the character with it.
        character.OwnedSkins = [.. character.OwnedSkins.Union([skin.id])];
        if (skin.baseSkinLevel < 1)
            LocalSaveManager.Instance.MarkCharacterSkinIdAsUnviewed(skin.id);
        else
            character.CurrentSkinId = skin.id;
        CharacterDataUpdateEvent.Post(character);
    }
}
