using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Timer for the fast service bonus, which is paid when the guest is served before it ends.</summary>
public sealed class FastServiceTimerComponent : IComponent
{
    public float time;
    public bool visibleOnScreen;
}
