/*
 * Posts a venue, a character and the loyalty level to set there. The level is an absolute value,
 * not an increment, and the answer is parsed as a CharacterUpgradeResponse, so a success handler
 * has to expect that type.
 */
namespace Marrowick.Game;

/// <summary>Changes a guest's loyalty to one venue.</summary>
public sealed class CheatsCharacterLoyaltySetRequest : HttpRequest
{
    public CheatsCharacterLoyaltySetRequest(
        int venueId, int characterId, int loyaltyLevel, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "cheats/character/loyalty/set", true, onSuccess, onFailure,
            typeof(CharacterUpgradeResponse))
    {
        (VenueId, CharacterId, LoyaltyLevel) = (venueId, characterId, loyaltyLevel);
        RequestParams["venueId"] = venueId;
        RequestParams["characterId"] = characterId;
        RequestParams["level"] = loyaltyLevel;
    }

    public int VenueId { get; }

    public int CharacterId { get; }

    public int LoyaltyLevel { get; }
}
