using Marrowick.Entities;

namespace Marrowick.Game;

[Unique]
public sealed class VenueHelperComponent : Cloneable, IComponent;
