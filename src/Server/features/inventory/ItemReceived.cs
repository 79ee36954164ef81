namespace Marrowick.Server;

/// <summary>News: the player has been given this.</summary>
internal sealed record ItemReceived(ItemQuantity Item);
