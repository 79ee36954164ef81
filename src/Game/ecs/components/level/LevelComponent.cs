/*
 * Gives access to the level through a unique component; the reference is null until assigned.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class LevelComponent : Cloneable, IComponent
{
    public Level? level;
}
