/*
 * Identifies the step that assigns parties to tables; the class itself names neither.
 */
namespace Marrowick.Game;

public sealed class AssignPartiesToTablesTutorialStepComponent : TutorialStepComponent;
