/*
 * Stores an entity's index for automatic serving, zero until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class AutoServeIndexComponent : IComponent
{
    public int index;
}
