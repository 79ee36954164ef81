/*
 * Ties a neighborhood's id to the ids of its venues.
 */
namespace Marrowick.Server;

internal sealed record NeighborhoodRules(int Id, int[] VenueIds);
