/*
 * Describes an amount of one awardable item. The plain fields are the source for the cached
 * itemQuantity object, so call CacheQuantity after changing any of them.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ItemQuantityComponent : Cloneable, IComponent
{
    public AwardableItemType type;
    public int refId;
    public int quantity;
    public ItemQuantity.UpgradeItem? upgradeItem;
    /// <summary>
    /// Null until CacheQuantity runs, and not updated by later changes to the fields.
    /// </summary>
    [Derived] public ItemQuantity? itemQuantity;

    /// <summary>Rebuilds <see cref="itemQuantity"/> from the other fields.</summary>
    public void CacheQuantity() => itemQuantity = new ItemQuantity(type, refId, quantity, upgradeItem);

    public override string ToString() => $"ItemQuantity({type}:{refId}={quantity})";
}
