/*
 * States of a PurchasableComponent. None comes first, so it is the default value.
 */
namespace Marrowick.Game;

public enum PurchasableState
{
    None,
    ReadyToRefill,
    ReadyToPurchase,
    ReadyToUse,
    InsufficientFunds,
    NotifyInsufficientFunds,
    Selected,
    Locked,
    CoolingDown,
    NoTarget,
    NotifyNoTarget,
}
