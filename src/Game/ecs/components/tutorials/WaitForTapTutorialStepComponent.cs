/*
 * Marks a tap wait, a separate type from the any-tap one.
 */
namespace Marrowick.Game;

public sealed class WaitForTapTutorialStepComponent : TutorialStepComponent;
