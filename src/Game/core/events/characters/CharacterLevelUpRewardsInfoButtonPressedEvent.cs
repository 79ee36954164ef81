/*
 * Signals a press of the info button for character level-up rewards.
 */
namespace Marrowick.Game;

public sealed class CharacterLevelUpRewardsInfoButtonPressedEvent
    : GameSignal<CharacterLevelUpRewardsInfoButtonPressedEvent>;
