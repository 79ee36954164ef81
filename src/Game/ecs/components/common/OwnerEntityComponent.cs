/*
 * Refers to the entity's owner by id, with -1 for none.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class OwnerEntityComponent : Cloneable, IComponent
{
    public int ownerEntityId = -1;
}
