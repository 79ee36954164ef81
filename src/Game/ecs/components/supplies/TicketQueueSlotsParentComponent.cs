using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TicketQueueSlotsParentComponent : Cloneable, IComponent;
