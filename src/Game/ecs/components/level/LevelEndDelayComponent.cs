/*
 * Accompanies the delay at the end of a level and remembers whether the level was quit.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique]
public sealed class LevelEndDelayComponent : IComponent
{
    public bool levelWasQuit;
}
