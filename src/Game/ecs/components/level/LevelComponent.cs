using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The level that is being played.</summary>
[Unique, PlainView]
public sealed class LevelComponent : Cloneable, IComponent
{
    public Level? level;
}
