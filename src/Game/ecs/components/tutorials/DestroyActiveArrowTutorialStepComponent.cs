/*
 * Marks a party-list step, adding no fields to the base class.
 */
namespace Marrowick.Game;

public sealed class DestroyActiveArrowTutorialStepComponent : TutorialStepComponent;
