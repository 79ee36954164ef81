/*
 * Marks an event-status branch by type, without fields of its own.
 */
namespace Marrowick.Game;

public sealed class FinishCurrentVenueLevelTutorialStepComponent : TutorialStepComponent;
