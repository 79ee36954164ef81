using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The level is about to end.</summary>
[Unique]
public sealed class LevelEndDelayComponent : IComponent
{
    public bool levelWasQuit;
}
