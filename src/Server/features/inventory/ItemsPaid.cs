namespace Marrowick.Server;

/// <summary>News: the player has paid costs.</summary>
internal sealed record ItemsPaid(ItemQuantity[] Costs);
