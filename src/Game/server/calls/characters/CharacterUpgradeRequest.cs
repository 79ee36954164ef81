/*
 * Posts the character and the level it should reach, not a number of levels to add; the
 * constructor copies both into the properties and into the request parameters, where the level
 * travels under the key "level".
 */
namespace Marrowick.Game;

/// <summary>Upgrades a character to the next level.</summary>
public sealed class CharacterUpgradeRequest : HttpRequest
{
    /// <param name="characterLevel">The level to reach.</param>
    public CharacterUpgradeRequest(
        int characterId, int characterLevel, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/character/upgrade", false, onSuccess, onFailure, typeof(CharacterUpgradeResponse))
    {
        (CharacterId, CharacterLevel) = (characterId, characterLevel);
        RequestParams["characterId"] = characterId;
        RequestParams["level"] = characterLevel;
    }

    public int CharacterId { get; }

    public int CharacterLevel { get; }
}
