/*
 * Carries the amount of a gain in brisko points as a float, so fractions are possible.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class BriskoPointsIncreasedComponent : Cloneable, IComponent
{
    public float amount;
}
