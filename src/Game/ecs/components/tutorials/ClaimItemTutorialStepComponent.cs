/*
 * Marks a scene-change step by type alone; parameters and callback are inherited.
 */
namespace Marrowick.Game;

public sealed class ClaimItemTutorialStepComponent : TutorialStepComponent;
