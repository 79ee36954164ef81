/*
 * Identifies the step that adds frenzy points; the class itself declares no amount.
 */
namespace Marrowick.Game;

public sealed class AddFrenzyPointsTutorialStepComponent : TutorialStepComponent;
