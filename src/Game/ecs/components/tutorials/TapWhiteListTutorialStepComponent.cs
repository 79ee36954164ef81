/*
 * Marks a tap-whitelist step; the list has no field here.
 */
namespace Marrowick.Game;

public sealed class TapWhiteListTutorialStepComponent : TutorialStepComponent;
