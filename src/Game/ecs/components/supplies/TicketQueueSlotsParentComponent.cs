/*
 * Marks the parent of the ticket queue's slots, under an explicitly named view.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView("TicketQueueSlotsParentView")]
public sealed class TicketQueueSlotsParentComponent : Cloneable, IComponent;
