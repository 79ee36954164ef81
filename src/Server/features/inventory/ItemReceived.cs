namespace Marrowick.Server;

/// <summary>News: the player has received an item.</summary>
internal sealed record ItemReceived(ItemQuantity Item);
