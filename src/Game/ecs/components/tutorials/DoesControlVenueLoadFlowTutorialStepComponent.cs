/*
 * Marks a highlight-removal step, with parameters and completion callback inherited.
 */
namespace Marrowick.Game;

public sealed class DoesControlVenueLoadFlowTutorialStepComponent : TutorialStepComponent;
