namespace Marrowick.Game;

/// <remarks>Guests get to higher levels with their hearts. Levels are numbered without gaps.</remarks>
public static partial class CharacterDataUtils
{
    public static Character? GetCharacterConfig(int characterid) =>
        ObjectWithIntIdUtils.FindOrNull(characterid, StaticConfigController.Instance.GetAllCharacters());

    public static bool IsJournalEntryAvailable(CharacterData? characterData) =>
        characterData is { LocIdJournal.Length: > 0 };

    public static Character.Level? GetCurrentCharacterLevelData(CharacterData characterData, Character characterConfig) =>
        FindLevel(characterConfig, characterData.Level);

    /// <summary>Null at the top.</summary>
    public static Character.Level? GetNextCharacterLevel(CharacterData characterData, Character characterConfig) =>
        FindLevel(characterConfig, characterData.Level + 1);

    /// <summary>A character without levels is at his top.</summary>
    public static bool IsCharacterAtMaxLevel(CharacterData? characterData, Character? characterConfig) =>
        characterConfig is null || Array.TrueForAll(characterConfig.levels, level => level.level <= characterData?.Level);

    /// <summary>Hearts towards the next level, of those that it takes; null at the top.</summary>
    public static ProgressUnit? GetCharacterHeartsProgress(CharacterData? characterData, Character? characterConfig) =>
        characterData is null || characterConfig is null || IsCharacterAtMaxLevel(characterData, characterConfig)
            ? null
            : new ProgressUnit(
                characterData.Hearts, GetNextCharacterLevel(characterData, characterConfig)?.heartCost ?? 0);

    public static ProgressUnit? GetCharacterHeartProgressById(int characterId) => GetCharacterHeartsProgress(
        GetCharacterData(characterId), StaticConfigController.Instance.GetCharacterById(characterId));

    /// <summary>How many hearts are missing for the next level.</summary>
    public static int GetCharacterHeartsNeededById(int characterId) =>
        (int)(GetCharacterHeartProgressById(characterId)?.GetAmountNeeded() ?? 0);

    public static bool DoesCharacterHaveEnoughHeartsToLevelUp(CharacterData? characterData, Character? characterConfig) =>
        GetCharacterHeartsProgress(characterData, characterConfig) is { } hearts
        && hearts.totalProgress >= hearts.maxProgress;

    public static ItemQuantity[]? GetCharacterLevelUpCost(Character.Level? characterLevel, Character characterConfig) =>
        characterLevel?.cost;

    public static ItemQuantity[]? GetCharacterNextLevelUpCost(CharacterData characterData, Character characterConfig) =>
        GetCharacterLevelUpCost(GetNextCharacterLevel(characterData, characterConfig), characterConfig);

    /// <summary>One for each level; −1 for those that bring nothing.</summary>
    public static int[] GetAllCharacterLevelRewardIds(Character characterConfig) =>
        Array.ConvertAll(characterConfig.levels, static level => level.rewardId);

    /// <summary>What the level brings that the character has just reached.</summary>
    public static RewardForClient? GetCharacterRewardToClaim(int characterId) =>
        GetCharacterData(characterId) is { } data
        && StaticConfigController.Instance.GetCharacterById(characterId) is { } character
        && GetCurrentCharacterLevelData(data, character) is { } level
            ? RewardManager.Instance.GetRewardSync(level.rewardId)
            : null;

    /// <summary>How many have left hearts enough for their next level.</summary>
    /// <param name="excludeAlreadyViewed">Leaves out those of whom the player has seen it.</param>
    public static int GetNumCharactersCanLevelUp(bool excludeAlreadyViewed) =>
        GameCharacterInfo.GetAll().Count(info =>
            info is { config: var character, data: { } data }
            && !IsCharacterCurrentlyLocked(data)
            && GetNextCharacterLevel(data, character) is { } next
            && !(excludeAlreadyViewed && LocalSaveManager.Instance.IsCharacterUpgradeViewed(character.id, next.level))
            && data.Hearts >= next.heartCost);

    /// <param name="isLocked">Slots of those who have a journal are not.</param>
    internal static CharacterSlotState GetSlotState(CharacterData data, Character character, bool isLocked) =>
        isLocked ? CharacterSlotState.kLocked
        : IsCharacterAtMaxLevel(data, character) ? CharacterSlotState.kMaxLevel
        : DoesCharacterHaveEnoughHeartsToLevelUp(data, character) ? CharacterSlotState.kUpgrade
        : CharacterSlotState.kNormal;

    private static Character.Level? FindLevel(Character character, int number) =>
        Array.Find(character.levels, level => level.level == number);
}
