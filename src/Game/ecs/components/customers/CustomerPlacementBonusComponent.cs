using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Treat on a free table for the next party.</summary>
public sealed class CustomerPlacementBonusComponent : Cloneable, IComponent
{
    public int instantCoins;
    public int instantHearts;
    public string placeItemSfx = "";
    public string collectItemSfx = "";
}
