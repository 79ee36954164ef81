/*
 * Hands a listener one entity together with the system processing it.
 */
namespace Marrowick.Entities;

public delegate void SystemEntityWillBeExecuted(Entity entity, ISystem system);
