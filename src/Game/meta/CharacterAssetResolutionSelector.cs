namespace Marrowick.Game;

/// <summary>Selects the high- or low-resolution skeletons for the guests of a level.</summary>
public sealed class CharacterAssetResolutionSelector : ASingleton<CharacterAssetResolutionSelector>
{
    private const int TooManyLargeCharacters = 10;

    private int m_NumUniqueCharactersInMemory = int.MaxValue;

    public bool CanAffordCinematicResolutionForEveryCharacter => m_NumUniqueCharactersInMemory < TooManyLargeCharacters;

    /// <summary>True only in the fish van, which shows its guests in close-up.</summary>
    public bool RequiresCinematicResolution =>
        CanAffordCinematicResolutionForEveryCharacter && !LowMemoryUtils.InLowMemoryMode
        && CookingUtils.IsInCookingLevel();

    public void SetNumUniqueCharactersInMemory(PartyInstance[]? parties) =>
        m_NumUniqueCharactersInMemory = CustomerPartyUtils.CountUniqueCharacters(parties);

    public AssetInfo? GetVenueAssetForCharacter(int characterId) =>
        CharacterDataUtils.GetVenueAssetForCharacter(characterId, RequiresCinematicResolution);
}
