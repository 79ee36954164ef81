/*
 * Gives access to an entity's engine collider, null until one is assigned.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class Collider2DComponent : Cloneable, IComponent
{
    public Collider? collider;
}
