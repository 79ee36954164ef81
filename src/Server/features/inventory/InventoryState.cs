namespace Marrowick.Server;

[Saved("inventory")]
internal sealed class InventoryState
{
    /// <summary>One line for each sort.</summary>
    public ItemQuantity[] Items { get; set; } = [];
}
