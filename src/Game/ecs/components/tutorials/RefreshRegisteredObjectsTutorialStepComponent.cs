/*
 * Marks a registered-object refresh; the type is its whole content.
 */
namespace Marrowick.Game;

public sealed class RefreshRegisteredObjectsTutorialStepComponent : TutorialStepComponent;
