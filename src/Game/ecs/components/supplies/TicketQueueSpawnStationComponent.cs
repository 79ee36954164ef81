/*
 * Marks the station where queue tickets appear, under an explicitly named view.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView("TicketQueueSpawnStationView")]
public sealed class TicketQueueSpawnStationComponent : Cloneable, IComponent;
