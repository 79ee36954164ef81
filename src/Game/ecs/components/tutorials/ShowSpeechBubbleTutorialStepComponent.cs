/*
 * Marks a speech-bubble step; the inherited dictionaries hold its parameters.
 */
namespace Marrowick.Game;

public sealed class ShowSpeechBubbleTutorialStepComponent : TutorialStepComponent;
