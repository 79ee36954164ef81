namespace Marrowick.Game;

public enum InventoryBonusType
{
    Undefined,
    Base,
    Bonus,
    DoubleTruckBucks,
}
