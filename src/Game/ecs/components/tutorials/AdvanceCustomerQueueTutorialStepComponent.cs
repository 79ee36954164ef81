/*
 * Identifies the step that advances the customer queue, using only inherited members.
 */
namespace Marrowick.Game;

public sealed class AdvanceCustomerQueueTutorialStepComponent : TutorialStepComponent;
