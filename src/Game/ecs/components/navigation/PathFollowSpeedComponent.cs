/*
 * Sets the speed along a path; it defaults to 0, so it must be set for movement.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class PathFollowSpeedComponent : Cloneable, IComponent
{
    /// <summary>Units per second.</summary>
    public float speed;
}
