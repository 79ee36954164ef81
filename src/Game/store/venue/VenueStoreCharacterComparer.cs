namespace Marrowick.Game;

/// <summary>Sorts guests who have eaten here before the others, and keeps their order otherwise.</summary>
public sealed class VenueStoreCharacterComparer : IComparer<Character>
{
    public int Compare(Character? x, Character? y) => IsLocked(x!).CompareTo(IsLocked(y!));

    private static bool IsLocked(Character character) =>
        CharacterDataUtils.IsCharacterCurrentlyLocked(CharacterDataUtils.GetCharacterData(character.id));
}
