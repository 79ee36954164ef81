using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Who is served before it runs out brings a bonus.</summary>
public sealed class FastServiceTimerComponent : IComponent
{
    public float time;
    public bool visibleOnScreen;
}
