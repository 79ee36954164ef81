namespace Marrowick.Game;

/// <remarks>Guests reach higher levels with hearts. Levels are numbered without gaps.</remarks>
public static partial class CharacterDataUtils
{
    public static Character? GetCharacterConfig(int characterid) =>
        ObjectWithIntIdUtils.FindOrNull(characterid, StaticConfigController.Instance.GetAllCharacters());

    public static bool IsJournalEntryAvailable(CharacterData? characterData) =>
        characterData is { LocIdJournal.Length: > 0 };

    public static Character.Level? GetCurrentCharacterLevelData(CharacterData characterData, Character characterConfig) =>
        FindLevel(characterConfig, characterData.Level);

    /// <summary>Returns null at the maximum level.</summary>
    public static Character.Level? GetNextCharacterLevel(CharacterData characterData, Character characterConfig) =>
        FindLevel(characterConfig, characterData.Level + 1);

    /// <summary>Returns true for a character without levels.</summary>
    public static bool IsCharacterAtMaxLevel(CharacterData? characterData, Character? characterConfig) =>
        characterConfig is null || Array.TrueForAll(characterConfig.levels, level => level.level <= characterData?.Level);

    /// <summary>
    /// Hearts collected, of those required for the next level; null at the maximum level. What exceeds them is kept for
    /// the levels after it.
    /// </summary>
    public static ProgressUnit? GetCharacterHeartsProgress(CharacterData? characterData, Character? characterConfig)
    {
        if (characterData is null || characterConfig is null || IsCharacterAtMaxLevel(characterData, characterConfig))
            return null;
        return new ProgressUnit(
            characterData.Hearts, GetNextCharacterLevel(characterData, characterConfig)?.heartCost ?? 0);
    }

    public static ProgressUnit? GetCharacterHeartProgressById(int characterId) => GetCharacterHeartsProgress(
        GetCharacterData(characterId), StaticConfigController.Instance.GetCharacterById(characterId));

    /// <summary>Number of hearts missing for the next level.</summary>
    public static int GetCharacterHeartsNeededById(int characterId) =>
        (int)(GetCharacterHeartProgressById(characterId)?.GetAmountNeeded() ?? 0);

    public static bool DoesCharacterHaveEnoughHeartsToLevelUp(CharacterData? characterData, Character? characterConfig) =>
        GetCharacterHeartsProgress(characterData, characterConfig) is { } hearts
        && hearts.totalProgress >= hearts.maxProgress;

    public static ItemQuantity[]? GetCharacterLevelUpCost(Character.Level? characterLevel, Character characterConfig) =>
        characterLevel?.cost;

    public static ItemQuantity[]? GetCharacterNextLevelUpCost(CharacterData characterData, Character characterConfig) =>
        GetCharacterLevelUpCost(GetNextCharacterLevel(characterData, characterConfig), characterConfig);

    /// <summary>Returns the guest's level that brings the skin; null if none does.</summary>
    public static int? FindLevelWithSkin(Character character, Character.Skin skin)
    {
        var index = Array.FindIndex(GetAllCharacterLevelRewardIds(character), id =>
            id > 0 && RewardManager.Instance.GetRewardSync(id) is { } reward && Array.Exists(
                reward.contents, item => item.type == AwardableItemType.CharacterSkin && item.refId == skin.id));
        return index < 0 ? null : index + 1;
    }

    /// <summary>One id per level; −1 for levels without a reward.</summary>
    public static int[] GetAllCharacterLevelRewardIds(Character characterConfig) =>
        Array.ConvertAll(characterConfig.levels, static level => level.rewardId);

    /// <summary>Returns the reward for the level that the character has just reached.</summary>
    public static RewardForClient? GetCharacterRewardToClaim(int characterId) =>
        GetCharacterData(characterId) is { } data
        && StaticConfigController.Instance.GetCharacterById(characterId) is { } character
        && GetCurrentCharacterLevelData(data, character) is { } level
            ? RewardManager.Instance.GetRewardSync(level.rewardId)
            : null;

    /// <summary>Number of guests who can reach their next level now.</summary>
    /// <param name="excludeAlreadyViewed">Whether to leave out those whose next level was marked in the library.</param>
    public static int GetNumCharactersCanLevelUp(bool excludeAlreadyViewed = false) =>
        GameCharacterInfo.GetAll().Count(info =>
            info is { config: var character, data: { } data }
            && !IsCharacterCurrentlyLocked(data)
            && CanLevelUpNow(data, character)
            && !(excludeAlreadyViewed && LocalSaveManager.Instance.IsCharacterUpgradeViewed(data.id, data.Level + 1)));

    /// <summary>Returns whether there are enough hearts for the next level, and enough coins.</summary>
    public static bool CanLevelUpNow(CharacterData data, Character character) =>
        DoesCharacterHaveEnoughHeartsToLevelUp(data, character)
        && PlayerDataUtils.CanAffordCost(GetCharacterNextLevelUpCost(data, character) ?? []);

    /// <param name="isLocked">False for slots of characters with a journal.</param>
    internal static CharacterSlotState GetSlotState(CharacterData data, Character character, bool isLocked) =>
        isLocked ? CharacterSlotState.kLocked
        : IsCharacterAtMaxLevel(data, character) ? CharacterSlotState.kMaxLevel
        : DoesCharacterHaveEnoughHeartsToLevelUp(data, character) ? CharacterSlotState.kUpgrade
        : CharacterSlotState.kNormal;

    private static Character.Level? FindLevel(Character character, int number) =>
        Array.Find(character.levels, level => level.level == number);
}
