/*
 * Holds a direction in the plane; a new component has the zero vector, which points nowhere.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class Direction2DComponent : IComponent
{
    public Vector2 direction2D;
}
