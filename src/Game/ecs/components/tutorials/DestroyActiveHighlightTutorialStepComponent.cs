/*
 * Marks an arrow-removal step; the type itself carries the distinction.
 */
namespace Marrowick.Game;

public sealed class DestroyActiveHighlightTutorialStepComponent : TutorialStepComponent;
