namespace Marrowick.Game;

/// <summary>Chooses between the large and the small figures of the guests of a level.</summary>
public sealed class CharacterAssetResolutionSelector : ASingleton<CharacterAssetResolutionSelector>
{
    private const int TooManyLargeCharacters = 10;

    private int m_NumUniqueCharactersInMemory = int.MaxValue;

    public bool CanAffordCinematicResolutionForEveryCharacter => m_NumUniqueCharactersInMemory < TooManyLargeCharacters;

    /// <summary>Only those who cook see their guests from close by.</summary>
    public bool RequiresCinematicResolution =>
        CanAffordCinematicResolutionForEveryCharacter && !LowMemoryUtils.InLowMemoryMode
        && CookingUtils.IsInCookingLevel();

    public void SetNumUniqueCharactersInMemory(PartyInstance[]? parties) =>
        m_NumUniqueCharactersInMemory = CustomerPartyUtils.CountUniqueCharacters(parties);

    public AssetInfo? GetVenueAssetForCharacter(int characterId) =>
        CharacterDataUtils.GetVenueAssetForCharacter(characterId, RequiresCinematicResolution);
}
