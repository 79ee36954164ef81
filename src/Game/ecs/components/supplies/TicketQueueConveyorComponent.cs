/*
 * Remembers the primary ticket of a conveyor by id, with -1 while there is none.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TicketQueueConveyorComponent : Cloneable, IComponent
{
    public int primaryTicketId = -1;
}
