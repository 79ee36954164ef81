/*
 * Holds direct references to target entities instead of their ids.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TargetEntitiesComponent : IComponent
{
    public GameEntity[] refs = [];
}
