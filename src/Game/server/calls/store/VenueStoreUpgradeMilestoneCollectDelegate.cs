/*
 * Reports the outcome of a milestone claim; the response is null after a failure.
 */
namespace Marrowick.Game;

public delegate void VenueStoreUpgradeMilestoneCollectDelegate(
    bool succeeded, CollectVenueStoreUpgradeMilestoneResponse? response);
