namespace Marrowick.Server;

/// <summary>News: this has come into the player's inventory.</summary>
internal sealed record ItemReceived(ItemQuantity Item);
