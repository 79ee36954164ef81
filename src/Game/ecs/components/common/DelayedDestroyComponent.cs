/*
 * Holds the time to wait before the entity is destroyed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class DelayedDestroyComponent : IComponent
{
    /// <summary>Seconds.</summary>
    public float delay;
}
