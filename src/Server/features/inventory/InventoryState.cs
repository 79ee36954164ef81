namespace Marrowick.Server;

[Saved("inventory")]
internal sealed class InventoryState
{
    /// <summary>Joined: one entry for each type and id.</summary>
    public ItemQuantity[] Items { get; set; } = [];
}
