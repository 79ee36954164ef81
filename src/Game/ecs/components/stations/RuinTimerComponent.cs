/*
 * Records on a ruin timer whether a boost has paused it, false at first.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class RuinTimerComponent : Cloneable, IComponent
{
    public bool pausedByBoost;
}
