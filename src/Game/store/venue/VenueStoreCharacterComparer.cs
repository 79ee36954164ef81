namespace Marrowick.Game;

/// <summary>Sorts guests whose loyalty can rise first, and unlocked ones before locked ones.</summary>
public sealed class VenueStoreCharacterComparer : IComparer<Character>
{
    public int Compare(Character? x, Character? y) => GetKey(x!) - GetKey(y!);

    private static int GetKey(Character character)
    {
        var (_, target) = VenueStoreUtils.GetLoyalty(character.id);
        var isLocked = CharacterDataUtils.IsCharacterCurrentlyLocked(CharacterDataUtils.GetCharacterData(character.id))
            || target is { UnlockChapterId: not 0, UnlockPath: var path }
                && !LevelSelectionController.IsFiniteLevelUnlocked(path);
        return (isLocked ? 1 : 0) + (target is null ? 10000 : 0);
    }
}
