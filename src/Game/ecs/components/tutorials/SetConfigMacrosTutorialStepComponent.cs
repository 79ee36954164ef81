/*
 * Marks a config-macro step by type, adding nothing to the base.
 */
namespace Marrowick.Game;

public sealed class SetConfigMacrosTutorialStepComponent : TutorialStepComponent;
