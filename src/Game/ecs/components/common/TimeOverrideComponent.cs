/*
 * Carries a time value that applies to this entity alone.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TimeOverrideComponent : Cloneable, IComponent
{
    public float time;
}
