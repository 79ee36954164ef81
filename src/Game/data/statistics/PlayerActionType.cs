/*
 * Kinds for PlayerAction.type, numbered 0 to 2 by their order.
 */
namespace Marrowick.Game;

public enum PlayerActionType
{
    kSeatedCustomer,
    kTookOrder,
    kDeliveredFood,
}
