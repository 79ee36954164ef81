/*
 * Marks a wait for the new-item modal, with inherited data alone.
 */
namespace Marrowick.Game;

public sealed class WaitForNewItemModalShouldAppearTutorialStepComponent : TutorialStepComponent;
