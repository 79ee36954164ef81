namespace Marrowick.Server;

/// <summary>Sent to listeners when the player has paid costs.</summary>
internal sealed record ItemsPaid(ItemQuantity[] Costs);
