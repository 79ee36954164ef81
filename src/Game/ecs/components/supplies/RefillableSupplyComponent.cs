/*
 * Stores whether a supply should refill, which is false until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class RefillableSupplyComponent : Cloneable, IComponent
{
    public bool shouldRefill;
}
