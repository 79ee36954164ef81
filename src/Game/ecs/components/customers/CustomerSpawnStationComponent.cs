/*
 * Carries one mirroring flag per entrance, which stays false unless set, so skeletons keep their
 * usual direction by default.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Entrance where guests appear.</summary>
[PlainView("CustomerSpawnStationView")]
public sealed class CustomerSpawnStationComponent : Cloneable, IComponent
{
    public bool permanentlyFlipsSkeletonsHorizontally;
}
