/*
 * Posts a character id and a skin id to the skin endpoint and names CharacterUpgradeResponse as
 * the answer type, so a skin change comes back in the same shape as a level-up.
 */
namespace Marrowick.Game;

/// <summary>Changes the skin of a character.</summary>
public sealed class CharacterSkinEquipRequest : HttpRequest
{
    public CharacterSkinEquipRequest(
        int characterId, int skinId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/character/skin", true, onSuccess, onFailure, typeof(CharacterUpgradeResponse))
    {
        (CharacterId, SkinId) = (characterId, skinId);
        RequestParams["characterId"] = characterId;
        RequestParams["skinId"] = skinId;
    }

    public int CharacterId { get; }

    public int SkinId { get; }
}
