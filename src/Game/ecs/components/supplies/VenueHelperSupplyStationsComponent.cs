using Marrowick.Entities;

namespace Marrowick.Game;

[Unique]
public sealed class VenueHelperSupplyStationsComponent : Cloneable, IComponent;
