/*
 * Marks the removal of a tap block, without fields of its own.
 */
namespace Marrowick.Game;

public sealed class RemoveBlockAllTapsTutorialStepComponent : TutorialStepComponent;
