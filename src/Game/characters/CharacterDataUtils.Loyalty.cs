/*
 * Works out how far a guest's loyalty has risen in one venue and whether hearts can open it there.
 * GetCharacterLoyaltyUpgradeLevel finds one entry of venueLevels by venue and level, and the
 * upgrade pair and the unlock checks build on it. GetCharacterLoyaltyUpgradeLevels combines it
 * with the level saved in VenueProgress, and HasLoyalty reduces that to yes or no. The unlock
 * check and its message ask HasLoyalty before they compare hearts, so loyalty already gained makes
 * the heart count irrelevant.
 */
namespace Marrowick.Game;

/// <remarks>Loyalty levels, which each venue has separately. Level 1 is the starting level and has no entry.</remarks>
public static partial class CharacterDataUtils
{
    private const int FirstUpgrade = 2;

    /// <summary>
    /// Missing data counts as locked, since null fails the pattern; the cheat unlocks even then.
    /// </summary>
    public static bool IsCharacterCurrentlyLocked(CharacterData? characterData) =>
        !CheatsController.Instance.GetUnlockAllCharacters() && characterData is not { Locked: false };

    /// <param name="currentLevel">Null before the first upgrade.</param>
    /// <param name="nextLevel">Null at the maximum level.</param>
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
        // Addition binds tighter than ??, so an owned level 3 asks for 4, while null + 1 stays
        // null and falls back to 2. Past the last entry the lookup gives null.
        nextLevel = GetCharacterLoyaltyUpgradeLevel(character, venue, owned + 1 ?? FirstUpgrade);
    }

    public static CharacterVenueUpgrade? GetCharacterLoyaltyUpgradeLevel(
        Character character, Venue? venue, int upgradeLevel) =>
        Array.Find(character.venueLevels, upgrade => upgrade.venueId == venue?.id && upgrade.level == upgradeLevel);

    /// <summary>
    /// Includes the starting level: three entries for the venue give 4.
    /// </summary>
    public static int GetCharacterLoyaltyUpgradeCount(Character character, Venue venue) =>
        1 + character.venueLevels.Count(upgrade => upgrade.venueId == venue.id);

    /// <summary>Returns true when the guest has left enough hearts in the venue.</summary>
    public static bool IsCharacterLoyaltyUnlockedForVenue(Character characterConfig, Venue venue) =>
        GetCharacterData(characterConfig.id) is { } data
        && (HasLoyalty(characterConfig, venue)
            || GetCharacterLoyaltyUpgradeLevel(characterConfig, venue, FirstUpgrade) is { } first
                && data.GetHeartsInVenue(venue.id) >= first.heartsToUnlock);

    /// <summary>Returns an empty string when hearts are not the obstacle.</summary>
    public static string GetHeartsRequiredForVenueLoyaltyUnlockMessage(Character characterConfig, Venue venue)
    {
        // The operands run in order, so hearts are read only once the data and the first upgrade
        // are known to exist. Getting past the test leaves first and hearts assigned for the text
        // below.
        if (GetCharacterData(characterConfig.id) is not { } data
            || HasLoyalty(characterConfig, venue)
            || GetCharacterLoyaltyUpgradeLevel(characterConfig, venue, FirstUpgrade) is not { } first
            || data.GetHeartsInVenue(venue.id) is var hearts && hearts > first.heartsToUnlock)
            return "";
        var texts = StringManager.Instance;
        return texts.GetString("CharacterLibraryVenueLoyaltySlot:HeartsNeededToUnlock", hearts, first.heartsToUnlock)
            + "\n" + texts.GetString("VenueStore:LoyaltyGain");
    }

    private static bool HasLoyalty(Character character, Venue venue)
    {
        // A saved level without an entry, such as 1, also leaves current null and counts as no
        // loyalty.
        GetCharacterLoyaltyUpgradeLevels(
            character, venue, PlayerDataController.Instance.GetVenueProgress(venue.id), out var current, out _);
        return current is not null;
    }
}
