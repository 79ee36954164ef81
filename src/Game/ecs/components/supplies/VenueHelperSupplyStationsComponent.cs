/*
 * Marks the unique entity for the venue helper's supply stations, under an explicitly named view.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView("VenueHelperSupplyStationsView")]
public sealed class VenueHelperSupplyStationsComponent : Cloneable, IComponent;
