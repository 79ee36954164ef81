/*
 * Marks a level-finishing step; the base class supplies data and callback.
 */
namespace Marrowick.Game;

public sealed class FinishTutorialStepComponent : TutorialStepComponent;
