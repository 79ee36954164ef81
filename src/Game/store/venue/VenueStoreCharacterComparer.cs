namespace Marrowick.Game;

/// <summary>Sorts guests who can have a loyalty card before the others. Their stamps do not change the order.</summary>
public sealed class VenueStoreCharacterComparer : IComparer<Character>
{
    public int Compare(Character? x, Character? y) => GetKey(x!) - GetKey(y!);

    private static int GetKey(Character character)
    {
        var first = CharacterDataUtils.GetCharacterLoyaltyUpgradeLevel(
            character, LevelSelectionController.Instance.SelectedVenue, CharacterDataUtils.FirstUpgrade);
        var isLocked = CharacterDataUtils.IsCharacterCurrentlyLocked(CharacterDataUtils.GetCharacterData(character.id))
            || first is { UnlockChapterId: not 0, UnlockPath: var path }
                && !LevelSelectionController.IsFiniteLevelUnlocked(path);
        return isLocked ? 1 : 0;
    }
}
