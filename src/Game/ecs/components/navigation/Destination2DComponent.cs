/*
 * Pairs the id of a destination entity with a position in world space, so neither has to be looked
 * up from the other.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class Destination2DComponent : Cloneable, IComponent
{
    public int entityId;
    public Vector2 worldPosition2d;

    public override string ToString() => $"Destination2D({entityId})";
}
