/*
 * Marks a post-level context step; its data stays in base fields.
 */
namespace Marrowick.Game;

public sealed class SetPostLevelContextTutorialStepComponent : TutorialStepComponent;
