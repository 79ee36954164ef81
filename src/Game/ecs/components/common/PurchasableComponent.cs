/*
 * Pairs an item on offer with its current purchase state, starting at None.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self)]
public sealed class PurchasableComponent : Cloneable, IComponent
{
    public ItemQuantityComponent? item;
    public PurchasableState state;
}
