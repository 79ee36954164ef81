/*
 * Marks an entity as a ticket request; the class itself holds no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TicketRequestComponent : Cloneable, IComponent;
