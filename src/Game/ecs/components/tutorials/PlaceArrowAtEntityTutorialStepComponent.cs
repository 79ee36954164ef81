/*
 * Marks an arrow-placing step; the inherited dictionaries hold its parameters.
 */
namespace Marrowick.Game;

public sealed class PlaceArrowAtEntityTutorialStepComponent : TutorialStepComponent;
