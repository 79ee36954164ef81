using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The door.</summary>
public sealed class CustomerSpawnStationComponent : Cloneable, IComponent
{
    public bool permanentlyFlipsSkeletonsHorizontally;
}
