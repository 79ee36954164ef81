namespace Marrowick.Game;

/// <remarks>Each venue has its own levels of loyalty. Level 1 is where everybody begins, and has no entry.</remarks>
public static partial class CharacterDataUtils
{
    private const int FirstUpgrade = 2;

    public static bool IsCharacterCurrentlyLocked(CharacterData? characterData) =>
        !CheatsController.Instance.GetUnlockAllCharacters() && characterData is not { Locked: false };

    /// <param name="currentLevel">Null while nothing is bought.</param>
    /// <param name="nextLevel">Null at the top.</param>
    public static void GetCharacterLoyaltyUpgradeLevels(
        Character character, Venue? venue, VenueProgress? venueProgress, out CharacterVenueUpgrade? currentLevel,
        out CharacterVenueUpgrade? nextLevel)
    {
        currentLevel = nextLevel = null;
        if (venue is null || venueProgress is null)
            return;
        var owned = venueProgress.characterLoyalty.GetValueOrDefault(character.id)?.level;
        if (owned is { } level)
            currentLevel = GetCharacterLoyaltyUpgradeLevel(character, venue, level);
        nextLevel = GetCharacterLoyaltyUpgradeLevel(character, venue, owned + 1 ?? FirstUpgrade);
    }

    public static CharacterVenueUpgrade? GetCharacterLoyaltyUpgradeLevel(
        Character character, Venue? venue, int upgradeLevel) =>
        Array.Find(character.venueLevels, upgrade => upgrade.venueId == venue?.id && upgrade.level == upgradeLevel);

    public static int GetCharacterLoyaltyUpgradeCount(Character character, Venue venue) =>
        1 + character.venueLevels.Count(upgrade => upgrade.venueId == venue.id);

    /// <summary>The guest has left enough hearts there.</summary>
    public static bool IsCharacterLoyaltyUnlockedForVenue(Character characterConfig, Venue venue) =>
        GetCharacterData(characterConfig.id) is { } data
        && (HasLoyalty(characterConfig, venue)
            || GetCharacterLoyaltyUpgradeLevel(characterConfig, venue, FirstUpgrade) is { } first
                && data.GetHeartsInVenue(venue.id) >= first.heartsToUnlock);

    /// <summary>Empty when they are not what is missing.</summary>
    public static string GetHeartsRequiredForVenueLoyaltyUnlockMessage(Character characterConfig, Venue venue)
    {
        if (GetCharacterData(characterConfig.id) is not { } data
            || HasLoyalty(characterConfig, venue)
            || GetCharacterLoyaltyUpgradeLevel(characterConfig, venue, FirstUpgrade) is not { } first
            || data.GetHeartsInVenue(venue.id) is var hearts && hearts > first.heartsToUnlock)
            return "";
        return StringManager.Instance.GetString(
            "CharacterLibraryVenueLoyaltySlot:HeartsNeededToUnlock", [$"{hearts}", $"{first.heartsToUnlock}"]);
    }

    private static bool HasLoyalty(Character character, Venue venue)
    {
        GetCharacterLoyaltyUpgradeLevels(
            character, venue, PlayerDataController.Instance.GetVenueProgress(venue.id), out var current, out _);
        return current is not null;
    }
}
