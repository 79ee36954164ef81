using System.Globalization;

namespace Marrowick.Game;

/// <summary>Guest with the player's progress. Sorts in library order.</summary>
public sealed record GameCharacterInfo(Character config, CharacterData? data) : IComparable<GameCharacterInfo>
{
    /// <summary>Sort key. Earlier components have priority.</summary>
    private (bool, bool, bool, int, bool) Rank =>
    (
        CharacterDataUtils.IsCharacterCurrentlyLocked(data),
        config.type == Character.Type.Goon,
        !CharacterDataUtils.DoesCharacterHaveEnoughHeartsToLevelUp(data, config),
        data?.Level ?? 0,
        !CharacterDataUtils.IsJournalEntryAvailable(data)
    );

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

    public int CompareTo(GameCharacterInfo? other)
    {
        if (other is null)
            return 1;
        var byRank = Rank.CompareTo(other.Rank);
        return byRank != 0
            ? byRank
            : string.Compare(config.locIdName, other.config.locIdName, CultureInfo.CurrentCulture, CompareOptions.None);
    }
}
