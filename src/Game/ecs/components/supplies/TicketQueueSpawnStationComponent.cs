using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TicketQueueSpawnStationComponent : Cloneable, IComponent;
