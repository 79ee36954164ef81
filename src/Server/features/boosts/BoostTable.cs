/*
 * Holds the boost definitions that Boosts searches by id, venue and level.
 */
namespace Marrowick.Server;

internal sealed record BoostTable(BoostRules[] Boosts);
