using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A line of loot.</summary>
[PlainView]
public sealed class InventoryItemComponent : Cloneable, IComponent
{
    public InventoryType type;
    public int id;
    public int quantity;
    public InventoryBonusType bonusType;

    /// <summary>The part of the quantity that the level's statistics leave out.</summary>
    public int quantityExcludedFromStats;

    public override string ToString() =>
        $"InventoryItem({type}:{id}={quantity}{(quantityExcludedFromStats == 0 ? "" : $"-{quantityExcludedFromStats}")}"
        + $"{(bonusType == InventoryBonusType.Undefined ? "" : $",{bonusType}")})";
}
