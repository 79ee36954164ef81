/*
 * Marks a map-camera step; the base class holds its parameters.
 */
namespace Marrowick.Game;

public sealed class MoveMapCameraTutorialStepComponent : TutorialStepComponent;
