/*
 * Marks a feature-unlocking step, with parameters and callback both inherited.
 */
namespace Marrowick.Game;

public sealed class UnlockFeatureTutorialStepComponent : TutorialStepComponent;
