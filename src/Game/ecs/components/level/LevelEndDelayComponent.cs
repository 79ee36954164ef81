using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Delay before the level ends.</summary>
[Unique]
public sealed class LevelEndDelayComponent : IComponent
{
    public bool levelWasQuit;
}
