/*
 * Inherits from PreventTutorialStepComponent, so code that tests for that type also matches this
 * abort step.
 */
namespace Marrowick.Game;

public sealed class AbortTutorialTutorialStepComponent : PreventTutorialStepComponent;
