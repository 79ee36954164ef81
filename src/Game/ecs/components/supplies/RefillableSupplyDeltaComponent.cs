/*
 * Carries a change in a refillable supply as an integer, apart from the supply's own component.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class RefillableSupplyDeltaComponent : Cloneable, IComponent
{
    public int value;
}
