/*
 * Holds the points of a path in order, while Path2DIndexComponent tells which one comes next.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class Path2DComponent : Cloneable, IComponent
{
    public Vector2[] waypoints = [];
}
