/*
 * Stores an amount, zero until set, and raises change events for listeners on the same entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self), PlainView]
public sealed class QuantityComponent : Cloneable, IComponent
{
    public int amount;

    public override string ToString() => $"Quantity({amount})";
}
