/*
 * Ties a cost's id to the item quantities it consists of.
 */
namespace Marrowick.Server;

internal sealed record CostRules(int Id, ItemQuantity[] Components);
