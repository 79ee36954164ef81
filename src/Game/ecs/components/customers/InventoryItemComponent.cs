using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Collectable item with its quantity.</summary>
[PlainView]
public sealed class InventoryItemComponent : Cloneable, IComponent
{
    public InventoryType type;
    public int id;
    public int quantity;
    public InventoryBonusType bonusType;

    /// <summary>Part of the quantity that the level statistics ignore.</summary>
    public int quantityExcludedFromStats;

    public override string ToString() =>
        $"InventoryItem({type}:{id}={quantity}{(quantityExcludedFromStats == 0 ? "" : $"-{quantityExcludedFromStats}")}"
        + $"{(bonusType == InventoryBonusType.Undefined ? "" : $",{bonusType}")})";
}
