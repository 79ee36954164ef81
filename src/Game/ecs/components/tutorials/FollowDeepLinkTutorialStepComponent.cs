/*
 * Marks a tutorial-finishing step, told apart by its type alone.
 */
namespace Marrowick.Game;

public sealed class FollowDeepLinkTutorialStepComponent : TutorialStepComponent;
