using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stands still until all who have stopped it let go.</summary>
public sealed class PausePathingComponent : Cloneable, IComponent
{
    public int pauseCounter;
}
