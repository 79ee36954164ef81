using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The step of this frame.</summary>
public sealed class Path2DMotionComponent : IComponent
{
    public Vector2 deltaPosition;
    public bool starting;
}
