using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Level in progress.</summary>
[Unique, PlainView]
public sealed class LevelComponent : Cloneable, IComponent
{
    public Level? level;
}
