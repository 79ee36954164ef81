/*
 * Exposes the player's items; callers must handle a null Inventory.
 */
namespace Marrowick.Game;

public interface IPlayerInventoryController
{
    ItemQuantity[]? Inventory { get; }
}
