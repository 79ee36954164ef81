/*
 * Pairs an id with its level, as VenueProgress lists them.
 */
namespace Marrowick.Server;

internal sealed record Upgrade(int Id, int Level);
