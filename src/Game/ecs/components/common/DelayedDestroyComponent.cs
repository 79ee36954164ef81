using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class DelayedDestroyComponent : IComponent
{
    /// <summary>Seconds.</summary>
    public float delay;
}
