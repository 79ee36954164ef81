/*
 * Marks an entity as an order slot in a request list; it has no index.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class OrderSlotInRequestListComponent : IComponent;
