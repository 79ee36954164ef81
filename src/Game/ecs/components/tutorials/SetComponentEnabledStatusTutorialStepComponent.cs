/*
 * Marks a component-toggling step, whose parameters use the inherited dictionaries.
 */
namespace Marrowick.Game;

public sealed class SetComponentEnabledStatusTutorialStepComponent : TutorialStepComponent;
