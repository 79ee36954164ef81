/*
 * Marks an item-claim step; its data lives in the inherited parameters.
 */
namespace Marrowick.Game;

public sealed class CreateVenuePartyListTutorialStepComponent : TutorialStepComponent;
