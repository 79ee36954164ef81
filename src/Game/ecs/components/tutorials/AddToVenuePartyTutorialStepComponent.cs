/*
 * Identifies the step that adds to a venue party, using only inherited members.
 */
namespace Marrowick.Game;

public sealed class AddToVenuePartyTutorialStepComponent : TutorialStepComponent;
