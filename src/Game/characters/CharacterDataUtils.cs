namespace Marrowick.Game;

/// <summary>Questions about the player's characters.</summary>
public static class CharacterDataUtils
{
    public static CharacterData? GetCharacterData(int characterId) =>
        PlayerDataController.Instance.GetCharacterData(characterId);
}
