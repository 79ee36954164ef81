/*
 * Carries a new auto-leave time as a value, which is 0 until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SetAutoLeaveTime : Cloneable, IComponent
{
    public float value;
}
