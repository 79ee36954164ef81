/*
 * Records the end of a flight and the id of its destination.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FlyFinishedComponent : Cloneable, IComponent
{
    public int destinationEntityId;
}
