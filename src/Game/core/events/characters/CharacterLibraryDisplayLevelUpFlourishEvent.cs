/*
 * Asks observers to display a character's level-up flourish, with the character's data and config
 * and the rewards to show.
 */
namespace Marrowick.Game;

public sealed class CharacterLibraryDisplayLevelUpFlourishEvent(
    CharacterData characterData, Character characterConfig, ItemQuantity[] rewards, RewardForClient? rewardForClient)
    : GameEvent<CharacterLibraryDisplayLevelUpFlourishEvent>
{
    public readonly Character characterConfig = characterConfig;
    public readonly CharacterData characterData = characterData;
    /// <summary>
    /// This is the poster's own array, so changes by one observer are visible to later ones.
    /// </summary>
    public readonly ItemQuantity[] rewards = rewards;
    /// <summary>
    /// May be null, so observers must check it.
    /// </summary>
    public readonly RewardForClient? rewardForClient = rewardForClient;

    public static void Post(
        CharacterData characterData,
        Character characterConfig,
        ItemQuantity[] rewards,
        RewardForClient? rewardForClient) =>
        new CharacterLibraryDisplayLevelUpFlourishEvent(characterData, characterConfig, rewards, rewardForClient)
            .PostInternal(EVENT_ID);
}
