namespace Marrowick.Game;

public enum InventoryBonusType
{
    Undefined,
    Base,
    Bonus,
    DoubleTruckBucks,

    /// <summary>Points for a chain, which stand in its praise and need no text of their own.</summary>
    Chain,
}
