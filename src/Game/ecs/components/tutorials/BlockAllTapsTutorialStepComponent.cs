/*
 * Identifies the step that blocks all taps; its type is all it adds to the base class.
 */
namespace Marrowick.Game;

public sealed class BlockAllTapsTutorialStepComponent : TutorialStepComponent;
