using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The door.</summary>
[PlainView("CustomerSpawnStationView")]
public sealed class CustomerSpawnStationComponent : Cloneable, IComponent
{
    public bool permanentlyFlipsSkeletonsHorizontally;
}
