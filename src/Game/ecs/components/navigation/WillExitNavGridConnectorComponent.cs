/*
 * Remembers the origin and exit entities for leaving a grid connector; either may be null.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class WillExitNavGridConnectorComponent : Cloneable, IComponent
{
    public GameEntity? originEntity;
    public GameEntity? exitEntity;
}
