using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Movement in the current frame.</summary>
public sealed class Path2DMotionComponent : IComponent
{
    public Vector2 deltaPosition;
    public bool starting;
}
