using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stops movement until every object that paused it has released it.</summary>
public sealed class PausePathingComponent : Cloneable, IComponent
{
    public int pauseCounter;
}
