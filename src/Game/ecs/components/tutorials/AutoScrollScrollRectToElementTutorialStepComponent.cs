/*
 * Identifies the step that scrolls to an element; the class itself declares no target.
 */
namespace Marrowick.Game;

public sealed class AutoScrollScrollRectToElementTutorialStepComponent : TutorialStepComponent;
