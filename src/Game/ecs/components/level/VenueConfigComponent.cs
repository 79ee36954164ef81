using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Which venue a scene is set up for.</summary>
public sealed class VenueConfigComponent : Cloneable, IComponent
{
    public int configId;
}
