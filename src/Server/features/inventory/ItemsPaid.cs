namespace Marrowick.Server;

/// <summary>News: the player has paid this.</summary>
internal sealed record ItemsPaid(ItemQuantity[] Costs);
