/*
 * Marks a venue-store refresh, with data and callback from the base.
 */
namespace Marrowick.Game;

public sealed class RefreshVenueStoreTutorialStepComponent : TutorialStepComponent;
