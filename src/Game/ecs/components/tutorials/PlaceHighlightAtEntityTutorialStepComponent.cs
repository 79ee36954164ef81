/*
 * Marks a highlight-placing step, a sibling type of the arrow-placing one.
 */
namespace Marrowick.Game;

public sealed class PlaceHighlightAtEntityTutorialStepComponent : TutorialStepComponent;
