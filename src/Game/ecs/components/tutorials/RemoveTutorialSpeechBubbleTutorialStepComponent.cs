/*
 * Marks a speech-bubble removal; the base class supplies its data.
 */
namespace Marrowick.Game;

public sealed class RemoveTutorialSpeechBubbleTutorialStepComponent : TutorialStepComponent;
