namespace Marrowick.Game;

/// <summary>Guest with the player's progress. Sorts in library order.</summary>
public sealed record GameCharacterInfo(Character config, CharacterData? data) : IComparable<GameCharacterInfo>
{
    /// <summary>
    /// Sort key. Earlier components have priority. Levels and hearts do not count, so that guests keep their places.
    /// </summary>
    private (bool, bool, int) Rank =>
        (CharacterDataUtils.IsCharacterCurrentlyLocked(data), config.type == Character.Type.Goon, config.id);

    /// <summary>Returns all guests that the player can see, sorted.</summary>
    public static GameCharacterInfo[] GetAll() =>
    [
        .. StaticConfigController.Instance.GetAllCharacters()
            .Where(static character => !character.isHidden)
            .Select(static character =>
                new GameCharacterInfo(character, CharacterDataUtils.GetCharacterData(character.id)))
            .Where(static info => info.data is not null)
            .Order(),
    ];

    public int CompareTo(GameCharacterInfo? other) => other is null ? 1 : Rank.CompareTo(other.Rank);
}
