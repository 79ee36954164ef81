using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Venue for which a scene is set up.</summary>
public sealed class VenueConfigComponent : Cloneable, IComponent
{
    public int configId;
}
